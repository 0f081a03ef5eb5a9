#pragma once

#include <memory>
#include <vector>

#include "platform/interface/Graphic.h"

/// Draws any textured triangles on a canvas. The caller fills in the vertices and three indices per triangle.
class UIMesh : public Graphic {
public:
    struct sVertex {
        Vec3 m_position;  // in the graphic's own space
        Vec2 m_uv;
        Color m_color;
    };
    std::shared_ptr<Texture> m_texture;
    std::vector<sVertex> m_vertices;
    std::vector<int> m_indexes;
    int m_index_offset = 0;  ///< for the caller: the index of the next vertex

    /// Clears vertices and indices. The old mesh stays visible until the graphic is marked dirty.
    void Initialize();
    void AddVertex(Vec3 _position, Vec2 _uv, Color _color);
    /// Sets new values for all existing vertices.
    void Setup(const std::vector<Vec3>& _positions, const std::vector<Vec2>& _uvs, const std::vector<Color>& _colors);
    /// Creates four white vertices: lower left, upper left, lower right, upper right. The indices stay as they are.
    void CreateSquare(float _x_min, float _y_min, float _width, float _height, float _z);

    std::shared_ptr<Texture> MainTexture() const override { return m_texture; }

protected:
    void BuildMesh(Mesh& mesh) override;
};
