#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class Image;
class Sprite;

/// A framed window on the picture of the map (fragment field/MapView): the minimap, and the big map of the map menu.
class MapView : public Component {
public:
    void SetSprite(std::shared_ptr<Sprite> _picture);
    const std::shared_ptr<Sprite>& GetSprite() const;
    /// Returns the size at which the picture just covers a box, or just fits into it.
    Vec2 SizeCovering(Vec2 _box) const;
    Vec2 SizeWithin(Vec2 _box) const;
    void SetSizes(Vec2 _window, Vec2 _picture);
    /// Scrolls a point, given as a fraction of the picture, as near to the window's middle as the picture's edges
    /// allow.
    void CenterOn(Vec2 _fraction);
    /// In the hidden look the picture is black and the frame is another one.
    void SetHidden(bool _hidden);
    Object& GetPictureObj() const;

private:
    Vec2 NativeSize() const;

    Ref<Image> m_img, m_frame;
    std::vector<std::shared_ptr<Sprite>> m_frame_sprites;  // normal, hidden
    Ref<Object> m_hidden_mark;
    FIELDS(m_img, m_frame, m_frame_sprites, m_hidden_mark)
};
