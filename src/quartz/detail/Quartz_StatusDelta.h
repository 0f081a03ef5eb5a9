#pragma once

#include <vector>

#include "platform/object/Component.h"

class Quartz_StatusNode;

/// The rows that show what a status quartz does to a character's values in one socket.
class Quartz_StatusDelta : public Component {
public:
    /// The piece needn't be in that socket: the rows show how it would be.
    void Setup(int _chr_id, int _slot, int _index);

private:
    std::vector<Ref<Quartz_StatusNode>> m_nodes;
    FIELDS(m_nodes)
};
