#pragma once

#include "savedata/SaveEnums.h"

/// One entry of a shop's list, with what it costs or brings.
struct sShopItem {
    static constexpr int NOT_FOR_SALE = -1;

    eItem_Type m_type = eItem_Type::Wpn;
    int m_row = -1;     ///< the master row; -1 in an empty list
    int m_record = -1;  ///< the inventory record of a quartz that the player sells, else -1
    int m_price = 0;    ///< of one piece, or NOT_FOR_SALE
};
