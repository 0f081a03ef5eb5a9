#include <benchmark/benchmark.h>

#include "BenchWindow.h"
#include "event/EventManager.h"
#include "event/window/ListScroll.h"
#include "platform/asset/Template.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"

namespace {

/// The list of answers with 200 rows, gliding on as after a strong push: cells move, get new texts and are drawn.
void ScrollingList(benchmark::State& state) {
    const BenchWindow window;
    Object::Create("events").Add<EventManager>();
    Object& top = Assets::Get<Template>("templates/UIManager")->Make();
    std::vector<std::u16string> titles;
    for (char16_t i = 0; i < 200; ++i) titles.push_back(u"答え " + std::u16string(1, static_cast<char16_t>(u'一' + i)));
    top.Get<UIManager>()->List_Register(titles, std::vector<int>(titles.size()), 0);
    UIRect& content = top.GetBelow<ListScroll>()->GetSelfRect();
    float place = 0;
    for (auto _ : state) {
        place = place > 20000 ? 0 : place + 31;
        content.SetAnchored({0, place});
        Clock::Advance(1 / 60.0f);
        World::RunStarts();
        World::RunSteps();
        World::RunTasks();
        World::RunLateSteps();
        Screen::DrawFrame();
    }
    state.counters["draw calls"] = static_cast<double>(Screen::DrawCalls());
}
BENCHMARK(ScrollingList)->Unit(benchmark::kMicrosecond);

/// The largest screen, without its hooks, which would want the whole game.
void MakingTemplate(benchmark::State& state) {
    const BenchWindow window;
    const auto screen = Assets::Get<Template>("Prefabs/Canvas/save");
    for (auto _ : state) {
        {
            const Assembly asleep;
            screen->Make().DestroyNow();
        }
        World::RunDestruction();
    }
}
BENCHMARK(MakingTemplate)->Unit(benchmark::kMicrosecond);

}  // namespace
