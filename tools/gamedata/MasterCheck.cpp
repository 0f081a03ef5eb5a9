/*
 * Compares the tables of the master data with what the program takes for granted about them.
 * TableCheck first gathers the numbers that exist, in sets under the names that columns use for
 * their references: rows, cells, enumeration values and wind curves. Run then looks up the
 * references and applies rules that depend on several cells, rows or tables, such as prices, room
 * in the save files or skills that an enemy would never use. Mistakes are collected in the
 * Compilation, so one run can report many. The tables must stand in the order of their schemas,
 * since Of finds them by position.
 */
#include "gamedata/MasterCheck.h"

#include <algorithm>
#include <pugixml.hpp>
#include <set>

#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "battle/rules/BattleEnums.h"
#include "battle/rules/Chr_Root.h"
#include "battle/rules/eBtl_AI_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "event/opcodes/EventNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterEnums.h"
#include "masterdata/MasterSchemas.h"

using namespace MasterSchemas;

namespace {

// GEAR_ROWS is both the room in the save files and the range that Characters accepts for worn
// gear. The message about prizes in Run spells out its number, so it must change together with
// PRIZES_MAX.
constexpr int PRIZES_MAX = 1000, GEAR_ROWS = 100;

/// What a column's reference points at: a row's number, less First, or one of its cells.
struct Target {
    std::string_view Name;
    const MasterSchema* Table;
    // If empty, the row's number itself is the target; otherwise the value in this column is.
    std::string_view Column = "";
    // Subtracted from what is found, for columns that count from 0. In a table that starts at 100,
    // the row 103 is then known as 3.
    int First = 0;
    // Adds 0 to the known numbers even if the table has no such row, for references in which 0
    // stands for nothing.
    bool ZeroIsNone = false;
};
// Entries with the same name add to one set, so an "item" may be a row of any of the six tables
// listed under it. A name that a schema uses for a reference needs an entry here or in VALUES,
// apart from the few that TableCheck handles itself.
const Target TARGETS[] = {
    {"item", &WEAPON},
    {"item", &ARMOR},
    {"item", &RING},
    {"item", &BOOTS},
    {"item", &QUARTZ},
    {"item", &MATERIAL},
    {"weapon", &WEAPON, "", WEAPON.FirstKey},
    {"armour", &ARMOR, "", ARMOR.FirstKey},
    {"ring", &RING, "", RING.FirstKey},
    {"material", &MATERIAL, "", MATERIAL.FirstKey},
    {"character", &CHARA_STATUS},
    {"enemy", &ENEMY},
    {"skill", &SKILL},
    {"passive", &PASSIVE},
    {"album", &MONSTER_ALBUM},
    {"growth", &GROW, "", 0, true},
    {"enemy_growth", &GROW_ENEMY, "", 0, true},
    {"quartz_growth", &QUARTZ_GROW},
    {"condition", &ACT_FLG, "", 0, true},
    {"effect", &EFFECT, "", 0, true},
    {"map_effect", &MAP_EFF},
    {"map", &MAP_DATA, "id"},
    {"encounter", &ENCOUNT, "group"},
    {"battle_event", &BTL_EVT, "id"},
    {"battle_background", &BTL_BG, "id"},
    {"menu_background", &MENU_BG},
    {"tiles", &TILE_SET, "id"},
    {"box", &GACHA_TBL},
};

/// References to an enumeration, which may have gaps.
struct Values {
    // Both ends must have the same enumeration type, or E can't be deduced. Last belongs to the
    // range.
    template <class E>
    constexpr Values(std::string_view name, E first, E last)
        : Name(name), First(static_cast<int>(first)), Last(static_cast<int>(last)) {}
    std::string_view Name;
    int First, Last;
};
using Util_Game::eElem, Util_Game::eItemEff, Util_Game::eSkl_Eff;
// An enumeration with gaps takes one entry for each run without a gap, and the runs are joined
// under the name. A new enumerator outside of these runs is refused in the tables until a range
// covers it.
constexpr Values VALUES[] = {
    {"element", eElem::None, eElem::Wind},
    {"item_effect", eItemEff::None, eItemEff::Drop},
    {"item_effect", eItemEff::Heal_Plus, eItemEff::Buf_Rst},
    {"item_effect", eItemEff::Skl_Power_Up, eItemEff::Skl_Heal_Power_Up_Rate},
    {"skill_effect", eSkl_Eff::None_0, eSklEff_Ext::A_BUF_LAST},
    {"skill_effect", eSkl_Eff::A_Buf_Rnd, eSkl_Eff::A_Buf_TwoWhichOne},
    {"skill_effect", eSkl_Eff::B_HP_Heal, eSkl_Eff::B_SP_Heal_KillCnt},
    {"skill_effect", eSkl_Eff::B_Dmg, eSkl_Eff::B_Dmg_Rate_Now},
    {"skill_effect", eSkl_Eff::B_Death, eSkl_Eff::B_Chase_Rate_Add},
    {"skill_effect", eSkl_Eff::C_Sts, eSkl_Eff::C_Dmg_Disable},
    {"skill_range", eSkl_Range::None, eSkl_Range::Eny_Rnd},
    {"skill_range", eSkl_Range::Aly, eSkl_Range::Aly_Rnd},
    {"skill_range", eSkl_Range::Self, eSkl_Range::Self},
    {"passive_timing", ePsv_Tim::Always, ePsv_Tim::Esc},
    {"target", eBtl_Tgt::FixTgt, eBtl_Tgt::Tgt_Rnd_4},
    {"target", eBtl_Tgt::Aly, eBtl_Tgt::Aly_Self_Other},
    {"target", eBtl_Tgt::Eny, eBtl_Tgt::Eny_BtlPow_Max},
    {"target", eBtl_Tgt::Chr_1, eBtl_Tgt::Condition1_Tgt},
    {"battle_condition", eBtl_PsvFlg::None, eBtl_PsvFlg::Status_HalfUnder},
    {"battle_condition", eBtl_PsvFlg::Buf, eBtl_PsvFlg::Buf_Mins_Cnt},
    {"battle_condition", eBtl_PsvFlg::Elem_Skl_Use, eBtl_PsvFlg::Eqp},
    {"battle_condition", eBtl_PsvFlg::Aly, eBtl_PsvFlg::Eny_DeadHalf},
    {"battle_condition", eBtl_PsvFlg::Eff1_Ret, eBtl_PsvFlg::Rate},
    {"enemy_skill_use", Chr_Root::eSkl_UseFlg::Always, Chr_Root::eSkl_UseFlg::Eny_Alive},
    {"skill_type", eSkl_Type::ATK, eSkl_Type::Other},
    {"way_to_learn", eChrSkl_Learn::Lv, eChrSkl_Learn::Flg},
    {"weapon_category", eWpn_Category::Sword, eWpn_Category::Machine},
    {"quartz_place", eQuartz_GetPlace::Shop, eQuartz_GetPlace::Drop},
    {"quartz_place", eQuartz_GetPlace::Treasure, eQuartz_GetPlace::Gacha},
    {"terrain", eEncnt_Type::Riku, eEncnt_Type::Ruro},
    {"escape_rule", eEncTbl_Esc::Def, eEncTbl_Esc::Success},
    {"map_kind", eMap_Type::Town, eMap_Type::RogueLike},
    {"treasure_kind", eTrsr::None, eTrsr::Eny},
};

/// Returns the numbers of the curves that the settings asset offers to the wind table.
std::set<int> WindCurves(const Compilation& compilation) {
    // Stays empty if the asset is missing or has no curves; a reference to a curve is then
    // unknown.
    std::set<int> curves;
    for (const SourceFile& file : compilation.Files("builtin/AssetObjects")) {
        if (file.Name != "LoadDataAsset.xml") continue;
        pugi::xml_document settings;
        settings.load_string(file.Text.c_str());
        // The curves are numbered by their position, so three nodes give 2, 1 and 0. The query
        // runs just once, when the loop starts.
        for (size_t n = settings.select_nodes("//m_wind_curves").size(); n > 0; --n)
            curves.insert(static_cast<int>(n - 1));
    }
    return curves;
}

/// The most rows that the save files have room for.
constexpr struct {
    // Rows are counted from the table's first key, not from 0. With room for 100, the last row
    // that fits is FirstKey + 99.
    const MasterSchema& Table;
    int Rows;
} LIMITS[] = {
    {CHARA_STATUS, ConstantName::CHR_MAX_LEN},
    {WEAPON, GEAR_ROWS},
    {ARMOR, GEAR_ROWS},
    {RING, GEAR_ROWS},
    {BOOTS, GEAR_ROWS},
    {QUARTZ, 200},
    {MATERIAL, 100},
    {CHARA_SKL, 320},
    {MONSTER_ALBUM, 320},
    {QUEST, 100},
    {STORY, 100},
    {TREASURE, 640},
    {GACHA_TBL, 30},
};

// Keeps references to the tables and the compilation, so both must outlive it. CheckMaster needs
// it for just one expression.
class TableCheck {
public:
    TableCheck(const std::vector<MasterSource>& tables, const ScriptSources& scripts, Compilation& compilation)
        : m_tables(tables), m_compilation(compilation) {
        for (const Target& target : TARGETS) {
            // Creating the set before looking at the rows matters: IsKnown and others use at(),
            // which throws for a name without a set. An empty table should lead to messages about
            // unknown numbers instead.
            std::set<int>& known = m_known[target.Name];  // empty for a table without rows
            for (const MasterSource::Row& row : Of(*target.Table).Rows) {
                const int cell = target.Column.empty() ? row.Key : Of(*target.Table).Cell(row, target.Column);
                known.insert(cell - target.First);
            }
            if (target.ZeroIsNone) known.insert(0);
        }
        for (const Values& values : VALUES) {
            for (int value = values.First; value <= values.Last; ++value) m_known[values.Name].insert(value);
        }
        m_known["wind_curve"] = WindCurves(compilation);
        // SkillNeverUsed must not complain about a skill that follows another or that a script
        // orders, because neither depends on the enemy's own choice. Both kinds are gathered once
        // here for all enemies.
        for (const MasterSource::Row& row : Of(SKILL).Rows) m_ordered_skills.insert(Of(SKILL).Cell(row, "follow"));
        for (const auto& [file, made] : scripts.All()) {
            for (const ScriptCall& call : made.Calls) {
                constexpr int NEXT_ACTION = 50;  // the kind with which a script tells a fighter what to do
                if (call.Opcode == EventNames::EV_BATTLE_SET_DATA && call.Number("kind") == NEXT_ACTION)
                    m_ordered_skills.insert(call.Number("value"));
            }
        }
    }

