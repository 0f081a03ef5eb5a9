#pragma once

#include <optional>
#include <string>

/// What the field keeps while its menu is open, and what it has to do when the menu closes.
struct MenuHandOver {
    struct PendingLoad {
        bool UseSaveData = false;
        int FileIndex = -1;
        std::u16string MapName;  ///< without a save file
        int Location = -1;
        bool NewGame = false;  ///< begins anew with what the file carries over
    };
    struct MapChange {
        std::u16string MapName;
        int Location = -1;
    };

    bool NeedsSetup = true;
    float ClosingTime = 0;  ///< seconds since the top canvas began to fade out
    float FieldZoom = 0;    ///< the camera's zoom before the menu opened
    std::optional<PendingLoad> Load;
    std::optional<MapChange> Change;
};
