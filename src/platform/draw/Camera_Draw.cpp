#include <algorithm>
#include <cmath>

#include "platform/device/Device.h"
#include "platform/draw/Camera.h"
#include "platform/draw/DrawBatch.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/PictureFilter.h"
#include "platform/draw/RenderTarget.h"
#include "platform/draw/Screen.h"

namespace {

constexpr float LARGEST_PICTURE = 4096;

struct Seen {
    DrawEntry::Place At;
    DrawEntry* Entry;
};

/// What lies in the view, in drawing order. The list is kept, so that a frame allocates nothing.
const std::vector<Seen>& Collect(const Camera* camera, uint32_t layers, const Rect& view) {
    static std::vector<Seen> seen;
    seen.clear();
    for (DrawEntry* entry : DrawEntry::All()) {
        if (!entry->IsShown() || !((layers >> entry->EntryOwner().RenderLayer) & 1)) continue;
        if (camera && !entry->IsSeenBy(*camera)) continue;
        if (entry->EntryBounds().Overlaps(view)) seen.push_back({entry->DrawPlace(), entry});
    }
    std::ranges::sort(seen, {}, &Seen::At);
    return seen;
}

template <class List>
void DrawAll(DrawBatch& batch, const List& entries) {
    std::vector<std::string>* record = Screen::OrderRecord();
    for (const Seen& one : entries) {
        if (record) record->push_back(one.Entry->EntryOwner().Name);
        one.Entry->Draw(batch);
    }
}

const std::vector<const Material*>& FiltersOn(const Object& object) {
    static std::vector<const Material*> filters;
    filters.clear();
    for (Component* component : object.Components()) {
        auto* filter = dynamic_cast<PictureFilter*>(component);
        const Ref<Material> material = filter && filter->IsRunning() ? filter->Filter() : nullptr;
        if (material) filters.push_back(material.Get());
    }
    return filters;
}

void DrawPicture(DrawBatch& batch, const std::shared_ptr<Texture>& picture, const Material* material) {
    static Mesh quad;
    quad.Clear();
    quad.AddQuad(batch.View(), {0, 0, 1, 1});
    batch.Add(quad, {}, {}, picture, material);
    batch.Flush();
}

}  // namespace

void Camera::Draw(DrawBatch& batch, DrawSurface surface) {
    surface.Pixels = PartOf(surface.Pixels.Size());
    surface.Window = PartOf(surface.Window.Size());
    const Rect view = ViewInWorld();
    const std::vector<Seen>& seen = Collect(this, RenderLayers, view);
    const std::vector<const Material*>& filters = FiltersOn(Owner());
    if (filters.empty() && m_reduction == 1) {
        batch.Begin(view, surface);
        if (Background.a > 0) batch.Clear(Background);
        DrawAll(batch, seen);
        return batch.Flush();
    }
    const auto is_picture = [](const Seen& one) { return std::get<0>(one.At) < DrawEntry::PictureLine(); };
    const auto line = std::ranges::partition_point(seen, is_picture);
    const int width = std::max(1, static_cast<int>(surface.Pixels.width / m_reduction));
    const int height = std::max(1, static_cast<int>(surface.Pixels.height / m_reduction));
    const auto begin_spare = [&](size_t index) -> const RenderTarget& {
        const RenderTarget& target = Screen::Spare(index, width, height);
        batch.Begin(view, {target.Frame(), {0, 0, float(width), float(height)}, surface.Window});
        return target;
    };
    const RenderTarget* drawn = &begin_spare(0);
    batch.Clear(Background);
    DrawAll(batch, std::ranges::subrange(seen.begin(), line));
    for (size_t i = 0; i + 1 < filters.size(); ++i) {
        const RenderTarget& next = begin_spare((i + 1) % 2);
        DrawPicture(batch, drawn->Picture(), filters[i]);
        drawn = &next;
    }
    batch.Begin(view, surface);
    DrawPicture(batch, drawn->Picture(), filters.empty() ? nullptr : filters.back());
    DrawAll(batch, std::ranges::subrange(line, seen.end()));
    batch.Flush();
}

std::shared_ptr<Texture> Camera::RenderOnce() {
    if (!Screen::Context()) return nullptr;
    const Vec2 size = Device::WindowSize();
    const RenderTarget target(static_cast<int>(size.x), static_cast<int>(size.y), true);
    Draw(Screen::Batch(), DrawSurface::Whole(target.Frame(), size));
    return target.Picture();
}

std::shared_ptr<Texture> Camera::RenderWorldRect(const Rect& world, uint32_t layers, float pixels_per_unit) {
    if (!Screen::Context()) return nullptr;
    const auto pixels = [&](float units) {
        return std::clamp(std::round(units * pixels_per_unit), 1.0f, LARGEST_PICTURE);
    };
    const Vec2 size{pixels(world.width), pixels(world.height)};
    const RenderTarget target(static_cast<int>(size.x), static_cast<int>(size.y), true);
    DrawBatch& batch = Screen::Batch();
    batch.Begin(world, DrawSurface::Whole(target.Frame(), size));
    batch.Clear({0, 0, 0, 0});
    DrawAll(batch, Collect(nullptr, layers, world));
    batch.Flush();
    return target.Picture();
}
