#pragma once

#include <vector>

#include "platform/object/Component.h"

class Quartz_Delta_Scroll;
class SkillDelta;
class Text;

/// Shows what a quartz does at one level, as a table of effects or as its skill, and optionally what each level adds
/// (fragment quartz/EffectCard). Its texts are light, for a night bar. It must be active when it is filled.
class QuartzEffectCard : public Component {
public:
    /// `_index` is the inventory record, or -1 for a quartz that nobody holds. `_show_flg` shows a skill's condition.
    void Setup(int _id, int _index, int _level, bool _show_flg);
    /// Scrolls the growth list while Up or Down is held.
    void HardkeyScroll();

private:
    void SetEffectTable(int _id, int _level);

    Ref<Object> m_sts_root;
    std::vector<Ref<Object>> m_sts_rows;  // each with the texts "caption" and "value"
    Ref<SkillDelta> m_skl_delta;
    Ref<Quartz_Delta_Scroll> m_scroll;
    FIELDS(m_sts_root, m_sts_rows, m_skl_delta)
    OPTIONAL(m_scroll)
};
