#pragma once

#include "menu/common/ClosingPanel.h"

/// The popup with the totals of a character's effects: all StsEffNodes below it, in columns that it lays out.
class StsEffController : public ClosingPanel {
public:
    /// Fills the rows and opens the popup.
    void Setup(int _chr_id);
};