    void Run() {
        for (const MasterSource& table : m_tables) References(table);
        for (const auto& [table, rows] : LIMITS) {
            EachRow(table, [&, rows = rows](const MasterSource& source, const MasterSource::Row& row) {
                // The difference is the row's place in the save file, so the limit itself is
                // already one too many.
                return row.Key - source.Schema->FirstKey < rows ? "" : "the save files have no room for this row";
            });
        }
        // These tables hold their row number a second time in a column, and the two must agree.
        for (const MasterSchema* table : {&CHARA_SKL, &MONSTER_ALBUM, &STORY}) {
            EachRow(*table, [](const MasterSource& source, const MasterSource::Row& row) {
                return source.Cell(row, "id") == row.Key ? "" : "the id is not the number of the row";
            });
        }
        for (const MasterSource& table : m_tables) {
            // The program would take -1 in the first column for the end of the table.
            if (table.Schema->Form != eMasterForm::Seq && table.Schema->Form != eMasterForm::List) continue;
            EachRow(*table.Schema, [](const MasterSource&, const MasterSource::Row& row) {
                return row.Cells[0] != -1 ? "" : "the first column can't be -1";
            });
        }
        EachRow(CONSTANT, [](const MasterSource& source, const MasterSource::Row& row) {
            return source.Cell(row, "b") != 0 ? "" : "b divides, so it can't be 0";
        });
        EachRow(QUARTZ, [](const MasterSource& source, const MasterSource::Row& row) {
            // The message spells out the highest level, so it must change together with
            // QUARTZ_LEVEL_MAX.
            return source.Cell(row, "level") <= QUARTZ_LEVEL_MAX ? "" : "a quartz has at most 10 levels";
        });
        EachRow(QUARTZ, [this](const MasterSource& source, const MasterSource::Row& row) {
            return HasKnownEffects(source, row) ? ""
                                                : "an effect is neither one of items nor, for skill quartz, a skill";
        });
        EachRow(TREASURE,
                [this](const MasterSource& source, const MasterSource::Row& row) { return Content(source, row); });
        BattleEvents();
        Items();
        Characters();
        Enemies();
        AlbumPages();
        DungeonAreas();
        std::set<int> maps, described;
        for (const MasterSource::Row& row : Of(MAP_TEXT).Rows) described.insert(Of(MAP_TEXT).Cell(row, "map"));
        EachRow(MAP_DATA, [&](const MasterSource& source, const MasterSource::Row& row) {
            const int id = source.Cell(row, "id");
            // The first map with an id passes, and the error stands at the later row that repeats
            // it.
            if (!maps.insert(id).second) return "another map has this id";
            return described.contains(id) ? "" : "MAP_TEXT has no row for this map";
        });
        std::map<int, int> prizes;
        EachRow(GACHA, [&](const MasterSource& source, const MasterSource::Row& row) {
            // Counts the row before comparing, so the 1000th row of a box still passes and each
            // one after it is reported.
            return ++prizes[source.Cell(row, "box")] <= PRIZES_MAX ? "" : "a box has at most 1000 kinds of prizes";
        });
        // A test that accepts any row fails only for an empty table, so this asks for at least one
        // tip.
        Needs(TIPS, "there is no tip", [](const MasterSource&, const MasterSource::Row&) { return true; });
        Needs(GACHA_TBL, "no box can always come again", [](const MasterSource& source, const MasterSource::Row& row) {
            return source.Cell(row, "again") == 1 && source.Cell(row, "flag") == 0;
        });
    }

private:
    // Relies on the position of a table in the vector being its schema's Table number.
    // MasterReader::ReadAll builds the vector in the order of the schema chain.
    const MasterSource& Of(const MasterSchema& schema) const { return m_tables[static_cast<size_t>(schema.Table)]; }

