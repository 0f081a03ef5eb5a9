#pragma once

#include "menu/help/Help_DeltaBase.h"

/// The help page that lists the buffs.
class Help_Buff : public Help_DeltaBase {
protected:
    void PreSet() override;
};
