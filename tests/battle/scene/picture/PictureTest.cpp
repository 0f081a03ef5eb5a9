/*
 * Checks the battle picture as a whole: zooms and shakes, the background, the places of bodies and
 * effects, and the labels with their log lines. Most tests move the picture through the camera or
 * the queue and compare positions before and after, because bodies, cursors and effects must agree
 * while it is moved or scaled. Several repeat this for windows of different widths. One reads the
 * drawn pixels to see what lies under the party's feet, and the last compares texts alone.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "battle/scene/Stage.h"
#include "battle/scene/command/AutoLabel.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleLabels.h"
#include "battle/scene/picture/Btl_BG.h"
#include "battle/scene/picture/eActView_Ext.h"
#include "effects/SpriteEffectManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/draw/Screen.h"
#include "platform/interface/Image.h"
#include "platform/object/Utf.h"

namespace {

TEST(PictureTest, ZoomsAndShakesLeaveThePictureWhereItWas) {
    Stage stage;
    BattleCamera& camera = stage.Btl().Camera();
    const Transform& picture = camera.m_shake_target->Place;
    const Vec3 rest = picture.World();
    EXPECT_EQ(picture.WorldScale(), (Vec2{1, 1})) << "the opening has zoomed out";

    camera.Pinchi_RequestProc(7, ePinchi_Tgt::Center, {});
    camera.Shake_Proc(-1);
    // Level 7 and level -1 don't exist, so neither request may start anything or leave the camera
    // busy.
    EXPECT_FALSE(camera.Pinchi_ProcEndWait() || camera.Shake_ProcEndWait()) << "unknown levels";

    camera.Shake_Proc(0);
    camera.Pinchi_RequestProc(0, ePinchi_Tgt::Sel, {400, 60});
    stage.Step(2);
    camera.Shake_Proc(1);  // a stronger one, which is dropped
    float widest = 0;
    // The predicate doubles as a probe: it notes the widest sideways offset until the shake has
    // ended.
    stage.Until([&] {
        widest = std::max(widest, std::abs(picture.Local().x));
        return !camera.Shake_ProcEndWait();
    });
    EXPECT_THAT(widest, testing::AllOf(testing::Gt(5), testing::Le(12)));
    EXPECT_NEAR(picture.WorldScale().x, 1.04f, 0.001f);
    // At a scale of 1.04 the point at 400 would move to 416, so the picture has to shift by -16 to
    // hold it.
    EXPECT_NEAR(picture.ToWorld({400, 0}).x, 400, 0.01f) << "the centre stands still";

    const Vec3 zoomed = picture.World();
    // Ending one zoom and requesting the next without a step between must not make the picture
    // jump.
    camera.Pinchi_RequestProc(-1, ePinchi_Tgt::OFF, {});
    camera.Pinchi_RequestProc(0, ePinchi_Tgt::Sel, {-400, 60});
    EXPECT_LT((picture.World() - zoomed).xy().Length(), 0.01f) << "the next blow begins where the last one has ended";
    camera.Pinchi_RequestProc(0, ePinchi_Tgt::Sel, {400, 60});
    stage.Step(30);

    camera.Pinchi_RequestProc(-1, ePinchi_Tgt::OFF, {});
    // Four steps stop in the middle of the way back, where the centre must still hold.
    stage.Step(4);
    EXPECT_NEAR(picture.ToWorld({400, 0}).x, 400, 0.01f) << "also on the way out";
    stage.Step(20);
    EXPECT_EQ(picture.World(), rest);
    EXPECT_EQ(picture.WorldScale(), (Vec2{1, 1}));

    for (const auto& [target, height] :
         {std::pair(ePinchi_Tgt::Center_Top, 0.8f), {ePinchi_Tgt::Center, 0}, {ePinchi_Tgt::Center_Btm, -0.8f}}) {
        const Vec2 still = {0, height * BattleCamera::ZOOM_MAX};
        // Finds the picture's own point that lies under the fixed spot before the zoom. The same
        // point must lie there afterwards.
        const Vec3 point = picture.FromWorld(still);
        camera.Pinchi_RequestProc(0, target, {});
        stage.Step(30);
        EXPECT_LT((picture.ToWorld(point).xy() - still).Length(), 0.01f) << height;
        camera.Pinchi_RequestProc(-1, ePinchi_Tgt::OFF, {});
        stage.Step(30);
    }
}

class ScreenTest : public testing::TestWithParam<float> {};
INSTANTIATE_TEST_SUITE_P(Widths, ScreenTest, testing::Values(720.f, 960.f, 1200.f));

TEST_P(ScreenTest, TheBackgroundCoversEveryViewAndLabelsCoverNobody) {
    Stage stage({.Enemies = {0, 1, 2, 3, 6}, .Window = {GetParam(), 540}});
    BattleScene& btl = stage.Btl();
    const Camera& camera = btl.Camera().GetCamera();
    // True if the first rectangle contains the second. The side edges have a tolerance of 0.01 for
    // rounding.
    const auto covers = [](const Rect& a, const Rect& b) {
        return a.x <= b.x + 0.01f && a.y <= b.y && a.Right() >= b.Right() - 0.01f && a.Top() >= b.Top();
    };
    const auto raise = [&](float height) {
        stage.Staging().Add(VIEW_BLOCKING).Pinchi_Update(0, {.m_add_pos = Vec2{0, height}});
        stage.PlayAll();
    };
    raise(54);  // as while commands are given
    // Gathers what a label may not hide: the bodies of both sides, the quick captions and the auto
    // label. Each label placed is added too, so later ones are also compared with those before.
    std::vector<Rect> taken;
    btl.ForEachChr([&](const Chr_Root& chr) {
        taken.push_back(btl.Panels().GetCursor(chr.m_is_aly, chr.m_chr_p).Get<UIRect>()->InWorld());
    });
    taken.push_back(btl.Log().m_quick_log_create_space->Get<UIRect>()->InWorld());
    btl.Commands().m_auto_label->Show(btl.Option().GetAutoLabelText());
    taken.push_back(btl.Commands().m_auto_label->Get<UIRect>()->InWorld());
    for (int ally = 0; ally < btl.GetChrCnt(true); ++ally) {  // as when a buff reaches all of them
        const int p = btl.Labels().ActView_GetCreateArrP();
        const Vec3 pos = btl.Labels().ActView_Initialize(p, btl.GetChr(true, ally), eBtl_ActView::Buf, 0, 0);
        btl.Labels().ActView_Proc(p, 1, pos);
        const Rect bar = btl.Labels().m_action_view_space->ChildAt(p)->Child("bar")->Get<UIRect>()->InWorld();
        EXPECT_TRUE(covers(camera.ViewInWorld(), bar)) << ally;
        // The smaller side of the intersection counts, so a long strip passes as long as it is at
        // most 10 thick.
        for (const Rect& other : taken)
            EXPECT_LE(std::min(other.Intersect(bar).width, other.Intersect(bar).height), 10);
        taken.push_back(bar);
    }
    raise(0);

    btl.ForEachChr([&](const Chr_Root& chr) {
        stage.Staging().Add(VIEW_BLOCKING).Camera_Move_Tgt(chr.m_is_aly, chr.m_chr_p, 0.05f);
    });
    // The background is compared after every frame, since a gap could open during the camera's way
    // and be closed again at its end.
    stage.PlayAll([&] { EXPECT_TRUE(covers(btl.BG().m_bg_img_back->Place().InWorld(), camera.ViewInWorld())); });
    btl.Camera().Camera_Move({}, {}, 1);
    // Initializing the camera again brings back the zoom of the opening, the other view that the
    // background has to fill.
    btl.Camera().Camera_Initialize();
    EXPECT_TRUE(covers(btl.BG().m_bg_img_back->Place().InWorld(), camera.ViewInWorld())) << "in the opening zoom";
}

TEST_P(ScreenTest, ANewBodyStandsWhereTheOldOneStood) {
    Stage stage({.Window = {GetParam(), 540}});
    BattleEffects& effects = stage.Btl().Effects();
    // The picture is enlarged and raised first, so a new body placed by its resting coordinates
    // would miss the spot.
    stage.Staging().Add(VIEW_BLOCKING).Pinchi_Update(0, {.m_rate = 1.3f, .m_add_pos = Vec2{0, 54}});
    stage.PlayAll();
    const int old_body = effects.GetBody(false, 1);
    effects.SetEnyEffect(1);
    // Without a different body the distances below would compare the old one with itself.
    ASSERT_NE(effects.GetBody(false, 1), old_body);
    const Vec3 feet = effects.Effect_GetPosition(effects.GetBody(false, 1));
    EXPECT_LT((feet - effects.Effect_GetPosition(old_body)).xy().Length(), 0.01f);
    // The offset of 80 is in the cursor's own space, so it grows with the picture's scale.
    EXPECT_LT((feet - stage.Btl().Panels().GetCursor(false, 1).Place.ToWorld({0, -80})).xy().Length(), 0.01f);
}

TEST(PictureTest, ThePartyStandsOnTheDeckInAWindowOfAnyShape) {
    constexpr int ON_THE_LAKE = 2, IN_THE_SKY = 3;
    for (const int encounter : {ON_THE_LAKE, IN_THE_SKY}) {
        for (const Vec2 window : {Vec2{304, 540}, {540, 540}, {960, 540}}) {
            Stage stage({.Encounter = encounter, .Window = window});
            BattleScene& btl = stage.Btl();
            std::vector<Vec2> feet;
            for (int ally = 0; ally < btl.GetChrCnt(true); ++ally) {
                const Vec3 place = btl.Effects().Effect_GetPosition(btl.Effects().GetBody(true, ally));
                // The feet are projected into the window while the scene stands as it was opened,
                // before anything is hidden for the reading.
                feet.push_back(btl.Camera().GetCamera().WorldToScreen(place).xy());
            }
            // Panels and background effects could cover the ground, so they are hidden before the
            // pixels are read.
            btl.Panels().m_sides->SetActive(false);
            btl.BG().Set_Eff_Alpha(0);
            const std::vector<uint8_t> picture = Screen::ReadPicture();
            for (const Vec2 at : feet) {
                // Screen heights count from the bottom and picture rows from the top: in a window
                // 540 high, a height of 100 is row 440. Each pixel takes four bytes.
                const auto row = static_cast<size_t>(window.y - at.y), column = static_cast<size_t>(at.x);
                const uint8_t* const color = &picture.at((row * static_cast<size_t>(window.x) + column) * 4);
                // Wood is recognised by red exceeding green by more than 10.
                EXPECT_GT(color[0], color[1] + 10) << "no wood below " << at.x << ',' << at.y << " of " << window.x;
            }
        }
    }
}

TEST(PictureTest, EffectsFitTheBodyThatTheyPlayOnAlsoInANarrowWindow) {
    constexpr int LORD = 4, EFF_RISE = 28;
    std::vector<float> sizes;
    for (const float width : {960.f, 720.f}) {
        Stage stage({.Enemies = {0, LORD, -1, -1, -1}, .Window = {width, 540}});
        BattleScene& btl = stage.Btl();
        btl.Effects().ViewCtrl_Eff_RegisterInLoading(EFF_RISE);
        // The effect must have finished loading before it is played on a body.
        stage.Until([&] { return !btl.Effects().ViewCtrl_Eff_IsLoading(); });
        for (const int p : {0, 1}) {
            const CharaUIController& panel = btl.Panels().GetChrUI(false, p);
            const Rect body = panel.GetBody();
            const float feet = btl.Effects().Effect_GetPosition(btl.Effects().GetBody(false, p)).y;
            EXPECT_NEAR(body.y, feet, 10) << p;
            const int effect = btl.Effects().Effect_PlayOn(&panel, EFF_RISE);
            const Transform& place = SpriteEffectManager::Instance()->GetEffectObject(effect, eEffectCtrl::Btl)->Place;
            EXPECT_LT((place.World().xy() - body.Center()).Length(), 1) << p;
            // Dividing the scale by the body's height makes the small enemy and the large one
            // comparable. All four quotients, from two widths and two bodies, must be equal.
            sizes.push_back(place.WorldScale().y / body.height);
        }
    }
    EXPECT_THAT(sizes, testing::Each(testing::FloatEq(sizes[0])));
}

TEST(PictureTest, ABodyThatLosesItsTintDuringAHitGoesOnIdling) {
    Stage stage;
    BattleEffects& effects = stage.Btl().Effects();
    const int body = effects.GetBody(false, 0);
    effects.Effect_Change(body, BattleEffects::ACTION_HIT, 1, false, true);
    // Two steps leave the hit unfinished when the tint is taken away. The 300 steps that follow
    // are meant to outlast it, and a body that had stopped there would report its end.
    stage.Step(2);
    effects.Effect_ColorOff(body);
    stage.Step(300);
    EXPECT_FALSE(effects.Effect_IsEnd(body));
}

TEST(PictureTest, LabelsHaveTheirTextsAndLogLines) {
    using enum eBtl_ActView;
    constexpr int ATTACK_UP = 0, POISON = 13, SLASH = 0;
    // The meaning of Value follows the kind: a skill's row, a buff, or an amount whose sign
    // chooses between the texts for a rise and a fall. The same attack has one label for both
    // sides, but the log names the skill for an enemy and not for an ally.
    const struct {
        eBtl_ActView Kind;
        int Value;
        bool IsAlly;
        const char *Label, *Log;
    } CASES[] = {
        {AtkNormal_Skl, SLASH, true, "斬りつけ", "攻撃。"},
        {AtkNormal_Skl, SLASH, false, "斬りつけ", "斬りつけ！"},
        {Buf, POISON, true, "毒", "毒をうけた。"},
        {Buf_Proc, POISON, true, "毒", "毒にくるしむ。"},
        {Buf_Cure, POISON, true, "毒解除!", "毒がぬけた。"},
        {Buf_Resist, POISON, true, "毒抵抗！", "毒をふせいだ。"},
        {Buf, ATTACK_UP, true, "攻撃強化", "攻撃力が30%あがった。"},
        {Act_Counter, 20, true, "行動値増加", "行動値が20ふえた。"},
        {Act_Counter, -20, true, "行動値減少", "行動値が20へった。"},
        {Act_Counter_Resist, 0, true, "行動値減少抵抗！", "行動値はへらなかった。"},
        {Get_Turn, 0, true, "ターン獲得!", "(no line)"},
        {static_cast<eBtl_ActView>(21), 0, true, "", "(no line)"},
    };
    const Stage stage;
    // The skill's name is written into the table, so the expected texts don't depend on the game's
    // data.
    LoadDataManager::Instance()->Table("SKILL").Set(SLASH, "name", u"斬りつけ");
    for (const auto& one : CASES) {
        EXPECT_EQ(Utf8(eActView_Ext::GetName(one.Kind, one.Value, 0)), one.Label);
        const std::optional<sLogEntry> entry = eActView_Ext::GetLogEntry(one.Kind, one.Value, one.IsAlly, 0);
        // A kind without a log line returns an empty optional, which is compared as "(no line)" to
        // tell it from an entry with an empty text.
        EXPECT_EQ(entry ? Utf8(entry->GetText(false)) : "(no line)", one.Log);
    }
}

}  // namespace
