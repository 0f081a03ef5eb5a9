#pragma once

#include "effects/EffectEnums.h"
#include "platform/object/Types.h"

class Object;

/// Effects that stand on the map as their rows of the effect table say: below the object tagged "Map/EffectData",
/// with the row's size, action, speed, layer and render layer.
class MapEffect {
public:
    struct Options {
        float SpeedRate = 1;
        bool HideAfter = false;  ///< at its end; otherwise the last frame stays
    };
    /// Answers the handle. It waits for Play_Waiting.
    static int Create(eEffectCtrl _ctrl, int _row, Object& _obj, Vec2 _pos, const Options& _options);
    static int Create(eEffectCtrl _ctrl, int _row, Object& _obj, Vec2 _pos) {
        return Create(_ctrl, _row, _obj, _pos, {});
    }
};
