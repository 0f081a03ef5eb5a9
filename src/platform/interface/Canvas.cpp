/*
 * Flattens the hierarchy below a canvas into a list of graphics with their groups, masks and
 * buttons, then draws that list forwards and hit-tests it backwards. Fit sets the size and
 * position from the window or camera first, and Collect rebuilds the list when the tree or the
 * outermost canvas has changed. Groups and masks are kept as index chains in which an outer entry
 * precedes its inner ones. Nested canvases join the list of the canvas around them unless they
 * override the sorting; the outermost one supplies camera and scale to all of them.
 */
#include "platform/interface/Canvas.h"

#include <algorithm>

#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawBatch.h"
#include "platform/interface/Button.h"
#include "platform/interface/Image.h"

COMPONENT(Canvas)
COMPONENT(CanvasScaler)
COMPONENT(CanvasGroup)

namespace {

// A world canvas also draws what overflows its rectangle, so its bounds are unlimited.
constexpr float FAR_AWAY = 1e9f;

/// Draws a graphic. Inside a button it is tinted and scaled around the button's centre.
void DrawGraphic(DrawBatch& batch, Graphic& graphic, float alpha, const Button* button) {
    const Button::Look look = button ? button->CurrentLook() : Button::Look();
    Affine place = graphic.Owner().Place.ToWorld();
    if (look.Scale != 1) {
        const UIRect* rect = button->Get<UIRect>();
        const Vec3 middle = button->Owner().Place.ToWorld(rect ? rect->Local().Center() : Vec2());
        // Scales about the centre instead of the world's origin. With the centre at x = 100 and a
        // scale of 0.9 the offset is 10, so 100 stays at 10 + 90 = 100, while 200 moves to 190.
        place = Affine::Place(middle.xy() * (1 - look.Scale), 0, {look.Scale, look.Scale}) * place;
    }
    graphic.Draw(batch, place, look.Tint.WithAlpha(look.Tint.a * alpha));
}

}  // namespace

// Clearing the name keeps Fit from replacing this camera with the main one. The canvas counts as
// having a camera from now on, so losing it later does not turn the canvas into an overlay.
void Canvas::SetCamera(Ref<Camera> camera) {
    m_view = camera;
    m_has_camera = true;
    m_camera.clear();
    Fit();
}

void Canvas::SetOverride(bool override) {
    if (m_override == override) return;
    Root().m_collected_in = nullptr;  // the canvas that drew this one must collect its graphics again
    m_override = override;
    // Root() can give another canvas now that the flag has changed: with the override off, it is
    // the outer canvas that takes these graphics over.
    Root().m_collected_in = nullptr;
}

void Canvas::OnEnable() {
    // Remembered before Fit, which returns early while an expected camera is still absent instead
    // of filling the window.
    m_has_camera |= m_view || !m_camera.empty();
    Fit();
}

const Canvas& Canvas::Outermost() const {
    const Canvas* outermost = this;
    while (const Canvas* outer = outermost->Outer()) outermost = outer;
    return *outermost;
}

const Canvas& Canvas::Root() const {
    const Canvas* root = this;
    while (!root->m_override) {
        const Canvas* outer = root->Outer();
        if (!outer) break;
        root = outer;
    }
    return *root;
}

float Canvas::Scale() const {
    const Canvas& outermost = Outermost();
    // A nested canvas uses the outermost canvas's scaler, and a world canvas has scale 1. For a
    // reference of 1920 x 1080 and a window of 960 x 1080, a match of 0 gives 0.5 and a match of
    // 0.5 gives 0.75.
    const CanvasScaler* scaler = outermost.World ? nullptr : outermost.Get<CanvasScaler>();
    return scaler ? scaler->Scale(Device::WindowSize()) : 1;
}

void Canvas::Fit() {
    if (m_camera == "main" && !m_view) {
        m_view = Camera::Main();
        if (m_view) m_camera.clear();  // never bind to the camera of a later scene
    }
    // World and nested canvases keep the place they were given. One whose camera is missing waits,
    // as there is no view to fit.
    if (World || (m_has_camera && !m_view) || Outer()) return;
    const float scale = Scale();
    Vec2 pixels = Device::WindowSize(), middle = pixels / 2;
    float unit = scale;
    if (m_view) {
        const Rect view = m_view->ViewInWorld();
        pixels = (m_view->WorldToScreen({view.Right(), view.Top()}) - m_view->WorldToScreen({view.x, view.y})).xy();
        middle = view.Center();
        // The world length of one canvas unit. A view 10 high that covers 1000 pixels at scale 0.5
        // gives 0.005; the canvas is then 1000 / 0.5 = 2000 units high, which is 10 in the world
        // again.
        unit = scale * view.height / pixels.y;
    }
    UIRect& place = Owner().GetOrAdd<UIRect>();
    place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    place.SetPivot({0.5f, 0.5f});
    Transform& transform = Owner().Place;
    if (transform.Scale().x != unit) transform.SetScale(unit);
    if (transform.World().xy() != middle) transform.SetWorld({middle, transform.World().z});
    place.SetSizeDelta(pixels / scale);
}

