#pragma once

#include "platform/asset/Settings.h"

/// Display refreshes for one picture; NonSync doesn't wait for the display.
enum class eFpsSyncType { NonSync = 0, Sync = 1, HalfSync = 2 };
ENUM(eFpsSyncType, NonSync, Sync, HalfSync)

class FPSManagerObject : public Settings {
public:
    eFpsSyncType SyncTypeAndroid = eFpsSyncType::Sync;  // counts on every device; the others are kept for the data
    eFpsSyncType SyncTypeOtherPhone = eFpsSyncType::Sync;
    eFpsSyncType SyncTypeStandalone = eFpsSyncType::Sync;
    eFpsSyncType SyncTypeConsole = eFpsSyncType::Sync;
    int TargetFrameRate = 60;
    float GameSpeed = 1;
    FIELDS(SyncTypeAndroid, SyncTypeOtherPhone, SyncTypeStandalone, SyncTypeConsole, TargetFrameRate, GameSpeed)
};
