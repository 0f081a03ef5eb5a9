#pragma once

#include "menu/common/EntryScroll.h"
#include "savedata/SaveEnums.h"

/// The weapons or the armour that the party holds, worn or not, for the upgrade screen.
class MenuEquipEnforceScroll : public EntryScroll {
public:
    static constexpr int BTN_GRP_LIST = 10;
    void Register(eItem_Type _type);

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    eItem_Type m_item_type = eItem_Type::Wpn;
};
