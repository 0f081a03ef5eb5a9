#pragma once

#include "platform/asset/Settings.h"

/// How the arrow beside a button moves when the button is pressed.
class ButtonArrowSetting : public Settings {
public:
    float MoveDistance = 20, MoveFrontTime = 0.1f, MoveBackTime = 0.1f;
    FIELDS(MoveDistance, MoveFrontTime, MoveBackTime)
};
