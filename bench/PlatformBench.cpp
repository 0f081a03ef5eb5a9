/*
 * Times one operation of the runtime layer in each benchmark: sorting sprites, scrolling a map,
 * asking for a cell's collision, laying out text, finding what lies under a pointer and resuming
 * tasks. Most of them build their scene in a BenchWindow and time just the loop. TaskSteps draws
 * nothing, so it does without a window and has to end the world itself.
 */
#include <benchmark/benchmark.h>

#include "BenchWindow.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/interface/Image.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/tilemap/TileMap.h"

// Single things of the runtime layer that a frame does often.

namespace {

constexpr float STEP = 1.0f / 60;

/// Every frame all of them change their order, as a crowd does that walks up and down.
void SortedSprites(benchmark::State& state) {
    const BenchWindow window;
    std::vector<Ref<SpriteRenderer>> sprites;
    for (int i = 0; i < state.range(0); ++i) {
        Object& object = Object::Create("sprite");
        object.Place.SetWorld({static_cast<float>(i * 37 % 900 - 450), static_cast<float>(i * 17 % 500 - 250)});
        sprites.push_back(object.Add<SpriteRenderer>());
        sprites.back()->Picture = Sprite::Whole(Texture::White());
    }
    int turn = 0;
    for (auto _ : state) {
        ++turn;
        // 7919 and 60000 have no common factor, so no two of the 500 sprites share an order. In
        // the first frame sprite 1 gets 7920, while sprite 8 wraps around to 3353. With each turn
        // all orders rise by one, and whoever reaches 60000 drops to 0.
        for (size_t i = 0; i < sprites.size(); ++i) sprites[i]->SetOrder((static_cast<int>(i) * 7919 + turn) % 60000);
        Screen::DrawFrame();
    }
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK(SortedSprites)->Arg(500)->Unit(benchmark::kMicrosecond);

std::shared_ptr<TileSet> SomeTiles() {
    constexpr int WIDTH = 192, HEIGHT = 768, TILE = 24;  // one sheet
    const std::vector<uint8_t> pixels(WIDTH * HEIGHT * 4, 200);
    // The sheet holds 8 x 32 = 256 tiles, enough for the numbers 0 to 199 that SomeMap gives out.
    auto tiles = std::make_shared<TileSet>(std::make_shared<Texture>(WIDTH, HEIGHT, pixels, false), TILE, TILE);
    tiles->SetTile(8, TileColl::Wall);
    return tiles;
}

TileMapData SomeMap(int side, int layers) {
    TileMapData data{side, side, {}};
    for (int i = 0; i < layers; ++i) {
        TileLayer& layer = data.TileData.emplace_back();
        // Layer 0 is full, layer 1 has a tile on every second cell, layer 5 on every sixth. The
        // others hold -1, which is an empty cell.
        for (int cell = 0; cell < side * side; ++cell) layer.Tiles.push_back(cell % (i + 1) == 0 ? cell % 200 : -1);
    }
    return data;
}

void ScrollingMap(benchmark::State& state) {
    const BenchWindow window;
    TileMap& map = Object::Create("map").Add<TileMap>();
    map.Owner().Place.SetScale(350);
    map.Load(SomeTiles(), SomeMap(100, 6), 1);
    float x = 0;
    for (auto _ : state) {
        // The camera runs to the right and half as fast downwards, x from 500 to 6506 and y from
        // -500 to -3503. With tiles of 24 * 3.5 = 84 units the map is 8400 units long on each
        // side, so it fills the picture all the way.
        x = x > 6000 ? 0 : x + 7;
        Camera::Main()->Owner().Place.SetWorld({x + 500, -x / 2 - 500});
        Screen::DrawFrame();
    }
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK(ScrollingMap)->Unit(benchmark::kMicrosecond);

void TopColl(benchmark::State& state) {
    const BenchWindow window;
    TileMap& map = Object::Create("map").Add<TileMap>();
    map.Load(SomeTiles(), SomeMap(100, 3), 1);
    int i = 0;
    for (auto _ : state) {
        // 7 and 10000 have no common factor, so the loop comes to each of the 100 x 100 cells
        // before it repeats one. Both coordinates stay within 0 to 99.
        i = (i + 7) % 10000;
        benchmark::DoNotOptimize(map.TopColl(i % 100, i / 100));
    }
}
BENCHMARK(TopColl);

void NewText(benchmark::State& state) {
    const BenchWindow window;
    Object& canvas = Object::Create("canvas");
    canvas.Add<Canvas>();
    Text& text = Object::Create("text", &canvas).Add<Text>();
    text.SetWrap(true);
    text.Place().SetSizeDelta({900, 500});
    std::u16string all;
    // Repeats 80 successive hiragana, so the text has many lines but few different characters.
    for (char16_t i = 0; i < 1000; ++i) all += static_cast<char16_t>(u'ぁ' + i % 80);
    for (auto _ : state) {
        // Moves the first character to the end, so that each iteration sets a text that differs
        // from the last one.
        std::ranges::rotate(all, all.begin() + 1);
        text.Set(all);
        benchmark::DoNotOptimize(text.PreferredHeight());
        Screen::DrawFrame();
    }
}
BENCHMARK(NewText)->Unit(benchmark::kMicrosecond);

void HitTest(benchmark::State& state) {
    const BenchWindow window;
    Object& canvas = Object::Create("canvas");
    canvas.Add<Canvas>();
    for (int i = 0; i < 300; ++i) {
        Image& image = Object::Create("image", &canvas).Add<Image>();
        // Twenty columns 45 apart and fifteen rows 35 apart. The images measure 60 x 60, so
        // neighbours overlap and one point can hit several of them.
        image.Place().SetAnchored({static_cast<float>(i % 20 * 45 - 430), static_cast<float>(i / 20 * 35 - 250)});
        image.Place().SetSizeDelta({60, 60});
    }
    Screen::DrawFrame();
    std::vector<PointerHit> hits;
    for (auto _ : state) {
        // Clearing keeps the vector's memory, so later iterations need not allocate it again.
        hits.clear();
        PointerInput::HitAll({481, 271}, hits);
        benchmark::DoNotOptimize(hits.data());
    }
    state.counters["hits"] = static_cast<double>(hits.size());
}
BENCHMARK(HitTest)->Unit(benchmark::kMicrosecond);

class Worker : public Component {
public:
    Task Work() {
        // Never returns, so the number of tasks stays the same for the whole benchmark.
        for (;;) co_yield -1;
    }
};

void TaskSteps(benchmark::State& state) {
    Worker& worker = Object::Create("worker").Add<Worker>();
    for (int i = 0; i < state.range(0); ++i) worker.Start(worker.Work());
    for (auto _ : state) {
        Clock::Advance(STEP);
        World::RunTasks();
        World::RunDestruction();  // ends the frame
    }
    // Counts one step for each task in each frame, which gives the rate of single steps: 100 for
    // an iteration with 100 tasks.
    state.SetItemsProcessed(state.iterations() * state.range(0));
    World::End();
}
BENCHMARK(TaskSteps)->Arg(100);

}  // namespace
