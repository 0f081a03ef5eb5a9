/*
 * Groups the indices of meshes by draw call. Add stores a mesh's indices in order of arrival and
 * links the mesh to the call that FindCall picks; the links run backwards, from a call's last mesh
 * to its first. Arrange follows them to copy the indices call by call and sets each call's First,
 * which means nothing before that.
 */
#include "platform/draw/CallList.h"

#include <algorithm>

#include "platform/draw/Material.h"

namespace {

constexpr ptrdiff_t MOST_CALLS_BACK = 64;  // bounds the search in a scene of very many textures

bool Covers(const Rect& outer, const Rect& inner) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.Right() <= outer.Right() && inner.Top() <= outer.Top();
}

/// A mesh that lies wholly inside its own clip can use any clip that covers it.
bool Fits(const CallList::State& call, const CallList::State& mesh, const Rect& bounds) {
    // Two material objects may share a call if LooksLike holds; the call then keeps the pointer to
    // the first of them.
    if (call.Picture != mesh.Picture || call.Mode != mesh.Mode || !call.Look->LooksLike(*mesh.Look)) return false;
    return call.Clip == mesh.Clip || (Covers(mesh.Clip, bounds) && Covers(call.Clip, bounds));
}

}  // namespace

CallList::CallList(size_t room_for_indices) {
    m_indices.reserve(room_for_indices);
    m_meshes.reserve(room_for_indices / std::size(Mesh::QUAD_INDICES));
    m_calls.reserve(MOST_CALLS_BACK);
}

bool CallList::Overlaps(const Call& call, const Rect& bounds) const {
    for (int i = call.LastMesh; i >= 0; i = m_meshes[static_cast<size_t>(i)].Previous) {
        if (m_meshes[static_cast<size_t>(i)].Bounds.Overlaps(bounds)) return true;
    }
    return false;
}

/// Returns the earliest call that the mesh may join, which leaves the most room for what will be drawn over it.
CallList::Call& CallList::FindCall(const State& state, const Rect& bounds) {
    const auto fits = [&](const Call& call) { return Fits(call.Common, state, bounds); };
    const auto end = m_calls.end();
    auto found = std::find_if(end - std::min(std::ssize(m_calls), MOST_CALLS_BACK), end, fits);
    if (found == end) return m_calls.emplace_back(Call{state});

    const Rect seen = bounds.Intersect(state.Clip);
    auto beneath = end - 1;
    while (beneath != found && !Overlaps(*beneath, seen)) --beneath;
    // The call that stopped the search may itself be joined, since the mesh is drawn after what
    // that call already holds. Example: of calls A, B and C, the mesh fits A but overlaps B. A is
    // then out, and B and C are tried before a new call is made.
    found = std::find_if(beneath, end, fits);
    return found != end ? *found : m_calls.emplace_back(Call{state});
}

void CallList::Add(const State& state, const Rect& bounds, std::span<const uint16_t> indices, size_t first_vertex) {
    Call& call = FindCall(state, bounds);
    m_meshes.push_back({bounds.Intersect(state.Clip), m_indices.size(), indices.size(), call.LastMesh});
    call.LastMesh = static_cast<int>(m_meshes.size()) - 1;
    call.Count += indices.size();
    // The sum has to fit 16 bits, so the caller may not let its vertices grow beyond that between
    // two calls of Clear.
    for (const uint16_t index : indices) m_indices.push_back(static_cast<uint16_t>(first_vertex + index));
}

std::span<const uint16_t> CallList::Arrange() {
    m_arranged.reserve(m_indices.capacity());
    m_arranged.resize(m_indices.size());
    size_t end = 0;
    for (Call& call : m_calls) {
        end += call.Count;
        // First starts at the call's end and moves down, since the meshes are walked from last to
        // first. With meshes of 6 and 12 indices it goes from 18 to 6 and then to 0.
        call.First = end;
        for (int i = call.LastMesh; i >= 0;) {
            const Entry& mesh = m_meshes[static_cast<size_t>(i)];
            call.First -= mesh.Count;
            std::copy_n(&m_indices[mesh.First], mesh.Count, &m_arranged[call.First]);
            i = mesh.Previous;
        }
    }
    return m_arranged;
}

void CallList::Clear() {
    m_calls.clear();
    m_meshes.clear();
    m_indices.clear();
}
