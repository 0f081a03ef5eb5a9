#pragma once

#include "menu/detail/UI_EquipData_Delta.h"

/// What the cards of weapons and armour share: the level, the main value, and the preview of another level.
class Gear_Delta : public UI_EquipData_Delta {
public:
    static constexpr int MAX_LEVEL = 5;
    void Update_Delta(int _level) override;

protected:
    void Set_Unique_Delta(bool _cnt_view_left) override;
    /// Returns the main value after an upgrade step; step 0 leads to level 2.
    virtual int GetEnforcedVal(int _step) const = 0;

private:
    void SetLevel(int _level);

    Ref<Text> m_level_text, m_main_val;
    OPTIONAL(m_level_text, m_main_val)
};
