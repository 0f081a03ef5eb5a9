#pragma once

#include <vector>

#include "platform/object/Component.h"

class UI_EquipData;

/// What one character wears: an item panel for each gear slot, from the weapon to the boots.
class Equip_Delta : public Component {
public:
    void Setup(int _chr_id);

private:
    std::vector<Ref<UI_EquipData>> m_equ;
    FIELDS(m_equ)
};
