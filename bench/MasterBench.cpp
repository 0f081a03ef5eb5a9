/*
 * Times the reading of the game's tables without opening a window.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/object/World.h"

namespace {

/// All tables of the game, which the start reads behind its gauge.
void ReadTables(benchmark::State& state) {
    Assets::Mount(std::filesystem::canonical("/proc/self/exe").parent_path() / "data");
    Object& managers = Object::Create("managers");
    managers.Add<EventManager>();
    managers.Add<CharacterManager>();
    LoadDataManager& tables = managers.Add<LoadDataManager>();
    // Runs the loading task to its end within one iteration instead of spreading it over frames.
    for (auto _ : state) tables.AllLoading().RunToEnd();
    // Without this check, a run that read nothing would pass for a very fast one. The error does
    // not return, so the clean-up below still runs.
    if (tables.Skl_GetLength() == 0) state.SkipWithError("there are no tables");
    World::End();
    Assets::Close();
}
BENCHMARK(ReadTables)->Unit(benchmark::kMillisecond);

}  // namespace
