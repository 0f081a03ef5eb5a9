#pragma once

#include "field/chara/graphic/Chara_GraphicInterface.h"

namespace Tw_XmlAnim {
class Tw_XmlAnim_Ctrl;
}

/// A character or chest drawn from a sheet of frame animations. The sheet says whether it has eight facings, four or
/// none; one without facings ignores all requests to turn or walk.
class Chara_Xml : public Chara_GraphicInterface {
public:
    using eXmlType = ::eXmlType;
    using eFixActionType = ::eFixActionType;

    /// Shows that animation of the sheet, and takes facing and action from its number.
    void Initialize(XmlAnim _data, int _action_number, float _play_spd);
    void UpdatePrevData(Vec2 _dir, eFixActionType _type);
    eXmlType XmlType() const { return m_xml_type; }
    bool IsActionUsable() const { return m_xml_type != eXmlType::Other; }
    Tw_XmlAnim::Tw_XmlAnim_Ctrl* GetCtrl() const { return m_anim_ctrl.Get(); }  ///< null before the first sheet
    XmlAnim GetXmlData() const;

    void SetAnimCtrl_ToXml(XmlAnim _data) override;
    void SetViewEnable(bool _enable) override;
    bool IsViewEnable() const override;
    void SetAnimationFromDirection(Vec2 _dir, bool _need_updte) override;
    void SetAnimationFromDirection(Vec2 _dir, eFixActionType _type, bool _need_updte) override;
    void SetAction(eFixActionType _type) override;
    eFixActionType GetAction() const override { return m_prev_fix_action; }
    bool CheckFourDirections() const override { return m_xml_type == eXmlType::Four_Dir; }
    void SetAnimationNumber(int _number, bool _reset) override;
    void SetAnimationSpd(float _spd) override;
    void ResetAnimTimer_ToXml() override;
    int GetPlayCnt() const override;
    bool IsPlayEnd() const override;
    void SetScale(float _scale) override;
    void SetAlpha(float _alpha) override;
    float GetAlpha() const override;
    std::pair<std::shared_ptr<Texture>, Rect> GetRawImageData(int _get_id) const override;
    MeshRenderer* GetMeshRenderer() const override;

private:
    void ShowPose();

    Ref<Tw_XmlAnim::Tw_XmlAnim_Ctrl> m_anim_ctrl;
    eXmlType m_xml_type = eXmlType::Eight_Dir;
    Vec2 m_prev_direction;
    eFixActionType m_prev_fix_action = eFixActionType::None;
};
