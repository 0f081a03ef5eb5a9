/*
 * Opens the map menu of a running game and works it by taps, pad keys and the back key, then
 * checks what is on screen, which buttons can be pressed and what the save data holds afterwards.
 * MapMenuGame brings the game to an open menu, so a test body begins there and differs in the map,
 * flags and pad it asks for. The effect of a press is awaited by a fixed number of steps, a map
 * change or a ride by a condition.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "effects/FadeManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/mapmenu/MapDetails.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Button.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "play/Game.h"
#include "play/Texts.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

using namespace ConstantName;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

constexpr int FLG_WARP_TOWN = 510, FLG_WARP_CAVE = 511, FLG_WORLD_SEEN = 519;
// A cell of the cave at which the sea vehicle is refused although the party owns it.
constexpr Cell BESIDE_ROCK = {8, 26};
constexpr const char *YES = Game::MESSAGE_YES, *NO = Game::MESSAGE_NO;

class MapMenuGame : public Game {
public:
    // Talk that opens with the map is finished first, and 30 steps let the screen come to rest.
    // The last line opens the menu, so a test that needs the field must close it again.
    explicit MapMenuGame(GameOptions options) : Game(std::move(options)) {
        TalkThrough();
        Step(30);
        Press("minimap_ctrl");
    }
    /// Taps, and waits until the button and what it opens have settled.
    void Press(std::string_view path) {
        Tap(path);
        Step(25);
    }
    void PressKey(int button) {
        Push(button);
        Step(25);
    }
    /// One push on the pad's cross of directions; y grows upward.
    void MoveCursor(Vec2 direction) {
        // The direction is held for one step and then let go for ten, so repeated calls count as
        // separate pushes.
        Walk(direction, 1);
        Step(10);
    }
    bool CanPress(std::string_view path) { return Get<Button>(path).Interactable; }
};

TEST(MapMenu, BorrowsTheIconsAndGivesThemBack) {
    MapMenuGame game(
        {.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN, Sample::FLG_LORD_BEATEN}, .Program = {.Pad = true}});
    // The icons are looked up on each call, so one check serves both the big map and the minimap,
    // whichever of them holds the icons now.
    const auto expect_cave_on = [&](const char* picture) {
        const Rect map = game.Get<UIRect>(picture).InWorld();
        const RawImage& icon = *game.Find("icons/icon_space").ChildAt(1)->Get<RawImage>();
        EXPECT_EQ(icon.TexRect(), (Rect{0.25f, 0.5f, 0.25f, 0.5f})) << "the second picture of the sheet";
        // The icon's centre as a fraction of the picture, measured from its top left corner with y
        // negative downward. The cave's entrance is cell (34, 9) of 64 by 40, so its middle lies
        // at 34.5 / 64 = 0.539 and -9.5 / 40 = -0.2375, whatever the picture's size.
        const Vec2 place = (icon.Place().InWorld().Center() - Vec2{map.x, map.Top()}) / map.Size();
        EXPECT_LT((place - Vec2{34.5f / 64, -9.5f / 40}).Length(), 0.001f) << picture;
    };
    expect_cave_on("big_map/mask/img");
    game.Shot("mapmenu_world");
    EXPECT_EQ(TextOf("delta_name"), "風の国");
    EXPECT_EQ(game.Find("big_map/mask/img/icons/text_space").ChildCount(), 3);
    const std::vector<int> drops = MapDetails::GetDrops(1);
    EXPECT_GT(drops.size(), 1u);
    EXPECT_EQ(std::set(drops.begin(), drops.end()).size(), drops.size());
    EXPECT_EQ(game.Find("delta_drop_layout").ChildCount(), std::ssize(drops));
    EXPECT_EQ(game.Find("delta_drop_layout").Place.Scale().y, 1) << "the longest list is as easy to read as the others";
    EXPECT_FALSE(game.CanPress("rider_btn"));

    game.Back();
    game.Step(30);
    game.Shot("interface_world");
    EXPECT_TRUE(game.IsFree()) << "the same press of the back key does not ask for the title";
    EXPECT_TRUE(game.Shows("minimap_ctrl/mask/img/icons/player_icon"));
    expect_cave_on("minimap_ctrl/mask/img");
    EXPECT_FALSE(game.Shows("icons/text_space"));
    game.Push(Game::L1);
    game.Step(5);
    EXPECT_EQ(game.Find("delta_drop_layout").ChildCount(), std::ssize(drops));
    EXPECT_THAT(game.Log(), IsEmpty());
}

TEST(MapMenu, TheLeadersPinHidesNoName) {
    MapMenuGame game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN}});
    for (const Cell place : {Cell{20, 15}, {20, 17}, {21, 17}}) {
        game.Press("mapmenu_ctrl/back_btn");
        game.PutLeader(place);
        game.Press("minimap_ctrl");
        const Rect pin = game.Get<UIRect>("player_icon").InWorld();
        for (const auto& name : game.Find("icons/text_space").AllBelow<Text>(false)) {
            const Rect area = name->Get<UIRect>()->InWorld();
            // A box can be wider than its words, so testing the box could report overlaps that
            // nobody sees. The preferred width is in the box's own units and is scaled to the
            // world: words of 50 in a box of 100 that covers 2 world units take up 1.
            const float width = area.width * name->PreferredWidth() / name->Get<UIRect>()->Size().x;
            const Rect words = {area.Center().x - width / 2, area.y, width, area.height};
            EXPECT_FALSE(words.Overlaps(pin)) << place;
        }
    }
    game.Shot("mapmenu_pin");
}

TEST(MapMenu, TheSecondPressOnAWarpAsksAndTravels) {
    MapMenuGame game({.Flags = {FLG_WARP_TOWN, FLG_WARP_CAVE}});
    LoadDataManager::Instance()->Table("WARP").Set(1, "name", u"灯のほらあな");
    game.Shot("mapmenu_town");
    EXPECT_EQ(TextOf("delta_drop_layout/delta_drop_template"), "なし");
    game.Press("escape_btn");
    game.Back();
    game.Step(25);
    EXPECT_TRUE(game.Shows("big_map") && !game.Shows("warp_ctrl")) << "the back key closes one thing at a time";

    game.Press("escape_btn");
    // The first press on an entry that is not yet selected only selects it, so no message may be
    // up until the second.
    game.Press("warp_ctrl/window/list/view/content/1");
    game.Shot("mapmenu_warp");
    EXPECT_FALSE(UIManager::Instance()->SysMes_IsEnabled());
    game.Press("warp_ctrl/window/list/view/content/1");
    EXPECT_EQ(Message(), "灯のほらあなへと移動しますか？");
    // Declining keeps the entry selected, so CIRCLE asks about the same place again without
    // another tap.
    game.Press(NO);
    game.Push(Game::CIRCLE);
    game.Step(25);
    game.Press(YES);
    game.WaitFor("the cave", [&] { return game.MapName() == Sample::CAVE && !game.Field().Load_IsProc(); });
    game.TalkThrough();
    game.Step(30);
    EXPECT_TRUE(game.Shows("minimap_ctrl"));
}

TEST(MapMenu, ALongWarpListIsSortedAndScrollsUnderThePad) {
    constexpr int PLACES = 21, CAVE_ID = 2;
    // The last rows come first, and two rows share each place in the order.
    const auto add_places = [] {
        MasterTable& table = LoadDataManager::Instance()->Table("WARP");
        table.Resize(PLACES);
        for (int row = 0; row < PLACES; ++row) {
            // Row 20 gets (21 - 20) / 2 = 0, rows 19 and 18 get 1, and so on down to rows 1 and 0
            // with 10. Rows that share a place are expected in row order, so the list runs 20, 18,
            // 19, 16, 17, 14 and onward.
            table.Set(row, "order", (PLACES - row) / 2);
            table.Set(row, "name", Util::ToText(row));
            table.Set(row, "flag", 0);
            table.Set(row, "map", CAVE_ID);
            table.Set(row, "icon", 57);
        }
    };
    MapMenuGame game({.Prepare = add_places, .Program = {.Pad = true}});
    // Asks about the selected entry and declines, which leaves the list open with its cursor in
    // place, so that checks can follow one another.
    const auto expect_selected = [&](const std::string& name) {
        game.PressKey(Game::CIRCLE);
        EXPECT_EQ(Message(), name + "へと移動しますか？");
        game.PressKey(Game::CROSS);
    };
    game.PressKey(Game::CIRCLE);
    expect_selected("20");
    game.MoveCursor({1, 0});
    expect_selected("18");
    // The list has two columns, so a push down skips two entries: from 18, at index 1, eight
    // pushes lead to index 17, which is row 2.
    for (int row = 0; row < 8; ++row) game.MoveCursor({0, -1});
    game.Shot("mapmenu_warp_scrolled");
    expect_selected("2");
    EXPECT_TRUE(game.Get<UIRect>("warp_ctrl/window/list/view")
                    .InWorld()
                    .Contains(game.Get<UIRect>("warp_ctrl/window/list/view/guide").InWorld().Center()));

    game.PressKey(Game::CROSS);
    game.PressKey(Game::CIRCLE);
    expect_selected("20");
}

TEST(MapMenu, BoardsTheSeaVehicleByPad) {
    MapMenuGame game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN, FLG_RIDER_DIDOZE}, .Program = {.Pad = true}});
    ASSERT_FALSE(game.CanPress("escape_btn")) << "so the cursor must begin on the other button";
    game.Shot("mapmenu_pad");
    game.PressKey(Game::CIRCLE);
    game.MoveCursor({1, 0});  // the sky vehicle is not there yet
    game.Shot("mapmenu_pad_vehicle");
    game.PressKey(Game::CIRCLE);
    game.Shot("mapmenu_pad_question");
    EXPECT_EQ(Message(), "カメに乗りますか?");
    game.PressKey(Game::CIRCLE);
    game.WaitUntilFree();
    game.Step(30);
    game.Shot("interface_sea_vehicle");
    EXPECT_EQ(game.Save().User_GetRiderType(), eRider::Didoze);
    // The menu is gone during the ride, and the same key now lets the party get off.
    game.PressKey(Game::CIRCLE);
    game.WaitUntilFree();
    EXPECT_FALSE(game.Save().User_IsRiderEnable());
}

TEST(MapMenu, EscapesFromADarkCave) {
    MapMenuGame game({.Map = Sample::CAVE});
    game.Shot("mapmenu_hidden");
    EXPECT_FALSE(game.Shows("icons/player_icon")) << "without the lamp the map is hidden";
    EXPECT_EQ(TextOf("escape_btn/text"), "脱出");
    game.Press("escape_btn");
    game.Shot("mapmenu_escape");
    EXPECT_EQ(Message(), "灯のほらあなから脱出しますか？");
    // Tap lacks the 25 steps that Press adds, so the wait below can stop at the very step in which
    // the menu goes away, before the fade has moved on.
    game.Tap(YES);
    game.WaitFor("the map's end", [&] { return !game.Field().MapMenu_IsEnabled(); });
    EXPECT_EQ(FadeManager::Instance()->GetRange(), 1) << "the cave lights up before the fade";
    game.WaitFor("the world", [&] { return game.MapName() == Sample::WORLD && !game.Field().Load_IsProc(); });
    game.TalkThrough();
    game.Step(30);
    EXPECT_TRUE(game.Shows("icons/player_icon"));
}

TEST(MapMenu, FlagsForbidEscapeAndWarp) {
    for (const auto& [map, flag] : {std::pair(Sample::CAVE, FLG_CANCEL_ESCAPE), {Sample::TOWN, FLG_CANCEL_WARP}}) {
        // A place to warp to and the lamp are both granted, so that the flag under test is what
        // keeps the button off.
        MapMenuGame game({.Map = map, .Flags = {FLG_WARP_TOWN, Sample::FLG_LAMP_TAKEN, flag}});
        if (map == Sample::CAVE) game.Shot("mapmenu_cave");
        EXPECT_FALSE(game.CanPress("escape_btn")) << flag;
    }
}

TEST(MapMenu, AWarpEndsADungeonRun) {
    MapMenuGame game({.Map = Sample::DUNGEON, .Flags = {FLG_WARP_TOWN}});
    game.Shot("mapmenu_dungeon");
    ASSERT_TRUE(game.Save().Rogue_IsEnable());
    EXPECT_EQ(TextOf("delta_sub_name"), "第1階");
    game.Press("escape_btn");
    // One press is enough here: the first entry is already selected when the list opens, so this
    // counts as the second press.
    game.Press("warp_ctrl/window/list/view/content/0");
    EXPECT_THAT(Message(), HasSubstr("消えます")) << "what the run has found is left behind";
    game.Press(YES);
    game.WaitFor("the town", [&] { return game.MapName() == Sample::TOWN && !game.Field().Load_IsProc(); });
    EXPECT_FALSE(game.Save().Rogue_IsEnable());
}

TEST(MapMenu, BoardsTheSkyVehicleAndChoosesTheDefaultOne) {
    MapMenuGame game({.Map = Sample::WORLD, .Flags = {FLG_WORLD_SEEN, FLG_RIDER_RURO}, .Program = {.Pad = true}});
    game.Press("rider_btn");
    EXPECT_EQ(TextOf("btns/sea/text"), "???");
    EXPECT_FALSE(game.CanPress("btns/sea"));
    // After def_setup_btn the next press on a vehicle changes the default instead of boarding. The
    // first round makes Ruro the default, the second takes that back, and the press after the
    // loop, without that button, asks to board.
    for (const eRider expected : {eRider::Ruro, eRider::None}) {
        game.Press("def_setup_btn");
        game.Shot("mapmenu_vehicle_default");
        game.Press("btns/sky");
        EXPECT_EQ(game.Save().User_GetDefaultRider(), expected);
        EXPECT_EQ(game.Shows("sky/default_mark"), expected == eRider::Ruro);
    }
    game.Press("btns/sky");
    EXPECT_THAT(Message(), HasSubstr("に乗りますか"));
    game.Press(YES);
    game.WaitUntilFree();
    game.Step(30);
    game.Shot("interface_flying");
    EXPECT_EQ(game.Save().User_GetRiderType(), eRider::Ruro);
    EXPECT_TRUE(game.Shows("minimap_ctrl"));
    game.Press("ride_off_btn");
    game.WaitUntilFree();
    EXPECT_FALSE(game.Save().User_IsRiderEnable());
}

TEST(MapMenu, AVehicleIsRefusedWhereItDoesNotFit) {
    // Both vehicles are owned, so the refusals below come from the place alone.
    MapMenuGame game({.Flags = {FLG_RIDER_DIDOZE, FLG_RIDER_RURO}});
    EXPECT_FALSE(game.CanPress("rider_btn")) << "vehicles wait outside the village";
    game.Press("mapmenu_ctrl/back_btn");
    game.GoToMap(Sample::CAVE);
    game.TalkThrough();
    game.PutLeader(BESIDE_ROCK);
    game.Press("minimap_ctrl");
    game.Press("rider_btn");
    game.Shot("mapmenu_vehicle");
    EXPECT_FALSE(game.CanPress("btns/sky")) << "it flies only over the world map";
    game.Press("btns/sea");
    EXPECT_THAT(Message(), HasSubstr("乗ることができません"));
    game.Press(YES);
    EXPECT_TRUE(game.Shows("rider_ctrl") && !UIManager::Instance()->SysMes_IsEnabled());
    EXPECT_FALSE(game.Save().User_IsRiderEnable());
}

}  // namespace
