/*
 * Keeps the table of sorting layers and the list of existing entries, and builds the key that
 * orders them. An entry stores a layer id, which LayerRank turns into a position from back to
 * front when the key is built. Ids follow from positions in the table, so SetLayers must run
 * before names are turned into ids.
 */
#include "platform/draw/DrawEntry.h"

#include <algorithm>

#include "platform/object/Object.h"

namespace {

constexpr std::string_view DEFAULT_LAYER = "Default";

/// From back to front. "Default" has the number 0, every other layer its rank + 1.
struct Layers {
    std::vector<std::string> Names{std::string(DEFAULT_LAYER)};
    int Default = 0, Line = 1;
};
Layers& Table() {
    static Layers layers;
    return layers;
}

std::vector<DrawEntry*>& Entries() {
    static std::vector<DrawEntry*> entries;
    return entries;
}

}  // namespace

bool ParseField(std::string_view text, SortingLayer& layer) {
    const int id = DrawEntry::LayerId(text);
    if (id < 0) return false;
    layer = id;
    return true;
}

// With {"Back", "Default", "Front"}, "Default" gets rank 1, and "Front" gets id 3 and rank 2. If
// "Default" is not listed, its rank is the list's size, in front of the others.
void DrawEntry::SetLayers(const std::vector<std::string>& names, int picture_line) {
    const auto found = std::ranges::find(names, DEFAULT_LAYER);
    Table() = {names, static_cast<int>(found - names.begin()), picture_line};
}

int DrawEntry::LayerId(std::string_view name) {
    if (name == DEFAULT_LAYER) return 0;
    const auto& names = Table().Names;
    const auto found = std::ranges::find(names, name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin()) + 1;
}

std::string_view DrawEntry::LayerName(int id) {
    if (id <= 0 || id > static_cast<int>(Table().Names.size())) return DEFAULT_LAYER;
    return Table().Names[static_cast<size_t>(id - 1)];
}

int DrawEntry::LayerRank(int id) { return id <= 0 ? Table().Default : id - 1; }
int DrawEntry::PictureLine() { return Table().Line; }
const std::vector<DrawEntry*>& DrawEntry::All() { return Entries(); }

DrawEntry::DrawEntry() {
    static uint64_t serial = 0;
    // Serials are unique, so no two keys are equal and the older entry comes first in a tie.
    m_serial = ++serial;
    Entries().push_back(this);
}

DrawEntry::~DrawEntry() { std::erase(Entries(), this); }

DrawEntry::Place DrawEntry::DrawPlace() const {
    const Object& owner = EntryOwner();
    return {LayerRank(m_layer), m_order, owner.Place.World().z, owner.PlaceInTree(), m_serial};
}

bool DrawEntry::IsBehind(const DrawEntry& a, const DrawEntry& b) { return a.DrawPlace() < b.DrawPlace(); }
