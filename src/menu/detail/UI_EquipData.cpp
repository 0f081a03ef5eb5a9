/*
 * Finds the card whose kind matches the request, hides the others and hands the id on to it. Later
 * calls go to this remembered card.
 */
#include "menu/detail/UI_EquipData.h"

#include "menu/detail/UI_EquipData_Delta.h"
#include "savedata/SaveEnums.h"

COMPONENT(UI_EquipData)

void UI_EquipData::Setup(eEqp _type, int _id, bool _same_skip, bool _is_sav_index, bool _cnt_view_left) {
    // A request for no kind leaves the panel as it was, with the card of the last request.
    if (_type == eEqp::None) return;
    m_active_delta = nullptr;
    // If no card has the kind, all of them end up hidden and m_active_delta stays null, which the
    // other methods allow for.
    for (const Ref<UI_EquipData_Delta>& card : m_item_delta) {
        card->Owner().SetActive(card->m_eqp_type == _type);
        if (card->m_eqp_type == _type) m_active_delta = card;
    }
    if (m_active_delta) m_active_delta->Setup(_id, _is_sav_index, _same_skip, _cnt_view_left);
}

void UI_EquipData::Setup(eItem_Type _type, int _id, bool _same_skip, bool _is_sav_index, bool _cnt_view_left) {
    // Psv has different numbers in the two enums; the item kinds share theirs and can be cast.
    const eEqp type = _type == eItem_Type::Psv ? eEqp::Psv : static_cast<eEqp>(_type);
    Setup(type, _id, _same_skip, _is_sav_index, _cnt_view_left);
}

void UI_EquipData::UpdateDelta(int _level) {
    if (m_active_delta && !m_active_delta->IsEmptyData()) m_active_delta->Update_Delta(_level);
}

UI_EquipData_Delta* UI_EquipData::GetActiveDelta() const { return m_active_delta.Get(); }

Object* UI_EquipData::GetInfoSpace() const { return m_active_delta ? m_active_delta->GetInfoSpace() : nullptr; }

Object* UI_EquipData::GetDeltaBtn() const {
    Object* const btn = m_active_delta ? m_active_delta->GetDeltaBtn() : nullptr;
    return btn && btn->IsActiveInScene() ? btn : nullptr;
}
