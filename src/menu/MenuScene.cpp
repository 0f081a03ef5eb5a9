/*
 * Runs the pause menu as a chain of steps that TurnProc advances frame by frame. ChangeMenu
 * records a request and turns input off; the steps then fade to black, swap the states, make or
 * show the new canvas, and end in Main, where the current screen runs. While the fade-in task is
 * active, TurnProc waits for it. Closing leaves this chain: Top_MenuEnd sets a flag, StartFinish
 * prepares the exit, and the next TurnProc returns true. Free then destroys the screens and saves
 * if asked.
 */
#include "menu/MenuScene.h"

#include <algorithm>

#include "app/cache/UserCacheManager.h"
#include "effects/FadeManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuBaseController.h"
#include "platform/asset/Template.h"
#include "platform/interface/Canvas.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

COMPONENT(MenuScene)

namespace {

using eUICanvas = UserCacheManager::eUICanvas;

// In seconds. A change between two screens takes half as long as one to or from the top menu.
constexpr float FAD_IN_TIME = 0.1f, FAD_OUT_TIME = 0.1f, CHANGE_FAD_IN_TIME = 0.05f, CLOSE_FAD_TIME = 0.125f;
constexpr float LEAST_LIGHT_TIME = 0.35f;  // from one dark screen to the next

// Ties a state to the canvas it is made from and to its usual layer, before any m_add_layer.
struct sScreen {
    eMenu m_state;
    eUICanvas m_canvas;
    int m_layer;
};
// Screens on the same layer share one slot of m_canvas_list. Layer 0 is the top menu's, whose
// canvas comes from the field.
constexpr sScreen SCREENS[] = {
    {eMenu::Top, eUICanvas::Top, 0},
    {eMenu::Item, eUICanvas::Item, 1},
    {eMenu::Status, eUICanvas::Status, 1},
    {eMenu::Quartz, eUICanvas::Quartz, 1},
    {eMenu::Save, eUICanvas::Save, 1},
    {eMenu::Eqp, eUICanvas::Eqp, 2},
    {eMenu::Config, eUICanvas::Config, 1},
    {eMenu::Help, eUICanvas::Help, 1},
    {eMenu::Monster, eUICanvas::Monster, 1},
    {eMenu::Story, eUICanvas::Story, 1},
    {eMenu::Gacha, eUICanvas::Gacha, 3},
    {eMenu::QuartzEquip, eUICanvas::QuartzEquip, 2},
    {eMenu::QuartzEnforce, eUICanvas::QuartzEnforce, 2},
    {eMenu::EqpEnforce, eUICanvas::EqpEnforce, 1},
};

/// Returns null for a state that has no screen.
const sScreen* FindScreen(eMenu _state) {
    const auto found = std::ranges::find(SCREENS, _state, &sScreen::m_state);
    return found == std::end(SCREENS) ? nullptr : found;
}

// The object must have a Canvas, because the result of Get is used untested.
void SetCanvasShown(Object& _canvas, bool _show) {
    _canvas.SetActive(_show);
    _canvas.Get<Canvas>()->SetEnabled(_show);
}

void DestroyScreen(const Object& _canvas) {
    // Destroying the object later calls Destroy again through OnDestroy, so a screen's Destroy has
    // to bear a second run.
    if (MenuBaseController* screen = _canvas.Get<MenuBaseController>()) screen->Destroy();
}

}  // namespace

// Opening and closing

void MenuScene::Initialize(MapScene* _map) {
    m_map = _map;
    m_is_first_turn = true;
    m_is_finish = m_is_finish_start = m_is_autosave = m_is_load_autosave = false;
    m_menu_state = m_menu_next_state = m_menu_prev_state = eMenu::Top;
    m_turn_state = eTurn::Init;
    // Stays off until the Init_Eff step.
    UIManager::Instance()->SetEventSystemEnable(false);
    LoadDataManager::Instance()->ChrSkl_UpdLearn();
    // A script may have added a member just before it opened the menu.
    UserCacheManager& cache_m = *UserCacheManager::Instance();
    if (cache_m.PartyXmls_IsNeedLoad()) cache_m.PartyXmls_Load();
}

// The change to the top menu is recorded but not carried out, since TurnProc tests m_is_finish
// before it looks at the turn state.
void MenuScene::FinishMenu() {
    ChangeMenu(eMenu::Top);
    Top_MenuEnd();
}

