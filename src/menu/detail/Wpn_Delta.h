#pragma once

#include <vector>

#include "menu/detail/Gear_Delta.h"

class Image;

/// The card of a weapon: its element, the faces of those who can wield it, and the button that opens its skill.
class Wpn_Delta : public Gear_Delta {
protected:
    void Set_Unique_Delta(bool _cnt_view_left) override;
    int GetEnforcedVal(int _step) const override;

private:
    void SetElem();
    void SetFaces();

    Ref<Image> m_elem_icon;  // stands below m_delta_root, which hides it while there is no weapon
    std::vector<Ref<Image>> m_eqp_icons;
    OPTIONAL(m_elem_icon, m_eqp_icons)
};
