/*
 * Passes the scene's calls on to four controllers: the filter panel, the sort panel, the quartz
 * delta and the quartz bonus. The scene keeps no state of its own for them here, so what a query
 * or a Proc method returns comes straight from the controller. Callbacks are moved into the
 * controllers, and each Reset method replaces or clears them so that the next user of a panel
 * doesn't inherit the last one's.
 */
#include "field/map/MapScene.h"
#include "quartz/bonus/Quartz_BonusController.h"
#include "quartz/detail/Quartz_DeltaController.h"
#include "quartz/filter/FilterUIController.h"
#include "quartz/filter/SortUIController.h"

// Only quartz lists are filtered and sorted, so neither panel needs to know the kind of list.

void MapScene::Filter_SetEnable(bool _enable) { m_filter_ctrl->SetEnable(_enable); }
void MapScene::Filter_Release() { m_filter_ctrl->Release(); }
// The cast turns the panel's own result into a plain number, so renumbering those results changes
// what callers of this method see.
int MapScene::Filter_Proc() { return static_cast<int>(m_filter_ctrl->InputProc()); }
bool MapScene::Filter_IsEnable() const { return m_filter_ctrl->IsEnable(); }
FilterUIController* MapScene::Filter_GetCtrl() const { return m_filter_ctrl.Get(); }

// Initialize runs first, so that the callbacks registered after it are the ones in force.
void MapScene::Filter_Reset(Action _func_sort, Action _func_cancel) {
    m_filter_ctrl->Initialize();
    m_filter_ctrl->FuncRegister(std::move(_func_sort), std::move(_func_cancel));
}

void MapScene::Sort_SetEnable(bool _enable) { m_sort_ctrl->SetEnable(_enable); }
void MapScene::Sort_Release() { m_sort_ctrl->Release(); }
// Can also be used alone, to change the callback without the Initialize that Sort_Reset performs.
void MapScene::Sort_FuncRegister(Action _func_sort) { m_sort_ctrl->FuncRegister(std::move(_func_sort)); }
int MapScene::Sort_Proc() { return static_cast<int>(m_sort_ctrl->MainProc()); }
bool MapScene::Sort_IsEnable() const { return m_sort_ctrl->IsEnable(); }
// Order and direction are separate queries; a caller that sorts by itself needs Sort_IsOrderAsc as
// well.
int MapScene::Sort_GetOrder() const { return static_cast<int>(m_sort_ctrl->GetOrder()); }
bool MapScene::Sort_IsOrderAsc() const { return m_sort_ctrl->IsOrderAsc(); }
SortUIController* MapScene::Sort_GetCtrl() const { return m_sort_ctrl.Get(); }

void MapScene::Sort_Reset(Action _func_sort) {
    m_sort_ctrl->Initialize();
    Sort_FuncRegister(std::move(_func_sort));
}

void MapScene::QuartzDelta_Initialize(bool _use_back_btn, bool _use_arrow) {
    m_quartz_delta_ctrl->Initialize(_use_back_btn, _use_arrow);
}

void MapScene::QuartzDelta_SetEnable(bool _enable, int _p, int _level, int _exp, bool _show_flg, bool _show_lock,
                                     bool _is_sav_index, int _order, int _grp) {
    // Switching off ignores the other arguments and equals QuartzDelta_Release, so their values
    // don't matter then.
    if (!_enable) return QuartzDelta_Release();
    m_quartz_delta_ctrl->Register(_p, _level, _exp, _show_flg, _show_lock, _is_sav_index, _order, _grp);
}

// Hands over all three callbacks at a time; an empty one is passed on too, not skipped.
void MapScene::QuartzDelta_FuncRegister(Action _func_back, Action _func_upd_list,
                                        std::function<void(bool)> _func_upd_view) {
    m_quartz_delta_ctrl->FuncRegister_Back(std::move(_func_back));
    m_quartz_delta_ctrl->FuncRegister_UpdList(std::move(_func_upd_list));
    m_quartz_delta_ctrl->FuncRegister_UpdView(std::move(_func_upd_view));
}

void MapScene::QuartzDelta_RegisterUnique(int _p, const std::u16string& _title, Action _func,
                                          bool _after_connector_init) {
    m_quartz_delta_ctrl->Register_UniqueBtn(_p, _title, std::move(_func), _after_connector_init);
}

void MapScene::QuartzDelta_Arrow_SetEnable(bool _enable) { m_quartz_delta_ctrl->Arrow_SetEnable(_enable); }
void MapScene::QuartzDelta_Release() { m_quartz_delta_ctrl->Release(); }
int MapScene::QuartzDelta_Proc() { return m_quartz_delta_ctrl->MainProc(); }
bool MapScene::QuartzDelta_IsEnable() const { return m_quartz_delta_ctrl->IsEnable(); }
int MapScene::QuartzDelta_GetSaveIndex() const { return m_quartz_delta_ctrl->SaveIndex(); }
int MapScene::QuartzDelta_GetSaveGroup() const { return m_quartz_delta_ctrl->SaveGroup(); }
int MapScene::QuartzDelta_GetSaveID() const { return m_quartz_delta_ctrl->SaveID(); }

// Unlike in QuartzDelta_SetEnable, the lists reach the controller even when _enable is false.
void MapScene::QuartzBonus_SetEnable(bool _enable, const std::vector<int>& _active, const std::vector<int>& _new,
                                     const std::vector<int>& _lost) {
    m_quartz_bonus_ctrl->SetEnable(_enable, _active, _new, _lost);
}

void MapScene::QuartzBonus_Reset() {
    // Cleared before Release, so that nothing Release does can call the old callback.
    m_quartz_bonus_ctrl->m_func_back = nullptr;
    m_quartz_bonus_ctrl->Release();
}

int MapScene::QuartzBonus_Proc() { return m_quartz_bonus_ctrl->MainProc(); }
bool MapScene::QuartzBonus_IsEnable() const { return m_quartz_bonus_ctrl->IsEnable(); }
Quartz_BonusController* MapScene::QuartzBonus_GetCtrl() const { return m_quartz_bonus_ctrl.Get(); }
