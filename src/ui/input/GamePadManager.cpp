/*
 * Runs the pad's frame cycle and refreshes the shared flag that tells whether a controller is
 * connected.
 */
#include "ui/input/GamePadManager.h"

#include <algorithm>

#include "platform/input/Input.h"
#include "platform/object/Clock.h"
#include "ui/input/GamePadController.h"

COMPONENT(GamePadManager)

bool GamePadManager::IsHardKeyEnable() {
    // The fingerprint reader and a virtual device of some phones call themselves controllers.
    return std::ranges::any_of(Input::Now().Controllers, [](const std::string& name) {
        return !name.empty() && name != "uinput-fpc" && name != "Virtual";
    });
}

void GamePadManager::OnCreate() {
    if (!CheckInstance()) return;
    // The key states are static, so an object that fails CheckInstance must not reset them.
    GamePadController::CreateInitialize();
    m_hardkey_enable = IsHardKeyEnable();
}

void GamePadManager::OnStep() {
    m_hardkey_enable = IsHardKeyEnable();
    // This has to come first: it drops the last frame's pushes, and after KeyStateUpdate it would
    // erase new ones before a screen could read them.
    GamePadController::KeyStateProcLast();
    GamePadController::KeyStateUpdate(Clock::RealDelta());
}
