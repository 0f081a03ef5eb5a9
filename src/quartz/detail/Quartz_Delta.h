#pragma once

#include <vector>

#include "menu/detail/UI_EquipData_Delta.h"

class QuartzEffectSum;
class QuartzIcons;

/// The card of a quartz, in an item panel or as a socket. It names the effects or the skill, in one text or in rows.
class Quartz_Delta : public UI_EquipData_Delta {
protected:
    void Set_Unique_Delta(bool _cnt_view_left) override;
    void Set_Unique_Delta_Empty() override;

private:
    void SetStatus(const QuartzEffectSum& _sum);
    void SetSkill(int _skl_id);

    bool m_name_add_level_text = false;
    Ref<Text> m_empty_text, m_option_simple_text, m_skl_name;
    Ref<QuartzIcons> m_icons;
    Ref<Object> m_sts_root, m_skl_root, m_closed_mark;
    std::vector<Ref<Object>> m_sts_rows;  // each with the texts "caption" and "value"
    Ref<RawImage> m_skl_icon;
    FIELDS(m_name_add_level_text)
    OPTIONAL(m_empty_text, m_option_simple_text, m_skl_name, m_icons, m_sts_root, m_skl_root, m_closed_mark, m_sts_rows,
             m_skl_icon)
};
