/*
 * Settings that give FadeManager the template of its fade canvas.
 */
#pragma once

#include <memory>

#include "platform/asset/Settings.h"

class Template;

class FadeManagerObject : public Settings {
public:
    std::shared_ptr<Template> FadeCanvas;
    FIELDS(FadeCanvas)
};
