/*
 * Checks when a trigger on the map starts its script: whose rectangle meets it and how, which
 * flags and states hold it back, which of several wins, and how its icon takes part. The fixture
 * writes small scripts that each set the flag of their own number. A test clears the field, adds
 * triggers from records, places people and asks Fired which flag has appeared.
 */
#include "app/base/Util.h"
#include "field/chara/FieldFixture.h"
#include "field/chara/trigger/EmotionController.h"
#include "field/chara/trigger/EventController.h"

using namespace Use_Tools_MapTool;

namespace {

/// Script n sets flag n and ends.
class TriggerTest : public FieldFixture {
protected:
    // SWITCH lies above the numbers of the scripts, so setting it can't look like a script that
    // has run.
    static constexpr int SCRIPTS = 6, SWITCH = 20;

    void SetUp() override {
        FieldFixture::SetUp();
        std::string source;
        for (int n = 1; n <= SCRIPTS; ++n)
            source += "event e" + std::to_string(n) + "\nEV_EF_ON " + std::to_string(n) + "\nEV_FINISH\n";
        // The last script sets no flag and keeps running for a while, which lets a test look at a
        // trigger whose script has not ended.
        Write(source + "event slow\nEV_WAIT 30\nEV_FINISH");
    }
    // Describes a trigger of one cell with a talk icon that starts the script "e" plus the number.
    // Tests change the record before they add it.
    static MapDataEvent Record(int script, int x, int y, eCollTrigger by, eCollCheck test = eCollCheck::Collision) {
        MapDataEvent record;
        record.m_res_data = {u"ev", u"e" + Util::ToText(script)};
        record.m_pos_x = x;
        record.m_pos_y = y;
        record.m_coll_enable = true;
        record.m_coll_rect = {0, 0, 1, 1};
        record.m_coll_trigger = by;
        record.m_coll_type = test;
        record.m_emo_icon = eEmoIcon::Talk;
        return record;
    }
    EventController& AddTrigger(const MapDataEvent& record) {
        auto& trigger =
            *Characters->GetEventTemplate().Make(Object::FindTag("Map/EventData").Get()).Get<EventController>();
        const std::shared_ptr<Sprite> icons[] = {Assets::Get<Sprite>("Texture/Field/emo_talk")};
        trigger.Register(&record, nullptr, icons, true);
        return trigger;
    }
    void Clear() {
        UseMap(std::vector<std::string>(10, ".........."));
        Frame(2);
        // The flags go last, so that one set during the two frames above isn't taken for a result
        // of the next case.
        Events.m_ef = {};
    }
    /// Returns the script that one frame starts, or 0.
    int Fired(bool presses_check) {
        Characters->MainPlayer_SetFrontCheck(presses_check);
        Frame(2);
        for (int n = 1; n <= SCRIPTS; ++n) {
            if (Events.CheckFlg(n)) return n;
        }
        return 0;
    }
};

TEST_F(TriggerTest, FiresByWhoseRectangleMeetsItAndHow) {
    using enum eCollTrigger;
    using enum eCollCheck;
    // The trigger covers columns 3 to 5 and rows 3 to 5. Everybody looks to the right.
    const Vec2 inside = At(4, 4), on_edge = At(2, 4) + Vec2{0.06f, 0}, outside = At(0, 4);
    // With PlayerFront the area ahead of the leader is tested instead of his own rectangle.
    // Placing him this much further left brings that area to the wanted place.
    const Vec2 reach{CharacterManager::PLAYER_FRONT_SIZE, 0};
    const struct {
        eCollCheck Test;
        bool Inside, OnEdge, Outside;
    } tests[] = {{Collision, true, true, false},
                 {Contain, true, false, false},
                 {Collision_Reverse, false, false, true},
                 {Contain_Reverse, false, true, true}};
    for (const eCollTrigger by : {Player, PlayerFront, NPC}) {
        for (const auto& test : tests) {
            for (const auto& [place, fires] :
                 {std::pair{inside, test.Inside}, {on_edge, test.OnEdge}, {outside, test.Outside}}) {
                SCOPED_TRACE(testing::Message()
                             << static_cast<int>(by) << " " << static_cast<int>(test.Test) << " " << place.x);
                Clear();
                MapDataEvent record = Record(1, 4, 5, by, test.Test);
                // The position names the middle column and the lowest row of the rectangle: (4, 5)
                // with 3 by 3 cells covers columns and rows 3 to 5.
                record.m_coll_rect = {0, 0, 3, 3};
                // With NPC this picks the person who sets the trigger off, so it has to match the
                // id given to Person below.
                record.m_coll_trigger_id = 7;
                AddTrigger(record);
                if (by == NPC) AddNpc(Person(7, 0, 0)).Move_SetPosition(place);
                if (by != NPC) PlaceLeader(by == PlayerFront ? place - reach : place, RIGHT);
                // Meeting the trigger isn't enough here. The check button must be pressed too, and
                // the next line repeats the frames with it.
                if (by == PlayerFront) EXPECT_EQ(Fired(false), 0);
                EXPECT_EQ(Fired(by == PlayerFront), fires ? 1 : 0);
            }
        }
    }
}

TEST_F(TriggerTest, HeedsFlagsFlightAndItsRunningScript) {
    // Both flag conditions ask for SWITCH, but neither counts until the change turns it on. The
    // switch is set after Clear, which would wipe it.
    const auto fires = [this](const std::function<void(MapDataEvent&)>& change, bool switch_on) {
        Clear();
        MapDataEvent record = Record(1, 0, 0, eCollTrigger::Player);
        record.m_skip_flags.Register(FlagChecker::eCheckType::And, {SWITCH});
        record.m_flag_data = record.m_skip_flags;
        change(record);
        AddTrigger(record);
        Events.ms_EV_EF_SET(SWITCH, switch_on);
        return Fired(false) == 1;
    };
    for (const bool on : {false, true}) {
        // The same condition works in opposite ways: a skip flag that is on holds the trigger
        // back, while an enabling flag that is on lets it fire.
        EXPECT_EQ(fires([](MapDataEvent& record) { record.m_use_skip_flag = true; }, on), !on);
        EXPECT_EQ(fires([](MapDataEvent& record) { record.m_flag_enable = true; }, on), on);
    }
    // In flight the plain trigger stays silent, but one with the id 0 or without collision still
    // fires.
    SaveDataManager::Instance()->User_SetRiderEnable(true, eRider::Ruro);
    EXPECT_FALSE(fires([](MapDataEvent&) {}, false));
    EXPECT_TRUE(fires([](MapDataEvent& record) { record.m_self_id = 0; }, false));
    EXPECT_TRUE(fires([](MapDataEvent& record) { record.m_coll_enable = false; }, false));

    // The result is ignored because this script sets no flag. The leader stays where the trigger
    // fires, yet after ten more frames there is still a single run.
    fires([](MapDataEvent& record) { record.m_self_id = 0, record.m_res_data.m_file_name = u"slow"; }, false);
    Frame(10);
    EXPECT_EQ(Events.GetPlayingCnt(), 1);
}

TEST_F(TriggerTest, OfSeveralTheNearestAndThenTheOneAheadStarts) {
    using Cells = std::vector<std::pair<int, int>>;
    const struct {
        const char* What;
        Cells Places;
        int Winner;
    } cases[] = {
        {"alone, although behind", {{3, 4}}, 1},
        {"ahead before aside", {{4, 5}, {5, 4}}, 2},
        {"near before ahead", {{7, 4}, {3, 4}}, 2},
        {"the first of equals", {{4, 6}, {4, 5}, {4, 5}}, 2},
        {"the sixth is not asked", {{7, 4}, {7, 4}, {7, 4}, {7, 4}, {6, 4}, {5, 4}}, 5},
    };
    for (const auto& [what, places, winner] : cases) {
        Clear();
        PlaceLeader(At(4, 4), RIGHT);
        int script = 0;
        for (const auto& [x, y] : places) {
            MapDataEvent record = Record(++script, x, y, eCollTrigger::PlayerFront);
            // The rectangle is so large that the leader meets every trigger in the list, which
            // leaves distance, direction and order to decide.
            record.m_coll_rect = {0, -4, 12, 9};
            AddTrigger(record);
        }
        // Script numbers follow the order of adding. In the last case the sixth is nearest at one
        // cell, yet the fifth wins at two.
        EXPECT_EQ(Fired(true), winner) << what;
    }
}

TEST_F(TriggerTest, TheIconLeadsToAGiftThatIsGivenOnce) {
    MapDataEvent record = Record(1, 5, 4, eCollTrigger::PlayerFront);
    record.m_flag_enable = true;
    // The negative number asks for flag 1 to be off. Script 1 turns it on, so the trigger shuts
    // itself off by running.
    record.m_flag_data.Register(FlagChecker::eCheckType::And, {-1});
    const EmotionController& icon = *AddTrigger(record).Owner().GetBelow<EmotionController>();
    // Returns whether the touch hit an icon, which doesn't say that a script started.
    const auto tap = [&] {
        const int p = Characters->Evt_CheckTouchEmotions(icon.GetSpriteBounds().Center());
        if (p >= 0) Characters->Evt_StartTouchEmotion(p);
        return p >= 0;
    };
    Frame(15);
    EXPECT_FALSE(icon.IsNowShow());

    // He stands beside the trigger but looks away from it, which the half opacity further down
    // shows.
    PlaceLeader(At(4, 4), LEFT);
    Frame(7);
    EXPECT_NEAR(icon.Owner().Place.Scale().x, 0.5f, 0.05f) << "it pops in";
    Frame(8);
    EXPECT_EQ(icon.GetSpriteAlpha(), 0.5f);
    EXPECT_THAT(icon.Owner().Place.World().xy(), IsAt(At(5, 3)));
    EXPECT_EQ(Fired(true), 0) << "the check button only turns the leader";
    EXPECT_EQ(m_leader->GetAnimDirection(), RIGHT);

    PlaceLeader(At(4, 4), LEFT);
    Frame();
    EXPECT_TRUE(tap());
    EXPECT_EQ(Fired(false), 0) << "and so does a tap";
    EXPECT_EQ(icon.GetSpriteAlpha(), 1);

    // Now that he faces the trigger, the same tap starts the script. PlayEventAll runs it without
    // a frame of the field, so the icon is still there for the next tap although the flag already
    // forbids a second gift.
    EXPECT_TRUE(tap());
    Events.PlayEventAll();
    EXPECT_TRUE(Events.CheckFlg(1));
    EXPECT_TRUE(tap()) << "the icon has not been told yet";
    EXPECT_EQ(Events.GetPlayingCnt(), 0);
    Frame();
    EXPECT_FALSE(tap());
}

}  // namespace
