/*
 * Replaces the animation held in the caller's reference with a new child object, giving it a
 * rectangle and a player that gets its view type and data before the animation number is set.
 */
#include "effects/Create_XmlAnim.h"

#include "platform/interface/UIRect.h"

using Tw_XmlAnim::Tw_XmlAnim_Ctrl;

Tw_XmlAnim_Ctrl& Util_Game::Create_XmlAnim(Object& _parent, Ref<Object>& _create,
                                           std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data> _xml,
                                           Tw_XmlAnim_Ctrl::eViewType _view_type, float _play_scale, int _anim_number) {
    if (_create) _create->DestroyNow();
    Object& object = Object::Create("XmlAnim", &_parent);
    _create = object;
    object.Add<UIRect>();
    auto& player = object.Add<Tw_XmlAnim_Ctrl>();
    player.m_view_type = _view_type;
    player.EntryData(std::move(_xml), _play_scale);
    player.SetAnimationNumber(_anim_number, true);
    return player;
}
