/*
 * Checks that numbers and names in the master tables and scripts lead to something that exists:
 * effects and their actions, pictures, icons, music, sounds and rows. Run goes through the tables
 * by subject and then through the number operands of each script call. Both ways end in the same
 * small tests, which return an empty text if all is well and otherwise the problem. EachCell and
 * Run turn such a text into an error at the row or line it came from, and the checks go on after
 * it.
 */
#include "gamedata/AssetCheck.h"

#include <algorithm>

#include "app/audio/BgmNames.h"
#include "app/audio/SeNames.h"
#include "app/base/Util_Game.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/scene/picture/BattleEffects.h"
#include "effects/SpriteEffectManager.h"
#include "event/opcodes/EventNames.h"
#include "event/talk/HukidashiController.h"
#include "field/map/data/MapDataObject.h"
#include "field/map/load/MapResources.h"
#include "field/map/objects/IImgEffController.h"
#include "masterdata/MasterSchemas.h"

using namespace MasterSchemas;

namespace {

constexpr int NONE = -1;

// Pads to two digits, as in the names of the assets: 5 gives "05" and 12 stays "12". A negative
// number is left as it is, so its name shows up in the error.
std::string Numbered(const std::string& before, int number) {
    return before + (number >= 0 && number < 10 ? "0" : "") + std::to_string(number);
}

std::string MissingUnless(bool exists, const std::string& what, int number) {
    return exists ? "" : "there is no " + what + " " + std::to_string(number);
}

/// Returns the address that the program makes of a name in a table's column of effects.
std::string EffectAddress(const MasterSchema& table, std::string name) {
    // Tables are told apart by address, so callers must pass the schema objects themselves and not
    // copies. A table not named here falls to the path of enemies, as the monster album and the
    // quests do.
    if (&table == &ENEMY || &table == &CHARA_STATUS) return BattleEffects::Effect_GetPath(name);
    if (&table == &MAP_EFF) return SpriteEffectManager::GetLoadPath(name);
    if (&table != &EFFECT) return SpriteEffectManager::GetLoadPath_Eny(name);
    // An effect table's name is its address already, except that "a/b" is stored as "a_b".
    std::ranges::replace(name, '/', '_');
    return name;
}

bool LoadsMapEffect(const ScriptCall& call) {
    // Relies on the load opcodes having consecutive numbers.
    return call.Opcode >= EventNames::EV_MAP_EFF_LOAD && call.Opcode <= EventNames::EV_MAP_EFF_LOAD_3;
}

}  // namespace

void AssetCheck::Run() const {
    CheckEffects();
    CheckGraphics();
    CheckIcons();
    CheckMusic();
    for (const auto& [file, made] : m_scripts.All()) {
        for (const ScriptCall& call : made.Calls) {
            for (const auto& [operand, value] : call.Numbers) {
                const std::string problem = OperandProblem(call, operand, value);
                if (!problem.empty()) m_compilation.Error(*file, call.Line, problem);
            }
        }
    }
}

// Tables

void AssetCheck::CheckEffects() const {
    // The characters name no action columns here, because their motions come from the skill table
    // and are checked below against each character.
    const struct {
        const MasterSchema& Table;
        std::string_view Column;
        std::vector<std::string_view> Actions = {};  // the columns that name actions of the effect
    } effects[] = {
        {EFFECT, "address", {"action"}},
        {MAP_EFF, "effect", {"action"}},
        {ENEMY, "effect", {"attack_motion", "skill.motion"}},
        {MONSTER_ALBUM, "effect"},
        {QUEST, "effect"},
        {CHARA_STATUS, "effect"},
    };
    for (const auto& use : effects) {
        // The cell's number is ignored, since EffectProblem reads the name from the row again.
        EachCell(use.Table, use.Column, [&](const Row& row, int) { return EffectProblem(use.Table, row, use.Column); });
        for (const std::string_view column : use.Actions) {
            // The action stands in one column and the effect that must have it in another of the
            // same row, so both columns are handed on.
            EachCell(use.Table, column,
                     [&](const Row& row, int action) { return ActionProblem(use.Table, row, use.Column, action); });
        }
    }
    EachCell(CHARA_STATUS, "parts", [this](const Row& row, int name) {
        // An empty name means that the character has no parts, which is allowed; the effect above
        // has no such exception.
        return m_texts.Japanese(name).empty() ? "" : EffectProblem(CHARA_STATUS, row, "parts");
    });
    // Through a quartz any character can come by any skill.
    EachCell(SKILL, "motion", [this](const Row&, int action) {
        // The motion must exist in the effect of each character. The first one without it ends the
        // search, so a skill's motion gives one error and not one for each character.
        for (const Row& character : Of(CHARA_STATUS).Rows) {
            std::string problem = ActionProblem(CHARA_STATUS, character, "effect", action);
            if (!problem.empty()) return problem;
        }
        return std::string();
    });
}

