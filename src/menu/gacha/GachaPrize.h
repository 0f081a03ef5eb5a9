#pragma once

#include <string>

#include "menu/gacha/MenuGachaCtrl_Ext.h"

enum class eItem_Type : int;

/// What one entry of a box gives, read from the master table.
struct sGachaPrize {
    /// `_entry` is a place in the table's list of prizes.
    sGachaPrize(int _tbl, int _entry);
    /// Returns the item's name, followed by " x3" when one hit gives several pieces.
    std::u16string GetName() const;

    int m_item_id;  ///< global
    eItem_Type m_type;
    int m_row;
    int m_cnt;  ///< pieces for one hit
    eRarity m_rarity;
};
