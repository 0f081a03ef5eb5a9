#include <gtest/gtest.h>

#include <filesystem>

#include "app/BgmNames.h"
#include "app/SeNames.h"

namespace {

void ExpectSound(const std::string& path) { EXPECT_TRUE(std::filesystem::exists("data/" + path + ".ogg")) << path; }

TEST(SoundNames, EveryNumberHasItsFile) {
    int music = 0, effects = 0;
    for (int number = 0; number <= 1002; ++number) {
        const std::string name = BgmNames::GetFileName(number);
        if (!name.empty()) ExpectSound("groups/Audio_BGM/" + name), ++music;
    }
    for (int number = 0; !SeNames::GetFileName(number).empty(); ++number, ++effects) {
        ExpectSound(SeNames::CheckRes(number) ? "builtin/" + SeNames::GetResPath(number)
                                              : "groups/Audio_SE/" + SeNames::GetFileName(number));
    }
    EXPECT_EQ(music, 20);
    EXPECT_EQ(effects, 130);
}

}  // namespace
