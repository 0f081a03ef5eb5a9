/*
 * Checks tile maps by the cells that a layer's numbers unfold into, by the collision that a cell
 * answers with, and by the pixels that are drawn. The fixture paints a sheet on which the red
 * value names the tile, so one pixel tells which tile won a cell. Tests that need holes or margins
 * in their tiles build sheets of their own. The last test reads a tile set from files.
 */
#include "platform/tilemap/TileMap.h"

#include <fstream>

#include "platform/draw/DrawFixture.h"
#include "platform/object/Clock.h"

namespace {

// A number below -1 repeats the one after it, and -1 alone is an empty cell: -3, -1 gives three
// empty cells, and -2, 16 gives two of tile 16. What goes beyond the asked six cells is cut off,
// and what is lacking is filled with -1. The last case starts with the lowest int, whose negation
// does not fit into an int.
TEST(TileLayerTest, RunsAreWrittenOutAcrossRowEnds) {
    const struct {
        std::vector<int> Tiles, Cells;
    } cases[] = {
        {{-3, -1, -2, 16, 16}, {-1, -1, -1, 16, 16, 16}},
        {{5, -1, 6, -3, 7}, {5, -1, 6, 7, 7, 7}},
        {{-1, -1, 2}, {-1, -1, 2, -1, -1, -1}},      // too short
        {{-100, 4, 9}, {4, 4, 4, 4, 4, 4}},          // too long
        {{1, 1, 1, 1, 1, -4}, {1, 1, 1, 1, 1, -4}},  // a run of nothing counts as no tile
        {{-2147483647 - 1, 3}, {3, 3, 3, 3, 3, 3}},
    };
    for (const auto& [tiles, cells] : cases) EXPECT_EQ((TileLayer{.Tiles = tiles, .Name = {}}.Cells(6)), cells);
}

// Gives the tests a sheet of numbered tiles and an empty map on the drawing fixture's screen. Each
// test loads its own layers.
class TileMapTest : public DrawFixture {
protected:
    /// Tiles of 2 x 2 pixels; number n of the first row is lit at red 20 x (n + 1).
    void SetUp() override {
        DrawFixture::SetUp();
        // Layers later in this list are drawn over earlier ones, so a box in "Default" stands on
        // the ground and under the overlays.
        DrawEntry::SetLayers({"Map/TileGround", "Default", "Map/TileOverlay"}, 3);
        std::vector<uint8_t> pixels;
        // The sheet has 8 tiles in a row and 32 rows, so 256 in all. Tile 7 gets red 160.
        for (int i = 0; i < 16 * 64; ++i) {
            const int column = i % 16 / 2, row = i / 16 / 2;
            pixels.insert(pixels.end(), {uint8_t(20 * (column + 1)), uint8_t(row), 0, 255});
        }
        m_tiles = std::make_shared<TileSet>(std::make_shared<Texture>(16, 64, pixels, false), 2, 2);
        m_map = Object::Create("map").Add<TileMap>();
        // This is the upper left corner of the map, with y growing upward. Cell (0, 0) covers x
        // from 10 to 20 and y from 160 to 170, and further rows lie below it.
        m_map->Owner().Place.SetWorld({10, 170});
        m_map->Owner().Place.SetScale(500);  // a cell is 10 pixels
    }
    static TileLayer Layer(std::vector<int> tiles, TileLayerType type = TileLayerType::Ground) {
        TileLayer layer;
        layer.Tiles = std::move(tiles);
        layer.LayerType = type;
        return layer;
    }
    std::shared_ptr<TileSet> m_tiles;
    Ref<TileMap> m_map;
};

TEST_F(TileMapTest, TheLastGroundLayerWithAnAnswerDecides) {
    m_tiles->SetTile(1, TileColl::Wall);
    m_tiles->SetTile(2, TileColl::Overlay);
    m_tiles->SetTile(3, TileColl::Block);
    TileMapData data{6, 1, {}};
    data.TileData.push_back(Layer({1, 1, 1, -1, 3, -1}));
    data.TileData.push_back(Layer({-1, 2, 0, 2, 1, -1}));
    // This layer has tile 3, a Block, on all six cells. None of the expected answers is Block, so
    // overlays have no say.
    data.TileData.push_back(Layer({-6, 3}, TileLayerType::Overlay));
    m_map->Load(m_tiles, data, 1);
    // The second layer is asked before the first, and a tile marked Overlay passes the question
    // down. At x = 1 it leads to the Wall below, at x = 3 to an empty cell and so to Passable. At
    // x = 2 tile 0 answers Passable itself and covers the Wall.
    const TileColl top[] = {TileColl::Wall,     TileColl::Wall, TileColl::Passable,
                            TileColl::Passable, TileColl::Wall, TileColl::Passable};
    for (int x = 0; x < 6; ++x) EXPECT_EQ(m_map->TopColl(x, 0), top[x]) << x;
    EXPECT_EQ(m_map->TopColl(-1, 0), TileColl::Passable);
    EXPECT_EQ(m_map->TopColl(0, 1), TileColl::Passable);
    EXPECT_EQ(m_map->Coll(1, 1, 0), TileColl::Overlay);
    EXPECT_EQ(m_map->Coll(1, 0, 0), TileColl::Empty);
}

TEST_F(TileMapTest, LayersAreDrawnInTheirPlacesAroundWhatStandsOnTheMap) {
    TileMapData data{40, 40, {}};
    data.TileData.push_back(Layer({-1600, 0}));
    data.TileData.push_back(Layer({-1, 7, -1598, -1}, TileLayerType::Overlay));
    // Fog of tile 5 would show red 120 all over the map, and so would the invisible layer after
    // it. The checks find 20 on bare ground.
    data.TileData.push_back(Layer({-1600, 5}, TileLayerType::Fog));
    data.TileData.push_back(Layer({-1600, 5}));
    data.TileData.back().Visible = false;
    m_map->Load(m_tiles, data, 1);
    AddBox("leader", {25, 165}, {20, 10}, {0, 0, 1, 1});
    const Pixels drawn = Draw();
    EXPECT_EQ(drawn.At(12, 165)[0], 20);
    EXPECT_EQ(drawn.At(25, 165)[0], 160) << "an overlay hides the leader";
    EXPECT_EQ(drawn.At(32, 165)[2], 255);
    EXPECT_EQ(drawn.At(9, 165)[0], 0);
    EXPECT_EQ(drawn.At(315, 2)[0], 20) << "far pieces of the map";
    // Puts the lower right corner of the 40 x 40 map in the middle of the screen, at (160, 90).
    // The pixel left of and above it belongs to the last cell, the one right of it to nothing.
    m_camera->Owner().Place.SetWorld({10 + 400, 170 - 400});
    EXPECT_EQ(Draw().At(159, 91)[0], 20) << "its last cell";
    EXPECT_EQ(Draw().At(161, 91)[0], 0);
}

TEST_F(TileMapTest, TheGroundShowsThroughATileWithOneClearPixel) {
    std::vector<uint8_t> pixels(32 * 64 * 4, 255);  // two sheets of white tiles
    // Tile 265 is number 9 of the second sheet, so its second column and row. It covers x 18 to 19
    // and y 2 to 3, and the last + 3 picks the alpha byte.
    pixels[(3 * 32 + 19) * 4 + 3] = 0;              // the lower right of tile 265
    const auto tiles = std::make_shared<TileSet>(std::make_shared<Texture>(32, 64, pixels, false), 2, 2);
    tiles->SetTile(1, TileColl::Passable, {265, 1});
    EXPECT_TRUE(tiles->IsOpaque(264));
    AddBox("below", {15, 165}, {10, 10}, {0, 0, 1, 1}).SetLayer("Map/TileGround");
    Clock::Reset();
    // Tile 265 is tried by itself and as the first frame of the animated tile 1, which is why the
    // clock was reset.
    for (const int id : {265, 1}) {
        m_map->Load(tiles, {2, 1, {Layer({id, 0}, TileLayerType::Overlay)}}, 1);
        EXPECT_EQ(Draw().At(12, 168), (std::vector{255, 255, 255})) << id;
        EXPECT_EQ(Draw().At(18, 162), (std::vector{0, 0, 255})) << id;
    }
}

TEST_F(TileMapTest, OnlyWhatIsDrawnLaterHidesATile) {
    // Cell 0 shows the overlay although it is listed first. Cell 1 shows tile 1, as sorting order
    // 5 beats the later place in the list. Cell 2 shows tile 2, since the invisible layer neither
    // shows nor hides.
    TileMapData data{3, 1, {Layer({0, -1, -1}, TileLayerType::Overlay), Layer({1, 1, -1}), Layer({2, 2, 2})}};
    data.TileData[1].SortingOrder = 5;
    data.TileData.push_back(Layer({3, 3, 3}));
    data.TileData.back().Visible = false;
    m_map->Load(m_tiles, data, 1);
    const Pixels drawn = Draw();
    for (int cell = 0; cell < 3; ++cell) EXPECT_EQ(drawn.At(15 + 10 * cell, 165)[0], 20 * (cell + 1));
}

TEST_F(TileMapTest, ATileWithClearMarginsKeepsItsPixelsInPlace) {
    std::vector<uint8_t> pixels(16 * 64 * 4, 0);
    std::fill_n(&pixels[1 * 4], 4, 255);         // the upper right of tile 0
    std::fill_n(&pixels[(16 + 2) * 4], 4, 255);  // the lower left of tile 1
    const auto tiles = std::make_shared<TileSet>(std::make_shared<Texture>(16, 64, pixels, false), 2, 2);
    tiles->SetTile(0, TileColl::Passable, {0, 1, 2});
    m_map->Load(tiles, {1, 1, {Layer({0})}}, 1);
    Clock::Reset();
    for (const Rect& lit : {Rect{15, 165, 5, 5}, Rect{10, 160, 5, 5}, Rect{}}) {
        const Pixels drawn = Draw();
        // The window reaches one pixel beyond the cell on each side, so a pixel that slips out of
        // its cell is found too.
        for (int i = 0; i < 12 * 12; ++i) {
            const int x = 9 + i % 12, y = 159 + i / 12;
            EXPECT_EQ(drawn.At(x, y)[0] == 255, lit.Contains({float(x), float(y)})) << x << " " << y;
        }
        Clock::Advance(1);
    }
}

TEST_F(TileMapTest, AnimatedTilesChangeWithTimeUntilStopped) {
    m_tiles->SetTile(0, TileColl::Passable, {0, 3, 6});
    TileMapData data{2, 1, {}};
    data.TileData.push_back(Layer({4, 0}));
    // Two frames a second, so half a second on the clock changes the tile.
    m_map->Load(m_tiles, data, 2);
    Clock::Reset();
    const auto red = [] { return Draw().At(25, 165)[0]; };
    EXPECT_EQ(red(), 20);
    Clock::Advance(0.5f);
    EXPECT_EQ(red(), 80);
    EXPECT_EQ(Draw().At(15, 165)[0], 100);
    m_map->AnimStopped = true;
    Clock::Advance(0.5f);
    EXPECT_EQ(red(), 80);
    m_map->AnimStopped = false;
    // The animation shows what the clock says and does not resume where it stood: one second has
    // passed, which is frame 2 with tile 6.
    EXPECT_EQ(red(), 140);
    Clock::Advance(0.5f);
    EXPECT_EQ(red(), 20);
}

TEST_F(TileMapTest, TileSetsFromFiles) {
    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "tiles";
    std::filesystem::create_directories(folder);
    ASSERT_TRUE(Texture::SavePng(folder / "town.png", 384, 768, std::vector<uint8_t>(384 * 768 * 4, 200)));
    std::ofstream(folder / "town.xml") << R"(<tileset picture="town.png" tile="24 24">
        <tile id="257" coll="Wall"/><tile id="9" frames="9 10 11"/></tileset>)";
    ASSERT_TRUE(Assets::Mount(folder, "tiles"));
    const auto town = Assets::Get<TileSet>("tiles/town");
    ASSERT_TRUE(town);
    EXPECT_EQ(town->Coll(257), TileColl::Wall);
    EXPECT_EQ(town->Coll(256), TileColl::Passable);
    // Frame numbers wrap around: 4 % 3 is 1, the second of 9, 10 and 11.
    EXPECT_EQ(town->Frame(9, 4), 10);
    const Rect area = town->Area(257 + 8);  // second sheet, second row, second column
    EXPECT_NEAR(area.x * 384, 9 * 24, 0.1f);
    // Areas are fractions of the picture and count from its lower edge, so one row from the top is
    // 1 - Top().
    EXPECT_NEAR((1 - area.Top()) * 768, 24, 0.1f);
    std::filesystem::remove_all(folder);
}

}  // namespace
