#pragma once

#include "menu/help/Help_DeltaBase.h"

/// The help page on the order of turns and the option buttons of a battle.
class Help_Battle : public Help_DeltaBase {
protected:
    void PreSet() override;
};
