/*
 * Looks up scene objects by path and judges whether a player could see and touch them. Lookup
 * walks the whole object tree from the top objects and refuses to choose between several matches.
 * The visibility and position checks share one conversion of an element's rectangle to window
 * pixels, which throws when a camera is needed and none exists. Nothing is cached, so each call
 * reads the scene as it stands.
 */
#include "play/Elements.h"

#include <stdexcept>

#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Graphic.h"
#include "platform/interface/PointerInput.h"
#include "platform/object/World.h"

namespace {

template <class Call>
void ForAll(Object& object, const Call& call) {
    call(object);
    for (int i = 0; i < object.ChildCount(); ++i) ForAll(*object.ChildAt(i), call);
}

Object* TheOnly(const std::vector<Object*>& found, std::string_view path) {
    if (found.size() < 2) return found.empty() ? nullptr : found.front();
    std::string message = std::string(path) + " may be";
    for (const Object* one : found) message += " " + one->Path();
    throw std::runtime_error(message);
}

template <class T>
const T* OnOrAbove(const Object& object) {
    const T* own = object.Get<T>();
    return own ? own : object.GetAbove<T>();
}

// Under an outermost canvas with neither a camera nor the World setting, world coordinates already
// serve as window pixels. Otherwise two opposite corners are projected through that canvas's
// camera, or the main one. Without a UIRect the result has zero size.
Rect InWindow(const Object& element) {
    const UIRect* rect = element.Get<UIRect>();
    const Rect world = rect ? rect->InWorld() : Rect{element.Place.World().x, element.Place.World().y, 0, 0};
    const Canvas* canvas = OnOrAbove<Canvas>(element);
    const Canvas* root = canvas ? &canvas->Outermost() : nullptr;
    if (root && !root->HasCamera() && !root->World) return world;
    const Ref<Camera> own = root ? root->CameraOf() : nullptr;
    const Ref<Camera> camera = own ? own : Camera::Main();
    if (!camera) throw std::runtime_error("no camera sees " + element.Path());
    const Vec2 min = camera->WorldToScreen({world.x, world.y}).xy();
    const Vec2 max = camera->WorldToScreen({world.Right(), world.Top()}).xy();
    return {min.x, min.y, max.x - min.x, max.y - min.y};
}

float AlphaOf(const Object& element) {
    const Graphic* graphic = element.Get<Graphic>();
    float alpha = graphic ? graphic->GetColor().a : 1;
    // Group alphas multiply up to the root, so 0.5 inside 0.5 gives 0.25, and a single zero hides
    // everything below it.
    for (const Object* one = &element; one; one = one->Parent()) {
        if (const CanvasGroup* group = one->Get<CanvasGroup>()) alpha *= group->Alpha();
    }
    return alpha;
}

bool IsOnEnabledCanvases(const Object& element) {
    for (const Object* one = &element; one; one = one->Parent()) {
        const Canvas* canvas = one->Get<Canvas>();
        if (canvas && !canvas->IsEnabled()) return false;
    }
    return true;
}

}  // namespace

Object* Elements::Find(std::string_view path) {
    std::vector<Object*> whole, ends;
    const std::string end = "/" + std::string(path);
    for (Object* top : World::TopObjects()) {
        ForAll(*top, [&](Object& object) {
            const std::string own = object.Path();
            if (own == path) whole.push_back(&object);
            // The added slashes make matches start at a name boundary: "Play" fits "Menu/Play" and
            // a top-level "Play", but not "Menu/Replay". Inactive objects can be found only by
            // whole path.
            if (object.IsActiveInScene() && ("/" + own).ends_with(end)) ends.push_back(&object);
        });
    }
    // A whole-path match wins, so shorter matches elsewhere don't make it ambiguous.
    return TheOnly(whole.empty() ? ends : whole, path);
}

Vec2 Elements::Middle(const Object& element) { return InWindow(element).Center(); }

bool Elements::IsVisible(const Object& element) {
    const Rect window{0, 0, Device::WindowSize().x, Device::WindowSize().y};
    // The rectangle comes last because computing it can throw without a camera; hidden elements
    // return false first.
    return element.IsActiveInScene() && IsOnEnabledCanvases(element) && AlphaOf(element) > 0 &&
           InWindow(element).Overlaps(window);
}

std::string Elements::InTheWay(const Object& element, Vec2 window_pos) {
    const PointerHit first = PointerInput::HitFirst(window_pos);
    if (!first) return "nothing that takes a touch";
    Object& hit = *first.Target;
    const Object* handler = PointerInput::PressHandler(&hit);
    // A hit on a descendant counts, as does one whose press handler sits above the element.
    const bool reached = hit.IsBelow(element) || (handler && element.IsBelow(*handler));
    return reached ? "" : hit.Path();
}
