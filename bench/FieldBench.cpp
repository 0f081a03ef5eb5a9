/*
 * Times the drawing of a full field scene, without running the world's steps or tasks. DrawField
 * builds the map, the walkers, the text window and, for the dark variant, a filter on the main
 * camera. It then shifts the camera before each picture and waits for the driver to finish, so
 * that the time covers the pixels and not just the calls. The textures are computed here, while
 * the window's sprite and the materials come by name.
 */
#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include "BenchWindow.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/draw/PictureFilter.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/tilemap/TileMap.h"

// A whole picture of the field at 1920 x 1080: three layers of tiles, walkers and a text window. The CPU column counts
// all threads of the process, so on a software renderer it holds the shaders' work.

namespace {

constexpr Vec2 WINDOW{1920, 1080};
constexpr float ZOOM = 3.5f;
constexpr int TILE = 24, COLUMNS = 80, ROWS = 60, OPAQUE_TILES = 64, SHEETS = 8;
constexpr Vec2 WALKER{24, 36}, WALKER_CELLS{3, 8};

class Darkness : public PictureFilter {
public:
    Ref<Material> Look = Material::Create("PostDarkness");
    Ref<Material> Filter() override { return Look; }
};

/// Hard-edged cells of a grainy colour. Below `opaque_rows` each shows an oval with nothing around it.
std::shared_ptr<Texture> SomeSheet(Vec2 cell, Vec2 cells, int opaque_rows, int seed) {
    const int width = static_cast<int>(cell.x * cells.x), height = static_cast<int>(cell.y * cells.y);
    std::vector<uint8_t> pixels;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            // The whole part of `at` is the cell and the fraction is the place within it. Measured
            // in fractions of a cell, a circle of radius 0.45 becomes an oval in a cell that is
            // not square: 10.8 x 16.2 pixels from the middle in one of 24 x 36.
            const Vec2 at = Vec2{static_cast<float>(x), static_cast<float>(y)} / cell;
            const Vec2 from_middle{at.x - std::floor(at.x) - 0.5f, at.y - std::floor(at.y) - 0.5f};
            const bool is_seen = at.y < static_cast<float>(opaque_rows) || from_middle.Length() < 0.45f;
            const int grain = (x * 7 + y * 13) % 24;
            // Each value has to fit into a byte. With seeds 0 to 8 the first one peaks at 90 + 136
            // + 23 = 249; seed 9 could reach 266 and would wrap around.
            for (const int value : {90 + seed * 17 + grain, 170 - seed * 13 + grain, 80 + y % 64, is_seen ? 255 : 0}) {
                pixels.push_back(static_cast<uint8_t>(value));
            }
        }
    }
    return std::make_shared<Texture>(width, height, pixels, false);
}

/// Ground everywhere, things on a third of the cells, roofs on a tenth.
void AddMap() {
    TileMapData data{COLUMNS, ROWS, {}};
    for (const int every : {1, 3, 10}) {
        TileLayer& layer = data.TileData.emplace_back();
        if (every == 10) layer.LayerType = TileLayerType::Overlay;
        for (int cell = 0; cell < COLUMNS * ROWS; ++cell) {
            const int first = every == 1 ? 0 : OPAQUE_TILES;
            // A tile of -1 leaves the cell empty. The ground uses tiles 0 to 63, the other layers
            // 64 to 127, which are the ovals. Three more for each row shift the roofs: row 0 has
            // them in columns 0, 10, 20, row 1 in columns 7, 17, 27.
            layer.Tiles.push_back((cell + cell / COLUMNS * 3) % every == 0 ? first + cell % OPAQUE_TILES : -1);
        }
    }
    TileMap& map = Object::Create("map").Add<TileMap>();
    map.Owner().Place.SetScale(ZOOM * 100);
    // Puts the map's middle at the origin. A tile is 24 * 3.5 = 84 units, so the map measures 6720
    // x 5040 and its upper left corner lies at (-3360, 2520).
    map.Owner().Place.SetWorld({-COLUMNS * TILE * ZOOM / 2, ROWS * TILE * ZOOM / 2});
    // The sheet has 8 x 32 cells. Its first 64 / 8 = 8 rows are opaque, which has to agree with
    // the tile numbers chosen above.
    map.Load(std::make_shared<TileSet>(SomeSheet({TILE, TILE}, {8, 32}, OPAQUE_TILES / 8, 0), TILE, TILE), data, 1);
}

