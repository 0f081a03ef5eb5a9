/*
 * Names what the game is showing at the moment. A table pairs each name with a test that only
 * reads the state of the game, through the small helpers above it; All lists the names and Now
 * runs the tests. Sights are not exclusive: a scene, a screen in it and a window on that screen
 * can all show at once. Scene and battle tests need a UserSceneManager, whereas a missing field,
 * UIManager or EventManager makes a sight false.
 */
#include "play/random/Sights.h"

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/UserSceneManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/command/Btl_Skl.h"
#include "battle/scene/ending/Btl_Escape.h"
#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/mapmenu/RiderUIController.h"
#include "field/map/interface/mapmenu/WarpUIController.h"
#include "menu/MenuScene.h"
#include "menu/config/MenuConfigController.h"
#include "menu/gacha/GachaBoxList.h"
#include "menu/gacha/GachaResults.h"
#include "menu/shop/ShopQuantity.h"
#include "menu/skill/SkillUIController.h"
#include "menu/status/StsEffController.h"
#include "play/BattleGame.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

namespace {

constexpr int FLG_ROGUE_JUST_CLEARED = 1043;

// Callers test the result for null before they use it, as there need not be a battle.
BattleScene* Battle() { return UserSceneManager::Instance()->GetScene<BattleScene>(); }

bool InScene(eUserSceneKind kind) { return UserSceneManager::Instance()->GetNowOpenScene() == kind; }
// Takes the question as a pointer to a member, so that the check for a field stands in one place.
// Without a field the answer is false, and the member is not called.
bool InField(bool (MapScene::*is_open)() const) { return MapScene::Current() && (MapScene::Current()->*is_open)(); }
bool InDialog(bool (UIManager::*is_open)() const) {
    return UIManager::Instance() && (UIManager::Instance()->*is_open)();
}
// The name is compared only while there is a field.
bool OnMap(const char16_t* name) { return MapScene::Current() && Game::MapName() == name; }
bool InTurn(int state) { return Battle() && Battle()->GetTurnState() == state; }
// The flag counts only while the menu is open; set at another time, it shows no lesson.
bool InLesson(int flag) { return InField(&MapScene::Menu_IsEnable) && Game::Events().CheckFlg(flag); }

// The type alone is not enough: it counts only while riding is enabled.
bool Rides(eRider vehicle) {
    return MapScene::Current() && Game::Save().User_IsRiderEnable() && Game::Save().User_GetRiderType() == vehicle;
}

// The controller is asked only once the menu is open. It has one state at a time, so of the
// screens tested here no two show together.
bool InMenu(eMenu screen) {
    return InField(&MapScene::Menu_IsEnable) && Game::Field().Menu_GetCtrl()->GetState() == screen;
}

// Looks for the screen anywhere, without regard to where it belongs. The rows therefore join it
// with a scene or a menu: a MenuConfigController counts as the title's settings only while the
// title is the open scene.
template <class Screen>
bool IsActive() {
    return bool(Object::FindFirst<Screen>());
}

// Shows is a plain function pointer, so a row takes a function such as Game::IsFree or a lambda
// without captures. Name is a view, whose text must outlive the table.
struct Sight {
    std::string_view Name;
    bool (*Shows)();
};

// The order here is the order of both lists, and a new row enters both by itself. A window within
// a screen repeats the screen's test: with the skills open in the status menu, "menu: status" and
// "status: skills" both show. BATTLE and MENU are constants because callers look them up by name,
// so those names have to match.
constexpr Sight SIGHTS[] = {
    {"scene: logo", [] { return InScene(eUserSceneKind::Logo); }},
    {"scene: download", [] { return InScene(eUserSceneKind::DownLoad); }},
    {"scene: title", [] { return InScene(eUserSceneKind::Title); }},
    {"scene: field", [] { return InScene(eUserSceneKind::Map); }},
    {Sights::BATTLE, [] { return InScene(eUserSceneKind::Battle); }},
    {"title: load", [] { return InScene(eUserSceneKind::Title) && IsActive<MenuSaveController>(); }},
    {"title: settings", [] { return InScene(eUserSceneKind::Title) && IsActive<MenuConfigController>(); }},

    {"map: town", [] { return OnMap(Sample::TOWN); }},
    {"map: world", [] { return OnMap(Sample::WORLD); }},
    {"map: cave", [] { return OnMap(Sample::CAVE); }},
    {"map: dungeon", [] { return OnMap(Sample::DUNGEON); }},
    {"story: new game", [] { return OnMap(Sample::TOWN) && Game::Events().CheckFlg(ConstantName::FLG_OPENING); }},
    {"story: end of a run", [] { return MapScene::Current() && Game::Events().CheckFlg(FLG_ROGUE_JUST_CLEARED); }},
    {"vehicle: sea", [] { return Rides(eRider::Didoze); }},
    {"vehicle: sky", [] { return Rides(eRider::Ruro); }},
    {"field: walking", Game::IsFree},
    {"field: item window", [] { return InField(&MapScene::Item_IsEnable); }},
    {"field: shop", [] { return InField(&MapScene::Shop_IsEnable); }},
    {"shop: quantity", [] { return InField(&MapScene::Shop_IsEnable) && IsActive<ShopQuantity>(); }},
    {"field: save screen", [] { return InField(&MapScene::Save_IsEnable); }},
    {"story: save after the end",
     [] { return InField(&MapScene::Save_IsEnable) && Game::Events().IsSameEvtPlaying(u"ev_Leeside", u"TALK_ELDER"); }},
    {"field: map menu", [] { return InField(&MapScene::MapMenu_IsEnabled); }},
    {"field: warp list", [] { return InField(&MapScene::MapMenu_IsEnabled) && IsActive<WarpUIController>(); }},
    {"field: vehicle menu", [] { return InField(&MapScene::MapMenu_IsEnabled) && IsActive<RiderUIController>(); }},

    {"dialog: balloon", [] { return EventManager::Instance() && Game::Events().IsPlayerStop(); }},
    {"dialog: message", [] { return InDialog(&UIManager::SysMes_IsEnabled); }},
    {"dialog: question", [] { return InDialog(&UIManager::Select_IsEnabled); }},

    {Sights::MENU, [] { return InMenu(eMenu::Top); }},
    {"menu: items", [] { return InMenu(eMenu::Item); }},
    {"menu: status", [] { return InMenu(eMenu::Status); }},
    {"status: skills", [] { return InMenu(eMenu::Status) && IsActive<SkillUIController>(); }},
    {"status: effects", [] { return InMenu(eMenu::Status) && IsActive<StsEffController>(); }},
    {"menu: equipment", [] { return InMenu(eMenu::Eqp); }},
    {"menu: save and load", [] { return InMenu(eMenu::Save); }},
    {"menu: settings", [] { return InMenu(eMenu::Config); }},
    {"menu: help", [] { return InMenu(eMenu::Help); }},
    {"menu: album", [] { return InMenu(eMenu::Monster); }},
    {"menu: story", [] { return InMenu(eMenu::Story); }},
    {"menu: gacha", [] { return InMenu(eMenu::Gacha); }},
    {"menu: gacha box", [] { return InMenu(eMenu::Gacha) && IsActive<GachaBoxList>(); }},
    {"menu: gacha results", [] { return InMenu(eMenu::Gacha) && IsActive<GachaResults>(); }},
    {"quartz: overview", [] { return InMenu(eMenu::Quartz); }},
    {"quartz: socket", [] { return InMenu(eMenu::QuartzEquip); }},
    {"quartz: enforce", [] { return InMenu(eMenu::QuartzEnforce); }},
    {"quartz: details", [] { return InField(&MapScene::QuartzDelta_IsEnable); }},
    {"quartz: set bonus", [] { return InField(&MapScene::QuartzBonus_IsEnable); }},
    {"quartz: filter", [] { return InField(&MapScene::Filter_IsEnable); }},
    {"quartz: sort", [] { return InField(&MapScene::Sort_IsEnable); }},
    {"tutorial: socket", [] { return InLesson(ConstantName::FLG_TUTO_QUARTZ_EQP_SEL_SLOT); }},
    {"tutorial: enforce", [] { return InLesson(ConstantName::FLG_TUTO_QUARTZ_ENFORCE); }},
    {"tutorial: battle", [] { return InTurn(BattleScene::TURN_TUTORIAL); }},

    {"battle: command", [] { return InTurn(BattleScene::TURN_CMD); }},
    {"battle: skills", [] { return InTurn(BattleScene::TURN_CMD) && Battle()->Skl().Skl_CheckEnable(); }},
    {"battle: target", [] { return InTurn(BattleScene::TURN_TGT_SEL); }},
    {"battle: auto mode", [] { return Battle() && Battle()->Option().IsAutoON(); }},
    {"battle: log", [] { return Battle() && Battle()->Option().IsLogON(); }},
    {"battle: escape", [] { return Battle() && Battle()->Escape().IsOpen(); }},
    {"battle: result", [] { return InTurn(BattleScene::TURN_RESULT_PROC); }},
    {"battle: the Lord", [] { return Battle() && UserCacheManager::m_encnt_tbl_p == Sample::ENC_LORD; }},
    {"battle: a Keeper", [] { return Battle() && BattleScene::IsRogueBoss(); }},
    {"battle: defeat", [] { return InTurn(BattleScene::TURN_GAMEOVER); }},
};

}  // namespace

// Runs no test, so it needs no running game.
std::vector<std::string_view> Sights::All() {
    std::vector<std::string_view> names;
    for (const Sight& sight : SIGHTS) names.push_back(sight.Name);
    return names;
}

// Tests every row afresh at each call and keeps nothing between calls. The result is a part of All
// in the same order, and is empty when nothing shows.
std::vector<std::string_view> Sights::Now() {
    std::vector<std::string_view> names;
    for (const Sight& sight : SIGHTS) {
        if (sight.Shows()) names.push_back(sight.Name);
    }
    return names;
}
