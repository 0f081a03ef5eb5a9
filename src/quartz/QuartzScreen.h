#pragma once

#include "menu/MenuBaseController.h"

/// Base of the three quartz screens. They borrow the field's panels, and lie one layer higher when the player has come
/// from the status screen, which stays alive below them.
class QuartzScreen : public MenuBaseController {
protected:
    /// Drawing orders of the detail popup. In a tutorial it lies above the dark layer and what is lifted over that.
    static constexpr int POPUP_ORDER = 10, TUTO_POPUP_ORDER = 54;

    /// Gives the frame to the popup, panel or message that is open. Returns false when there is none.
    bool PanelProc();
    bool IsFromStatus() const;
    /// Goes from one quartz screen to another.
    void ChangeScreen(eMenu _state);
};
