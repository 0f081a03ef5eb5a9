#pragma once

/// Desktop stand-ins for the phone's services: toasts and the memory in use.
class DesktopServices {
public:
    /// Registers them with Bridge. Call it once at start-up.
    static void Register();
};