void AssetCheck::CheckGraphics() const {
    // Each person needs at least action 0; scripts that create one ask for their own action in
    // OperandProblem.
    EachCell(NPC_RES, "resource", [this](const Row& row, int) { return PersonProblem(row, 0); });
    for (const std::string_view column : {"closed", "opened"}) {
        EachCell(TREASURE, column, [this](const Row&, int action) {
            return m_addresses.Problem(MapResources::CHEST_XML, eKind::Sheet, action);
        });
    }

    const auto picture = [this](const std::string& before, int number) {
        return m_addresses.Problem(Numbered(before, number), eKind::Picture);
    };
    for (const Row& row : Of(BTL_BG).Rows) {
        // The cell's index chooses the name: layer 0 is the background and layer 1 the foreground,
        // so a 3 in the first needs "Texture_btl_bg_03". EachCell doesn't pass the index to its
        // test, hence the loop written out here.
        for (int layer = 0; const char* before : {"Texture_btl_bg_", "Texture_btl_fg_"}) {
            const std::string problem = picture(before, Of(BTL_BG).Cell(row, "layer.picture", layer++));
            if (!problem.empty()) m_compilation.Error(*Of(BTL_BG).File, row.Line, problem);
        }
    }
    EachCell(MENU_BG, "picture", [&](const Row&, int number) { return picture("Texture_menu_bg_", number); });
    EachCell(IMG_EFF, "picture", [](const Row&, int number) {
        return MissingUnless(IImgEffController::HasPicture(number), "picture", number);
    });
    EachCell(IMG_EFF, "shader", [](const Row&, int number) {
        return MissingUnless(IImgEffController::IsSupported(number), "shader", number);
    });
}

void AssetCheck::CheckIcons() const {
    // The range includes first and excludes count: with 0 and 40, the icons 0 to 39 pass. NONE as
    // first lets -1 through, for rows that may go without an icon.
    const auto check = [this](const MasterSchema& table, std::string_view column, int first, int count) {
        EachCell(table, column,
                 [=](const Row&, int icon) { return MissingUnless(icon >= first && icon < count, "icon", icon); });
    };
    for (const MasterSchema* table : {&WEAPON, &ARMOR, &RING, &BOOTS, &MATERIAL, &WARP}) {
        check(*table, "icon", 0, m_icons.Things);
    }
    check(QUARTZ, "icon", 0, m_icons.Quartz);
    check(SKILL, "icon", 0, m_icons.Skills);
    check(PASSIVE, "icon", 0, m_icons.Skills);
    check(MAP_ICON, "picture", NONE, m_icons.Minimap);
    check(TREASURE, "icon", NONE, m_icons.Minimap);

    // Goes through the enum itself, so a status added to it is checked without a change here.
    for (const EnumEntry& status : EnumEntries(Util_Game::eBuf())) {
        const int icon = eBuf_Ext::GetIconP(static_cast<Util_Game::eBuf>(status.Value));
        if (icon < m_icons.Statuses) continue;
        // No table row is to blame for this, so the error points to the file that holds the list
        // of pictures. Counted from 0, icon 12 needs a list of at least 13.
        m_compilation.Error({"data/builtin/AssetObjects/CacheManagerObject.xml", "", ""}, 1,
                            "m_buff_icons needs one more picture, number " + std::to_string(icon) +
                                " counted from 0, for the status " + std::string(status.Name));
    }
}

void AssetCheck::CheckMusic() const {
    for (const MasterSource& table : m_tables) {
        for (const MasterSchema::Column& column : table.Schema->Columns) {
            // Columns are found by what they refer to and not by name, so a new music column in
            // any table is checked as soon as its schema says so. In tables -1 stands for no
            // music.
            if (column.Refers != "music") continue;
            EachCell(*table.Schema, column.Name,
                     [this](const Row&, int music) { return music == NONE ? "" : MusicProblem(music); });
        }
    }
}

