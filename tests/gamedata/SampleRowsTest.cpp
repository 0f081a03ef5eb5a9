/*
 * Reads the tables and scripts of the sample game and checks that they fit together. One test
 * gathers what tables and scripts refer to and looks for rows that nothing leads to; the other
 * gathers the story flags that scripts set and looks for flags that tables ask for in vain. Both
 * walk the tables through the fixture's ForEachReference and the scripts through their compiled
 * calls. They collect what is left over before they assert, so that a failure names it all at
 * once.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "event/opcodes/EventNames.h"
#include "gamedata/MasterSource.h"
#include "gamedata/ScriptSources.h"
#include "masterdata/MasterEnums.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/SampleTables.h"

using namespace MasterSchemas;

namespace {

/// The sources of the sample game's tables and scripts.
class SampleRows : public testing::Test {
protected:
    // Takes the schema's number as the index, so m_tables must hold the tables in just that order,
    // without gaps.
    const MasterSource& Of(const MasterSchema& schema) const { return m_tables[static_cast<size_t>(schema.Table)]; }

    /// Calls `_func(table, kind, number)` for each number that refers to a row or a flag.
    template <class Func>
    void ForEachReference(const Func& _func) const {
        for (const MasterSource& table : m_tables) {
            for (const MasterSchema::Column& column : table.Schema->Columns) {
                for (int n = 0; !column.Refers.empty() && n < column.Count; ++n) {
                    // A column may be repeated within a row. With First 3, Step 2 and Count 3 its
                    // cells are 3, 5 and 7. A column that refers to nothing never gets here.
                    const auto cell = static_cast<size_t>(column.First + n * column.Step);
                    for (const MasterSource::Row& row : table.Rows) _func(table, column.Refers, row.Cells[cell]);
                }
            }
        }
    }

    // Members are made in the order they are declared: the scripts need m_data, and the tables
    // need m_data, m_texts and the constants of the scripts. Keep this order.
    Compilation m_data = SampleTables().Compile();
    const ScriptSources m_scripts{m_data};
    EventFileWriter m_texts{"texts"};
    const std::vector<MasterSource> m_tables =
        MasterReader(m_data, m_texts, m_scripts.Constants()).ReadAll(m_data.Files("master"));
};

TEST_F(SampleRows, EachIsMetInTheGame) {
    using Row = std::pair<std::string_view, int>;
    // Holds pairs of a kind and a number. Rows are looked up here at the end, so a number must be
    // entered under the kind used there.
    std::set<Row> met = {{"item", 74}, {"item", 75}, {"item", 120}, {"item", 121}};  // the start of a dungeon run
    ForEachReference([&](const MasterSource& table, std::string_view kind, int number) {
        // The first two only tell of an item, and no chest holds a passive skill.
        if (table.Schema == &QUEST || table.Schema == &MONSTER_ALBUM || table.Schema == &FLOOR_PASSIVE) return;
        // These columns count within their own table, while the rows are looked up by item number.
        // If FirstKey were 100, weapon 4 would be item 104.
        if (kind == "weapon") met.emplace("item", WEAPON.FirstKey + number);
        if (kind == "armour") met.emplace("item", ARMOR.FirstKey + number);
        if (kind == "ring") met.emplace("item", RING.FirstKey + number);
        if (kind == "material") met.emplace("item", MATERIAL.FirstKey + number);
        met.emplace(kind, number);
    });
    for (const MasterSource::Row& chest : Of(TREASURE).Rows) {
        // The item of a chest counts only if the chest is of that kind; otherwise the cell proves
        // nothing.
        const bool is_item = Of(TREASURE).Cell(chest, "kind") == static_cast<int>(eTrsr::Item);
        if (is_item) met.emplace("item", Of(TREASURE).Cell(chest, "item"));
    }
    for (const MasterSource::Row& quartz : Of(QUARTZ).Rows) {
        // For a status quartz the cell effect.kind is not the number of a skill.
        const bool is_status = Of(QUARTZ).Cell(quartz, "quartz") == static_cast<int>(eQuartz_Category::Status);
        for (const int slot : {0, 1}) {
            if (!is_status) met.emplace("skill", Of(QUARTZ).Cell(quartz, "effect.kind", slot));
        }
    }
    for (const ScriptSources::Source& source : m_scripts.All()) {
        for (const ScriptCall& call : source.Made.Calls) {
            for (const auto& [operand, number] : call.Numbers) {
                // The operand id is taken for an item only with this opcode, as the name alone
                // doesn't say what it numbers.
                const bool is_gift = operand == "id" && call.Opcode == EventNames::EV_MAP_ITEM_GET;
                if (operand == "item" || is_gift) met.emplace("item", number);
                if (operand == "new" || operand == "next") met.emplace("enemy", number);
            }
        }
    }

    std::vector<std::string> unmet;
    // Pairs each table with the kind under which its rows are looked up. Boots and quartz have no
    // conversion above, so they are met only where something names them by item number.
    for (const auto& [table, kind] : {std::pair{&WEAPON, "item"},
                                      {&ARMOR, "item"},
                                      {&RING, "item"},
                                      {&BOOTS, "item"},
                                      {&QUARTZ, "item"},
                                      {&MATERIAL, "item"},
                                      {&SKILL, "skill"},
                                      {&PASSIVE, "passive"},
                                      {&ENEMY, "enemy"},
                                      {&QUARTZ_GROW, "quartz_growth"}}) {
        for (const MasterSource::Row& row : Of(*table).Rows) {
            if (!met.contains({kind, row.Key}))
                unmet.push_back(std::string(table->File) + " " + std::to_string(row.Key));
        }
    }
    EXPECT_THAT(unmet, testing::IsEmpty());
}

TEST_F(SampleRows, ScriptsGiveEveryFlagOfTheStoryThatTablesAskFor) {
    // Flags outside this range are not expected to come from scripts and are passed over.
    constexpr int STORY_FIRST = 500, STORY_LAST = 999;
    std::set<int> given, missing;
    for (const ScriptSources::Source& source : m_scripts.All()) {
        for (const ScriptCall& call : source.Made.Calls) {
            using enum EventNames::eEventNames;
            const int op = call.Opcode;
            // Only calls with these opcodes count as setting a flag; every number they carry is
            // taken for one.
            if (op != EV_EF_ON && op != EV_STORY_ON && op != EV_BATTLE_WIN_EF_ON && op != EV_BATTLE_WIN_EF_ON_2)
                continue;
            for (const auto& [operand, flag] : call.Numbers) given.insert(flag);
        }
    }
    // A flag may be negative, and its sign is dropped for the comparison: -510 asks for flag 510.
    // The set of missing ones keeps the sign as the table has it.
    const auto ask = [&](int flag) {
        if (std::abs(flag) >= STORY_FIRST && std::abs(flag) <= STORY_LAST && !given.contains(std::abs(flag)))
            missing.insert(flag);
    };
    ForEachReference([&](const MasterSource&, std::string_view kind, int value) {
        if (kind == "flag") ask(value);
    });
    const MasterSource& skills = Of(CHARA_SKL);
    for (const MasterSource::Row& row : skills.Rows) {
        // The cell value is a flag only in rows that are learned by one, so it has to be decided
        // row by row.
        if (skills.Cell(row, "learned_by") == static_cast<int>(eChrSkl_Learn::Flg)) ask(skills.Cell(row, "value"));
    }
    EXPECT_THAT(missing, testing::IsEmpty());
}

}  // namespace