void MenuScene::Top_MenuEnd() {
    UIManager::Instance()->SetEventSystemEnable(false);
    m_is_finish = true;
    // Cleared so that TurnProc runs StartFinish once before it reports the end.
    m_is_finish_start = false;
}

void MenuScene::RequestTitleBack() {
    if (!m_map || !SaveDataManager::Instance()->Auto_All(true, true)) return;
    // Otherwise Free would save a second time.
    m_is_autosave = false;  // just done
    m_map->TitleBack_SetEnable(true);
    FinishMenu();
}

void MenuScene::RequestLoad(int _fileNumber) {
    if (!m_map) return;
    m_is_load_autosave = _fileNumber == SaveDataManager::FILE_AUTO;
    m_map->Load_Register(true, _fileNumber, u"", -1, false);
    FinishMenu();
    // Darkens at once, so that StartFinish finds the range at 1 and adds no fade of its own.
    FadeManager::Instance()->FadeOut(0, nullptr, FadeManager::NIGHT);
}

void MenuScene::StartFinish() {
    // Set before the early return, so a menu without a map can finish too.
    m_is_finish_start = true;
    if (!m_map) return;
    m_map->m_menu_need_fad = m_map->Menu_IsNeedFadOut();
    // After a load the screen is black already, and must not light up again.
    if (m_map->m_menu_need_fad && FadeManager::Instance()->GetRange() < 1) FadeOut(CLOSE_FAD_TIME);
    // What the player chose to filter and sort by lasts only while the menu is open.
    m_map->Filter_Release();
    m_map->Filter_Reset({}, {});
    m_map->Sort_Release();
    m_map->Sort_Reset({});
}

void MenuScene::Free() {
    // The task works on the canvases that are destroyed below, so it has to end first.
    m_staging.Stop();
    // Needs m_map, which is cleared at the end.
    ClosePanels();
    UIManager::Instance()->SetEventSystemEnable(true);
    for (Ref<Object>& canvas : m_canvas_list) {
        if (!canvas) continue;
        DestroyScreen(*canvas);
        // The slot is emptied before the object goes, so code that runs during its destruction
        // finds no canvas there.
        std::exchange(canvas, nullptr)->Destroy();
    }
    // Only the controller is told. The canvas belongs to the field and stays.
    if (m_top_ctrl) m_top_ctrl->Destroy();
    m_top_ctrl = nullptr;
    m_now_canvas = nullptr;
    // Runs after the screens have had their Destroy. The first argument is false when the player
    // has chosen to load the autosave.
    if (m_is_autosave) SaveDataManager::Instance()->Auto_All(!m_is_load_autosave, true);
    m_map = nullptr;
}

/// A script can close the menu under an open popup or message. Their callbacks don't run.
void MenuScene::ClosePanels() {
    UIManager& ui_m = *UIManager::Instance();
    if (ui_m.SysMes_IsEnabled() && !ui_m.SysMes_IsEvtEnabled()) ui_m.SysMes_Finish(false, false);
    if (!m_map) return;
    // Empty callbacks go in before the release, so that it can't reach those that a screen had
    // registered.
    m_map->QuartzDelta_FuncRegister({}, {}, {});
    m_map->QuartzDelta_Release();
    m_map->QuartzBonus_Reset();
}

// What screens and scripts ask

void MenuScene::ChangeMenu(eMenu _state, bool _remove_force, int _add_layer, bool _add_prev, bool _add_next) {
    UIManager::Instance()->SetEventSystemEnable(false);
    m_menu_next_state = _state;
    // These options must last beyond this call: the layer lookups and the fade-in task read them
    // frames later. A further ChangeMenu overwrites them.
    m_remove_force = _remove_force;
    m_add_layer = _add_layer;
    m_need_add_prev_layer = _add_prev;
    m_need_add_next_layer = _add_next;
    m_turn_state = eTurn::End;
}

void MenuScene::SetAutoSaveEnable() {
    if (!IsEvtMenu()) m_is_autosave = true;
}

bool MenuScene::IsEvtMenu() const { return m_map && m_map->m_menu_evt_proc; }

MapScene* MenuScene::GetMap() const { return m_map.Get(); }

// Top_MenuEnd leaves the turn at Main, hence the separate test of m_is_finish.
bool MenuScene::IsSettled() const { return !m_staging && !m_is_finish && m_turn_state == eTurn::Main; }