bool Canvas::IsOverlay() const {
    const Canvas& outermost = Outermost();
    return !outermost.World && !outermost.m_has_camera;
}

bool Canvas::IsDrawnAlone() const {
    if (!IsRunning()) return false;
    const Canvas* outer = Outer();
    if (outer && !m_override) return false;
    // An overriding canvas sorts by itself but still vanishes when a canvas above it is disabled.
    for (; outer; outer = outer->Outer()) {
        if (!outer->IsEnabled()) return false;
    }
    return true;
}

bool Canvas::IsShown() const { return IsDrawnAlone() && !IsOverlay(); }

Rect Canvas::EntryBounds() const { return {-FAR_AWAY, -FAR_AWAY, 2 * FAR_AWAY, 2 * FAR_AWAY}; }

bool Canvas::IsSeenBy(const Camera& camera) const {
    const Canvas& outermost = Outermost();
    return outermost.World || outermost.m_view == &camera;
}

// Adds the object's enabled groups and masks and moves the two indices on to them. Each new entry
// stores the previous index as its outer one, so outer entries come first in the lists; Draw
// relies on that.
void Canvas::EnterScope(const Object& object, int& group, int& mask) const {
    for (const Component* c : object.Components()) {
        if (!c->IsEnabled()) continue;
        if (const auto* found = dynamic_cast<const CanvasGroup*>(c)) {
            m_groups.push_back({found, group});
            group = static_cast<int>(m_groups.size()) - 1;
        } else if (const auto* clip = dynamic_cast<const RectMask*>(c)) {
            m_masks.push_back({clip, mask});
            mask = static_cast<int>(m_masks.size()) - 1;
        }
    }
}

// Goes up to `top` before entering any scope, so the outermost groups and masks are added first.
// This lets an overriding canvas inherit those above it. `top` must be the object itself or an
// ancestor.
void Canvas::CollectAbove(const Object& top, const Object& object, int& group, int& mask) const {
    if (&object != &top) CollectAbove(top, *object.Parent(), group, mask);
    EnterScope(object, group, mask);
}

// An object's own graphics come before its children's, and siblings follow in order, so later
// items are drawn over earlier ones.
void Canvas::CollectBelow(const Object& object, int group, int mask, const Button* button) const {
    if (const Button* own = object.Get<Button>()) button = own;
    for (Component* c : object.Components()) {
        if (!c->IsEnabled()) continue;
        if (auto* graphic = dynamic_cast<Graphic*>(c)) m_items.push_back({graphic, group, mask, button});
    }
    for (int i = 0; i < object.ChildCount(); ++i) {
        const Object& child = *object.ChildAt(i);
        if (!child.IsActive()) continue;
        const Canvas* canvas = child.Get<Canvas>();
        // An overriding canvas collects its own branch, and a disabled one hides its branch.
        if (canvas && (canvas->m_override || !canvas->IsEnabled())) continue;
        // Copies, so that a child's groups and masks do not leak to its siblings.
        int inner_group = group, inner_mask = mask;
        EnterScope(child, inner_group, inner_mask);
        CollectBelow(child, inner_group, inner_mask, button);
    }
}

void Canvas::Collect() const {
    const Canvas& outermost = Outermost();
    // Both must match: moving to another outermost canvas changes the inherited groups and masks
    // even if the version numbers happen to be equal.
    if (m_collected_in == &outermost && m_collected == outermost.Owner().TreeVersion()) return;
    m_items.clear();
    m_groups.clear();
    m_masks.clear();
    int group = -1, mask = -1;
    CollectAbove(outermost.Owner(), Owner(), group, mask);
    CollectBelow(Owner(), group, mask, Owner().GetAbove<Button>());
    for (const Item& item : m_items) item.Shape->Place();  // creates the graphic's UIRect if it is missing
    m_collected_in = &outermost;
    // Read after the Place() calls, so that a change they make to the tree is already counted and
    // does not cause another collection.
    m_collected = outermost.Owner().TreeVersion();
}

bool Canvas::Hides(const Rect& view) {
    Fit();
    Collect();
    if (m_items.empty()) return false;
    const Item& first = m_items.front();
    // A group could fade the image, a mask could cut it, and a button could tint or shrink it, so
    // none of these may apply.
    if (first.Group >= 0 || first.Mask >= 0 || first.InButton) return false;
    auto* const image = dynamic_cast<Image*>(first.Shape);
    return image && image->Fills(view);
}

