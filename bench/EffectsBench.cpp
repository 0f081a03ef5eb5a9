/*
 * Times whole turns of the game loop, once with playing effects and once with animated characters.
 * Each benchmark fills a BenchWindow with objects that share one set of animation data and one
 * sheet. Only the calls of Frame lie in the timed loop, so building the scene does not count.
 */
#include <benchmark/benchmark.h>

#include "BenchWindow.h"
#include "effects/SpriteEffectManager.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "platform/object/Clock.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

namespace {

constexpr float STEP = 1.0f / 60;
constexpr int SHEET = 512, CELL = 64;

std::shared_ptr<Texture> SomeSheet() {
    return std::make_shared<Texture>(SHEET, SHEET, std::vector<uint8_t>(SHEET * SHEET * 4, 200), false);
}

// The fixed step makes each iteration play the same 1/60 s, however long it really took. Drawing
// comes last, so the picture shows what this frame's steps and tasks have changed.
void Frame() {
    Clock::Advance(STEP);
    World::RunStarts();
    World::RunSteps();
    World::RunTasks();
    World::RunLateSteps();
    World::RunDestruction();
    Screen::DrawFrame();
}

/// A busy battle: each of them moves and changes its picture.
void PlayingEffects(benchmark::State& state) {
    const BenchWindow window;
    auto anim = std::make_shared<SpriteAnim>();
    anim->Sheet = SomeSheet();
    anim->CellSize = {CELL, CELL};
    anim->Actions.resize(1);
    for (int cell = 0; cell < anim->CellCount(); ++cell) anim->Actions[0].Cells.push_back(cell);
    // The two keys differ in every value.
    anim->Actions[0].Keys = {{0, {-20, 0}, 0.5f, 0, 1}, {60, {20, 0}, 1.5f, 90, 0.5f}};
    auto& effects = Object::Create("effects").Add<SpriteEffectManager>();
    for (int i = 0; i < state.range(0); ++i) {
        Object& object = Object::Create("effect");
        object.Add<SpriteAnimPlayer>().Anim = anim;
        // Rows of eight: the last of 40 effects, i = 39, lands at (370, 160). All stay within the
        // 480 x 270 units on each side of the middle, so none falls outside the picture.
        const Vec2 pos{static_cast<float>(i % 8 * 110 - 400), static_cast<float>(i / 8 * 90 - 200)};
        effects.Create(eEffectCtrl::Btl, object, {.Pos = pos, .Loop = true});
    }
    effects.Play_Waiting(eEffectCtrl::Btl);
    for (auto _ : state) Frame();
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK(PlayingEffects)->Arg(40)->Unit(benchmark::kMicrosecond);

/// A crowded square.
void WalkingCharacters(benchmark::State& state) {
    const BenchWindow window;
    auto data = std::make_shared<Tw_XmlAnim::Tw_XmlAnim_Data>();
    data->EntryInitialize({{0, 0, 32, 44}, {32, 0, 32, 44}}, {{{{0, -16, -48}}}, {{{1, -16, -48}}}}, {{{0, 3}, {1, 3}}},
                          SomeSheet());
    for (int i = 0; i < state.range(0); ++i) {
        Object& object = Object::Create("character");
        // Rows of ten: 60 characters fill x from -420 to 390 and y from -200 to 100.
        object.Place.SetWorld({static_cast<float>(i % 10 * 90 - 420), static_cast<float>(i / 10 * 60 - 200)});
        object.Place.SetScale(100);
        object.Add<Tw_XmlAnim::Tw_XmlAnim_Ctrl>().EntryData(data);
    }
    for (auto _ : state) Frame();
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK(WalkingCharacters)->Arg(60)->Unit(benchmark::kMicrosecond);

}  // namespace
