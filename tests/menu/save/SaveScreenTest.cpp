/*
 * Runs the save and load screen on its own over a room, against real files in the data folder.
 * SetUp fills small master tables and a party, then makes the canvas. Each test calls Open with a
 * mode, and the screen answers through callbacks that write m_told. Slots count from 0, which is
 * the autosave, while files count from 1, so slot 2 lies in file 3. The tests check messages,
 * files and the remembered slot together.
 */
#include "menu/save/MenuSaveController.h"

#include "TestPicture.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleManager.h"
#include "app/scene/BaseScene.h"
#include "app/scene/UserSceneManager.h"
#include "app/services/AdvertManager.h"
#include "event/RoomFixture.h"
#include "masterdata/LoadDataManager.h"
#include "platform/file/Files.h"
#include "platform/interface/RawImage.h"
#include "play/Texts.h"

namespace {

using eProc = MenuSaveController::eProc;
using eBackBtn = MenuSaveController::eBackBtn;

/// The save screen over the room, with a party of two.
class SaveScreenTest : public RoomFixture {
protected:
    // The order matters: the groups are mounted before the cache starts its loading, and RunLoads
    // comes before the canvas is fetched and made. The save data is filled in before that as well,
    // so the controller starts with a complete game.
    void SetUp() override {
        RoomFixture::SetUp();
        Managers.Add<LocaleManager>();
        Managers.Add<AdvertManager>();
        Assets::Mount(SourceFolder() / "data/groups");
        Managers.Add<UserCacheManager>().PartySaveXmls_Load();
        Assets::RunLoads(true);
        Managers.Add<UserSceneManager>();
        auto& load_m = *Managers.Get<LoadDataManager>();
        MasterTable& chara = load_m.Table("CHARA_STATUS");
        chara.Resize(2);
        chara.Set(0, "name", u"ルミ");
        chara.Set(1, "name", u"カイト");
        load_m.Table("MAP_DATA").Resize(1);
        load_m.Table("MAP_DATA").Set(0, "id", PLACE);
        MasterTable& places = load_m.Table("MAP_TEXT");
        // The place's texts lie in row 1, while MAP_DATA has the place in row 0. A lookup that
        // used the same row number in both tables would miss them.
        places.Resize(2);
        places.Set(1, "map", PLACE);
        places.Set(1, "name", u"灯の村");
        places.Set(1, "sub_name", u"古い井戸のほとり");

        save_m.Share_AllInitialize();
        save_m.Priv_IsFirstPlay();
        for (const int id : {0, 1}) {
            save_m.Chr_SetEntry(id, false);
            save_m.Party_Entry(id, false);
            // The levels become 12 and 13, so the second member has to show as Lv.13.
            save_m.m_chr_sh[static_cast<size_t>(id)][CHR_SH_LV] = static_cast<int16_t>(12 + id);
        }
        save_m.User_SetMapID(PLACE);
        // 3723 seconds are 1 hour, 2 minutes and 3 seconds, which a slot shows as 1:02:03.
        save_m.User_SetPlayTime(3723);
        m_ctrl = UserCacheManager::Instance()
                     ->UICanvas_Get(UserCacheManager::eUICanvas::Save)
                     ->Make()
                     .Get<MenuSaveController>();
        ASSERT_TRUE(m_ctrl);
        EXPECT_THAT(Template::EmptyReferences(m_ctrl->Owner()), testing::IsEmpty());
    }

    // Each callback leaves its own words in m_told, with the file number where there is one. An
    // empty m_told therefore means that the screen has reported nothing yet.
    void Open(eProc proc, eBackBtn back = eBackBtn::None) {
        m_ctrl->Initialize(
            proc, back, [this] { m_told = "end"; }, [this](int file) { m_told = "load " + std::to_string(file); },
            [this](int file) { m_told = "carry over " + std::to_string(file); });
        Run();
    }
    // MainProc is called from here, once after each frame, and is skipped while m_ctrl refers to
    // nothing.
    void Run(int frames = 20) {
        for (int i = 0; i < frames; ++i) {
            Frame();
            if (m_ctrl) m_ctrl->MainProc();
        }
    }
    void Press(std::string_view path) {
        Tap(path);
        Run();
    }
    // The first press moves the cursor to the row and the second confirms it. On a row that is
    // selected already, a single Press confirms.
    void PressTwice(std::string_view row) {
        Press(row);
        Press(row);
    }
    /// Also for what is switched off now, which has no short name.
    bool Shows(const std::string& path) const {
        // The path must name an existing object below root/body, since the result of Child is
        // dereferenced.
        return Elements::IsVisible(*m_ctrl->Owner().Child("root/body/" + path));
    }

