#pragma once

#include "menu/help/Help_DeltaBase.h"

/// The help page on walking, talking and the map.
class Help_Field : public Help_DeltaBase {
protected:
    void PreSet() override;
};
