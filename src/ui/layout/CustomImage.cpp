/*
 * Shears a six-vertex image by shifting three of its vertices sideways.
 */
#include "ui/layout/CustomImage.h"

#include <numbers>

#include "platform/draw/Mesh.h"

COMPONENT(CustomImage)

void CustomImage::Modify(Mesh& mesh) {
    if (mesh.Vertices.size() < 6) return;
    const float height = mesh.Vertices[1].Pos.y - mesh.Vertices[0].Pos.y;
    // An image 100 high at 30 degrees moves by about 58.
    const float move = height * std::tan(static_cast<float>(angle) * std::numbers::pi_v<float> / 180);
    // Corners shared by both triangles occur twice, and their copies must move together or the
    // image tears.
    constexpr std::array<size_t, 3> BOTTOM = {0, 4, 5}, TOP = {1, 2, 3};
    for (const size_t i : isLeft ? BOTTOM : TOP) mesh.Vertices[i].Pos.x += move;
}