bool MenuScene::IsTopReady() const { return m_top_ctrl && m_top_ctrl->IsInitFinished(); }

bool MenuScene::IsOpened(eMenu _state, int _type) const {
    // With false, a script waiting for such a state would wait forever.
    if (!FindScreen(_state)) return true;
    const MenuBaseController* screen = GetNowScreen();
    return screen && m_menu_state == _state && screen->IsOpened(_type);
}

void MenuScene::SetBlocksPointer(bool _enable) {
    // Between the swap of the states and the next Init there is no current canvas, and the call
    // does nothing.
    if (m_now_canvas) m_now_canvas->GetOrAdd<CanvasGroup>().BlocksPointer = _enable;
}

void MenuScene::QuartzEqp_Setup(int _chr_id, int _slot, std::function<void()> _func_release,
                                std::vector<int> _prev_bonus) {
    m_quartz_eqp_chr_id = _chr_id;
    m_quartz_eqp_slot = _slot;
    m_quartz_eqp_func_release = std::move(_func_release);
    m_quartz_eqp_prev_bonus_list = std::move(_prev_bonus);
}

void MenuScene::QuartzEnforce_Setup(int _p, std::function<void()> _func_back) {
    m_quartz_enforce_base_item_id = _p;
    m_quartz_enforce_func_back = std::move(_func_back);
}

// The steps of a change

bool MenuScene::TurnProc() {
    // Also holds back closing: a finish asked for during the fade-in starts after the task has
    // ended.
    if (m_staging) return false;
    if (m_is_finish) {
        if (m_is_finish_start) return true;
        StartFinish();
        return false;
    }
    switch (m_turn_state) {
        case eTurn::Init:
            TurnInit();
            break;
        case eTurn::Init_Eff:
            // The fade-in task is over by now, except on the first turn, which has none. If the
            // screen asked for another change while opening, this step is skipped and input stays
            // off.
            UIManager::Instance()->SetEventSystemEnable(true);
            m_turn_state = eTurn::Main;
            break;
        case eTurn::Main:
            if (MenuBaseController* screen = GetNowScreen()) screen->MainProc();
            break;
        case eTurn::End:
            m_turn_state = eTurn::End_Eff;
            break;
        case eTurn::End_Eff:
            TurnEndEffect();
            break;
        case eTurn::Fad_Wait:
            TurnFadeWait();
            break;
    }
    return false;
}

void MenuScene::TurnEndEffect() {
    const bool has_top = m_menu_state == eMenu::Top || m_menu_next_state == eMenu::Top;
    FadeOut(has_top ? FAD_OUT_TIME : FAD_OUT_TIME / 2);
    m_turn_state = eTurn::Fad_Wait;
}

/// Takes longer right after a dark screen. Else the picture would flash dangerously often for whoever pages fast.
void MenuScene::FadeOut(float _time) {
    // If the last screen began to light up at 10.0 and this call comes at 10.1, the rest is 0.25 s
    // and outlasts a `_time` of 0.05. At 11.0 the rest is negative and `_time` counts.
    const auto rest = static_cast<float>(m_dark_time + LEAST_LIGHT_TIME - Clock::Now());
    FadeManager::Instance()->FadeOut(std::max(_time, rest), nullptr, FadeManager::NIGHT);
}

void MenuScene::TurnFadeWait() {
    if (FadeManager::Instance()->IsFading()) return;
    if (m_map) m_map->QuartzDelta_Release();  // only now, or the bright list behind it would flash up
    // The swap waits for full darkness. Until then GetState still names the screen being left.
    m_menu_prev_state = std::exchange(m_menu_state, m_menu_next_state);
    m_now_canvas = nullptr;
    m_turn_state = eTurn::Init;
}

void MenuScene::TurnInit() {
    m_dark_time = Clock::Now();
    const bool is_created = CreateCanvas();
    // Valid only after CreateCanvas, which sets m_now_canvas.
    MenuBaseController* const screen = GetNowScreen();
    // Set before Open and ComeBack run. A screen may call ChangeMenu there, and setting the step
    // afterwards would wipe out its End.
    m_turn_state = eTurn::Init_Eff;
    // The top menu's canvas is never made here, so the task would not open its screen; this branch
    // does it directly.
    if (std::exchange(m_is_first_turn, false)) {
        m_top_ctrl = screen;
        if (screen) screen->Open(*this);
        FadeManager::Instance()->FadeIn(FAD_IN_TIME, nullptr, FadeManager::NIGHT);
        return;
    }
    // A screen that was just made gets Open from the task instead.
    if (screen && !is_created) screen->ComeBack(m_menu_prev_state);
    Start(m_staging, CanvasFadeStaging(is_created));
}

