#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/SortingLayerIDs.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "app/scene/LoadingManager.h"
#include "app/services/AdvertManager.h"
#include "effects/FadeManager.h"
#include "effects/MapEffect.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "field/map/load/MapLight.h"
#include "field/map/route/RouteSearch.h"
#include "field/map/vehicle/VehicleController.h"
#include "masterdata/LoadDataManager.h"
#include "platform/Program.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawEntry.h"
#include "platform/scene/Scenes.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

// Leaving the field for a battle, for the title or for good

namespace {

constexpr auto ENCNT = eEffectCtrl::Encnt;
constexpr int ORDER_ON_TOP = 32767;
constexpr int BATTLE_JOB_STEPS = 1, TITLE_JOB_STEPS = 2;

}  // namespace

void MapScene::Btl_StartProc(bool _eff_skip, bool _eff_only) {
    m_btl_start = m_btl_eff_start = true;
    m_btl_eff_skip = _eff_skip;
    m_btl_eff_only = _eff_only;
    m_turn_state = TURN_BTL_INIT;
    CharacterManager::Instance()->Player_Stop();
}

void MapScene::Btl_Proc_Init() {
    m_turn_state = TURN_BTL;
    UserCacheManager::Instance()->m_now_encnt_proc = true;
    m_btl_eff_proc = m_btl_eff_skip ? eBtlEff::Finish : eBtlEff::Eff_Create;
    UI_HideProc(false, false);
    if (!m_btl_eff_skip) AudioManager::Instance()->SE_Play(ConstantName::SE_ENCNT);
    CharacterManager::Instance()->HideEmotion(false);
}

void MapScene::Btl_Proc() {
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    switch (m_btl_eff_proc) {
        case eBtlEff::Eff_Create:
            Btl_CreateEffect();
            m_btl_eff_proc = eBtlEff::Eff_Wait;
            break;
        case eBtlEff::Eff_Wait:
            if (!effects.Play_EndCheck(m_btl_eff_p, ENCNT)) break;
            FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
            effects.DataClear(ENCNT);
            m_btl_eff_proc = eBtlEff::Finish;
            m_btl_eff_start = false;
            break;
        case eBtlEff::Finish:
            // The screen of the map's own load may still be fading out.
            if (m_btl_eff_only || Util_Game::GetSingletonObjectComponent<LoadingManager>()->IsNowLoading()) break;
            StartJob([this] { return Btl_ChangeScene(); }, BATTLE_JOB_STEPS, true);
            m_turn_state = TURN_BTL_AFTER;
            break;
    }
}

/// An effect that could not be loaded counts as ended. It covers all that the camera sees, also while that glides on,
/// and lies above the picture line, where no darkness dims it.
void MapScene::Btl_CreateEffect() {
    m_btl_eff_p = -1;
    const std::shared_ptr<Template> effect = UserCacheManager::Instance()->EncntEff_GetObj();
    if (!effect) return;
    Object& camera = m_cam_main->Owner();
    m_btl_eff_p = MapEffect::Create(ENCNT, ConstantName::EFF_ENCNT, effect->Make(), camera.Place.World().xy());
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    // The table gives the size for a view of 16:9 at zoom 1.
    const Vec2 view = MoveCamera::Get_16_9_Aspect_Rate() / camera.Get<MoveCamera>()->GetZoom();
    effects.MulScale(m_btl_eff_p, ENCNT, Vec2{1, 1} * std::max(view.x, view.y));
    if (Object* made = effects.GetEffectObject(m_btl_eff_p, ENCNT)) made->SetParent(&camera, Keep::World);
    effects.SetLayer(m_btl_eff_p, ENCNT, DrawEntry::LayerId(SortingLayerIDs::BattleViewData), ORDER_ON_TOP);
    effects.SetLoop(m_btl_eff_p, ENCNT, false);
    effects.Play_Waiting(m_btl_eff_p, ENCNT);
}

