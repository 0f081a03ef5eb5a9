#pragma once

#include "platform/object/Component.h"

class Image;
class RawImage;

/// The picture of a quartz in the frame of its element, with the marks of its category and of where it is found
/// (fragment quartz/Icons). A template may leave out any of the four.
class QuartzIcons : public Component {
public:
    /// `_id` is a row of the quartz table.
    void Setup(int _id, bool _use_dark = false);
    /// Shows a cell of the quartz sheets, or nothing for -1.
    static void SetMark(RawImage& _image, int _icon);

private:
    Ref<RawImage> m_icon, m_icon_type, m_icon_place;
    Ref<Image> m_elem_frame;
    OPTIONAL(m_icon, m_icon_type, m_icon_place, m_elem_frame)
};
