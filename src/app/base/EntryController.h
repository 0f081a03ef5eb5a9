#pragma once

#include "platform/object/Component.h"

/// Numbers an authored object. Nothing asks for them yet.
class EntryController : public Component {
public:
    int m_kind = -1, m_id = -1;
    FIELDS(m_kind, m_id)
};
