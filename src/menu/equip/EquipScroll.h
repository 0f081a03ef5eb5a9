#pragma once

#include "menu/common/EntryScroll.h"
#include "savedata/SaveEnums.h"

/// What a character could wear in one gear slot: "take off", the pieces that others wear, then those in the bag.
/// Weapons can't be taken off or taken from others, and only those that the character can wield are listed.
class EquipScroll : public EntryScroll {
public:
    void Register(eItem_Type _type, int _chr_id);
    /// Returns the character who wears an entry's piece, or -1.
    static int GetWearer(sListEntry _entry) { return _entry.m_group > 0 ? _entry.m_group - 1 : -1; }

protected:
    void SetCell(Object& _cell, sListEntry _entry, int _place) override;

private:
    eItem_Type m_item_type = eItem_Type::Wpn;
};