Task MapScene::Btl_ChangeScene() {
    CharacterManager& chr_m = *CharacterManager::Instance();
    chr_m.RequestAllCreateSpaceDisable(false);
    if (MainPlayerController* leader = chr_m.MainPlayer_GetCtrl()) {
        UserCacheManager::m_playerPrevPosition = leader->Owner().Place.World();
        UserCacheManager::m_playerPrevDirection = leader->GetAnimCtrl()->m_dir;
    }
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
    MapLight::StopForBattle();
    RouteSearch::StopAnalyzing();
    HukidashiManager::Instance()->RemoveForciblyAll();
    AudioManager::Instance()->SE_SetMuteRoot(true);

    co_await ChangeScene_Async(eUserSceneKind::Battle, SceneMode::Single);
    LoadDataManager::Instance()->Encnt_Tbl_BtlBgmPlay();
    UserCacheManager::Instance()->m_now_encnt_proc = false;
}

/// The player is free where they could leave for the title, in the menu, in a shop, at a save screen and under a
/// question of their own. During a fight or a scene the last save stands.
Closing MapScene::Close_Proc() {
    // These end soon: a map change in an autosave of its own, a load in another game.
    if (Load_IsProc() || m_menu.Load) return Closing::Wait;
    const EventManager& evt = *EventManager::Instance();

    // The menu is gone before the field has faded in again, and the script that had opened it goes on.
    const bool is_coming_back = m_turn_state == TURN_MENU_FINISH_FAD_WAIT;
    const bool is_in_menu = IsInMenu() && !is_coming_back;
    // Other windows may belong to the script that runs.
    const bool is_in_scene = evt.IsInputStop() || (evt.IsPlaying() && IsWindowOpen());
    const bool is_on_field =
        (m_turn_state == TURN_MAIN || is_coming_back) && (!is_in_scene || Save_IsEnable() || Shop_IsEnable());
    if (is_in_menu ? m_menu_evt_proc : !is_on_field) return Closing::Ready;
    // Between two windows of a scene half of it would be saved: a gift's flag without the gift, for instance.
    const bool is_between_windows = !is_in_menu && !IsWindowOpen() && evt.IsInScene();
    if (is_between_windows || m_vehicle->IsStaging()) return Closing::Wait;
    return SaveDataManager::Instance()->Auto_All(true, true) ? Closing::Ready : Closing::Unsaved;
}

void MapScene::TitleBack_SetEnable(bool _from_menu) {
    m_title_back_enable = true;
    m_title_back_enable_from_menu = _from_menu;
}

void MapScene::RequestChangeTitleScene() {
    RequestChangeTitleScene([this] { return ChangeTitleScene(); }, TITLE_JOB_STEPS, eEffectCtrl::Map);
}

void MapScene::RequestChangeTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) {
    BaseScene::RequestChangeTitleScene(std::move(_func), _cnt, _eff_ctrl);
    m_turn_state = TURN_TITLE_BACK_AFTER;
}

Task MapScene::ChangeTitleScene() {
    RouteSearch::StopAnalyzing();
    co_await BaseScene::ChangeTitleScene();
    SaveDataManager::Instance()->m_user_clear_overwrite = false;
    if (AdvertManager* adverts = m_title_back_enable_from_menu ? AdvertManager::Instance() : nullptr) {
        adverts->Advert_View_BackToTitle();
        while (adverts->Check_Advert_ViewFlag()) co_yield 0;
    }
    co_await OpenTitle_Async();
}

bool MapScene::RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) {
    if (!BaseScene::RevertToTitleScene(std::move(_func), _cnt, _eff_ctrl)) return false;
    UIManager& ui = *UIManager::Instance();
    ui.Telop_SetHideTime(0);
    ui.Telop_Show({}, {}, Color{0, 0, 0, 0}, true, 1);
    ui.SysMes_Finish(false, false);
    ui.List_SetEnable(false);
    FadeManager::Instance()->FadeOut(0);
    EventManager& evt = *EventManager::Instance();
    evt.Chr_EvtProc(EventNames::EV_C_EV_END_FADOUT_SKIP);
    evt.Chr_EvtProc(EventNames::EV_C_INPUT_ENABLE);
    evt.ms_EV_FINISH();
    return true;
}