Task MenuScene::CanvasFadeStaging(bool _is_created) {
    FadeManager& fade_m = *FadeManager::Instance();
    const bool is_fading = m_menu_state != eMenu::Gacha;  // the gacha fades itself in once its effects have loaded
    const bool has_top = m_menu_state == eMenu::Top || m_menu_prev_state == eMenu::Top;
    if (is_fading) fade_m.FadeIn(has_top ? CHANGE_FAD_IN_TIME : CHANGE_FAD_IN_TIME / 2);

    // Read now: a screen that opens may ask for the next change at once.
    const int new_layer = GetCanvasLayer(m_menu_state, m_need_add_next_layer);
    const int old_layer = GetCanvasLayer(m_menu_prev_state, m_need_add_prev_layer);
    // Going from Eqp (layer 2) to Item (layer 1) destroys Eqp; the way up only hides Item, unless
    // the removal is forced. The top menu is exempt, as its canvas is the field's.
    const bool is_removing = (new_layer < old_layer || m_remove_force) && m_menu_prev_state != eMenu::Top;
    const Ref<Object> old_canvas = GetCanvas(m_menu_prev_state, m_need_add_prev_layer);
    // The old canvas stays active until the fade has ended, so it is made invisible meanwhile. The
    // new one may still have alpha 0 from when it was left. This order also keeps a canvas visible
    // that is both old and new.
    if (old_canvas) old_canvas->GetOrAdd<CanvasGroup>().SetAlpha(0);
    if (m_now_canvas) m_now_canvas->GetOrAdd<CanvasGroup>().SetAlpha(1);

    if (_is_created) {
        co_yield -1;  // the new canvas takes the size of the screen before its lists are laid out
        if (MenuBaseController* screen = GetNowScreen()) screen->Open(*this);
        co_yield -1;
    }
    while (is_fading && fade_m.IsFading()) co_yield -1;

    if (!old_canvas || old_canvas == m_now_canvas) co_return;
    if (is_removing) {
        old_canvas->DestroyNow();
    } else if (old_layer < new_layer) {
        SetCanvasShown(*old_canvas, false);
    }
}

// Canvases

int MenuScene::GetCanvasLayer(eMenu _state, bool _is_add_layer) const {
    const sScreen* screen = FindScreen(_state);
    // A state without a screen counts as layer 1. With m_add_layer at 1, Item moves from 1 to 2.
    return (screen ? screen->m_layer : 1) + (_is_add_layer ? m_add_layer : 0);
}

Object* MenuScene::GetCanvas(eMenu _state, bool _need_add_layer) const {
    if (_state != eMenu::Top)
        return m_canvas_list.at(static_cast<size_t>(GetCanvasLayer(_state, _need_add_layer))).Get();
    const Canvas* top = m_map ? m_map->Menu_GetTopCanvas() : nullptr;
    return top ? &top->Owner() : nullptr;
}

Object* MenuScene::GetNowCanvas() const { return m_now_canvas.Get(); }

MenuBaseController* MenuScene::GetNowScreen() const {
    return m_now_canvas ? m_now_canvas->Get<MenuBaseController>() : nullptr;
}

/// Shows the current state's canvas. Returns true when it had to be made first.
bool MenuScene::CreateCanvas() {
    // A canvas that was hidden on the way up is still in its slot and is shown again with its
    // state.
    m_now_canvas = GetCanvas(m_menu_state, m_need_add_next_layer);
    if (m_now_canvas) SetCanvasShown(*m_now_canvas, true);
    const sScreen* screen = FindScreen(m_menu_state);
    if (m_now_canvas || !screen || m_menu_state == eMenu::Top) return false;
    const std::shared_ptr<Template> canvas = UserCacheManager::Instance()->UICanvas_Get(screen->m_canvas);
    // Without a template there is no current screen, and the Main step has nothing to run.
    if (!canvas) return false;
    m_now_canvas = canvas->Make();
    m_canvas_list.at(static_cast<size_t>(GetCanvasLayer(m_menu_state, true))) = m_now_canvas;
    return true;
}
