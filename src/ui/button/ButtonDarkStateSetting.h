#pragma once

#include "platform/asset/Settings.h"

/// How dark a disabled button is.
class ButtonDarkStateSetting : public Settings {
public:
    float DarkRate = 0.5f;
    FIELDS(DarkRate)
};
