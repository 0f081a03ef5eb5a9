#pragma once

#include <vector>

#include "menu/detail/UI_EquipData_Delta.h"

/// The card of a ring or of boots: a name and a value for each of the two effects.
class Accessory_Delta : public UI_EquipData_Delta {
protected:
    void Set_Unique_Delta(bool _cnt_view_left) override;

private:
    std::vector<Ref<Text>> m_sub_op_name, m_sub_op_val;  // by effect slot; equally many
    FIELDS(m_sub_op_name, m_sub_op_val)
};
