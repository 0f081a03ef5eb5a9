/*
 * Holds what the ways of drawing share: the child object that carries the picture, the change of
 * sheet, and the conversions between a direction, a facing and an animation number.
 */
#include "field/chara/graphic/Chara_GraphicInterface.h"

#include <numbers>

#include "app/base/Util_Extension.h"
#include "field/chara/graphic/eAnimDirExtension.h"

COMPONENT(Chara_GraphicInterface)

void Chara_GraphicInterface::ChangeSheet(XmlAnim _data) {
    // The sheet goes first, because its type decides which animation belongs to the facing. The
    // update is forced, since the direction may equal the last one and would then be skipped as a
    // repeat.
    SetAnimCtrl_ToXml(std::move(_data));
    SetAnimationFromDirection(eAnimDirExtension::GetVector(m_dir), true);
}

Object& Chara_GraphicInterface::CreateChildObject() const {
    Object* child = Owner().Child(CHILD_NAME);
    return child ? *child : Object::Create(CHILD_NAME, &Owner());
}

void Chara_GraphicInterface::SetChildObjectPosition(float _x, float _y) {
    CreateChildObject().Place.SetLocal({_x, _y});
}

void Chara_GraphicInterface::DisplaceDrawingPosition(Vec2 _shift) {
    Transform& place = CreateChildObject().Place;
    place.SetLocal(place.Local() + Vec3(_shift));
}

ePlayDir Chara_GraphicInterface::GetPlayDirFromDirection(Vec2 _dir, bool _conv_four) {
    using enum ePlayDir;
    // Each sector by its upper bound, in eighths of a half turn from straight down towards the right
    constexpr struct {
        float UpTo;
        ePlayDir Eight, Four;
    } SECTORS[] = {{-7, Up, Up},    {-5, Up_Left, Up},     {-3, Left, Left},  {-1, Down_Left, Down},
                   {1, Down, Down}, {3, Down_Right, Down}, {5, Right, Right}, {7, Up_Right, Up}};
    // The direction (1, 1) is 135 degrees from straight down, or 6 eighths. It exceeds the bound 5
    // and stops at 7, which gives Up_Right, or Up with four facings.
    const float angle = Util_Extension::AngleSignToRadian(_dir, {0, -1});
    for (const auto& sector : SECTORS) {
        if (angle <= sector.UpTo * std::numbers::pi_v<float> / 8) return _conv_four ? sector.Four : sector.Eight;
    }
    // Angles above 7 eighths belong to the same sector as those up to -7, on the other side of
    // straight up.
    return Up;
}

ePlayDir Chara_GraphicInterface::ConvertActionNumberToDirection(int _number, eXmlType _xml_type) {
    if (_xml_type == eXmlType::Other || _number < 0) return ePlayDir::Down;
    // The values of ePlayDir count eight facings, so those of a four-way sheet are doubled: number
    // 5 gives 5 % 4 * 2 = 2.
    return static_cast<ePlayDir>(_xml_type == eXmlType::Four_Dir ? _number % 4 * 2 : _number % 8);
}
