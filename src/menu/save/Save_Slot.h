/*
 * Declares a row of a save list whose parts are filled by one call of Setup.
 */
#pragma once

#include <vector>

#include "platform/object/Component.h"

class Save_Chr;
class Text;

/// Shows the contents of a save slot.
class Save_Slot : public Component {
public:
    void Setup(int _slot_p);
    FIELDS(m_title, m_clear, m_auto_label, m_place_text, m_place_sub_text, m_time_icon, m_time_text, m_chr_space,
           m_chrs)

private:
    Ref<Text> m_title;
    Ref<Object> m_clear, m_auto_label;
    Ref<Text> m_place_text, m_place_sub_text;
    Ref<Object> m_time_icon;
    Ref<Text> m_time_text;
    Ref<Object> m_chr_space;
    // The index is also the member's place in the slot's party.
    std::vector<Ref<Save_Chr>> m_chrs;
};
