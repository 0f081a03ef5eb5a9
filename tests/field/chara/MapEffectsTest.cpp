/*
 * Checks how effects tied to rectangles of the map fade as the leader moves, which of them show
 * where they overlap, and what low load mode does to them. The fixture gives each effect a row in
 * MAP_EFF_LIST and an entry in Characters under the same number. The tests then place the leader
 * in a column, run frames and read the drawn opacity through Seen.
 */
#include "field/chara/FieldFixture.h"
#include "platform/draw/MeshRenderer.h"

namespace {

/// Four effects over columns of the map: two that exclude each other and overlap, one that shows with others, and one
/// without a fade.
class MapEffectsTest : public FieldFixture {
protected:
    // These serve both as pool handles and as table rows, so they must follow the order of the
    // effects in SetUp.
    static constexpr int WEAK = 0, STRONG = 1, SOCIABLE = 2, SUDDEN = 3;
    static constexpr eEffectCtrl GROUP = eEffectCtrl::Map;

    void SetUp() override {
        FieldFixture::SetUp();
        LoadTables();
        SaveDataManager::Instance()->Sys_SetLowMode(eSys_LowMode::OFF);
        // WEAK covers columns 2 to 5, STRONG and SOCIABLE both cover 4 and 5, SUDDEN covers 8 and
        // 9. Column 4 is therefore where three of them meet.
        const struct {
            float Column, Width;
            int Priority, FadeHundredths, IsMulti;
        } effects[] = {{2, 4, 5, 100, 0}, {4, 2, 3, 100, 0}, {4, 2, 7, 100, 1}, {8, 2, 1, 0, 0}};
        MasterTable& table = LoadDataManager::Instance()->Table("MAP_EFF_LIST");
        table.Resize(std::size(effects));
        for (const auto& effect : effects) {
            const int row = Add(true, {effect.Column * CELL, -9 * CELL, effect.Width * CELL, 9 * CELL});
            table.Set(row, "priority", effect.Priority);
            table.Set(row, "fade", effect.FadeHundredths);
            table.Set(row, "multi", effect.IsMulti);
        }
        Characters->m_eff_rect_enable = true;
    }
    static SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }
    /// Returns the handle, which is also its row of the table.
    int Add(bool has_rect, const Rect& rect) {
        Object& effect = Assets::Get<Template>("Effects/weather_fog_Control")->Make();
        const int handle = Pool().Create(GROUP, effect, {.Loop = true, .AfterDestroy = false});
        // An effect with a rectangle starts transparent and inactive, so a test sees it appear
        // through the field's own update.
        Pool().SetAlpha(handle, GROUP, has_rect ? 0 : 1);
        effect.SetActive(!has_rect);
        Characters->Eff_Entry(
            {.m_arr_p = handle, .m_id = 0, .m_ctrl_p = handle, .m_rect_enable = has_rect, .m_rect = rect});
        return handle;
    }
    /// Returns the opacity with which it is drawn.
    static float Seen(int handle) {
        // A hidden renderer counts as 0, whatever opacity the pool still holds.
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
    // A fade of 100 hundredths takes about 60 frames, so 31 frames bring it to about 0.5.
    StandInColumn(2, 31);
    EXPECT_NEAR(Seen(WEAK), 0.5f, 0.02f);
    // The fade turns back from the value it has reached: 16 frames take about a quarter off 0.5.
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
    // STRONG has priority 3 and beats WEAK with 5. SOCIABLE has 7 but is marked as multi, so it
    // shows as well.
    StandInColumn(4, 70);
    EXPECT_EQ(Seen(WEAK), 0);
    EXPECT_EQ(Seen(STRONG), 1);
    EXPECT_EQ(Seen(SOCIABLE), 1);
}

TEST_F(MapEffectsTest, LowLoadModeFadesOrPausesThem) {
    // Without a rectangle it shows wherever the leader stands. It is added after the table was
    // sized, so it has no row there.
    const int everywhere = Add(false, {});
    StandInColumn(2, 70);
    EXPECT_EQ(Seen(everywhere), 1);
    SaveDataManager::Instance()->Sys_SetLowMode(eSys_LowMode::ON);
    Frame(31);
    EXPECT_EQ(Seen(everywhere), 0);
    EXPECT_NEAR(Seen(WEAK), 0.5f, 0.02f);
    Frame(40);
    EXPECT_EQ(Seen(WEAK), 0);
    SaveDataManager::Instance()->Sys_SetLowMode(eSys_LowMode::OFF);
    Frame(70);
    EXPECT_EQ(Seen(everywhere), 1);
    EXPECT_EQ(Seen(WEAK), 1);
}

}  // namespace
