#pragma once

#include <string>

#include "platform/object/Component.h"

class Image;
class Text;

/// The banner with the name of a map: a mark slides in, a flare sweeps along the line below the name, and all fades
/// out.
class MapNameController : public Component {
public:
    /// Plays the banner once. Whoever stops it early calls Hide.
    Task Proc_Async(std::u16string _name);
    void Hide();

private:
    /// Returns the length of the line.
    float SetName(const std::u16string& _name);
    void SetMarkAlpha(float _alpha);
    Task Flare_Async(float _line_length);

    Ref<Image> m_mark, m_line, m_flare, m_bg;
    Ref<Text> m_name;
    FIELDS(m_mark, m_line, m_flare, m_bg, m_name)
};
