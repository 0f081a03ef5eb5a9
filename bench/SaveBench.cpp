/*
 * Times a complete autosave into a temporary folder, which is removed afterwards.
 */
#include <benchmark/benchmark.h>
#include <stdlib.h>

#include <filesystem>

#include "platform/file/Files.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

namespace {

/// What the player waits for after each map: both files, flushed to the disk.
void Autosave(benchmark::State& state) {
    std::string folder = std::filesystem::temp_directory_path() / "emberlake-bench-XXXXXX";
    // mkdtemp creates the folder and writes its name over the X's in the string. If it fails,
    // nothing has been set up yet and there is nothing to clean up.
    if (!mkdtemp(folder.data())) return state.SkipWithError("no folder to write into");
    // Has to come before the first save, or the files would not land in the temporary folder.
    Files::SetDataFolder(folder);
    SaveDataManager& save = Object::Create("save").Add<SaveDataManager>();
    for (auto _ : state) save.Auto_All(true, true);
    if (!save.IsSaveDataExists(SaveDataManager::FILE_AUTO)) state.SkipWithError("nothing was written");
    World::End();
    std::filesystem::remove_all(folder);
}
BENCHMARK(Autosave)->Unit(benchmark::kMillisecond);

}  // namespace
