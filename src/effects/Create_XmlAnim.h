#pragma once

#include "effects/Tw_XmlAnim_Ctrl.h"

namespace Util_Game {

/// Creates and starts an animation below an interface object. It replaces the one that `_create` refers to.
Tw_XmlAnim::Tw_XmlAnim_Ctrl& Create_XmlAnim(Object& _parent, Ref<Object>& _create,
                                            std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data> _xml,
                                            Tw_XmlAnim::Tw_XmlAnim_Ctrl::eViewType _view_type, float _play_scale,
                                            int _anim_number);

}  // namespace Util_Game