void AssetCheck::EachCell(const MasterSchema& schema, std::string_view column, const CellTest& test) const {
    const MasterSource& table = Of(schema);
    for (const Row& row : table.Rows) {
        // A column can span several cells, and each is tested and reported by itself. The column
        // must exist in the schema, as the result of Find is used unchecked.
        for (int n = 0; n < schema.Find(column)->Count; ++n) {
            const std::string problem = test(row, table.Cell(row, column, n));
            if (!problem.empty()) m_compilation.Error(*table.File, row.Line, std::string(column) + ": " + problem);
        }
    }
}

// Scripts

std::string AssetCheck::OperandProblem(const ScriptCall& call, std::string_view operand, int value) const {
    using namespace EventNames;
    constexpr int GIFT_ITEM = 1, GIFT_PASSIVE = 2;
    // The value operand of that opcode has a meaning that depends on its kind; for kinds not
    // listed here it is not checked.
    constexpr int EFFECT_KINDS[] = {53, 56, 57};  // those of EV_BATTLE_SET_DATA whose value is an effect
    if (operand == "music") return MusicProblem(value);
    // Two groups of opcodes share this operand's name: up to EV_SE_FAD_OUT it is a sound, and
    // behind that a row of the effect table. The order of the opcode numbers decides, so a new
    // sound opcode must not come after that limit.
    if (operand == "effect") return call.Opcode <= EV_SE_FAD_OUT ? SoundProblem(value) : RowProblem(EFFECT, value);
    if (operand == "enemy" || operand == "next" || operand == "new") return RowProblem(ENEMY, value);
    if (operand == "character") return RowProblem(CHARA_STATUS, value);
    // An encounter is found by group and number together, so the second half is taken from the
    // same call. Number needs that operand to be there, which holds for the other calls of it in
    // this method too.
    if (operand == "control") return EncounterProblem(value, call.Number("id"));
    if (operand == "item") return ItemProblem(value);
    if (operand == "material") return RowProblem(MATERIAL, value);
    // The sold column has one cell for each shop, so its count is the number of shops.
    if (operand == "shop") return MissingUnless(value >= 0 && value < SHOP["sold"].Count, "shop", value);
    if (operand == "frame") {
        const int last = static_cast<int>(HukidashiController::eFrameType::Shout);
        return MissingUnless(value >= NONE && value <= last, "kind of balloon", value);
    }
    if (operand == "data") {
        return m_addresses.Problem(Numbered("XmlAnim_Other_other_chara_", value), eKind::Sheet, call.Number("anim"));
    }
    // The name "id" is used by several opcodes, and only this one makes it a gift. Gifts of a kind
    // other than these two are not checked.
    if (operand == "id" && call.Opcode == EV_MAP_ITEM_GET) {
        const int gift = call.Number("kind");
        return gift == GIFT_ITEM ? ItemProblem(value) : gift == GIFT_PASSIVE ? RowProblem(PASSIVE, value) : "";
    }
    if (operand == "value" && call.Opcode == EV_BATTLE_SET_DATA) {
        return std::ranges::count(EFFECT_KINDS, call.Number("kind")) > 0 ? RowProblem(EFFECT, value) : "";
    }
    if (operand == "action" && call.Opcode == EV_MAP_EFF_CHANGE) return SlotProblem(call.Number("slot"), value);
    // Operands not named above are plain values that lead to nothing, so they pass.
    if (operand != "row") return "";
    if (call.Opcode != EV_C_CREATE) return RowProblem(call.Opcode == EV_WIND_CREATE ? WIND : EFFECT, value);
    const Row* person = FindRow(NPC_RES, value);
    // The person's row has to exist before its action can be tested; if it is missing, RowProblem
    // words the error.
    return person ? PersonProblem(*person, call.Number("action")) : RowProblem(NPC_RES, value);
}

