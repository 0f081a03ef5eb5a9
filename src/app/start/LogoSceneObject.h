#pragma once

#include "platform/asset/Settings.h"

class Template;

class LogoSceneObject : public Settings {
public:
    std::vector<std::shared_ptr<Template>> Logos;  // each carries an image
    float InitWaitTime = 0.5f;                     // seconds
    float LogoViewTime = 1;
    Curve LogoAlphaMotion;  // over that time, from 0 to 1
    float BackEndTime = 0.15f;
    float IntervalTime = 0.25f;
    FIELDS(Logos, InitWaitTime, LogoViewTime, LogoAlphaMotion, BackEndTime, IntervalTime)
};