    /// An effect that starts a script has that script's number as its first value.
    void BattleEvents() {
        for (const MasterSchema* table : {&SKILL, &PASSIVE}) {
            EachRow(*table, [this](const MasterSource& source, const MasterSource::Row& row) -> std::string {
                // Kind and value1 with the same slot belong together. The first slot with an
                // unknown event decides the message, and later ones show up once that is
                // corrected.
                for (int slot = 0; slot < source.Schema->Find("effect.kind")->Count; ++slot) {
                    if (!eSklEff_Ext::IsEvt(static_cast<eSkl_Eff>(source.Cell(row, "effect.kind", slot)))) continue;
                    const int event = source.Cell(row, "effect.value1", slot);
                    // A plain reference in the schema can't tell this, since value1 is an event's
                    // number only for some kinds. The set holds the ids of BTL_EVT, not its row
                    // numbers.
                    if (m_known.at("battle_event").contains(event)) continue;
                    return "there is no battle event " + std::to_string(event);
                }
                return "";
            });
        }
    }

    void Items() {
        std::set<int> sold;
        for (const MasterSource::Row& row : Of(SHOP).Rows) sold.insert(Of(SHOP).Cell(row, "item"));
        for (const MasterSchema* kind : {&WEAPON, &ARMOR, &RING, &BOOTS, &QUARTZ, &MATERIAL}) {
            EachRow(*kind, [&](const MasterSource& source, const MasterSource::Row& row) {
                if (source.Cell(row, "limit") < 1) return "limit: the bag has room for at least 1";
                // Whoever could sell an item for more than a shop asks would never run out of gold.
                const bool is_too_much = source.Cell(row, "sell") > source.Cell(row, "buy");
                // An item that no shop sells may bring more than its buying price, and equal
                // prices pass too. With buy 100, a sold item may have sell 100 but not 101.
                return sold.contains(row.Key) && is_too_much ? "sell: the shops sell this item for less" : "";
            });
        }
    }

