#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "platform/draw/DrawBatch.h"

/// Sorts meshes into as few draw calls as it can without changing the picture: a mesh joins an earlier call of its
/// kind if it overlaps nothing that is drawn after that call.
class CallList {
public:
    /// What all meshes of a call have in common.
    struct State {
        const Material* Look;
        std::shared_ptr<Texture> Picture;
        Blend Mode;
        Rect Clip;
    };
    struct Call {
        State Common;
        size_t First = 0, Count = 0;  ///< its part of what Arrange returns
        int LastMesh = -1;
    };

    explicit CallList(size_t room_for_indices);

    /// Adds a mesh whose vertices begin at `first_vertex` and lie within `bounds`.
    void Add(const State& state, const Rect& bounds, std::span<const uint16_t> indices, size_t first_vertex);
    /// Returns the indices of all meshes, call by call.
    std::span<const uint16_t> Arrange();
    const std::vector<Call>& Calls() const { return m_calls; }
    void Clear();

private:
    struct Entry {
        Rect Bounds;
        size_t First, Count;  // in m_indices
        int Previous;         // the mesh before it in its call, or -1
    };
    Call& FindCall(const State& state, const Rect& bounds);
    bool Overlaps(const Call& call, const Rect& bounds) const;

    std::vector<Call> m_calls;
    std::vector<Entry> m_meshes;
    std::vector<uint16_t> m_indices, m_arranged;
};
