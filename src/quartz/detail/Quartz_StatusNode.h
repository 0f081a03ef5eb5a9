#pragma once

#include "app/base/Util_Game.h"
#include "platform/object/Component.h"

class Text;

/// One row of a quartz's status panel: a character's value without the piece, the change, and the value with it.
class Quartz_StatusNode : public Component {
public:
    struct sValues {
        int m_without, m_with;
        bool m_is_rate;
    };
    /// `_number` counts the rows from 1.
    void Setup(int _number, Util_Game::sItemEff _eff, sValues _values);

private:
    Ref<Text> m_sts_name, m_sts_base_value, m_sts_add_value, m_sts_sum_value;
    FIELDS(m_sts_name, m_sts_base_value, m_sts_add_value, m_sts_sum_value)
};
