#include <gtest/gtest.h>

#include "field/map/MapScene.h"
#include "platform/draw/Texture.h"
#include "sample/Story.h"

using namespace Sample;

// A task that a component steps by hand keeps its home in memory, so it must not outlast that component.
TEST(Quit, FreesEverythingWhateverTaskIsBeingSteppedByHand) {
    const std::pair<const char*, void (*)(Game&)> MOMENTS[] = {
        {"a script has made a person",
         [](Game& game) { game.StartScript("EV_C_CREATE 100 0 20 18 0\nEV_C_CREATE_WAIT"); }},
        {"the airship takes off", [](Game&) { Game::Field().Rider_SetupUI(eRider::Ruro, true, true); }}};
    {
        const Game first;
    }  // the renderer keeps a few textures from now on
    for (const auto& [moment, reach] : MOMENTS) {
        const size_t before = Texture::LiveBytes();
        {
            Game game({.Map = WORLD, .Flags = {FLG_WORLD_SEEN, Story::AIRSHIP}});
            reach(game);
            game.Step(5);
        }
        EXPECT_EQ(Texture::LiveBytes(), before) << moment;
    }
}
