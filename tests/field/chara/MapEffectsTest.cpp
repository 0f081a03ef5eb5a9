#include "field/chara/FieldFixture.h"
#include "platform/draw/MeshRenderer.h"

namespace {

/// Four effects over columns of the map: two that exclude each other and overlap, one that shows with others, and one
/// without a fade.
class MapEffectsTest : public FieldFixture {
protected:
    static constexpr int WEAK = 0, STRONG = 1, SOCIABLE = 2, SUDDEN = 3;
    static constexpr eEffectCtrl GROUP = eEffectCtrl::Map;

    void SetUp() override {
        FieldFixture::SetUp();
        Assets::Mount(DrawFixture::Source() / "data/groups/Effects", "Effects");
        SampleTables tables;
        tables.Source("MAP_EFF_LIST.tsv") =
            "row\tmap\teffect\trect\tx\ty\tw\th\tpriority\tfade\tmulti\n"
            "0\t1\t0\t1\t2\t0\t4\t9\t5\t1\t0\n"
            "1\t1\t0\t1\t4\t0\t2\t9\t3\t1\t0\n"
            "2\t1\t0\t1\t4\t0\t2\t9\t7\t1\t1\n"
            "3\t1\t0\t1\t8\t0\t2\t9\t1\t0\t0\n";
        const Compilation made = tables.Compile();
        for (const auto& [path, bytes] : made.Written()) Data.Write(path, {bytes.begin(), bytes.end()});
        LoadDataManager::Instance()->AllLoading().RunToEnd();
        for (const auto& [column, width] : {std::pair{2.0f, 4.0f}, {4.0f, 2.0f}, {4.0f, 2.0f}, {8.0f, 2.0f}}) {
            Add(true, {column * CELL, -9 * CELL, width * CELL, 9 * CELL});
        }
        Characters->m_eff_rect_enable = true;
    }
    static SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }
    int Add(bool has_rect, const Rect& rect) {
        Object& effect = Assets::Get<Template>("Effects/weather_fog_Control")->Make();
        const int handle = Pool().Create(GROUP, effect, {.Loop = true, .AfterDestroy = false});
        Pool().SetAlpha(handle, GROUP, has_rect ? 0 : 1);
        effect.SetActive(!has_rect);
        Characters->Eff_Entry({.m_arr_p = handle, .m_id = 0, .m_ctrl_p = handle, .m_rect_enable = has_rect, .m_rect = rect});
        return handle;
    }
    /// Returns the opacity with which it is drawn.
    static float Seen(int handle) {
        return Pool().GetMeshRenderer(handle, GROUP)->IsShown() ? Pool().GetAlpha(handle, GROUP) : 0;
    }
    void StandInColumn(int x, int frames) {
        PlaceLeader(At(x, 4) + Vec2{0.01f, 0});
        Frame(frames);
    }
};

TEST_F(MapEffectsTest, FadeWithTheLeadersPlaceAndTurnBackSmoothly) {
    StandInColumn(0, 10);
    EXPECT_EQ(Seen(WEAK), 0);
    StandInColumn(2, 31);
    EXPECT_NEAR(Seen(WEAK), 0.5f, 0.02f);
    StandInColumn(0, 16);
    EXPECT_NEAR(Seen(WEAK), 0.25f, 0.04f);
    StandInColumn(2, 16);
    EXPECT_NEAR(Seen(WEAK), 0.5f, 0.04f);
    StandInColumn(8, 2);
    EXPECT_EQ(Seen(SUDDEN), 1);
    StandInColumn(0, 40);
    EXPECT_EQ(Seen(SUDDEN), 0);
    EXPECT_FALSE(Pool().GetEffectObject(WEAK, GROUP)->IsActive());
}

TEST_F(MapEffectsTest, OfThoseThatExcludeEachOtherTheLowestPriorityValueShows) {
    StandInColumn(2, 70);
    EXPECT_EQ(Seen(WEAK), 1);
    StandInColumn(4, 70);
    EXPECT_EQ(Seen(WEAK), 0);
    EXPECT_EQ(Seen(STRONG), 1);
    EXPECT_EQ(Seen(SOCIABLE), 1);
}

TEST_F(MapEffectsTest, LowLoadModeFadesOrPausesThem) {
    const int everywhere = Add(false, {});
    StandInColumn(2, 70);
    EXPECT_EQ(Seen(everywhere), 1);
    SaveDataManager::Instance()->Sys_SetLowMode(eSys_LowMode{1});
    Frame(31);
    EXPECT_EQ(Seen(everywhere), 0);
    EXPECT_NEAR(Seen(WEAK), 0.5f, 0.02f);
    Frame(40);
    EXPECT_EQ(Seen(WEAK), 0);
    SaveDataManager::Instance()->Sys_SetLowMode(eSys_LowMode{0});
    Frame(70);
    EXPECT_EQ(Seen(everywhere), 1);
    EXPECT_EQ(Seen(WEAK), 1);
}

}  // namespace
