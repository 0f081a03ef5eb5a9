#pragma once

#include "platform/asset/Settings.h"

class LoadingManagerObject : public Settings {
public:
    float FadeInTime = 0.1f, FadeOutTime = 0.1f;  // seconds
    float LoadTextAnimetionSpeed = 0.25f;         // seconds until the next dot
    FIELDS(FadeInTime, FadeOutTime, LoadTextAnimetionSpeed)
};
