#pragma once

#include "ui/list/Btn_Scroll.h"

class RawImage;
class Text;

/// A cell of the story and quest log: icon, name, and a mark while the entry has not been read.
class StoryNode : public Btn_Scroll {
public:
    void Setup(std::u16string_view _name, bool _has_icon, bool _is_new);

private:
    Ref<RawImage> m_icon;
    Ref<Text> m_name;
    Ref<Object> m_new_icon;
    FIELDS(m_icon, m_name, m_new_icon)
};
