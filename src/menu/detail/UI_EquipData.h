#pragma once

#include <vector>

#include "menu/detail/eEqp.h"
#include "platform/object/Component.h"

class UI_EquipData_Delta;
enum class eItem_Type : int;

/// The panel that describes one item (fragment menu/ItemPanel). It holds a card for each kind of item, below its child
/// "item_delta", and shows the one that is asked for.
class UI_EquipData : public Component {
public:
    using eEqp = ::eEqp;

    /// `_id` is a master row, or with `_is_sav_index` an inventory record; -1 and the ids for "take off" and "locked"
    /// give the empty look. `_same_skip` leaves a card alone that already shows the id. `_cnt_view_left` counts only
    /// the pieces that nobody wears.
    void Setup(eEqp _type, int _id, bool _same_skip = false, bool _is_sav_index = false, bool _cnt_view_left = false);
    void Setup(eItem_Type _type, int _id, bool _same_skip = false, bool _is_sav_index = false,
               bool _cnt_view_left = false);
    /// Previews the shown weapon or armour at another level.
    void UpdateDelta(int _level);

    // Of the card that is shown; null before the first Setup
    UI_EquipData_Delta* GetActiveDelta() const;
    Object* GetInfoSpace() const;
    /// Returns the button that opens a weapon's skill or a quartz's details, or null while none is shown.
    Object* GetDeltaBtn() const;

private:
    std::vector<Ref<UI_EquipData_Delta>> m_item_delta;
    FIELDS(m_item_delta)
    Ref<UI_EquipData_Delta> m_active_delta;
};
