#pragma once

#include "platform/object/Component.h"

class Text;

/// A member of the party in a save slot: name, level and a portrait that stands still.
class Save_Chr : public Component {
public:
    void Setup(int _slot_p, int _slot_chr_p, int _id);
    FIELDS(m_name, m_level, m_anim_root, m_anim_root_large)

private:
    Ref<Text> m_name, m_level;
    Ref<Object> m_anim_root, m_anim_root_large;  // the portrait's parent; the second for a tall one
    Ref<Object> m_anim_create;
};
