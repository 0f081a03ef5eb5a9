#pragma once

#include "platform/object/Component.h"

struct sEqpSet;

/// The status rows of one character: all TextNodes below it (fragment menu/StatusList).
class Chara_StatusList : public Component {
public:
    /// Shows the present values.
    void Setup(int _chr_id);
    /// After Setup: compares them with the values that other gear would give.
    void Compare(const sEqpSet& _eqp);

private:
    bool m_view_default_sts = true;  // the character's own value and the gear's part stand apart
    FIELDS(m_view_default_sts)
};
