#pragma once

#include <vector>

#include "platform/object/Component.h"

class Quartz_BonusNode;
class Text;

/// Shows the first few of a character's set bonuses, and counts the rest (fragment quartz/BonusWindow).
class QuartzBonusWindow : public Component {
public:
    void Setup(const std::vector<int>& _bonuses);

private:
    Ref<Object> m_empty_space;
    std::vector<Ref<Quartz_BonusNode>> m_nodes;
    Ref<Text> m_over_text;
    FIELDS(m_empty_space, m_nodes, m_over_text)
};
