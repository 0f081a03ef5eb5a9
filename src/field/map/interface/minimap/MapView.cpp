/*
 * Shows a picture inside a window, with sizes and scroll position worked out from the sprite's
 * native size. Callers set the sprite first, then ask for a fitting size, pass it to SetSizes and
 * only then scroll, as each step reads the result of the one before.
 */
#include "field/map/interface/minimap/MapView.h"

#include "platform/draw/Sprite.h"
#include "platform/interface/Image.h"

COMPONENT(MapView)

void MapView::SetSprite(std::shared_ptr<Sprite> _picture) { m_img->SetSprite(std::move(_picture)); }

const std::shared_ptr<Sprite>& MapView::GetSprite() const { return m_img->GetSprite(); }

Object& MapView::GetPictureObj() const { return m_img->Owner(); }

Vec2 MapView::NativeSize() const { return GetSprite() ? GetSprite()->Area.Size() : Vec2{1, 1}; }

Vec2 MapView::SizeCovering(Vec2 _box) const {
    // A 1000x500 picture and a 320x180 box give rates 0.32 and 0.36. Covering takes 0.36, so
    // 360x180; SizeWithin takes 0.32, so 320x160.
    const Vec2 rate = _box / NativeSize();
    return NativeSize() * std::max(rate.x, rate.y);
}

Vec2 MapView::SizeWithin(Vec2 _box) const {
    const Vec2 rate = _box / NativeSize(), size = NativeSize() * std::min(rate.x, rate.y);
    return {std::ceil(size.x), std::ceil(size.y)};
}

void MapView::SetSizes(Vec2 _window, Vec2 _picture) {
    Get<UIRect>()->SetSizeDelta(_window);
    m_img->Place().SetSizeDelta(_picture);
}

void MapView::CenterOn(Vec2 _fraction) {
    const Vec2 window = Get<UIRect>()->Size(), picture = m_img->Place().Size();
    // With a window 320 wide and a picture 640 wide, fraction 0.5 gives -160, while fraction 1
    // gives -480 and is held at -320. A picture smaller than the window ends up at 0.
    const Vec2 corner = window / 2 - picture * _fraction, lowest = window - picture;
    m_img->Place().SetAnchored(
        {std::min(std::max(corner.x, lowest.x), 0.0f), std::min(std::max(corner.y, lowest.y), 0.0f)});
}

void MapView::SetHidden(bool _hidden) {
    m_img->SetColor(_hidden ? Color{0, 0, 0, 1} : Color());
    m_frame->SetSprite(m_frame_sprites.at(_hidden));
    m_hidden_mark->SetActive(_hidden);
}
