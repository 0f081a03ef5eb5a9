#pragma once

#include <vector>

#include "platform/object/Component.h"

class Quartz_StatusDelta;
class SkillDelta;

/// Shows what a piece does for a character in one socket: its status rows or its skill (fragment quartz/SocketPanel).
class MenuQuartzDelta : public Component {
public:
    /// An `_index` that is no piece gives the empty look. `_bonuses` are the set bonuses to count for a skill.
    void Setup(int _chr_id, int _slot, int _index, const std::vector<int>& _bonuses);

private:
    Ref<Object> m_empty_root;
    Ref<Quartz_StatusDelta> m_sts_delta;
    Ref<SkillDelta> m_skl_delta;
    FIELDS(m_empty_root, m_sts_delta, m_skl_delta)
};
