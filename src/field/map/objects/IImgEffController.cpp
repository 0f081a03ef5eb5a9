/*
 * Puts a shader-drawn picture over the field from one row of the image effect table. AddComponent
 * picks the class for the shader, then Register sets picture, material, layer and order. A
 * full-screen effect also gets an ImgEff_PlayerTraking, which moves it after a target while OnStep
 * fits it to the camera's view. For a rectangle m_traking_ctrl stays null, and the methods that
 * change the target do nothing.
 */
#include "field/map/objects/IImgEffController.h"

#include "effects/ShaderBinderManager.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/objects/ImgEff_NonProperty.h"
#include "field/map/objects/ImgEff_PlayerPos.h"
#include "field/map/objects/ImgEff_PlayerTraking.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Assets.h"
#include "platform/draw/Camera.h"
#include "platform/draw/SpriteRenderer.h"

COMPONENT(IImgEffController)
COMPONENT(ImgEff_NonProperty)
COMPONENT(ImgEff_PlayerTraking)

using namespace ShaderBinder;

namespace {

// A row's image id is the index here, so the order has to match the table.
constexpr const char* PICTURES[] = {"Texture/ImgEff/desert", "Texture/ImgEff/shadow", "Texture/ImgEff/wave"};
constexpr float OVERSIZE = 1.05f;  // of a full-screen picture, so that no edge shows

}  // namespace

bool IImgEffController::IsSupported(int _shader_type) {
    return _shader_type == ShaderBinderID::LiquidWaveBG || _shader_type == ShaderBinderID::LiquidWaveBG_Hole;
}

bool IImgEffController::HasPicture(int _picture) { return _picture >= 0 && _picture < std::ssize(PICTURES); }

IImgEffController* IImgEffController::AddComponent(Object& _obj, int _shader_type) {
    // A kind added to IsSupported without a branch of its own here gets ImgEff_NonProperty.
    if (_shader_type == ShaderBinderID::LiquidWaveBG_Hole) return &_obj.Add<ImgEff_PlayerPos>();
    return IsSupported(_shader_type) ? &_obj.Add<ImgEff_NonProperty>() : nullptr;
}

void IImgEffController::OnDestroy() {
    if (CharacterManager* chr_m = CharacterManager::Instance()) chr_m->ImgEff_Remove(*this);
}

void IImgEffController::Register(int _index) {
    CharacterManager::Instance()->ImgEff_Entry(*this);
    const LoadDataManager& data = *LoadDataManager::Instance();
    SpriteRenderer& renderer = *Get<SpriteRenderer>();
    const int picture = data.ImgEff_GetImgID(_index);
    if (HasPicture(picture)) renderer.Picture = Assets::Get<Sprite>(PICTURES[picture]);
    // SetSize divides by the picture's size, so nothing below may run without one. The material is
    // not set either, and ImgEff_PlayerPos skips its work while m_mat is null.
    if (!renderer.Picture) return;
    m_mat = ShaderBinderManager::Instance()->GetMaterial(data.ImgEff_GetShaderType(_index));
    renderer.SetMaterial(m_mat);
    renderer.SetLayer(
        eLayerTypeExtension::GetSortingLayerID(static_cast<eLayerType>(data.ImgEff_GetLayerType(_index))));
    renderer.SetOrder(data.ImgEff_GetSortingOrder(_index));

    if (data.ImgEff_GetFullScreen(_index)) {
        m_traking_ctrl = Owner().Add<ImgEff_PlayerTraking>();
        TrakingRegister_Camera();
        // Sizes the picture at once instead of waiting for the next step.
        OnStep();
    } else {
        const Rect rect = data.ImgEff_GetRect(_index);
        SetSize(rect.Size());
        Owner().Place.SetLocal({rect.Center().x, -rect.Center().y});  // rows grow downward
    }
    SetProperty();
}

/// The view grows in flight and with a script's zoom.
void IImgEffController::OnStep() {
    const Ref<Camera> camera = m_traking_ctrl ? Camera::Main() : nullptr;
    if (camera) SetSize(camera->ViewInWorld().Size() * OVERSIZE);
}

void IImgEffController::SetSize(Vec2 _size) {
    const Sprite& picture = *Get<SpriteRenderer>()->Picture;
    // At a scale of 1 a picture measures its pixels divided by PixelsPerUnit: 200 pixels at 100
    // per unit are 2 units, so a size of 10 needs a scale of 5.
    Owner().Place.SetScale({_size / (picture.Area.Size() / picture.PixelsPerUnit), 1});
}

void IImgEffController::TrakingRegister_Camera() {
    if (m_traking_ctrl && Camera::Main()) m_traking_ctrl->SetTarget(Camera::Main()->Owner());
}

void IImgEffController::TrakingChange_Player() {
    if (m_traking_ctrl) m_traking_ctrl->SetTarget(CharacterManager::Instance()->MainPlayer_GetTransform());
}

void IImgEffController::TrakingChange_NPC(int _id) {
    if (m_traking_ctrl) m_traking_ctrl->SetTarget(CharacterManager::Instance()->NPC_GetTransform(_id));
}
