#include <algorithm>
#include <stdexcept>

#include "gamedata/GroupAddresses.h"
#include "gamedata/MasterCheck.h"
#include "gamedata/ScriptSources.h"
#include "masterdata/MasterSchemas.h"

namespace {

constexpr int SHORT = 2, INT = 4, ROWS_END = -1, FLOOR_ROWS_END = -9999, SCRIPT_END = 1;
constexpr std::string_view FILE_NAME = "ev_data";

int BytesOf(char type) { return type == 'i' ? INT : type == 'B' ? 1 : SHORT; }

void WriteTable(const MasterSource& table, EventScript& script) {
    using enum eMasterForm;
    const MasterSchema& schema = *table.Schema;
    const eMasterForm form = schema.Form;
    if (form != Single) {
        int rows = 0;
        for (const MasterSource::Row& row : table.Rows) rows = std::max(rows, row.Key - schema.FirstKey + 1);
        script.Put(rows, SHORT);
    }
    for (const MasterSource::Row& row : table.Rows) {
        if (form == Idx || form == Marked || form == FloorMarked) script.Put(row.Key, SHORT);
        for (int cell = 0; cell < schema.Width; ++cell) {
            script.Put(row.Cells[static_cast<size_t>(cell)], BytesOf(schema.TypeAt(cell)));
        }
    }
    if (form == Floor || form == FloorMarked) {
        script.Put(FLOOR_ROWS_END, SHORT);
    } else if (form != Block && form != Single) {
        script.Put(ROWS_END, SHORT);
    }
}

/// Writes the loading scripts. A script's tables are consecutive, and tables with the same opcode share it.
void WriteScripts(const std::vector<MasterSource>& tables, EventFileWriter& writer, Compilation& compilation) {
    EventScript script;
    int opcode = 0;
    for (const MasterSource& table : tables) {
        const MasterSchema& schema = *table.Schema;
        if (schema.Script != script.Name) {
            script = {.Name = std::string(schema.Script), .Blocks = {}, .Code = {}};
            opcode = 0;
        }
        if (schema.Opcode != opcode) script.Put(opcode = schema.Opcode, SHORT);
        WriteTable(table, script);
        if (&table == &tables.back() || (&table)[1].Schema->Script != script.Name) {
            script.Put(SCRIPT_END, SHORT);
            try {
                writer.Add(script);
            } catch (const std::runtime_error& error) {
                compilation.Error(*table.File, 1, error.what());
            }
        }
    }
}

void CheckBattleEvents(const MasterSource& table, const EventFileWriter& writer, const ScriptSources& scripts,
                       Compilation& compilation) {
    for (const MasterSource::Row& row : table.Rows) {
        const std::string& name = writer.Japanese(table.Cell(row, "script"));
        if (scripts.Has("ev_battle", name)) continue;
        compilation.Error(*table.File, row.Line, "script: ev_battle has no event " + name);
    }
}

/// Checks that the assets that tables name by address, such as "Texture_btl_bg_01", exist in data/groups.
class AssetCheck {
public:
    AssetCheck(const std::vector<MasterSource>& tables, const EventFileWriter& writer, Compilation& compilation)
        : m_tables(tables), m_writer(writer), m_compilation(compilation), m_known(compilation) {}
    void Run() {
        using namespace MasterSchemas;
        Names(EFFECT, "address", "");
        Names(MAP_EFF, "effect", "Effects_");
        Names(NPC_RES, "resource", "");
        Names(ENEMY, "effect", "Effects_Enemy_");
        Names(MONSTER_ALBUM, "effect", "Effects_Enemy_");
        Names(CHARA_STATUS, "effect", "Effects_Player_battle_");
        Numbers(BTL_BG, "layer.picture", {"Texture_btl_bg_", "Texture_btl_fg_"});
        Numbers(MENU_BG, "picture", {"Texture_menu_bg_"});
    }

private:
    void Names(const MasterSchema& schema, std::string_view column, const std::string& before) {
        const MasterSource& table = m_tables[static_cast<size_t>(schema.Table)];
        for (const MasterSource::Row& row : table.Rows) {
            std::string address = before + m_writer.Japanese(table.Cell(row, column));
            std::ranges::replace(address, '/', '_');
            Find(table, row, address);
        }
    }
    void Numbers(const MasterSchema& schema, std::string_view column, const std::vector<std::string>& before) {
        const MasterSource& table = m_tables[static_cast<size_t>(schema.Table)];
        for (const MasterSource::Row& row : table.Rows) {
            for (size_t n = 0; n < before.size(); ++n) {
                const int number = table.Cell(row, column, static_cast<int>(n));
                Find(table, row, before[n] + (number < 10 ? "0" : "") + std::to_string(number));
            }
        }
    }
    void Find(const MasterSource& table, const MasterSource::Row& row, const std::string& address) {
        if (!m_known.Has(address)) m_compilation.Error(*table.File, row.Line, "data/groups has no " + address);
    }

    const std::vector<MasterSource>& m_tables;
    const EventFileWriter& m_writer;
    Compilation& m_compilation;
    GroupAddresses m_known;
};

void CompileMaster(Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("master");
    if (files.empty()) return;
    const ScriptSources scripts(compilation);
    EventFileWriter writer{std::string(FILE_NAME)};
    const std::vector<MasterSource> tables = MasterReader(compilation, writer, scripts.Constants()).ReadAll(files);
    if (!compilation.Errors().empty()) return;
    CheckMaster(tables, compilation);
    CheckBattleEvents(tables[static_cast<size_t>(MasterSchemas::BTL_EVT.Table)], writer, scripts, compilation);
    AssetCheck(tables, writer, compilation).Run();
    WriteScripts(tables, writer, compilation);
    for (auto& [name, bytes] : writer.Files()) compilation.Write("Bin/" + name, std::move(bytes));
}

}  // namespace

COMPILER(CompileMaster, "master", "scripts", "builtin/AssetObjects", ADDRESSED_FOLDERS)