void Canvas::Draw(DrawBatch& batch) {
    Fit();
    Collect();
    m_alphas.clear();
    // The outer alpha is already computed when an inner group needs it. A group of 0.4 inside one
    // of 0.5 gets 0.2.
    for (const Group& group : m_groups) {
        m_alphas.push_back(group.One->Alpha() * (group.Outer < 0 ? 1 : m_alphas[static_cast<size_t>(group.Outer)]));
    }
    m_clips.clear();
    for (const Mask& mask : m_masks) {
        const Rect clip = mask.One->InWorld();
        // Each clip already includes its outer ones, so one pushed clip at a time is enough while
        // drawing.
        m_clips.push_back(mask.Outer < 0 ? clip : clip.Intersect(m_clips[static_cast<size_t>(mask.Outer)]));
    }
    int clipped = -1;
    for (const Item& item : m_items) {
        const float alpha = item.Group < 0 ? 1 : m_alphas[static_cast<size_t>(item.Group)];
        // Skipped before the clip is switched, so invisible graphics cause no clip changes.
        if (alpha <= 0 || item.Shape->Owner().Place.ToWorld().IsFlat()) continue;
        if (item.Mask != clipped) {
            if (clipped >= 0) batch.PopClip();
            clipped = item.Mask;
            if (clipped >= 0) batch.PushClip(m_clips[static_cast<size_t>(clipped)]);
        }
        DrawGraphic(batch, *item.Shape, alpha, item.InButton);
    }
    if (clipped >= 0) batch.PopClip();
}

// The list is shared and refilled by each call, so do not call this again while going through the
// result.
const std::vector<Canvas*>& Canvas::AllShown() {
    static std::vector<Canvas*> shown;
    shown.clear();
    for (DrawEntry* entry : DrawEntry::All()) {
        auto* canvas = dynamic_cast<Canvas*>(entry);
        if (!canvas || !canvas->IsDrawnAlone()) continue;
        const Ref<Camera> camera = canvas->Outermost().m_view;
        // Overlays get a huge depth to sort behind the cameras' canvases in the list and thus be
        // drawn later. Equal depths are settled by IsBehind.
        canvas->m_depth = canvas->IsOverlay() ? FAR_AWAY : camera ? camera->Depth : 0;
        shown.push_back(canvas);
    }
    std::ranges::sort(shown, [](const Canvas* a, const Canvas* b) {
        return a->m_depth != b->m_depth ? a->m_depth < b->m_depth : IsBehind(*a, *b);
    });
    return shown;
}

void Canvas::DrawOverlay(DrawBatch& batch) {
    for (Canvas* canvas : AllShown()) {
        if (canvas->IsOverlay()) canvas->Draw(batch);
    }
}

bool Canvas::ToWorld(Vec2 window_pos, Vec3& world) const {
    world = window_pos;
    if (IsOverlay()) return true;
    const Canvas& outermost = Outermost();
    // A world canvas without its own camera is hit through the main camera. Other canvases must
    // not fall back to it, since they are fitted to their own view.
    const Ref<Camera> camera = outermost.World && !outermost.m_view ? Camera::Main() : outermost.m_view;
    if (!camera) return false;
    world = camera->ScreenToWorld(window_pos);
    return true;
}

// Follows both chains outwards until -1. A single group that does not block the pointer, or a
// single mask that misses the point, excludes the item.
bool Canvas::Lets(const Item& item, Vec2 world) const {
    for (int i = item.Group; i >= 0; i = m_groups[static_cast<size_t>(i)].Outer) {
        if (!m_groups[static_cast<size_t>(i)].One->BlocksPointer) return false;
    }
    for (int i = item.Mask; i >= 0; i = m_masks[static_cast<size_t>(i)].Outer) {
        if (!m_masks[static_cast<size_t>(i)].One->InWorld().Contains(world)) return false;
    }
    return true;
}

// Goes backwards because the last graphic drawn is on top. Hits are appended; `out` is not cleared
// first.
void Canvas::HitAll(Vec3 world, std::vector<Graphic*>& out) const {
    Collect();
    for (size_t i = m_items.size(); i-- > 0;) {
        const Item& item = m_items[i];
        if (!item.Shape->TakesPointer) continue;
        const Transform& place = item.Shape->Owner().Place;
        // The flat test comes first, so FromWorld is not asked to convert through a flat
        // transform.
        if (place.ToWorld().IsFlat() || !item.Shape->Place().Local().Contains(place.FromWorld(world).xy())) continue;
        if (Lets(item, world.xy())) out.push_back(item.Shape);
    }
}
