/*
 * Gathers the visible entries, sorts them by place and draws them in that order. Camera::Draw
 * splits the list at the picture line: what lies below goes through the filters, from one spare
 * texture to the next and at last to the surface, and what lies above is drawn over the result.
 * RenderWorldRect uses the same gathering and drawing for a texture of its own. The lists are
 * static, so a result holds only until the next gathering.
 */
#include <algorithm>
#include <cmath>
#include <functional>
#include <optional>

#include "platform/draw/Camera.h"
#include "platform/draw/DrawBatch.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/PictureFilter.h"
#include "platform/draw/RenderTarget.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"

namespace {

constexpr float LARGEST_PICTURE = 4096;

struct Seen {
    DrawEntry::Place At;
    DrawEntry* Entry;
};

/// Returns the visible entries in drawing order. The list is reused, so that a frame allocates nothing.
const std::vector<Seen>& Collect(const Camera* camera, uint32_t layers, const Rect& view) {
    static std::vector<Seen> seen;
    seen.clear();
    for (DrawEntry* entry : DrawEntry::All()) {
        // An entry on render layer 3 is drawn if bit 3 of the mask, of value 8, is set.
        if (!entry->IsShown() || !((layers >> entry->EntryOwner().RenderLayer) & 1)) continue;
        // RenderWorldRect passes no camera, and then this test is left out.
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
        // Filters that are not running or have no material are skipped. The others apply in the
        // order of the object's components.
        const Ref<Material> material = filter && filter->IsRunning() ? filter->Filter() : nullptr;
        if (material) filters.push_back(material.Get());
    }
    return filters;
}

// A shade is multiplied onto what is already drawn and does not read it, so it needs no pass.
bool IsShade(const Material* filter) { return filter->UsedShader().IsShade(); }

}  // namespace

void Camera::Draw(DrawBatch& batch, DrawSurface surface) {
    surface.Pixels = PartOf(surface.Pixels.Size());
    surface.Window = PartOf(surface.Window.Size());
    const Rect view = ViewInWorld();
    const std::vector<Seen>& seen = Collect(this, RenderLayers, view);
    const auto is_picture = [](const Seen& one) { return std::get<0>(one.At) < DrawEntry::PictureLine(); };
    // A binary search is enough, since the list is sorted by place and the first part of a place
    // decides the side.
    const auto line = std::ranges::partition_point(seen, is_picture);

    // Behind a full-screen menu neither the world nor its filters need to be drawn.
    const auto cover = std::find_if(line, seen.end(), [&](const Seen& one) { return one.Entry->Hides(view); });
    if (cover != seen.end()) {
        batch.Begin(view, surface);
        DrawAll(batch, std::ranges::subrange(cover, seen.end()));
        return batch.Flush();
    }

    // Each filter that reads the picture needs a pass from one texture to the next. A reduced picture needs one to
    // scale it up, if no filter does. The last pass draws to the surface; without passes the world is drawn there
    // directly.
    const std::vector<const Material*>& filters = FiltersOn(Owner());
    const auto readers = static_cast<size_t>(std::ranges::count_if(filters, std::not_fn(IsShade)));
    // Two reading filters make two passes, reduced or not. A reduction without such a filter makes
    // one.
    size_t passes = readers == 0 && m_reduction != 1 ? 1 : readers;
    std::optional<Screen::Spare> spare;
    const auto begin_next = [&] {
        // The remainder alternates between two spares, so that a pass never reads the texture it
        // draws to. With two readers the world goes to spare 0, the first filter draws from 0 to 1
        // and the second from 1 to the surface.
        spare = passes > 0 ? std::optional(Screen::SpareFor(surface, passes % 2, m_reduction)) : std::nullopt;
        batch.Begin(view, spare ? spare->Surface : surface);
    };
    const auto pass = [&](const Material* filter) {
        // Held by a copy, since begin_next replaces the spare.
        const std::shared_ptr<Texture> from = spare->Picture;
        --passes;
        begin_next();
        // On the surface, a background that is not opaque has to let through what was drawn
        // before. A spare has nothing worth keeping.
        batch.Cover(from, filter, spare || Background.a >= 1 ? Blend::Replace : Blend::Alpha);
    };

    begin_next();
    // A spare still holds an earlier picture and is cleared even if the background is transparent.
    if (spare || Background.a > 0) batch.Clear(Background);
    DrawAll(batch, std::ranges::subrange(seen.begin(), line));
    for (const Material* filter : filters) {
        if (IsShade(filter)) {
            batch.Cover(nullptr, filter, Blend::Multiply);
        } else {
            pass(filter);
        }
    }
    // A spare is left here only if the picture is reduced and no filter reads it, as each reader
    // has used up one pass.
    if (spare) pass(nullptr);
    DrawAll(batch, std::ranges::subrange(line, seen.end()));
    batch.Flush();
}

std::shared_ptr<Texture> Camera::RenderWorldRect(const Rect& world, uint32_t layers, float pixels_per_unit) {
    if (!Screen::Context()) return nullptr;
    const auto pixels = [&](float units) {
        // The lower limit keeps a very small rectangle from asking for a texture without pixels:
        // 0.2 units at 1 pixel per unit round to 0 and become 1.
        return std::clamp(std::round(units * pixels_per_unit), 1.0f, LARGEST_PICTURE);
    };
    const Vec2 size{pixels(world.width), pixels(world.height)};
    const RenderTarget target(static_cast<int>(size.x), static_cast<int>(size.y), true);
    DrawBatch& batch = Screen::Batch();
    // This flushes the shared batch and changes its view, surface and clips, so drawing that was
    // under way elsewhere needs a new Begin.
    batch.Begin(world, DrawSurface::Whole(target.Frame(), size));
    batch.Clear({0, 0, 0, 0});
    DrawAll(batch, Collect(nullptr, layers, world));
    batch.Flush();
    return target.Picture();
}