/// What a slot holds is known only while the game runs, so any effect that some script loads into it will do.
std::string AssetCheck::SlotProblem(int slot, int action) const {
    for (const auto& [file, made] : m_scripts.All()) {
        for (const ScriptCall& call : made.Calls) {
            // All the scripts are searched, since one may load the slot and another change its
            // action. One fitting load is enough.
            if (!LoadsMapEffect(call) || call.Number("slot") != slot) continue;
            const Row* effect = FindRow(EFFECT, call.Number("row"));
            // A load whose row is missing can't help here; it is reported at its own line.
            // ActionProblem is also silent for an effect that doesn't exist, so such a load counts
            // as fitting and CheckEffects alone reports the effect.
            if (effect && ActionProblem(EFFECT, *effect, "address", action).empty()) return "";
        }
    }
    return "no effect of slot " + std::to_string(slot) + " has an action " + std::to_string(action);
}

// What a number leads to

const MasterSource::Row* AssetCheck::FindRow(const MasterSchema& schema, int key) const {
    const std::vector<Row>& rows = Of(schema).Rows;
    // Takes the first row with the key. The pointer leads into the table's own rows, so it holds
    // only as long as they stay unchanged.
    const auto found = std::ranges::find(rows, key, &Row::Key);
    return found == rows.end() ? nullptr : &*found;
}

std::string AssetCheck::RowProblem(const MasterSchema& schema, int key) const {
    return FindRow(schema, key) ? "" : std::string(schema.File) + " has no row " + std::to_string(key);
}

std::string AssetCheck::ItemProblem(int item) const {
    // Items of these tables are addressed by one common number, so it is enough that any of them
    // has the row.
    const auto has_it = [&](const MasterSchema* table) { return FindRow(*table, item) != nullptr; };
    return MissingUnless(std::ranges::any_of(std::array{&WEAPON, &ARMOR, &RING, &BOOTS, &QUARTZ, &MATERIAL}, has_it),
                         "item", item);
}

std::string AssetCheck::EncounterProblem(int group, int number) const {
    const MasterSource& table = Of(ENCOUNT);
    const auto is_it = [&](const Row& row) {
        return table.Cell(row, "group") == group && table.Cell(row, "number") == number;
    };
    return MissingUnless(std::ranges::any_of(table.Rows, is_it), "encounter " + std::to_string(group), number);
}

std::string AssetCheck::EffectProblem(const MasterSchema& schema, const Row& row, std::string_view column,
                                      int action) const {
    // The cell holds the number of a text, and the Japanese text is the effect's name.
    // EffectAddress then makes of it the address that is looked up, by the rules of this table.
    const std::string& name = m_texts.Japanese(Of(schema).Cell(row, column));
    return m_addresses.Problem(EffectAddress(schema, name), eKind::Effect, action);
}

std::string AssetCheck::ActionProblem(const MasterSchema& schema, const Row& row, std::string_view column,
                                      int action) const {
    // Silent if the effect itself is missing, since the check of its own column reports that.
    // Otherwise one wrong name would bring an error for each of its actions as well.
    return EffectProblem(schema, row, column).empty() ? EffectProblem(schema, row, column, action) : "";
}

std::string AssetCheck::PersonProblem(const Row& npc_resource, int action) const {
    const MasterSource& table = Of(NPC_RES);
    // The kind decides where the resource is looked for: among the sheets for Xml, and among the
    // effects for all other kinds.
    const bool is_sheet = table.Cell(npc_resource, "kind") == static_cast<int>(Use_Tools_MapTool::eNPC_AnimType::Xml);
    return m_addresses.Problem(m_texts.Japanese(table.Cell(npc_resource, "resource")),
                               is_sheet ? eKind::Sheet : eKind::Effect, action);
}

std::string AssetCheck::MusicProblem(int music) const {
    return MissingUnless(HasAudio("groups/Audio_BGM", BgmNames::GetFileName(music)), "music", music);
}

std::string AssetCheck::SoundProblem(int sound) const {
    // A sound may come from either source, and the files are searched only if CheckRes doesn't
    // know it.
    return MissingUnless(SeNames::CheckRes(sound) || HasAudio("groups/Audio_SE", SeNames::GetFileName(sound)), "sound",
                         sound);
}

bool AssetCheck::HasAudio(const std::string& folder, const std::string& name) const {
    return std::ranges::any_of(m_compilation.Files(folder), [&](const SourceFile& file) {
        // The name must match whole, with one of these two endings, so a longer name that only
        // begins alike doesn't count.
        return file.Name == name + ".ogg" || file.Name == name + ".wav";
    });
}
