#pragma once

/// Opens a support mail to the developers.
class VesmorOtoiawase {
public:
    static void Otoiawase();
};
