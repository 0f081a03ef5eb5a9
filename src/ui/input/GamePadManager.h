#pragma once

#include "app/base/SingletonBehaviour.h"

/// Updates the pad each frame and knows whether one is connected. On a desktop the keyboard counts as a controller.
class GamePadManager : public SingletonBehaviour<GamePadManager> {
public:
    /// True while a controller is connected. Cursors and list guides show only then.
    static inline bool m_hardkey_enable = false;
    static bool IsHardKeyEnable();

protected:
    void OnCreate() override;
    void OnStep() override;
};
