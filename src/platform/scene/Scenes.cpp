/*
 * Loads and unloads scenes in small portions. Load and Unload only queue a State, and repeated
 * calls of RunLoads take it from Begun through Reading and Ready to Done. The scene itself changes
 * in Finish, which waits for Allow. Open skips the queue and switches at once. s_open links each
 * path to the number that World knows the scene by.
 */
#include "platform/scene/Scenes.h"

#include <algorithm>
#include <chrono>

#include "platform/asset/Template.h"
#include "platform/device/Log.h"
#include "platform/object/World.h"

struct SceneLoad::State {
    enum class eStep { Begun, Reading, Ready, Done };

    State(std::string_view path, SceneMode mode, bool unload) : Path(path), Mode(mode), Unload(unload) {}

    std::string Path;
    SceneMode Mode;
    bool Unload, Allowed = false;
    eStep Step = eStep::Begun;
    std::shared_ptr<Template> Tree;
    std::vector<std::pair<ClassKey, std::string>> Named;
    std::vector<std::shared_ptr<void>> Read;  // kept until the scene uses them
};

namespace {

using State = SceneLoad::State;
using eStep = State::eStep;

constexpr float READY = 0.9f;
constexpr std::chrono::milliseconds TIME_FOR_LOADS(4);

struct OpenScene {
    std::string Path;
    int Number;
};
std::vector<OpenScene> s_open;
std::vector<std::shared_ptr<State>> s_loads;

SceneLoad Begin(std::string_view path, SceneMode mode, bool unload) {
    s_loads.push_back(std::make_shared<State>(path, mode, unload));
    return SceneLoad(s_loads.back());
}

auto FindOpen(std::string_view path) { return std::ranges::find(s_open, path, &OpenScene::Path); }

void End(const OpenScene& scene) {
    // Copied because scene may be an element of s_open, which the hooks run by EndScene or the
    // erasing below can move.
    const int number = scene.Number;
    World::EndScene(number);
    std::erase_if(s_open, [number](const OpenScene& open) { return open.Number == number; });
}

void Start(const std::string& path, const Template& tree, SceneMode mode) {
    while (mode == SceneMode::Single && !s_open.empty()) End(s_open.back());
    // The scene must be open before MakeScene, so that the new objects belong to it.
    s_open.push_back({path, World::BeginScene()});
    tree.MakeScene();
}

void Find(State& load) {
    if (!load.Unload) load.Tree = std::static_pointer_cast<Template>(Assets::FindAny(KeyOf<Template>(), load.Path));
    const bool known = load.Unload ? FindOpen(load.Path) != s_open.end() : load.Tree != nullptr;
    // An unknown path goes straight to Done, so Done alone does not prove that a scene was loaded.
    // An unload names no assets and becomes Ready in its first Read.
    load.Step = known ? eStep::Reading : eStep::Done;
    if (!known) Log::Line("no scene at " + load.Path);
    if (load.Tree) load.Named = load.Tree->NamedAssets();
}

void Read(State& load, std::chrono::steady_clock::time_point end, bool all) {
    while (load.Read.size() < load.Named.size()) {
        const auto& [kind, path] = load.Named[load.Read.size()];
        // The result is stored even if it is null, so an asset that can't be found does not hold
        // up the load.
        load.Read.push_back(Assets::FindAny(kind, path));
        // The clock is checked after reading, so each load gets at least one asset per call even
        // when the time is used up.
        if (!all && std::chrono::steady_clock::now() >= end) break;
    }
    if (load.Read.size() == load.Named.size()) load.Step = eStep::Ready;
}

void Finish(State& load) {
    load.Step = eStep::Done;
    if (!load.Unload) {
        Start(load.Path, *load.Tree, load.Mode);
    } else if (const auto open = FindOpen(load.Path); open != s_open.end()) {
        End(*open);
    }
    load.Read.clear();
}

}  // namespace

float SceneLoad::Progress() const {
    if (!m_state || m_state->Step == eStep::Begun) return 0;
    if (m_state->Step == eStep::Done) return 1;
    if (m_state->Step == eStep::Ready) return READY;
    // The extra 1 avoids a division by zero and keeps the value below READY: 3 of 5 assets give
    // 0.9 * 3 / 6 = 0.45.
    return READY * static_cast<float>(m_state->Read.size()) / static_cast<float>(m_state->Named.size() + 1);
}

void SceneLoad::Allow() {
    if (m_state) m_state->Allowed = true;
}

bool SceneLoad::Done() const { return m_state && m_state->Step == eStep::Done; }

SceneLoad Scenes::Load(std::string_view path, SceneMode mode) { return Begin(path, mode, false); }
SceneLoad Scenes::Unload(std::string_view path) { return Begin(path, SceneMode::Additive, true); }

bool Scenes::Open(std::string_view path) {
    const auto tree = Assets::Get<Template>(path);
    // If there is no template, the scenes already open stay as they are.
    if (tree) Start(std::string(path), *tree, SceneMode::Single);
    return tree != nullptr;
}

void Scenes::RunLoads(bool all) {
    const auto end = std::chrono::steady_clock::now() + TIME_FOR_LOADS;
    const std::vector<std::shared_ptr<State>> loads = s_loads;  // a scene that starts may ask for the next one
    for (const auto& load : loads) {
        // Tested before reading, so a load that becomes Ready in this call finishes in a later one
        // at the earliest, even with all set.
        if (load->Step == eStep::Ready) {
            if (load->Allowed) Finish(*load);
            continue;
        }
        if (load->Step == eStep::Begun) Find(*load);
        if (load->Step == eStep::Reading) Read(*load, end, all);
    }
    std::erase_if(s_loads, [](const auto& load) { return load->Step == eStep::Done; });
}

void Scenes::Clear() {
    // Only the records are dropped; no scene is ended here.
    s_open.clear();
    s_loads.clear();
}
