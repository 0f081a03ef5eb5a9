#pragma once

#include <string>

/// Which map is to be loaded, and how the leader comes there.
struct MapLoadRequest {
    std::u16string MapName;
    int Location = -1;           ///< -1 is the map's first one
    bool ComeBackBtl = false;    ///< the objects of the map are still there
    bool UseSaveData = false;    ///< place and vehicle come from the save data
    bool RiderOff = true;        ///< a flight ends
    bool RogueLikeNext = false;  ///< one dungeon floor further
    bool FromEvent = false;      ///< a script asked for it, so no advert follows
};
