#pragma once

#include "event/RoomFixture.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/party/CharacterMoveCustom.h"
#include "field/map/data/TestMap.h"
#include "masterdata/SampleTables.h"
#include "platform/object/Utf.h"

/// The leader alone on a small map that the test writes as rows of characters (see AddTestMap).
class FieldFixture : public RoomFixture {
protected:
    static constexpr float CELL = Util_Game::CELL_SIZE;
    static constexpr Vec2 UP{0, 1}, DOWN{0, -1}, LEFT{-1, 0}, RIGHT{1, 0};

    void SetUp() override {
        RoomFixture::SetUp();
        auto& speed = *m_leader->Get<CharacterMoveCustom>();
        speed.SpeedMin = eMap_Type_Ext::GetPlayerMoveSpdMin(eMap_Type::Town);
        speed.SpeedMax = eMap_Type_Ext::GetPlayerMoveSpdMax(eMap_Type::Town);
        UseMap(std::vector<std::string>(10, ".........."));
    }
    /// Takes away the last map with its NPCs, triggers and chests, and puts the leader on the first cell.
    void UseMap(const std::vector<std::string>& rows) {
        for (const char* tag : {"Map/NpcData", "Map/EventData", "Map/TreasureData"}) {
            for (Object& root = *Object::FindTag(tag); root.ChildCount() > 0;) root.ChildAt(0)->DestroyNow();
        }
        if (FieldTileMap* last = FieldTileMap::Instance()) last->Owner().DestroyNow();
        AddTestMap(rows);
        PlaceLeader(At(0, 0));
    }
    void LoadTables() {
        Assets::Mount(DrawFixture::Source() / "data/groups/Effects", "Effects");
        SampleTables::Write(Data);
        LoadDataManager::Instance()->AllLoading().RunToEnd();
    }

    /// Where somebody on that cell has his feet.
    static Vec2 At(int x, int y) { return Util_Game::ConvertGridToMapCoordinate(x, y); }
    void PlaceLeader(Vec2 pos, Vec2 facing = DOWN) {
        Characters->Player_Stop();
        m_leader->Move_SetPosition(pos);
        m_leader->UpdateDirectionAnimation(facing, eFixActionType::Idle);
        m_leader->CheckStartContain();
    }
    void Walk(Vec2 direction, int frames, bool runs = false) {
        Characters->SetMainPlayerMoveDirection(direction, runs);
        Frame(frames);
        Characters->SetMainPlayerMoveDirection({}, false);
    }
    /// Starts the script and lets so many frames pass.
    void Run(const std::string& script, int frames) {
        const std::string file = "ev" + std::to_string(++m_scripts);
        const AssembledScripts made = AssembleScripts("file " + file + "\nevent a\n" + script + "\nEV_FINISH");
        for (const ScriptMistake& mistake : made.Mistakes) FAIL() << mistake.Line << ": " << mistake.Text;
        for (const auto& [name, bytes] : made.Files) Data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
        Events.SetEventer(*Utf16(file), u"a");
        Frame(frames);
    }
    /// Returns the frames that the script took.
    int RunToEnd(const std::string& script) {
        const long start = Clock::Frame();
        Run(script, 1);
        EXPECT_TRUE(Until([this] { return Events.GetPlayingCnt() == 0; })) << script;
        return static_cast<int>(Clock::Frame() - start);
    }

private:
    int m_scripts = 0;
};

MATCHER_P2(IsNear, place, tolerance, "is near " + std::to_string(place.x) + " " + std::to_string(place.y)) {
    *result_listener << "it is " << arg.x << " " << arg.y;
    return (arg - place).Length() <= tolerance;
}
inline auto IsAt(Vec2 place) { return IsNear(place, 0.0005f); }
