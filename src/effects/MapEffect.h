#pragma once

#include "effects/EffectEnums.h"
#include "platform/object/Types.h"

class Object;

/// Creates map effects from rows of the effect table, below the object tagged "Map/EffectData", with the row's size,
/// action, speed, layer and render layer.
class MapEffect {
public:
    struct Options {
        float SpeedRate = 1;
        bool HideAfter = false;  ///< hide it at its end; otherwise the last frame stays
    };
    /// Creates an effect and returns its handle. It does not play until Play_Waiting.
    static int Create(eEffectCtrl _ctrl, int _row, Object& _obj, Vec2 _pos, const Options& _options);
    static int Create(eEffectCtrl _ctrl, int _row, Object& _obj, Vec2 _pos) {
        return Create(_ctrl, _row, _obj, _pos, {});
    }
};
