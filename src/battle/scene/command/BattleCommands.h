#pragma once

#include "battle/rules/BattleEnums.h"
#include "platform/object/Component.h"

class BattleScene;

/// What the player does outside target selection: an ally's command, and the option bar at almost any time.
class BattleCommands : public Component {
public:
    /// Shows or hides the option bar; with `_initialize` its pictures are brought up to date.
    void CMD_SetOptionEnable(bool _enable, bool _initialize);
    /// Closes the log window and gives the option bar and the command menu back to the player.
    void CloseLog();
};
