#pragma once

#include <memory>
#include <utility>

#include "field/chara/CharaEnums.h"
#include "platform/object/Component.h"

class MeshRenderer;
class Texture;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}

/// The picture of a character or chest, whichever way it is drawn. A kind ignores what it can't do.
class Chara_GraphicInterface : public Component {
public:
    using ePlayDir = ::ePlayDir;
    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;
    static constexpr const char* CHILD_NAME = "anim";

    /// Shows the sheet from its first animation on. Null starts the present sheet again.
    virtual void SetAnimCtrl_ToXml(XmlAnim /*_data*/) {}
    /// Shows another sheet and keeps the facing.
    void ChangeSheet(XmlAnim _data);
    virtual void SetViewEnable(bool /*_enable*/) {}
    virtual bool IsViewEnable() const { return true; }

    /// Turns and keeps the action. Without `_need_updte` a repeated request costs nothing.
    virtual void SetAnimationFromDirection(Vec2 /*_dir*/, bool /*_need_updte*/) {}
    /// Turns and changes the action. A zero direction keeps the facing.
    virtual void SetAnimationFromDirection(Vec2 /*_dir*/, eFixActionType /*_type*/, bool /*_need_updte*/) {}
    virtual void SetAction(eFixActionType /*_type*/) {}
    virtual eFixActionType GetAction() const { return eFixActionType::Idle; }
    virtual bool CheckFourDirections() const { return false; }

    virtual void SetAnimationNumber(int /*_number*/, bool /*_reset*/) {}
    virtual void SetAnimationSpd(float /*_spd*/) {}
    virtual void ResetAnimTimer_ToXml() {}
    virtual int GetPlayCnt() const { return 0; }
    virtual bool IsPlayEnd() const { return true; }
    /// Returns whether the animation moves on. A hidden one stands still.
    bool IsAnimRunning() const { return IsViewEnable() && !IsPlayEnd(); }

    virtual void SetScale(float /*_scale*/) {}
    virtual void SetAlpha(float /*_alpha*/) {}
    virtual float GetAlpha() const { return 0; }
    /// Returns the sheet and the part of it (0 to 1) that a module covers.
    virtual std::pair<std::shared_ptr<Texture>, Rect> GetRawImageData(int /*_get_id*/) const { return {}; }
    virtual MeshRenderer* GetMeshRenderer() const { return nullptr; }

    // The child that draws. Moving it moves the picture and leaves the character where it is.
    Object& CreateChildObject() const;
    void SetChildObjectPosition(float _x, float _y);
    void DisplaceDrawingPosition(Vec2 _shift);
    void RestoreDrawingPosition() { SetChildObjectPosition(0, 0); }

    /// With `_conv_four` a diagonal counts as up or down.
    static ePlayDir GetPlayDirFromDirection(Vec2 _dir, bool _conv_four);
    static ePlayDir ConvertActionNumberToDirection(int _number, eXmlType _xml_type);

    ePlayDir m_dir = ePlayDir::Down;  ///< the facing; writing it does not change the picture
    bool IsPlaying = true;
    int AnimNumber = 0;
    float AnimSpd = 1;
};
