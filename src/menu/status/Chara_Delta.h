#pragma once

#include <vector>

#include "platform/object/Component.h"

class Chara_StatusList;
class Image;
class Text;
struct sEqpSet;

/// The panel of one character: name, level, figure, experience and status. A template may leave out all but the name.
class Chara_Delta : public Component {
public:
    /// Hides the panel for -1. `_same_skip` leaves it alone when it shows this character already.
    void Setup(int _chr_id, bool _same_skip = false);
    /// Shows in the status list what other gear would change.
    void Setup_Sts(const sEqpSet& _eqp);

private:
    void SetExp();

    Ref<Text> m_name, m_level, m_exp_text;
    Ref<Image> m_exp_gauge;
    std::vector<Ref<Object>> m_anim_roots;  // for most figures, and for the large one
    Ref<Chara_StatusList> m_sts;
    FIELDS(m_name)
    OPTIONAL(m_level, m_exp_text, m_exp_gauge, m_anim_roots, m_sts)

    int m_chr_id = -1;
    Ref<Object> m_create_space;
};