    void Characters() {
        // Asks for each level separately, so each missing one gets its own message. The highest
        // level needs a row too.
        for (int level = EXP.FirstKey; level <= ConstantName::CHR_LV_MAX; ++level) {
            Needs(EXP, "the level " + std::to_string(level) + " is missing",
                  [level](const MasterSource&, const MasterSource::Row& row) { return row.Key == level; });
        }
        EachRow(CHARA_STATUS, [](const MasterSource& source, const MasterSource::Row& row) -> std::string {
            int slot = 0;
            for (const MasterSchema* kind : {&WEAPON, &ARMOR, &RING, &BOOTS}) {
                // The slots follow the order of the kinds in the loop. Since slot goes up here,
                // the message below already counts from 1: a wrong weapon is gear1.
                const int item = source.Cell(row, "gear", slot++);
                // -1 leaves the slot empty. Only the range of the kind is tested here, which
                // keeps, for instance, a ring out of the weapon's slot; whether the row exists is
                // another question.
                if (item == -1 || (item >= kind->FirstKey && item < kind->FirstKey + GEAR_ROWS)) continue;
                return "gear" + std::to_string(slot) + " takes a row of " + std::string(kind->File);
            }
            return "";
        });
        EachRow(CHARA_SKL, [this](const MasterSource& source, const MasterSource::Row& row) {
            const int value = source.Cell(row, "value");
            const auto way = static_cast<eChrSkl_Learn>(source.Cell(row, "learned_by"));
            // What value means depends on learned_by, so the schema can't name one target for it.
            // Materials count from 0 here, as TARGETS subtracts the first key: the fourth row is
            // 3.
            if (way == eChrSkl_Learn::Matl && !m_known.at("material").contains(value)) {
                return "value: there is no such material; they count from 0 here";
            }
            // The sign is ignored, so a negative number passes if the flag without its sign is in
            // range.
            return way == eChrSkl_Learn::Flg && std::abs(value) > FLAG_MAX ? "value: there is no such flag" : "";
        });
    }

