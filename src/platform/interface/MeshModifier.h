#pragma once

struct Mesh;

/// Changes the mesh of the graphic on the same object each time it is built. It gets every triangle with its own
/// vertices: a plain image as lower left, upper left, upper right, upper right, lower right, lower left.
class MeshModifier {
public:
    virtual ~MeshModifier() = default;
    virtual void Modify(Mesh& mesh) = 0;
};
