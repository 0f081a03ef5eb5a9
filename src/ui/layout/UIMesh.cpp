/*
 * Holds the caller's vertices and indices until BuildMesh copies them into the mesh. AddVertex and
 * Setup mark the graphic dirty; Initialize, CreateSquare and direct changes to the lists do not,
 * so the caller has to.
 */
#include "ui/layout/UIMesh.h"

COMPONENT(UIMesh)

void UIMesh::Initialize() {
    m_vertices.clear();
    m_indexes.clear();
    m_index_offset = 0;
}

void UIMesh::AddVertex(Vec3 _position, Vec2 _uv, Color _color) {
    m_vertices.push_back({_position, _uv, _color});
    SetDirty();
}

void UIMesh::Setup(const std::vector<Vec3>& _positions, const std::vector<Vec2>& _uvs,
                   const std::vector<Color>& _colors) {
    // Each list needs at least as many entries as there are vertices; extra ones are ignored.
    for (size_t i = 0; i < m_vertices.size(); ++i) m_vertices[i] = {_positions[i], _uvs[i], _colors[i]};
    SetDirty();
}

void UIMesh::CreateSquare(float _x_min, float _y_min, float _width, float _height, float _z) {
    m_vertices.clear();
    // The corner serves as the texture coordinate too.
    for (const Vec2 corner : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 0}, Vec2{1, 1}}) {
        m_vertices.push_back({{_x_min + _width * corner.x, _y_min + _height * corner.y, _z}, corner, {}});
    }
}

void UIMesh::BuildMesh(Mesh& mesh) {
    for (const sVertex& vertex : m_vertices) {
        mesh.Vertices.push_back({vertex.m_position.xy(), vertex.m_uv, vertex.m_color});
    }
    // An incomplete last triangle is dropped: 8 indices draw 6.
    const size_t whole = m_indexes.size() / 3 * 3;
    // Indices must fit into 16 bits.
    for (size_t i = 0; i < whole; ++i) mesh.Indices.push_back(static_cast<uint16_t>(m_indexes[i]));
}
