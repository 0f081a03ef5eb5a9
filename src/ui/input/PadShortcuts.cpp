/*
 * Asks UIManager to click the button of a key that fired; keys from Down onward in the enum count
 * as directions, so its order matters.
 */
#include "ui/input/PadShortcuts.h"

#include "ui/UIManager.h"

void PadShortcuts(std::initializer_list<sPadShortcut> _shortcuts) {
    for (const auto& [key, btn] : _shortcuts) {
        const bool is_direction = key >= GamePadController::Key::Down;
        if (is_direction ? GamePadController::GetKeyRepeat(key) : GamePadController::GetKeyDown(key)) {
            UIManager::RequestBtnClick(btn);
        }
    }
}
