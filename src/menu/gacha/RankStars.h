#pragma once

#include <vector>

#include "platform/object/Component.h"

enum class eRarity;

/// A row of stars, one for each step of a prize's rank (fragment gacha/Stars).
class RankStars : public Component {
public:
    void Setup(eRarity _rarity);

private:
    std::vector<Ref<Object>> m_marks;
    FIELDS(m_marks)
};
