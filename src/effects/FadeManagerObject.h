#pragma once

#include <memory>

#include "platform/asset/Settings.h"
#include "platform/asset/Template.h"

class FadeManagerObject : public Settings {
public:
    std::shared_ptr<Template> FadeCanvas;
    FIELDS(FadeCanvas)
};
