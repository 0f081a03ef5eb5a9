/*
 * Steps wind zones by hand and checks the two results of sWind::Step: the push that it returns and
 * the strength that it writes to alpha. The zone itself remembers how far its cycles have run, so
 * a test that wants a fresh wind makes a new zone. The last test goes through the script calls of
 * Tables instead, where a wind also has an effect to load.
 */
#include "masterdata/WindZones.h"

#include "masterdata/MasterFixture.h"

namespace {

const Curve STEADY({{0, 1}, {1, 1}}), RISING({{0, 0}, {1, 1}}), FALLING({{0, 1}, {1, 0}});

/// A zone of 3 x 3 units and somebody whose centre is there.
Vec2 Push(eWind_Dir dir, Vec2 at, bool everywhere = false) {
    sWind zone;
    zone.m_all = everywhere;
    zone.m_rect = {0, 0, 3, 3};
    float alpha = -1;
    // The body is shifted by half its size, so that its centre lies at the given point. The steady
    // curve keeps the strength at 1, which leaves only the place in the zone to weaken the push.
    return zone.Step({.Dir = dir, .Curves = {&STEADY}, .Seconds = {1}}, {at.x - 0.1f, at.y - 0.1f, 0.2f, 0.2f}, 0.1f, 1,
                     alpha);
}

TEST(WindZones, DiesDownTowardsTheEdgeThatItBlowsTo) {
    const float diagonal = std::sqrt(0.5f);
    struct Case {
        eWind_Dir Dir;
        Vec2 At, Push;
    };
    for (const Case& c : {
             // The push fades over the last 0.72 units before the edge: at 0.36 half of it is
             // left. Each axis fades by itself: Right_Up at 2.64, 2.82 is 0.36 and 0.18 from its
             // edges, hence a half and a quarter. The edge that the wind comes from weakens
             // nothing.
             Case{eWind_Dir::Down, {1.5f, 1.5f}, {0, -1}},
             Case{eWind_Dir::Down, {1.5f, 0.72f}, {0, -1}},
             Case{eWind_Dir::Down, {1.5f, 0.36f}, {0, -0.5f}},
             Case{eWind_Dir::Down, {1.5f, 0}, {0, 0}},
             Case{eWind_Dir::Down, {1.5f, 2.9f}, {0, -1}},
             Case{eWind_Dir::Right, {2.64f, 1}, {0.5f, 0}},
             Case{eWind_Dir::Right_Up, {2.64f, 2.82f}, {diagonal / 2, diagonal / 4}},
             Case{eWind_Dir::Left_Down, {1.5f, 1.5f}, {-diagonal, -diagonal}},
             Case{eWind_Dir::Up, {5, 1}, {0, 0}},
         }) {
        const Vec2 push = Push(c.Dir, c.At);
        EXPECT_NEAR(push.x, c.Push.x, 1e-4f) << int(c.Dir) << " at " << c.At.x << " " << c.At.y;
        EXPECT_NEAR(push.y, c.Push.y, 1e-4f) << int(c.Dir) << " at " << c.At.x << " " << c.At.y;
    }
    EXPECT_FLOAT_EQ(Push(eWind_Dir::Up, {50, 50}, true).y, 1) << "it blows everywhere";
}

TEST(WindZones, ItsStrengthFollowsItsCycles) {
    const auto strengths = [](const WindKind& kind, int steps) {
        sWind zone;
        zone.m_all = true;
        std::vector<float> found;
        for (int i = 0; i < steps; ++i) {
            // Stays -1 if Step never writes it, which is how the case without wind is recognised.
            float alpha = -1;
            zone.Step(kind, {}, 0.5f, 1, alpha);
            found.push_back(alpha);
        }
        return found;
    };
    using testing::ElementsAre;
    EXPECT_THAT(strengths({.Curves = {&RISING, &STEADY}, .Seconds = {2, 0.5f}}, 6),
                ElementsAre(0.25f, 0.5f, 0.75f, 1, 1, 0.25f));
    // 0.5 of 0.75 seconds gives 0.667. The second step would reach 1.0, so it stops at the end of
    // the curve, and the surplus 0.25 is not carried into the new round, which gives 0.667 again.
    EXPECT_THAT(strengths({.Curves = {&RISING, nullptr, &STEADY}, .Seconds = {0.75f, 1, 1}}, 3),
                ElementsAre(testing::FloatNear(0.667f, 0.001f), 1, testing::FloatNear(0.667f, 0.001f)))
        << "a missing cycle ends the round, and the rest of a step is lost";
    EXPECT_THAT(strengths({.Curves = {nullptr, &STEADY}, .Seconds = {1, 1}}, 2), ElementsAre(-1, -1)) << "no wind";
    EXPECT_THAT(strengths({.Curves = {&RISING}, .Seconds = {0}}, 2), ElementsAre(1, 1)) << "a cycle without length";
}

TEST(WindZones, DiesDownBehindWhoeverLeft) {
    const WindKind kind{.Curves = {&RISING, &STEADY, &FALLING}, .Seconds = {1, 1, 1}};
    constexpr Rect INSIDE{1, 1, 0.2f, 0.2f}, OUTSIDE{8, 1, 0.2f, 0.2f};
    for (const int steps_inside : {3, 7, 11}) {  // it rises, blows or dies down already
        sWind zone;
        zone.m_rect = {0, 0, 3, 3};
        float alpha = 0;
        for (int i = 0; i < steps_inside; ++i) zone.Step(kind, INSIDE, 0.25f, 1, alpha);
        // Twelve steps of 0.25 are one whole round of three seconds. A wind that simply went on
        // would rise somewhere in it and break the check against the strength before.
        for (int i = 0; i < 12; ++i) {
            const float before = alpha;
            const Vec2 push = zone.Step(kind, OUTSIDE, 0.25f, 1, alpha);
            EXPECT_TRUE(push.x == 0 && push.y == 0);
            EXPECT_LE(alpha, before);
        }
        EXPECT_FLOAT_EQ(alpha, 0) << steps_inside;
    }
}

using WindScriptTest = SampleGame;

TEST_F(WindScriptTest, NobodyWaitsForAWindThatCanNotCome) {
    Tables.Wind_Create(4, 0, true, 0, 0, 0, 0);
    // True means that there is nothing left to wait for, so a zone that was never created has to
    // answer true at once, or a waiting script would hang.
    EXPECT_FALSE(Tables.Wind_Loading(4));
    EXPECT_TRUE(Tables.Wind_Loading(5)) << "there is no such zone";
    EXPECT_TRUE(Tables.Wind_Loading(-1));
    Assets::RunLoads(true);
    EXPECT_TRUE(Tables.Wind_Loading(4)) << "its effect does not exist";

    Tables.Wind_SetEnable(true, -1);
    EXPECT_FALSE(Tables.Wind_IsProc()) << "-1 is no zone";
    Tables.Wind_SetEnable(true, 4);
    EXPECT_TRUE(Tables.Wind_IsProc()) << "it blows all the same";
    Tables.Release();
    EXPECT_FALSE(Tables.Wind_IsProc());
}

}  // namespace
