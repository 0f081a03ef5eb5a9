/*
 * Draws a character through an animation player on the child object. A request to turn or act is
 * compared with the last direction and action, turned into a facing, and combined with the sheet's
 * type into the animation number that the player shows. Setting the first sheet creates the
 * player. Before that, number and speed are only recorded, and the queries return defaults.
 */
#include "field/chara/graphic/Chara_Xml.h"

#include "app/base/Util_Extension.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "platform/draw/MeshRenderer.h"

COMPONENT(Chara_Xml)

using Util_Extension::ApproximatelyEqual;
using Util_Extension::ApproximatelyZero;

void Chara_Xml::Initialize(XmlAnim _data, int _action_number, float _play_spd) {
    // This comes first: it creates the player that the next line uses without a test, and it sets
    // the type by which the number is read below.
    SetAnimCtrl_ToXml(std::move(_data));
    m_anim_ctrl->SetLoopON();
    SetAnimationNumber(_action_number, true);
    SetAnimationSpd(_play_spd);
    IsPlaying = true;
    m_dir = ConvertActionNumberToDirection(_action_number, m_xml_type);
    const int first_move =
        eAnimDirExtension::ConvertToAnimationNumber(ePlayDir::Down, m_xml_type, eFixActionType::Move);
    // Numbers below the downward Move animation count as Idle, that one and all above it as Move.
    // For a sheet without facings the limit is 0, but its action is recorded as None anyway.
    const eFixActionType action = _action_number < first_move ? eFixActionType::Idle : eFixActionType::Move;
    UpdatePrevData(eAnimDirExtension::GetVector(m_dir), IsActionUsable() ? action : eFixActionType::None);
}

void Chara_Xml::SetAnimCtrl_ToXml(XmlAnim _data) {
    if (!m_anim_ctrl) m_anim_ctrl = CreateChildObject().GetOrAdd<Tw_XmlAnim::Tw_XmlAnim_Ctrl>();
    // The type is read before the next statement moves the pointer away. Null leaves the type as
    // it is, because the present data is entered again.
    if (_data) m_xml_type = static_cast<eXmlType>(_data->UserVal_1());
    m_anim_ctrl->EntryData(_data ? std::move(_data) : GetXmlData());
}

Chara_Xml::XmlAnim Chara_Xml::GetXmlData() const { return m_anim_ctrl ? m_anim_ctrl->GetAnimData() : nullptr; }

// Facing and action

void Chara_Xml::UpdatePrevData(Vec2 _dir, eFixActionType _type) {
    m_prev_direction = _dir;
    m_prev_fix_action = _type;
}

void Chara_Xml::SetAnimationFromDirection(Vec2 _dir, bool _need_updte) {
    // A zero direction ends here even when an update is forced, so this form never changes the
    // action or loses the facing.
    if (!ApproximatelyZero(_dir)) SetAnimationFromDirection(_dir, m_prev_fix_action, _need_updte);
}

void Chara_Xml::SetAnimationFromDirection(Vec2 _dir, eFixActionType _type, bool _need_updte) {
    if (!IsActionUsable()) return;
    // The vectors are compared, not the facings. A small turn within one sector therefore passes
    // this test and chooses the same animation again, which does no harm because ShowPose does not
    // restart it.
    if (!_need_updte && _type == m_prev_fix_action && ApproximatelyEqual(_dir, m_prev_direction)) return;
    if (ApproximatelyZero(_dir)) {
        SetAction(_type);
        // With zero stored, a repeated zero request for the same action ends at the test above.
        // The facing itself survives in m_dir, which ShowPose uses.
        m_prev_direction = {};
        return;
    }
    UpdatePrevData(_dir, _type);
    m_dir = GetPlayDirFromDirection(_dir, CheckFourDirections());
    ShowPose();
}

void Chara_Xml::SetAction(eFixActionType _type) {
    if (_type == m_prev_fix_action || !IsActionUsable()) return;
    m_prev_fix_action = _type;
    ShowPose();
}

/// The animation is not started again, so a walk keeps its step through a turn.
void Chara_Xml::ShowPose() {
    SetAnimationNumber(eAnimDirExtension::ConvertToAnimationNumber(m_dir, m_xml_type, m_prev_fix_action), false);
}

// The player

void Chara_Xml::SetViewEnable(bool _enable) {
    if (m_anim_ctrl) m_anim_ctrl->SetViewEnable(_enable);
}

bool Chara_Xml::IsViewEnable() const { return m_anim_ctrl && m_anim_ctrl->IsViewEnable(); }

void Chara_Xml::SetAnimationNumber(int _number, bool _reset) {
    AnimNumber = _number;
    if (m_anim_ctrl) m_anim_ctrl->SetAnimationNumber(_number, _reset);
}

void Chara_Xml::SetAnimationSpd(float _spd) {
    AnimSpd = _spd;
    if (m_anim_ctrl) m_anim_ctrl->SetAnimationSpd(_spd);
}

void Chara_Xml::ResetAnimTimer_ToXml() {
    if (m_anim_ctrl) m_anim_ctrl->ResetAnimTimer();
}

int Chara_Xml::GetPlayCnt() const { return m_anim_ctrl ? m_anim_ctrl->GetPlayCnt() : 0; }
// Without a player the animation counts as over, so whoever waits for its end is not held up.
bool Chara_Xml::IsPlayEnd() const { return !m_anim_ctrl || m_anim_ctrl->IsPlayEnd(); }

void Chara_Xml::SetScale(float _scale) {
    // Only the child that carries the player is scaled; the character's own object keeps its size.
    if (m_anim_ctrl) m_anim_ctrl->Owner().Place.SetScale({_scale, _scale, 1});
}

void Chara_Xml::SetAlpha(float _alpha) {
    if (MeshRenderer* renderer = GetMeshRenderer()) renderer->Tint.a = _alpha;
}

float Chara_Xml::GetAlpha() const {
    const MeshRenderer* renderer = GetMeshRenderer();
    return renderer ? renderer->Tint.a : 0;
}

std::pair<std::shared_ptr<Texture>, Rect> Chara_Xml::GetRawImageData(int _get_id) const {
    if (!m_anim_ctrl) return {};
    return m_anim_ctrl->GetRawImageData(_get_id);
}

MeshRenderer* Chara_Xml::GetMeshRenderer() const { return m_anim_ctrl ? m_anim_ctrl->Mesh_GetRenderer() : nullptr; }
