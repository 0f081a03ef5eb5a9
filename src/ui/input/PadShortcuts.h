#pragma once

#include <initializer_list>

#include "platform/object/Object.h"
#include "ui/input/GamePadController.h"

/// A key of the pad and the button that it presses, which may be null.
struct sPadShortcut {
    GamePadController::Key m_key;
    Ref<Object> m_btn;
};

/// Presses the buttons whose keys were pushed in this frame. Held directions repeat; other keys don't.
void PadShortcuts(std::initializer_list<sPadShortcut> _shortcuts);
