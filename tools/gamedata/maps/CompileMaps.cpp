/*
 * Converts the sources of the folder "maps" in stages: first the tile sets, then the maps that are
 * drawn with them, and at last a check of the names that link maps, scripts and tables. Errors
 * gathered in the compilation decide whether the next stage starts.
 */
#include "gamedata/maps/MapCheck.h"

namespace {

void CompileMaps(Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("maps");
    const ScriptSources scripts(compilation);
    if (!scripts.KnowsConstants()) return;
    // A deque leaves its elements where they are when it grows, so references to earlier ones stay
    // valid.
    std::deque<TileSetSource> tile_sets;
    std::deque<MapSource> maps;
    // Each stage runs only on a sound one before it, so that one mistake does not bring a train of others.
    for (const SourceFile& file : files) {
        if (file.Name.ends_with(".tsx")) tile_sets.emplace_back(compilation, file);
    }
    if (!compilation.Errors().empty()) return;
    for (TileSetSource& set : tile_sets) {
        set.TakeLayout(tile_sets);
        set.Write();
    }
    if (!compilation.Errors().empty()) return;
    for (const SourceFile& file : files) {
        if (file.Name.ends_with(".tmx")) maps.emplace_back(compilation, file, tile_sets, scripts.Constants()).Write();
    }
    // Mistakes of a script are kept with the script itself, so they are asked for apart from the
    // errors of the compilation.
    const bool scripts_are_sound = std::ranges::all_of(
        scripts.All(), [](const ScriptSources::Source& source) { return source.Made.Mistakes.empty(); });
    if (scripts_are_sound && compilation.Errors().empty() && !maps.empty())
        MapCheck(compilation, maps, tile_sets, scripts).Run();
}

}  // namespace

COMPILER(CompileMaps, "maps", "master", "scripts", ADDRESSED_FOLDERS, ICON_FOLDERS)
