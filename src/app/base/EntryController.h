#pragma once

#include "platform/object/Component.h"

/// Tags an object with a kind and an id. No code reads them yet.
class EntryController : public Component {
public:
    int m_kind = -1, m_id = -1;
    FIELDS(m_kind, m_id)
};
