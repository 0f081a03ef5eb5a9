#pragma once

#include <memory>
#include <vector>

#include "platform/asset/Settings.h"

class Sprite;

/// The settings of the field scene.
class MapSceneObject : public Settings {
public:
    float InitEventFadeOutTime = 0.15f;                     ///< seconds in which a loaded map comes up from black
    std::vector<std::shared_ptr<Sprite>> m_emotionSprites;  ///< talk, question, exclamation
    FIELDS(InitEventFadeOutTime, m_emotionSprites)
};
