#pragma once

#include "menu/common/ItemNode.h"

struct sShopItem;

/// A cell of the shop's list: an item with its price, greyed when it can't be sold.
class ShopNode : public ItemNode {
public:
    void Setup(const sShopItem& _item);
};