    void Enemies() {
        std::set<int> floor_groups;
        for (const MasterSource::Row& area : Of(FLOOR_AREA).Rows) {
            // Both the normal and the boss encounters of an area count as groups of the dungeon
            // floors.
            floor_groups.insert({Of(FLOOR_AREA).Cell(area, "enemy"), Of(FLOOR_AREA).Cell(area, "boss")});
        }
        // Filled while the encounters are checked and read while the enemies are, so the pass over
        // ENCOUNT must come first.
        std::set<int> on_floors;
        EachRow(ENCOUNT, [&](const MasterSource& source, const MasterSource::Row& row) {
            bool has_enemy = false;
            for (int slot = 0; slot < ENCOUNT["enemy.id"].Count; ++slot) {
                const int enemy = source.Cell(row, "enemy.id", slot);
                // One slot with an enemy and a rate above 0 is enough. A slot with an enemy but
                // the rate 0 doesn't count.
                has_enemy = has_enemy || (enemy != -1 && source.Cell(row, "enemy.rate", slot) > 0);
                if (floor_groups.contains(source.Cell(row, "group"))) on_floors.insert(enemy);
            }
            return has_enemy ? "" : "the encounter has no enemy that ever comes";
        });
        EachRow(ENEMY, [&](const MasterSource& source, const MasterSource::Row& row) -> std::string {
            if (source.Cell(row, "HP") <= 0) return "HP: an enemy has at least 1";
            // The test for the floors stands in the loop's condition, so other enemies skip the
            // loop and may keep 0 as a growth row.
            for (int status = 0; on_floors.contains(row.Key) && status < ENEMY["growth.row"].Count; ++status) {
                if (source.Cell(row, "growth.row", status) != 0) continue;
                return "growth" + std::to_string(status + 1) + ".row is needed for an enemy of the dungeon floors";
            }
            // Comes last, so an enemy with a mistake in HP or growth gets that message first.
            return SkillNeverUsed(source, row);
        });
    }

    /// Whoever copies a page for a new enemy easily leaves some of the old one on it. An empty cell keeps a secret.
    void AlbumPages() {
        // EachRow reports one problem for a row, so a pass for each column lets a page show
        // mistakes in several columns at once.
        for (const std::string_view column : {"element", "drop", "effect"}) {
            EachRow(MONSTER_ALBUM, [&](const MasterSource& source, const MasterSource::Row& page) -> std::string {
                // The column's default is what an empty cell reads as, so a default that was typed
                // in counts as a secret too.
                const bool is_secret = source.Cell(page, column) == MONSTER_ALBUM.Find(column)->Default;
                if (is_secret) return "";
                bool is_used = false;
                for (const MasterSource::Row& enemy : Of(ENEMY).Rows) {
                    if (Of(ENEMY).Cell(enemy, "album") != page.Key) continue;
                    // Several enemies may share a page, and one that agrees is enough. If two of
                    // them drop 5 and 7, the page may show either, but not 9.
                    if (Of(ENEMY).Cell(enemy, column) == source.Cell(page, column)) return "";
                    is_used = true;
                }
                // A page that no enemy refers to passes, as there is nothing to compare it with.
                return is_used ? std::string(column) + ": the enemy of this page has another one in ENEMY" : "";
            });
        }
    }

