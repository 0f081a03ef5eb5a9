#pragma once

#include "menu/detail/Gear_Delta.h"

/// The card of an armour, with the passive skill that it may grant.
class Armr_Delta : public Gear_Delta {
protected:
    void Set_Unique_Delta(bool _cnt_view_left) override;
    int GetEnforcedVal(int _step) const override;

private:
    Ref<Object> m_psv_root;
    Ref<JpnLineBreaker> m_psv_text;
    OPTIONAL(m_psv_root, m_psv_text)
};
