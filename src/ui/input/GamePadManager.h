#pragma once

#include "app/base/SingletonBehaviour.h"

/// Moves the pad on each frame and knows whether there is one. On a desktop the keyboard counts as a controller.
class GamePadManager : public SingletonBehaviour<GamePadManager> {
public:
    /// A controller is connected. Cursors and list guides only show then.
    static inline bool m_hardkey_enable = false;
    static bool IsHardKeyEnable();

protected:
    void OnCreate() override;
    void OnStep() override;
};
