/*
 * Derives the limits of icon numbers from XML settings and the size of a picture. The constructor
 * looks up each source by its file name among the compilation's files, counts list entries or
 * whole cells, and passes each count through OrAny, so that a count of nothing becomes no limit.
 */
#include "gamedata/IconCounts.h"

#include <algorithm>
#include <climits>
#include <pugixml.hpp>

#include "app/cache/UserCacheManager.h"
#include "field/map/interface/minimap/MinimapIcons.h"
#include "gamedata/PngSize.h"
#include "platform/object/FieldText.h"

namespace {

std::string TextOf(const std::vector<SourceFile>& files, std::string_view name) {
    // A missing file gives an empty text. pugixml then answers with null nodes and empty values,
    // so the constructor needs no check in between.
    const auto found = std::ranges::find(files, name, &SourceFile::Name);
    return found == files.end() ? "" : found->Text;
}

int OrAny(int count) { return count > 0 ? count : INT_MAX; }

}  // namespace

IconCounts::IconCounts(const Compilation& compilation) {
    pugi::xml_document settings;
    settings.load_string(TextOf(compilation.Files("builtin/AssetObjects"), "CacheManagerObject.xml").c_str());
    const auto pictures_in = [&settings](const char* field) {
        return static_cast<int>(SplitList(settings.document_element().attribute(field).value()).size());
    };
    const auto cells_of = [&](const char* field) {
        return OrAny(pictures_in(field) * UserCacheManager::ICONS_A_SHEET);
    };
    Things = cells_of("m_util_other_icons");
    Quartz = cells_of("m_util_quartz_icons");
    Skills = cells_of("m_util_skl_icons");
    Statuses = OrAny(pictures_in("m_buff_icons"));

    const PngSize atlas(TextOf(compilation.Files("builtin/Interface/Field"), "minimap_icons.png"));
    // Each side is divided on its own, so a strip at the edge that is narrower than an icon adds
    // no cell.
    Minimap = OrAny((atlas.Width / MinimapIcons::ICON_SIZE) * (atlas.Height / MinimapIcons::ICON_SIZE));

    pugi::xml_document npc;
    npc.load_string(TextOf(compilation.Files("builtin/Prefabs/Field"), "NpcSheet.xml").c_str());
    const char* shadows = npc.document_element().child("NPCController").attribute("shadow_sprites").value();
    Shadows = OrAny(static_cast<int>(SplitList(shadows).size()));
}