    // Returns a message for the first skill in the enemy's slots that its ai levels rule out, or
    // an empty text. Skills of types outside of BY_LEVEL are not judged.
    std::string SkillNeverUsed(const MasterSource& source, const MasterSource::Row& row) const {
        // Pairs a type of skill with the ai value that decides how often the enemy uses such
        // skills. The number of the eBtl_AI is also the slot in the "ai" column.
        constexpr std::pair<eSkl_Type, eBtl_AI> BY_LEVEL[] = {
            {eSkl_Type::Heal, eBtl_AI::Heal}, {eSkl_Type::Assist, eBtl_AI::Assist}, {eSkl_Type::Jam, eBtl_AI::Jamming}};
        // A copy, because the skills in this enemy's own act rules are added to it and must not
        // excuse other enemies.
        std::set<int> ordered = m_ordered_skills;
        for (int rule = 0; rule < ENEMY["act.skill"].Count; ++rule) ordered.insert(source.Cell(row, "act.skill", rule));
        for (int slot = 0; slot < ENEMY["skill.id"].Count; ++slot) {
            const int id = source.Cell(row, "skill.id", slot);
            const auto skill = std::ranges::find(Of(SKILL).Rows, id, &MasterSource::Row::Key);
            // An unknown id, such as that of an empty slot, is left to the check of references.
            if (skill == Of(SKILL).Rows.end() || ordered.contains(id)) continue;
            for (const auto& [type, ai] : BY_LEVEL) {
                const int level = source.Cell(row, "ai", static_cast<int>(ai));
                if (Of(SKILL).Cell(*skill, "type") != static_cast<int>(type) || eBtl_AI_Ext::GetPercent(ai, level) > 0)
                    continue;
                // Lists the levels that would work, each with a space before it. The message may
                // end in "since ai3 is 1 and none of 2 3".
                std::string willing;
                for (int other = 1; other <= eBtl_AI_Ext::LEVEL_MAX; ++other) {
                    if (eBtl_AI_Ext::GetPercent(ai, other) > 0) willing += " " + std::to_string(other);
                }
                return "skill" + std::to_string(slot + 1) + ": the enemy never uses it, since ai" +
                       std::to_string(static_cast<int>(ai) + 1) + " is " + std::to_string(level) + " and none of" +
                       willing;
            }
        }
        return "";
    }

    void DungeonAreas() {
        constexpr int LAST = LoadDataManager::ROGUE_AREA_LAST;
        Needs(FLOOR_AREA, "the area " + std::to_string(LAST) + " is missing, which the last floors always have",
              [](const MasterSource&, const MasterSource::Row& area) { return area.Key == LAST; });
        EachRow(FLOOR_AREA, [this](const MasterSource&, const MasterSource::Row& area) {
            // The last tile set is reserved for the last floor. With six sets, numbered 0 to 5,
            // the areas 0 to 4 pass and 5 is refused. The signed size keeps an empty table from
            // wrapping around to a huge number.
            const bool is_painted = area.Key < std::ssize(Of(TILE_SET).Rows) - 1;
            return is_painted ? ""
                              : "TILE_SET has no row with the number of this area; its last one is the last floor's";
        });
        // data/maps/README.md says where a tile set keeps them.
        constexpr std::pair<std::string_view, int> ROOM[] = {{"tiles", 6}, {"fixed", 16}, {"animated", 4}};
        EachRow(TILE_SET, [&](const MasterSource& source, const MasterSource::Row& row) -> std::string {
            for (const auto& [column, most] : ROOM) {
                // Stops at the first column that is too large, so a row with several gets one
                // message at a time.
                if (source.Cell(row, column) <= most) continue;
                return std::string(column) + ": a tile set has room for " + std::to_string(most);
            }
            return "";
        });
    }

