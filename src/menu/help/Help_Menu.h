#pragma once

#include "menu/help/Help_DeltaBase.h"

/// The help page on the entries of the pause menu.
class Help_Menu : public Help_DeltaBase {
protected:
    void PreSet() override;
};
