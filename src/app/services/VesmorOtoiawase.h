#pragma once

/// The mail to the makers.
class VesmorOtoiawase {
public:
    static void Otoiawase();
};
