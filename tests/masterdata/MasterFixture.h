#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>

#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/SampleTables.h"
#include "platform/asset/DataFolder.h"
#include "platform/object/Random.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

/// The managers of tables, flags and saves. The tables are empty until LoadSample; a test may also fill rows itself.
class MasterFixture : public testing::Test {
protected:
    /// The random numbers that follow, in order. All of them must be drawn, and no other one.
    class Draws : public RandomSource {
    public:
        explicit Draws(const std::vector<int>& values)
            : m_values(values.begin(), values.end()), m_before(Random::Replace(this)) {}
        ~Draws() override {
            Random::Replace(m_before);
            EXPECT_THAT(m_values, testing::IsEmpty()) << "nothing drew these";
        }
        int Int(int a, int b) override {
            if (m_values.empty()) {
                ADD_FAILURE() << "a draw from " << a << " to " << b << " too many";
                return a;
            }
            const int value = m_values.front();
            m_values.pop_front();
            EXPECT_TRUE(a <= value && value < b) << value << " can't come from " << a << " to " << b;
            return value;
        }
        float Float(float a, float) override { return a; }

    private:
        std::deque<int> m_values;
        RandomSource* m_before;
    };

    ~MasterFixture() override { World::End(); }

    /// The tables of the sample game, by the sequence of the start-up.
    int LoadSample() {
        SampleTables::Write(Data);
        int steps = 0;
        for (Task loading = Tables.AllLoading(); loading.Step();) ++steps;
        return steps;
    }

    struct Cell {
        std::string_view Column;
        int Value, Number = 0;
    };
    void Set(std::string_view table, int row, std::initializer_list<Cell> cells) {
        for (const Cell& cell : cells) Tables.Table(table).Set(row, cell.Column, cell.Value, cell.Number);
    }

    DataFolder Data{};
    Object& Managers = Object::Create("managers");
    SaveDataManager& Save = Managers.Add<SaveDataManager>();
    EventManager& Events = Managers.Add<EventManager>();
    Ref<CharacterManager> Characters = Managers.Add<CharacterManager>();
    LoadDataManager& Tables = Managers.Add<LoadDataManager>();
};

/// A new game of the sample.
class SampleGame : public MasterFixture {
protected:
    SampleGame() {
        LoadSample();
        Save.Share_AllInitialize();
        Save.Priv_Initialize(false);
        Save.Priv_FirstPlaySetup(false);
    }
};
