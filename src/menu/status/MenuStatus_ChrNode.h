#pragma once

#include "platform/object/Component.h"

class UIRect;

/// A button with a party member's figure (fragment menu/PartyNode). Its select index is the character's id.
class MenuStatus_ChrNode : public Component {
public:
    /// For -1 the node is empty and can't be pressed.
    void Setup(int _chr_id);
    int GetChrID() const { return m_chr_id; }

private:
    Ref<UIRect> m_anim_root;
    FIELDS(m_anim_root)
    Ref<Object> m_create_space;
    int m_chr_id = -1;
};
