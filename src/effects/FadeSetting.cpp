/*
 * Draws the cover as one quad; coverage 0.25 reaches the material inverted, as 0.75, and zero
 * coverage disables the graphic.
 */
#include "effects/FadeSetting.h"

#include "platform/draw/Material.h"

COMPONENT(FadeSetting)

void FadeSetting::OnCreate() {
    if (const Ref<Material> material = GetMaterial()) material->Set("_MaskTex", MaskTexture);
}

void FadeSetting::SetRange(float _range) {
    FadeRange = _range;
    if (const Ref<Material> material = GetMaterial()) material->Set("_Range", 1 - _range);
    SetEnabled(_range > 0);
}

void FadeSetting::BuildMesh(Mesh& mesh) { mesh.AddQuad(Place().Local(), {0, 0, 1, 1}); }
