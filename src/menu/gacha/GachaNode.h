#pragma once

#include "menu/common/ItemNode.h"

class RankStars;
class Text;

/// A cell of the box list: a prize with its rank, its stock and its chance. It is greyed when none is left.
class GachaNode : public ItemNode {
public:
    void Setup(int _tbl, int _entry);

private:
    Ref<RankStars> m_stars;
    Ref<Text> m_rate;
    FIELDS(m_stars, m_rate)
};
