/*
 * Walks through the effect table and proves that the address in the second cell of a row leads to
 * a mounted animation, and that this animation has the action numbered in the third. A row that
 * names missing data fails with its own text.
 */
#include <fstream>
#include <sstream>

#include "effects/EffectFixture.h"
#include "platform/spriteanim/SpriteAnim.h"

namespace {

/// The cells of one line of a table.
std::vector<std::string> Cells(const std::string& line) {
    std::vector<std::string> cells;
    std::istringstream in(line);
    // An empty cell between two tabs is kept, but a tab at the very end adds none: "a\tb\t" gives
    // two cells.
    for (std::string cell; std::getline(in, cell, '\t');) cells.push_back(cell);
    return cells;
}

class EffectTableTest : public EffectFixture {};

TEST_F(EffectTableTest, EveryRowHasItsAnimation) {
    ASSERT_TRUE(Assets::Mount(SourceFolder() / "data/groups"));
    std::ifstream table(SourceFolder() / "data/master/EFFECT.tsv");
    std::string line;
    std::getline(table, line);
    ASSERT_TRUE(line.starts_with("row\taddress\taction"));
    int rows = 0;
    while (std::getline(table, line)) {
        std::vector<std::string> cells = Cells(line);
        ASSERT_GT(cells.size(), 2u) << line;
        // Turns "Btl_Hit_01" into "Btl/Hit_01"; later underscores stay.
        cells[1][cells[1].find_first_of("_/")] = '/';  // both stand behind the folder
        const auto anim = Assets::Get<SpriteAnim>(cells[1]);
        ASSERT_TRUE(anim) << line;
        EXPECT_TRUE(anim->FindAction(std::stoi(cells[2]))) << line;
        ++rows;
    }
    // A table with a header and no rows would otherwise pass.
    EXPECT_GT(rows, 0);
}

}  // namespace
