#pragma once

/// Opens a support mail to the developers.
class VesmorOtoiawase {
public:
    /// Returns whether the system can write such a mail. A desktop can't.
    static bool CanWrite();
    static void Otoiawase();
};
