#pragma once

#include <memory>

#include "effects/FadeSettingInterface.h"
#include "platform/interface/Graphic.h"

/// The cover over the whole screen. Its mask decides where it closes first; a white one covers evenly.
class FadeSetting : public Graphic, public FadeSettingInterface {
public:
    std::shared_ptr<Texture> MaskTexture;
    float FadeRange = 0;

    float GetRange() const override { return FadeRange; }
    void SetRange(float _range) override;
    void SetFadeColor(Color _color) override { SetColor(_color); }
    FIELDS(MaskTexture, FadeRange)

protected:
    void OnCreate() override;
    void BuildMesh(Mesh& mesh) override;
};
