#pragma once

#include "platform/object/Component.h"

class ImgEff_PlayerTraking;
class Material;

/// A picture that a shader draws over the field: over the whole view, following the camera, or over a rectangle of the
/// map. Each one is a row of the table of image effects.
class IImgEffController : public Component {
public:
    /// Returns true for the kinds of shader that have a controller.
    static bool IsSupported(int _shader_type);
    static bool HasPicture(int _picture);
    /// Adds the controller for a kind of shader. Returns null for a kind that has none.
    static IImgEffController* AddComponent(Object& _obj, int _shader_type);

    void Register(int _index);

    // Whom a full-screen picture follows
    void TrakingRegister_Camera();
    void TrakingChange_Player();
    void TrakingChange_NPC(int _id);

    /// Sets the values that the shader needs.
    virtual void SetProperty() {}
    // Whom the shader's hole follows, if it has one
    virtual void ChangePropertyTarget_Player() {}
    virtual void ChangePropertyTarget_NPC(int /*_id*/) {}

protected:
    void OnStep() override;
    void OnDestroy() override;

    Ref<Material> m_mat;

private:
    void SetSize(Vec2 _size);

    Ref<ImgEff_PlayerTraking> m_traking_ctrl;
};