void AddWalkers(int count) {
    std::vector<std::shared_ptr<Texture>> sheets;
    for (int i = 0; i < SHEETS; ++i) sheets.push_back(SomeSheet(WALKER, WALKER_CELLS, 0, i + 1));
    const Ref<Material> look = Material::Create("Tw_XmlAnimDefault");
    for (int i = 0; i < count; ++i) {
        Object& object = Object::Create("walker");
        // 337 and 960 have no common factor, so the first 960 walkers all get a different y and
        // with it a different order.
        const int y = i * 337 % 960 - 540;
        object.Place.SetWorld({static_cast<float>(i * 733 % 1830 - 960), static_cast<float>(y)});
        object.Place.SetScale(ZOOM);
        MeshRenderer& walker = object.Add<MeshRenderer>();
        walker.Shape.AddQuad({0, 0, WALKER.x, WALKER.y}, {0, 0, 1 / WALKER_CELLS.x, 1 / WALKER_CELLS.y});
        // Walkers next to each other in number use different sheets but share one material.
        walker.Tex = sheets[static_cast<size_t>(i % SHEETS)];
        walker.SetMaterial(look);
        // The lower a walker stands, the higher its order: y = -540 gives 540, y = 419 gives -419.
        walker.SetOrder(-y);
    }
}

void AddTextWindow() {
    Object& canvas = Object::Create("canvas");
    canvas.Add<Canvas>();
    Image& window = Object::Create("window", &canvas).Add<Image>();
    window.SetSprite(Assets::Get<Sprite>("Interface/window"));
    window.SetKind(eImageKind::Sliced);
    window.Place().SetAnchored({0, -380});
    window.Place().SetSizeDelta({1000, 220});
    Text& text = Object::Create("text", &window.Owner()).Add<Text>();
    text.Place().SetSizeDelta({860, 140});
    text.SetWrap(true);
    text.SetColor({0.35f, 0.24f, 0.16f, 1});
    text.Set(u"湖の向こうに灯りが見えたら、それは誰かが帰りを待っているしるしです。暗くなる前に戻っておいで。");
}

void AddDarkness() {
    Material& look = *Camera::Main()->Owner().Add<Darkness>().Look;
    look.Set("_COUNT_LIGHT_3", 1);
    // The parameters are numbered from 1, and the lights stand at x = 480, 960 and 1440.
    for (int i = 1; i <= 3; ++i) {
        look.Set(ParamId("_LightPos_" + std::to_string(i)), Vec4{480.0f * static_cast<float>(i), 600, 0, 0});
        look.Set(ParamId("_LightRange_" + std::to_string(i)), 260.0f);
    }
}

void DrawField(benchmark::State& state, int walkers, bool is_dark) {
    const BenchWindow window(WINDOW);
    AddMap();
    AddWalkers(walkers);
    AddTextWindow();
    if (is_dark) AddDarkness();
    Screen::ReadPicture();  // the driver compiles its shaders at their first use
    int frame = 0;
    for (auto _ : state) {
        // The camera goes through 1 to 39 and back to 0. Without a change the last picture could
        // stay, and there would be nothing to measure.
        Camera::Main()->Owner().Place.SetWorld({static_cast<float>(++frame % 40), 0});
        Screen::DrawFrame();
        // Blocks until the driver has carried out all calls, so that their work falls into this
        // iteration and not into a later one.
        glFinish();
    }
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK_CAPTURE(DrawField, day, 30, false)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawField, dark, 30, true)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(DrawField, crowd, 300, false)->MeasureProcessCPUTime()->Unit(benchmark::kMillisecond);

}  // namespace
