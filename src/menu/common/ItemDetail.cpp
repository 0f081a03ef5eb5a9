/*
 * Sends an item's details to one of two popups: a weapon's skill to the panel of this fragment, a
 * quartz to the one that the map scene provides. ShowItemDetail opens them, and MainProc runs the
 * quartz popup if it is open, otherwise the skill panel.
 */
#include "menu/common/ItemDetail.h"

#include "field/map/MapScene.h"
#include "menu/common/ClosingPanel.h"
#include "menu/skill/SkillDelta.h"
#include "quartz/QuartzPiece.h"
#include "savedata/SaveEnums.h"

COMPONENT(ItemDetail)

ItemDetail::sQuartz ItemDetail::sQuartz::OfRecord(int _record, int _group) {
    if (_record < 0) return {.m_group = _group};
    const QuartzPiece piece(_record);
    return {piece.m_level, piece.m_exp, _group};
}

void ItemDetail::Initialize(Ref<MapScene> _map, int _order, std::function<void(bool)> _func_page) {
    m_map = std::move(_map);
    m_order = _order;
    m_func_page = std::move(_func_page);
    // An open skill panel would make MainProc hold back the screen's input from the start.
    m_skl_delta_root->SetEnable(false);
}

void ItemDetail::ShowItemDetail(eItem_Type _type, int _id, const sQuartz& _quartz) {
    if (_id < 0) return;
    if (_type == eItem_Type::Wpn) {
        m_skl_delta_root->SetEnable(true);
        m_skl_delta_ctrl->SetupWeapon(_id);
    }
    if (_type != eItem_Type::Quartz || !m_map) return;
    // Read before the popup is opened, as it is needed again afterwards. Paging finds the popup
    // open, so only the piece changes and the callbacks stay registered.
    const bool is_opening = !m_map->QuartzDelta_IsEnable();
    // The popup is shared, and would otherwise keep the buttons and callbacks of its last user.
    if (is_opening) m_map->QuartzDelta_Initialize(true, m_func_page != nullptr);
    m_map->QuartzDelta_SetEnable(true, _id, _quartz.m_level, _quartz.m_exp, true, false, false, m_order,
                                 _quartz.m_group);
    if (is_opening) m_map->QuartzDelta_FuncRegister({}, {}, m_func_page);
}

bool ItemDetail::MainProc() {
    if (!m_map || !m_map->QuartzDelta_IsEnable()) return m_skl_delta_root->MainProc();
    m_map->QuartzDelta_Proc();
    return true;
}
