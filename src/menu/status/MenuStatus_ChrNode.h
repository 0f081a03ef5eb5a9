#pragma once

#include "platform/object/Component.h"

/// A button with a party member's figure (fragment menu/PartyNode). Its select index is the character's id.
class MenuStatus_ChrNode : public Component {
public:
    /// For -1 the node is empty and can't be pressed.
    void Setup(int _chr_id);
    int GetChrID() const { return m_chr_id; }

private:
    Ref<Object> m_anim_root, m_anim_root_large;
    FIELDS(m_anim_root, m_anim_root_large)
    Ref<Object> m_create_space;
    int m_chr_id = -1;
};
