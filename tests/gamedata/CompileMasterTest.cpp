/*
 * Checks which messages the compiler of the master tables gives for wrong cells, damaged tables,
 * scripts with numbers that no table knows, and missing assets. Each test starts from a
 * SampleTables, spoils its texts through the references that Source returns, compiles and compares
 * the messages, often with file and line. Changes stay in the tables, so a test that compiles
 * several times sees the sum of what it has done so far. ElementsAre stands where exactly one
 * message may come, Contains where others may come with it. The last test has no mistake and
 * compares two builds instead.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "masterdata/SampleTables.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

/// The text of one cell of a source, found by the number of its row and the name of its column.
class Cell {
public:
    // Splits the header and the row at once and remembers where the row starts. The source must
    // outlive the cell, and the text before the row must not change until Set. Row and column have
    // to exist, and if several tables in a source have such a row, the first one is taken.
    Cell(std::string& source, const std::string& row, const std::string& column) : m_source(source) {
        const auto place = [&](size_t line) {
            std::vector<std::string> cells;
            // Cuts out one line without its line break. getline yields nothing for an empty cell
            // behind the last tab, so "1\ta\t" gives two cells and not three.
            std::istringstream text(source.substr(line, source.find('\n', line) - line));
            for (std::string cell; std::getline(text, cell, '\t');) cells.push_back(cell);
            return cells;
        };
        const auto names = place(0);
        m_column = static_cast<size_t>(std::ranges::find(names, column) - names.begin());
        // The line break before the number and the tab behind it keep 3 from matching 13 or 30.
        // The + 1 steps over the break to the start of the row.
        m_line = source.find("\n" + row + "\t") + 1;
        m_cells = place(m_line);
        // Brings back empty cells at the end that the split has dropped, at least up to the wanted
        // column, so that Set can write there.
        m_cells.resize(std::max(m_cells.size(), m_column + 1));
    }
    void Set(const std::string& text) {
        m_cells[m_column] = text;
        std::string line;
        // Compares addresses and not texts, since a later cell can hold the same text as the first
        // and still needs its tab.
        for (const std::string& cell : m_cells) line += (&cell == &m_cells.front() ? "" : "\t") + cell;
        // Looks for the end of the row anew, because an earlier Set may have made it longer or
        // shorter.
        m_source.replace(m_line, m_source.find('\n', m_line) - m_line, line);
    }

private:
    std::string& m_source;
    // m_line is the offset of the row's first character in the source, not a line number.
    size_t m_column = 0, m_line = 0;
    std::vector<std::string> m_cells;
};

TEST(CompileMaster, NamesFileAndLineOfEachWrongCell) {
    struct Case {
        const char *File, *Row, *Column, *Text, *Problem;
    };
    // Names of assets are built from the cell, and differently for each table: weather_smog in
    // MAP_EFF becomes Effects_weather_smog, nobody in QUEST becomes Effects_Enemy_nobody. A slash
    // turns into an underscore in the address of EFFECT but stays a slash in MAP_EFF, where it
    // therefore finds nothing. The Japanese name of the ring has 12 characters, one more than
    // there is room for.
    for (const auto& [file, row, column, text, problem] : std::initializer_list<Case>{
             {"SKILL", "3", "SP", "many", "SP: many is neither number nor constant"},
             {"SKILL", "3", "SP", "40000", "out of range"},
             {"SKILL", "3", "auto", "2", "out of range"},
             {"SKILL", "3", "range", "3", "range: there is no skill range 3"},
             {"PASSIVE", "1", "condition2.kind", "62", "no battle condition 62"},
             {"EFFECT", "1", "speed", "0.123", "too many decimals"},
             {"SKILL", "3", "follow", "99", "follow: there is no skill 99"},
             {"ENEMY", "0", "drop", "199", "drop: there is no item 199"},
             {"ENEMY", "0", "skill2.id", "77", "skill2.id: there is no skill 77"},
             {"ENEMY", "0", "growth1.row", "9", "no enemy growth 9"},
             {"ENEMY", "0", "HP", "", "HP: an enemy has at least 1"},
             {"ACT_CHR", "0", "condition", "50", "no condition 50"},
             {"CHARA_STATUS", "0", "gear1", "60", "no item 60"},
             {"ARMOR", "100", "passive", "40", "no passive 40"},
             {"WARP", "0", "map", "5", "no map 5"},
             {"WARP", "0", "flag", "1440", "no flag 1440"},
             {"GACHA", "0", "box", "7", "no box 7"},
             {"ENCOUNT", "0", "music", "600", "no music 600"},
             {"MAP_EFF", "1", "effect", "weather_smog", "data/groups has no Effects_weather_smog"},
             {"NPC_RES", "0", "resource", "XmlAnim_4_nobody", "data/groups has no XmlAnim_4_nobody"},
             {"BTL_BG", "1", "layer2.picture", "77", "data/groups has no Texture_btl_fg_77"},
             {"QUEST", "0", "effect", "nobody", "data/groups has no Effects_Enemy_nobody"},
             {"EFFECT", "20", "address", "XmlAnim_4/chara_hen", "XmlAnim_4_chara_hen is no effect"},
             {"NPC_RES", "1", "kind", "0", "Effects_battle_Control is no character sheet"},
             {"MAP_EFF", "1", "action", "1", "Effects_weather_fog_Control has no action 1"},
             {"ENEMY", "1", "skill1.motion", "30", "has no action 30"},
             {"SKILL", "3", "motion", "30", "Effects_Player_battle_chara_aki_Control has no action 30"},
             {"CHARA_STATUS", "1", "parts", "chara_nobody", "data/groups has no Effects_Player_battle_chara_nobody"},
             {"MAP_EFF", "1", "effect", "weather/fog_Control", "data/groups has no Effects_weather/fog_Control"},
             {"TILE_SET", "1", "animated", "5", "animated: a tile set has room for 4"},
             {"TREASURE", "0", "opened", "99", "has no action 99"},
             {"IMG_EFF", "0", "picture", "3", "no picture 3"},
             {"IMG_EFF", "0", "shader", "2", "no shader 2"},
             {"SKILL", "3", "icon", "64", "no icon 64"},
             {"WARP", "0", "icon", "128", "no icon 128"},
             {"MAP_ICON", "0", "picture", "8", "no icon 8"},
             {"PASSIVE", "9", "effect1.value1", "77", "no battle event 77"},
             {"QUARTZ", "402", "effect1.kind", "999", "an effect is neither"},
             {"WARP", "0", "name", "里|Village|Leeside", "only one |"},
             {"RING", "200", "name", "いろはにほへとちりぬるを|Ring", "name: there is room for 11 Japanese"},
             {"BOOTS", "300", "flavor", "靴|1%r2%rThree lines", "flavor: there is room for 40 Japanese"},
             {"CONSTANT", "1", "b", "0", "can't be 0"},
             {"BOOTS", "300", "sell", "999999", "the shops sell this item for less"},
             {"BOOTS", "300", "limit", "-1", "limit: the bag has room for at least 1"},
             {"QUARTZ", "400", "level", "11", "at most 10 levels"},
             {"CHARA_SKL", "2", "id", "5", "not the number of the row"},
             {"TREASURE", "0", "item", "698", "no such item"},
             {"BTL_EVT", "1", "script", "EV_NOBODY", "no event EV_NOBODY"},
             {"ENCOUNT", "6", "enemy1.id", "", "has no enemy"},
             {"ENCOUNT", "9", "enemy1.rate", "0", "no enemy that ever comes"},
             {"ENCOUNT", "0", "escape", "3", "no escape rule 3"},
             {"ENC_LIST", "0", "terrain", "3", "no terrain 3"},
             {"ENEMY", "0", "skill1.use", "20", "no enemy skill use 20"},
             {"ENEMY", "0", "growth1.row", "", "growth1.row is needed"},
             {"MONSTER_ALBUM", "1", "effect", "enemy_dewdrop_Control",
              "effect: the enemy of this page has another one"},
             {"ENEMY", "2", "ai4", "", "skill3: the enemy never uses it, since ai4 is 1"},
             {"CHARA_STATUS", "0", "gear1", "100", "gear1 takes a row of WEAPON"},
             {"CHARA_SKL", "0", "learned_by", "3", "no way to learn 3"},
             {"WEAPON", "0", "weapon", "4", "no weapon category 4"},
             {"WIND", "0", "cycle1.curve", "5", "no wind curve 5"},
             {"SKILL", "3", "type", "8", "no skill type 8"},
             {"QUARTZ", "400", "place", "2", "no quartz place 2"},
             {"TREASURE", "0", "kind", "5", "no treasure kind 5"},
             {"MAP_DATA", "2", "kind", "4", "no map kind 4"},
             {"MAP_DATA", "2", "id", "77", "another map has this id"},
             {"MAP_DATA", "2", "id", "76", "MAP_TEXT has no row for this map"},
             {"ENCOUNT", "1", "group", "-1", "can't be -1"},
         }) {
        SampleTables tables;
        std::string& source = tables.Source(std::string(file) + ".tsv");
        // Counts the line breaks up to and including the one before the row. For the row right
        // below the header that is 1, and line + 1 gives the 2 that the message names.
        const auto line = std::count(
            source.begin(), source.begin() + static_cast<long>(source.find("\n" + std::string(row) + "\t")) + 1, '\n');
        Cell(source, row, column).Set(text);
        const std::string where = "data/master/" + std::string(file) + ".tsv:" + std::to_string(line + 1) + ": ";
        const Compilation made = tables.Compile();
        // Further messages are allowed, since a changed cell can also upset rows that refer to it.
        // Place and problem must stand in the same message, though.
        EXPECT_THAT(made.Errors(), testing::Contains(testing::AllOf(StartsWith(where), HasSubstr(problem))));
    }
}

TEST(CompileMaster, FollowsTheNumbersInScripts) {
    // An empty problem marks a command that must bring no message. The order counts:
    // EV_MAP_EFF_CHANGE is judged by what EV_MAP_EFF_LOAD has put into slot 29 before it. What a
    // number means can depend on the others: in EV_BATTLE_SET_DATA the 49 is looked up in EFFECT
    // after 56 0, but not after STATUS_HP SET.
    const std::pair<std::string, std::string> CASES[] = {
        {"EV_BGM_LOAD_MULTI 1 55", "there is no music 55"},
        {"EV_SE_PLAY 500", "there is no sound 500"},
        {"EV_SE_PLAY 96", ""},  // built in
        {"EV_MAP_EFF_LOAD 0 2 1 1", "EFFECT has no row 2"},
        {"EV_BATTLE_TALK_EFF 0 0 49", "EFFECT has no row 49"},
        {"EV_C_CREATE 1 99 1 1 0", "NPC_RES has no row 99"},
        {"EV_C_CREATE 1 0 1 1 99", "XmlAnim_4_chara_npc_00 has no action 99"},
        {"EV_WIND_CREATE 0 1 0 1 1 1 1", "WIND has no row 1"},
        {"EV_C_SET_EMO 1 9 0", "data/groups has no XmlAnim_Other_other_chara_09"},
        {"EV_PLAYER_SET_EMO 0 99", "XmlAnim_Other_other_chara_00 has no action 99"},
        {"EV_BATTLE_ENCOUNT 5 1", "there is no encounter 5 1"},
        {"EV_BATTLE_ENEMY_CHANGE_ID 4 99", "ENEMY has no row 99"},
        {"EV_ADD_ITEM 199 1", "there is no item 199"},
        {"EV_MAP_ITEM_GET GIFT_PASSIVE 100 1", "PASSIVE has no row 100"},
        {"EV_BATTLE_SET_DATA ALLY AKI 56 0 49", "EFFECT has no row 49"},
        {"EV_BATTLE_SET_DATA ALLY AKI STATUS_HP SET 49", ""},
        {"EV_MAP_EFF_LOAD 29 50 1 1", ""},
        {"EV_MAP_EFF_CHANGE 29 0", ""},
        {"EV_MAP_EFF_CHANGE 29 9", "no effect of slot 29 has an action 9"},
        {"EV_TALK_2 1 ABOVE 3 \"a\" \"b\"", "there is no kind of balloon 3"},
        {"EV_PARTY_ADD 15", "CHARA_STATUS has no row 15"},
        {"end: EV_CHECK_ITEM 699 1 end", "MATERIAL has no row 699"},
        {"EV_MAP_SHOP_ON 16", "there is no shop 16"},
    };
    std::string script = "file ev_new\nevent A\n";
    std::vector<std::string> errors;
    for (int line = 3; const auto& [text, problem] : CASES) {
        script += text + "\n";
        if (!problem.empty()) errors.push_back("data/scripts/ev_new.txt:" + std::to_string(line) + ": " + problem);
        ++line;
    }
    SampleTables tables;
    tables.Source("ev_new.txt", "scripts") = script + "EV_FINISH\n";
    // Compares the whole list in order, so a message that is missing, too many or out of place
    // fails the test.
    EXPECT_EQ(tables.Compile().Errors(), errors);
}

TEST(CompileMaster, NamesWhatIsWrongWithAWholeSource) {
    struct Case {
        const char *File, *Before, *After, *Error;
    };
    for (const auto& [file, before, after, error] : std::initializer_list<Case>{
             {"EXP", "\tbattles", "", "EXP.tsv:1: the column battles is missing"},
             {"EXP", "need\tenemies", "enemies\tneed", "EXP.tsv:1: the column need should stand where enemies is"},
             {"EXP", "\n2\t", "\n1\t", "EXP.tsv:3: there are two rows 1"},
             {"EXP", "\n1\t", "\n0\t", "EXP.tsv:2: the first number is 1"},
             {"EXP", "\n1\t", "\n1\t1\t1\t1\t1\t", "EXP.tsv:2: the row has more cells than the table has columns"},
             {"GROW", "[enemies]", "[monsters]", "GROW.tsv:8: there is no table [monsters]"},
             {"TIPS", "\n1\t", "\n5\t", "TIPS.tsv:4: the row 1 is missing before"},
             {"GACHA_TBL", "\n1\t1", "\n5\t5", "GACHA_TBL.tsv:3: the row 1 is missing before"},
             {"EXP", "\n50\t", "\n150\t", "the level 50 is missing"},
         }) {
        SampleTables tables;
        std::string& source = tables.Source(std::string(file) + ".tsv");
        // Replaces the first match only. An empty `after` removes the text, as it does with the
        // column battles.
        source.replace(source.find(before), std::string_view(before).size(), after);
        EXPECT_THAT(tables.Compile().Errors(), testing::Contains(HasSubstr(error)));
    }
}

TEST(CompileMaster, TheLastFloorsNeedTheirArea) {
    SampleTables tables;
    std::string& floors = tables.Source("FLOOR.tsv");
    // The search starts at [areas], so that a row 4 of an earlier table can't be taken by mistake.
    const size_t last = floors.find("\n4\t", floors.find("[areas]"));
    floors.erase(last, floors.find("\n\n", last) - last);
    EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr("FLOOR.tsv:1: the area 4 is missing")));
}

TEST(CompileMaster, TheLastTileSetBelongsToNoArea) {
    SampleTables tables;
    std::string& sets = tables.Source("TILE_SET.tsv");
    // Starting at size() - 2 passes over the line break that ends the text, so rfind stops at the
    // one before the last row and the whole row goes.
    sets.erase(sets.rfind('\n', sets.size() - 2) + 1);
    EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr("TILE_SET has no row with the number of this area")));
}

TEST(CompileMaster, LooksForABodyWhereTheBattleDoes) {
    SampleTables tables;
    // The file exists below Effects_Enemy, but ENEMY looks for the name slime as Effects_slime, so
    // the build must complain all the same.
    tables.Source("slime.xml", "groups/Effects_Enemy") = tables.Source("enemy_bat_Control.xml", "groups/Effects_Enemy");
    Cell(tables.Source("ENEMY.tsv"), "0", "effect").Set("slime");
    EXPECT_THAT(tables.Compile().Errors(), testing::Contains(HasSubstr("effect: data/groups has no Effects_slime")));
}

TEST(CompileMaster, OneMistakeBringsOneMessage) {
    const auto replace = [](std::string& text, std::string_view before, std::string_view after) {
        text.replace(text.find(before), before.size(), after);
    };
    // Without the column name the rows of WARP have a cell too many, yet only the header may be
    // reported. BOOTS.tsv~ is added together with BOOTS.txt, and the single message is about the
    // latter, so the name with the tilde is passed over.
    const std::pair<std::function<void(SampleTables&)>, const char*> CASES[] = {
        {[&](SampleTables& t) { replace(t.Source("WARP.tsv"), "\tname", ""); }, "WARP.tsv:1: the column name"},
        {[&](SampleTables& t) { Cell(t.Source("TIPS.tsv"), "1", "weight").Set("x"); }, "TIPS.tsv:3: weight"},
        {[&](SampleTables& t) { Cell(t.Source("WARP.tsv"), "0", "name").Set("\"a\nb\""); },
         ":2: a cell holds a line break"},
        {[&](SampleTables& t) { std::ranges::replace(t.Source("GROW.tsv"), '\t', ';'); }, "separated by tabs"},
        {[&](SampleTables& t) { t.Source("ENEMY_old.tsv") = "row\talbum"; }, "ENEMY_old.tsv:1: the game has no table"},
        {[&](SampleTables& t) { t.Source("GROW.tsv.csv") = "row,HP"; }, "GROW.tsv.csv:1: the game reads only GROW.tsv"},
        {[&](SampleTables& t) { t.Source("BOOTS.txt") = t.Source("BOOTS.tsv~") = "row\tname"; }, "BOOTS.txt:1: "},
        {[&](SampleTables& t) {
             // With learned_by 1 the value is read as the number of a material, and 600 is none.
             // Both cells have to change to make this mistake.
             Cell(t.Source("CHARA_SKL.tsv"), "0", "learned_by").Set("1");
             Cell(t.Source("CHARA_SKL.tsv"), "0", "value").Set("600");
         },
         "no such material"},
    };
    for (const auto& [spoil, message] : CASES) {
        // Fresh tables for each case, or the mistakes would add up and bring more than one
        // message.
        SampleTables tables;
        spoil(tables);
        EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr(message)));
    }
    SampleTables tables;
    replace(tables.Source("ev_battle.txt", "scripts"), "EV_FINISH", "EV_FINNISH");
    EXPECT_THAT(tables.Compile().Errors(), IsEmpty()) << "that is for the script compiler to tell";
    // The new text has the letter O in place of the zero, so the constant has no number. It comes
    // on top of the misspelt command above, and neither may bring a message here.
    replace(tables.Source("common.txt", "scripts"), "FLG_LORD_BEATEN 501", "FLG_LORD_BEATEN 5O1");
    EXPECT_THAT(tables.Compile().Errors(), IsEmpty()) << "and this too, not for each table that uses the flag";
}

TEST(CompileMaster, MissesTheIconOfAStatus) {
    SampleTables tables;
    std::string& icons = tables.Source("CacheManagerObject.xml", "builtin/AssetObjects");
    // The comma and the space go as well, so the list keeps its form and is just one icon shorter.
    // Counting from 0, the sixteenth icon is number 15.
    icons.erase(icons.find(", Icons/buff_15"), std::string_view(", Icons/buff_15").size());
    EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr("number 15 counted from 0, for the status Bad_Heal")));
}

TEST(CompileMaster, MissesATableAndWhatTheGameCanNotDoWithout) {
    SampleTables tables;
    Cell(tables.Source("GACHA_TBL.tsv"), "0", "again").Set("0");
    EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr("no box can always come again")));
    std::string& boxes = tables.Source("GACHA_TBL.tsv");
    boxes.erase(boxes.find('\n') + 1);
    EXPECT_THAT(tables.Compile().Errors(), testing::Contains(HasSubstr("GACHA.tsv:2: box: there is no box 0")));
    Cell(tables.Source("MAP_DATA.tsv"), "1", "music").Set("9");
    tables.Remove("bgm09.ogg", "groups/Audio_BGM");
    // Without HasSubstr the message has to match from its first to its last character.
    EXPECT_THAT(tables.Compile().Errors(), testing::Contains("data/master/MAP_DATA.tsv:3: music: there is no music 9"));
    // An empty source counts as a missing table. The empty GACHA_TBL and the lost music are still
    // in the tables, but just one message may come: with a table missing, the rows aren't checked
    // at all.
    tables.Source("WIND.tsv").clear();
    EXPECT_THAT(tables.Compile().Errors(), ElementsAre(HasSubstr("data/master/WIND.tsv:1: the table is missing")));
}

TEST(CompileMaster, ReadsWhatSpreadsheetsWrite) {
    SampleTables tables;
    // Sets the name before the first build, so that both builds hold the same text and the search
    // below has something to find. Cell ends a row at the plain line break, so this must also come
    // before the line ends change.
    Cell(tables.Source("WARP.tsv"), "0", "name").Set("風下の里|Leeside");
    const Compilation plain = tables.Compile();
    std::string& source = tables.Source("WARP.tsv");
    // The three bytes are the byte order mark of UTF-8, which some spreadsheets put before the
    // text. Together with the line ends and the quotes below it must not change how the table is
    // read.
    std::string changed = "\xEF\xBB\xBF";
    for (const char c : source) changed += c == '\n' ? "\r\n" : std::string(1, c);
    // sizeof counts bytes, as replace does, which matters because a Japanese character takes
    // several of them. The - 1 leaves out the zero that ends the literal.
    changed.replace(changed.find("風下の里|Leeside"), sizeof "風下の里|Leeside" - 1, "\"風下の里|Leeside\"");
    source = changed;
    const Compilation made = tables.Compile();
    EXPECT_THAT(made.Errors(), IsEmpty());
    // The written files must be equal byte for byte, so the mark, the line ends and the quotes
    // leave no trace in the built data.
    EXPECT_EQ(made.Written(), plain.Written());
}

}  // namespace
