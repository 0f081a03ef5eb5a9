#pragma once

#include "platform/asset/Settings.h"

/// The display refreshes per frame. NonSync turns vsync off.
enum class eFpsSyncType { NonSync = 0, Sync = 1, HalfSync = 2 };
ENUM(eFpsSyncType, NonSync, Sync, HalfSync)

class FPSManagerObject : public Settings {
public:
    eFpsSyncType SyncTypeAndroid = eFpsSyncType::Sync;  // used on every device; the other three are ignored
    eFpsSyncType SyncTypeOtherPhone = eFpsSyncType::Sync;
    eFpsSyncType SyncTypeStandalone = eFpsSyncType::Sync;
    eFpsSyncType SyncTypeConsole = eFpsSyncType::Sync;
    int TargetFrameRate = 60;
    float GameSpeed = 1;
    FIELDS(SyncTypeAndroid, SyncTypeOtherPhone, SyncTypeStandalone, SyncTypeConsole, TargetFrameRate, GameSpeed)
};
