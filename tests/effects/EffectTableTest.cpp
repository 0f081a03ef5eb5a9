#include <fstream>
#include <sstream>

#include "effects/EffectFixture.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "platform/spriteanim/SpriteAnim.h"

namespace {

/// The cells of one line of a table.
std::vector<std::string> Cells(const std::string& line) {
    std::vector<std::string> cells;
    std::istringstream in(line);
    for (std::string cell; std::getline(in, cell, '\t');) cells.push_back(cell);
    return cells;
}

class EffectTableTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        ASSERT_TRUE(Assets::Mount(SourceFolder() / "data/groups"));
    }
    /// The first four cells of each row.
    static std::vector<std::vector<std::string>> Rows(const std::string& table, std::string_view columns) {
        std::ifstream in(SourceFolder() / "data/master" / table);
        std::string line;
        std::getline(in, line);
        EXPECT_TRUE(line.starts_with(columns)) << table;
        std::vector<std::vector<std::string>> rows;
        while (std::getline(in, line)) rows.push_back(Cells(line));
        for (auto& row : rows) row.resize(4);
        EXPECT_FALSE(rows.empty()) << table;
        return rows;
    }
};

TEST_F(EffectTableTest, EveryRowHasItsAnimation) {
    for (const auto& row : Rows("EFFECT.tsv", "row\taddress\taction")) {
        const auto anim = Assets::Get<SpriteAnim>(row[1]);
        ASSERT_TRUE(anim) << row[1];
        EXPECT_TRUE(anim->FindAction(std::stoi(row[2]))) << row[1] << " " << row[2];
    }
}

TEST_F(EffectTableTest, EverybodyOnTheMapHasAPicture) {
    for (const auto& row : Rows("NPC_RES.tsv", "row\tid\tresource\tkind")) {
        const bool is_effect = row[3] == "1";
        const std::string group = is_effect ? "Effects" : row[2].substr(0, row[2].find("_chara"));
        ASSERT_TRUE(row[2].starts_with(group + "_")) << row[2];
        const std::string path = group + "/" + row[2].substr(group.size() + 1);
        EXPECT_TRUE(is_effect ? bool(Assets::Get<SpriteAnim>(path))
                              : bool(Assets::Get<Tw_XmlAnim::Tw_XmlAnim_Data>(path)))
            << path;
    }
}

}  // namespace
