#pragma once

#include "menu/common/EntryScroll.h"
#include "savedata/SaveEnums.h"

/// The party's items of one kind: first those that somebody wears, then the others in album order.
/// The group of a worn piece is its slot + BTN_GP_EQUIPED x the wearer; the others have the group -1.
class ItemScroll : public EntryScroll {
public:
    static constexpr int BTN_GP_EQUIPED = 10;
    void Register(eItem_Type _type);

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    eItem_Type m_list_type = eItem_Type::Wpn;
};
