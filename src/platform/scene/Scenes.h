#pragma once

#include <memory>
#include <string_view>

enum class SceneMode { Single, Additive };

/// The progress of loading or unloading a scene.
class SceneLoad {
public:
    struct State;
    SceneLoad() = default;
    explicit SceneLoad(std::shared_ptr<State> state) : m_state(std::move(state)) {}
    /// Returns the fraction done. It stops at 0.9 until Allow is called.
    float Progress() const;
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

    // Only Program calls these.
    static bool Open(std::string_view path);  // opens the first scene immediately; false if it is missing
    /// Advances pending loads, at the start of each frame.
    static void RunLoads(bool all);
    /// Drops all scenes and loads, after World::End.
    static void Clear();
};
