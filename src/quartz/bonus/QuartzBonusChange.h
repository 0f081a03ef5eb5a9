#pragma once

#include <algorithm>
#include <vector>

/// The difference between the set bonuses before and after a change of quartz. Each list keeps the order of its source.
struct QuartzBonusChange {
    QuartzBonusChange(const std::vector<int>& _before, const std::vector<int>& _after) : m_new(_after) {
        for (const int id : _before) (std::erase(m_new, id) > 0 ? m_active : m_lost).push_back(id);
    }

    std::vector<int> m_new, m_active, m_lost;
};
