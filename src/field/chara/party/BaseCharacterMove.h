#pragma once

#include "platform/object/Component.h"

/// How fast a party character walks, in world units a second: at one speed from the first frame on.
class BaseCharacterMove : public Component {
public:
    /// Called once a frame, while the character walks or comes to a stop.
    virtual void SetMoveSpd(bool _is_move) { m_cur_spd = _is_move ? Speed : 0; }
    virtual float GetMoveSpd() const { return !IsMove ? 0 : m_cur_spd > 0 ? m_cur_spd : Speed; }
    virtual bool IsMinSpd() const { return m_cur_spd < Speed; }

    bool IsMove = true;
    float Speed = 0.8f;
    FIELDS(IsMove, Speed)

protected:
    float m_cur_spd = 0;
};