    static constexpr int PLACE = 5;
    static constexpr const char* YES = "Canvas_SysMes/cvs_group/window/btn_space/yes";
    SaveDataManager& save_m = ScriptFixture::Save;
    Ref<MenuSaveController> m_ctrl;
    std::string m_told;
};

TEST_F(SaveScreenTest, SavesToAnEmptySlotAndAsksBeforeItOverwrites) {
    Open(eProc::Save);
    EXPECT_FALSE(Shows("top_space/slots/slot_0")) << "nobody saves to the autosave";
    EXPECT_EQ(TextOf("slot_2/place_text"), "なし");
    SavePicture("save_empty");
    Press("slots/slot_2");
    EXPECT_EQ(Message(), "");
    Press("slots/slot_2");
    EXPECT_EQ(Message(), "セーブスロット２ にセーブしますか？");
    SavePicture("save_question");
    Press(YES);
    EXPECT_TRUE(SaveDataManager::IsSaveDataExists(3));
    EXPECT_TRUE(SaveDataManager::IsSaveDataExists(0));
    EXPECT_EQ(save_m.Sys_GetSaveSlotP(), 2);
    EXPECT_EQ(TextOf("slot_2/place_text"), "灯の村");
    EXPECT_EQ(TextOf("slot_2/time_text"), "1:02:03");
    EXPECT_EQ(TextOf("slot_2/chr_space/chrs/1/name"), "カイト");
    EXPECT_EQ(TextOf("slot_2/chr_space/chrs/1/level"), "Lv.13");
    // The party has two members, so the third place in the row stays hidden.
    EXPECT_FALSE(Shows("top_space/slots/slot_2/chr_space/chrs/2"));
    SavePicture("save_slots");

    // A new play time tells the two saves apart: after "no" the slot must still hold 3723, after
    // "yes" 7200.
    save_m.User_SetPlayTime(7200);
    // The cursor is still on this slot, so one press is enough. As the slot is now filled, the
    // check window comes up in place of the plain question.
    Press("slots/slot_2");
    ASSERT_TRUE(Shows("check_space/window/check_slot"));
    EXPECT_FALSE(Shows("check_space/window/buttons/take_over_btn"));
    SavePicture("save_check");
    Press("buttons/no");
    EXPECT_EQ(save_m.Slot_GetPlayTime(2), 3723);
    Press("slots/slot_2");
    Press("buttons/yes");
    EXPECT_EQ(save_m.Slot_GetPlayTime(2), 7200);
    EXPECT_EQ(TextOf("slots/slot_2/time_text"), "2:00:00");
}

TEST_F(SaveScreenTest, TellsOfASaveThatFailed) {
    // A folder with something in it takes the name of slot 1's file, so the game can't open that
    // name for writing.
    std::filesystem::create_directories(Files::DataFolder() / "SD_PRIVATE_2.sav/in the way");
    Open(eProc::Save);
    Press("slots/slot_1");  // the cursor waits there
    Press(YES);
    EXPECT_EQ(Message(), "セーブデータの読み書きに失敗しました");
    EXPECT_FALSE(save_m.Slot_IsExist(1, false));
    EXPECT_THAT(Log::Lines(), testing::ElementsAre(testing::HasSubstr("SD_PRIVATE_2.sav")));
    Log::Clear();
}

TEST_F(SaveScreenTest, LoadsOnlyWhatCanBeRead) {
    ASSERT_TRUE(save_m.SaveLoadProc(true, 1) && save_m.SaveLoadProc(true, 2) && save_m.SaveLoadProc(true, 3));
    // Opening the stream cuts the file to nothing, and the temporary closes at the end of this
    // statement, so the broken content is on disk before the screen opens. This is the file of
    // slot 2.
    std::ofstream(Files::DataFolder() / "SD_PRIVATE_3.sav") << "not a game";
    save_m.Sys_SetSaveSlotP(1);
    Open(eProc::Load);
    SavePicture("load_slots");
    // Files 1 to 3 were written, so slot 3, which would be file 4, is empty and is refused without
    // a check window.
    PressTwice("slots/slot_3");
    EXPECT_EQ(Message(), "セーブデータが存在しません");
    Press(YES);

    PressTwice("slots/slot_2");
    // The broken file still counts as existing, so the failure shows only after the check is
    // confirmed. Neither the callback nor the remembered slot may change then.
    Press("buttons/yes");
    EXPECT_EQ(Message(), "セーブデータの読み書きに失敗しました");
    EXPECT_EQ(m_told, "");
    EXPECT_EQ(save_m.Sys_GetSaveSlotP(), 1);
    Press(YES);

    PressTwice("slots/slot_0");
    Press("buttons/yes");
    EXPECT_EQ(m_told, "load 1");
    EXPECT_EQ(save_m.Sys_GetSaveSlotP(), 1) << "the autosave is no slot to save to";
}

TEST_F(SaveScreenTest, WarnsWhoeverWillLoseTheAutosave) {
    // Starting from 3723, file 2 is saved at that play time, files 1 and 3 one second later and
    // file 4 another second later. Slot 2 thus matches the autosave in slot 0 and needs no
    // warning, while slot 1 is older and slot 3 newer, and both do.
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    save_m.User_AddPlayTime(1);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 1) && save_m.SaveLoadProc(true, 3));
    save_m.User_AddPlayTime(1);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 4));
    Open(eProc::Load);
    for (const auto& [slot, is_other] :
         {std::pair{"slots/slot_0", false}, {"slots/slot_1", true}, {"slots/slot_2", false}, {"slots/slot_3", true}}) {
        PressTwice(slot);
        ASSERT_TRUE(Shows("check_space/window/check_slot"));
        EXPECT_EQ(Shows("check_space/window/check_question/check_autosave"), is_other) << slot;
        if (is_other) SavePicture("load_other");
        // Declining returns to the list, so the next slot can be tried on the same screen.
        Press("buttons/no");
    }
}

