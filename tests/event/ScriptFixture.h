/*
 * Assembles scripts given as text and runs them in the event manager without a field. Write puts
 * the assembled files where the manager loads them, Step plays one frame's worth, and Trace
 * repeats Step and notes which flags come on.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "gamedata/AssembleScripts.h"
#include "platform/asset/DataFolder.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"
#include "savedata/SaveDataManager.h"

/// The script machine with scripts of the test's own.
class ScriptFixture : public testing::Test {
protected:
    // Runs after TearDown of the derived fixtures and before the members, the data folder among
    // them, are destroyed.
    ~ScriptFixture() override { World::End(); }

    /// `source` is what follows the line `file ev`.
    void Write(const std::string& source) {
        const AssembledScripts made = AssembleScripts("file ev\n" + source);
        // The first mistake leaves the function, so nothing of a faulty source is written.
        for (const ScriptMistake& mistake : made.Mistakes) FAIL() << mistake.Line << ": " << mistake.Text;
        for (const auto& [name, bytes] : made.Files) Data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
    }
    void Step() {
        Clock::Advance(1 / 60.0f);
        Events.PlayEventAll();
    }
    /// What happens in each step until no script is left, as the flags that go on in it: "1 2 | | 3".
    std::string Trace(int most_steps = 50) {
        std::string trace;
        std::array<int32_t, EventManager::EF_LENGTH> before = Events.m_ef;
        for (int step = 0; step < most_steps && Events.GetPlayingCnt() > 0; ++step) {
            Step();
            if (step > 0) trace += "|";
            for (int flag = 0; flag < EventManager::FLAG_LENGTH; ++flag) {
                // Flags are packed 32 to a word: flag 37 is bit 5 of word 1.
                const size_t word = static_cast<size_t>(flag / 32);
                const int32_t bit = static_cast<int32_t>(1u << (flag % 32));
                // Only a flag that was off before this step is noted; one that stays on isn't
                // repeated.
                if ((Events.m_ef[word] & ~before[word]) & bit) trace += " " + std::to_string(flag);
            }
            before = Events.m_ef;
        }
        return trace;
    }

    DataFolder Data{};
    // Has to be declared before the managers below, which are added to it in the order of
    // declaration.
    Object& Managers = Object::Create("managers");
    SaveDataManager& Save = Managers.Add<SaveDataManager>();
    EventManager& Events = Managers.Add<EventManager>();
    // A Ref and not a reference, because RoomFixture puts another manager in its place.
    Ref<CharacterManager> Characters = Managers.Add<CharacterManager>();
};
