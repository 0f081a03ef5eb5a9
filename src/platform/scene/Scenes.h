#pragma once

#include <memory>
#include <string_view>

enum class SceneMode { Single, Additive };

/// A scene on its way in or out.
class SceneLoad {
public:
    struct State;
    SceneLoad() = default;
    explicit SceneLoad(std::shared_ptr<State> state) : m_state(std::move(state)) {}
    float Progress() const;  ///< stands at 0.9 until Allow; 1 when done
    void Allow();
    bool Done() const;
    explicit operator bool() const { return m_state != nullptr; }

private:
    std::shared_ptr<State> m_state;
};

/// Loads and unloads scenes: templates under "unique/Scenes/" whose top objects belong to the scene.
/// A Single load destroys all open scenes, hooks included, before it creates the new objects.
/// An unknown path starts no scene and destroys none.
class Scenes {
public:
    static SceneLoad Load(std::string_view path, SceneMode mode);
    static SceneLoad Unload(std::string_view path);

    // For Program.
    static bool Open(std::string_view path);  ///< the first scene, within this call; false when there is none
    static void RunLoads(bool all);           ///< at the start of each frame
    static void Clear();                      ///< forgets scenes and loads, after the world has ended
};