    void References(const MasterSource& table) {
        for (const MasterSource::Row& row : table.Rows) {
            for (const MasterSchema::Column& column : table.Schema->Columns) {
                if (column.Refers.empty()) continue;
                for (int n = 0; n < column.Count; ++n) {
                    // A column that repeats has its cells Step apart, because the columns of a
                    // group take turns. With First 4, Step 3 and Count 2 the cells are 4 and 7.
                    const int cell = column.First + n * column.Step, value = row.Cells[static_cast<size_t>(cell)];
                    if (IsKnown(column, value)) continue;
                    // The name of the reference doubles as the wording of the message:
                    // "battle_event" becomes "there is no battle event 12".
                    std::string what(column.Refers);
                    std::ranges::replace(what, '_', ' ');
                    m_compilation.Error(*table.File, row.Line,
                                        MasterSource::NameOf(*table.Schema, cell) + ": there is no " + what + " " +
                                            std::to_string(value));
                }
            }
        }
    }

    // The special names must come before the lookup, since they have no set in m_known and at()
    // would throw.
    bool IsKnown(const MasterSchema::Column& column, int value) const {
        if (column.Refers == "flag") return std::abs(value) <= FLAG_MAX;
        if (column.Refers == "music") return true;  // AssetCheck looks for its file
        // -1 means nothing only where it is also the column's default, thus what an empty cell
        // gives. In other columns it must be a known number itself.
        return (value == -1 && column.Default == -1) || m_known.at(column.Refers).contains(value);
    }

    /// Quartz either change a status or bring skills.
    bool HasKnownEffects(const MasterSource& source, const MasterSource::Row& row) const {
        const bool is_status = source.Cell(row, "quartz") == static_cast<int>(eQuartz_Category::Status);
        // The same column holds an item effect for a status quartz and a skill for the others, so
        // the category picks the set.
        const std::set<int>& known = m_known.at(is_status ? "item_effect" : "skill");
        const auto fits = [&](int slot) {
            const int kind = source.Cell(row, "effect.kind", slot);
            return kind == -1 || known.contains(kind);
        };
        return fits(0) && fits(1);
    }

    // The kind of a treasure decides what its item cell refers to; kinds without a case below are
    // not checked.
    std::string Content(const MasterSource& source, const MasterSource::Row& row) const {
        const int what = source.Cell(row, "item");
        switch (static_cast<eTrsr>(source.Cell(row, "kind"))) {
            case eTrsr::Item:
                return m_known.at("item").contains(what) ? "" : "there is no such item";
            case eTrsr::Psv:
                return m_known.at("passive").contains(what) ? "" : "there is no such passive skill";
            case eTrsr::Eny:
                // Compares with the number of rows, so the cell is a position from 0 in ENCOUNT,
                // not the group that other tables refer to.
                return what >= 0 && what < static_cast<int>(Of(ENCOUNT).Rows.size()) ? ""
                                                                                     : "there is no such encounter";
            default:
                return "";
        }
    }

    template <class Test>
    void EachRow(const MasterSchema& schema, Test problem_of) {
        const MasterSource& source = Of(schema);
        for (const MasterSource::Row& row : source.Rows) {
            if (const std::string problem = problem_of(source, row); !problem.empty()) {
                m_compilation.Error(*source.File, row.Line, problem);
            }
        }
    }

    template <class Test>
    void Needs(const MasterSchema& schema, std::string_view problem, Test fits) {
        const MasterSource& source = Of(schema);
        if (std::ranges::none_of(source.Rows, [&](const MasterSource::Row& row) { return fits(source, row); })) {
            m_compilation.Error(*source.File, 1, problem);
        }
    }

    const std::vector<MasterSource>& m_tables;
    Compilation& m_compilation;
    // The keys only view their names, which are literals in this file and so outlive the map.
    std::map<std::string_view, std::set<int>> m_known;
    std::set<int> m_ordered_skills;  // that scripts order, or that follow another skill
};

}  // namespace

void CheckMaster(const std::vector<MasterSource>& tables, const ScriptSources& scripts, Compilation& compilation) {
    TableCheck(tables, scripts, compilation).Run();
}