TEST_F(SaveScreenTest, ClearedGameCanBeCarriedOverAtTheTitle) {
    // The flag is set before the save, so that it is part of the game written to file 2.
    Events.ms_EV_EF_ON(450);
    ASSERT_TRUE(save_m.SaveLoadProc(true, 2));
    Object& title = Object::Create("title");
    // The object stays inactive until SelfKind is set, so whatever runs at activation finds the
    // title kind already there.
    title.SetActive(false);
    title.Add<BaseScene>().SelfKind = eUserSceneKind::Title;
    title.SetActive(true);
    Open(eProc::Load);
    Press("slots/slot_1");
    SavePicture("carry_check");
    Press("buttons/take_over_btn");
    SavePicture("carry_over");
    Press("check_carry_over_space/window/yes");
    EXPECT_EQ(m_told, "carry over 2");
}

TEST_F(SaveScreenTest, PadReachesEverything) {
    m_input.Controllers = {"pad"};
    save_m.Sys_SetSaveSlotP(3);  // so the cursor begins there
    Open(eProc::Save);
    m_input.Axes[static_cast<size_t>(Input::AxisNumber("6thAxis"))] = -1;  // up
    Run(2);
    // Letting go after two frames keeps this to a single move, from slot 3 to slot 2.
    m_input.Axes = {};
    Run(2);
    // Holds the button for one frame, then gives the screen its usual 20 frames to react. Button 0
    // confirms and button 1 goes back.
    const auto push = [this](size_t button) {
        m_input.Buttons.at(button) = true;
        Run(1);
        m_input.Buttons.at(button) = false;
        Run();
    };
    push(0);
    EXPECT_EQ(Message(), "セーブスロット２ にセーブしますか？");
    push(1);
    EXPECT_EQ(Message(), "");

    // Slot 2 is filled behind the open screen, so the same button now brings up the check window
    // and not the question.
    ASSERT_TRUE(save_m.SaveLoadProc(true, 3));
    push(0);
    ASSERT_TRUE(Shows("check_space/window/check_slot"));
    SavePicture("pad_check");
    // The first push closes the check window and the second leaves the screen.
    push(1);
    push(1);
    EXPECT_EQ(m_told, "end");
}

TEST_F(SaveScreenTest, BackAsksWhereAScriptWantsIt) {
    // Set beforehand so that the last check can show that leaving clears it.
    save_m.m_user_clear_overwrite = true;
    Open(eProc::Save, eBackBtn::Dialog_GotoTitle);
    Press("panel_back_btn/back_btn");
    EXPECT_EQ(Message(), "タイトル画面へ戻ってもよろしいですか？");
    EXPECT_EQ(m_told, "");
    Press(YES);
    EXPECT_EQ(m_told, "end");
    EXPECT_FALSE(save_m.m_user_clear_overwrite);
}

TEST_F(SaveScreenTest, AutosaveShowsItsSignForAMoment) {
    // The sign belongs to the UIManager, not to the save screen, and has to work without it.
    m_ctrl->Owner().DestroyNow();
    Frame();
    Object* sign = UIManager::Instance()->Owner().Child("Canvas_Saving");
    EXPECT_FALSE(sign->IsActiveInScene());
    Events.ms_EV_EF_ON(1030);
    save_m.Auto_All(true, true);
    EXPECT_FALSE(sign->IsActiveInScene());

    Events.ms_EV_EF_OFF(1030);
    save_m.Auto_All(true, true);
    EXPECT_TRUE(sign->IsActiveInScene());
    Frame(30);
    // 0.109375 is 7/64, which a float holds exactly, so comparing for equality works here.
    EXPECT_EQ(sign->GetBelow<RawImage>()->TexRect().x, 2 * 0.109375f);
    SavePicture("saving");
    Frame(60);
    // This comes 90 frames after the first showing. The sign must restart both its picture and its
    // time: it is still there 107 frames later and gone after 3 more.
    save_m.Auto_All(true, false);
    EXPECT_EQ(sign->GetBelow<RawImage>()->TexRect().x, 0) << "begins anew";
    Frame(107);
    EXPECT_TRUE(sign->IsActiveInScene());
    Frame(3);
    EXPECT_FALSE(sign->IsActiveInScene());
}

}  // namespace
