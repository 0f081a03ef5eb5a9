#pragma once

#include "platform/object/Component.h"

class RankStars;
class Text;
enum class eRarity;

/// A row of the gacha's overview: how much of one rank is left in the box, and the chance to draw it.
class MenuGacha_TopNode : public Component {
public:
    void Setup(eRarity _rarity, int _tbl);

private:
    Ref<RankStars> m_stars;
    Ref<Text> m_name, m_stock, m_rate;
    FIELDS(m_stars, m_name, m_stock, m_rate)
};
