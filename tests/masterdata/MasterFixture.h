#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/SampleTables.h"
#include "platform/asset/DataFolder.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

/// The managers of tables, flags and saves. The tables are empty until LoadSample; a test may also fill rows itself.
class MasterFixture : public testing::Test {
protected:
    ~MasterFixture() override { World::End(); }

    /// The tables of the sample game, by the sequence of the start-up.
    int LoadSample() {
        SampleTables::Write(Data);
        int steps = 0;
        for (Task loading = Tables.AllLoading(); loading.Step();) ++steps;
        return steps;
    }

    DataFolder Data{};
    Object& Managers = Object::Create("managers");
    SaveDataManager& Save = Managers.Add<SaveDataManager>();
    EventManager& Events = Managers.Add<EventManager>();
    LoadDataManager& Tables = Managers.Add<LoadDataManager>();
};
