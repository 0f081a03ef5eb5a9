#pragma once

#include "platform/object/Component.h"

class Text;
struct sShopItem;

/// A party member on the shop's compare pages: the figure, and what a weapon or an armour would change.
class Shop_ChrNode : public Component {
public:
    void SetUp(int _chr_id, const sShopItem& _item);

private:
    Ref<Object> m_anim_root;
    Ref<Text> m_sts_name, m_sts_val;
    FIELDS(m_anim_root, m_sts_name, m_sts_val)

    Ref<Object> m_create_space;
};
