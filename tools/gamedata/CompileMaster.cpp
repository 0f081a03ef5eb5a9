/*
 * Turns the authored master tables into the loading scripts of ev_data. The scripts are read
 * first, since the tables use their constants; then the tables are read, checked against each
 * other, the scripts and the assets, and serialised. Errors in reading stop the work, but those of
 * the checks don't, so they are reported together. DataBuild drops the output of a compilation
 * with errors.
 */
#include <algorithm>
#include <stdexcept>

#include "gamedata/AssetCheck.h"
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
    // The count spans the keys and is not the number of rows: with FirstKey 5, the keys 5, 6 and 9
    // give 9 - 5 + 1 = 5. A table without rows gives 0.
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
        // A new script name starts an empty script. Opcode 0 means that none has been written yet,
        // so the opcodes 3, 3, 5 come out as 3, two tables, 5, one table.
        if (schema.Script != script.Name) {
            script = {.Name = std::string(schema.Script), .Blocks = {}, .Code = {}};
            opcode = 0;
        }
        if (schema.Opcode != opcode) script.Put(opcode = schema.Opcode, SHORT);
        WriteTable(table, script);
        // Looks one table ahead to find the script's last one. The test for back() must come
        // first, as it keeps the look ahead inside the vector.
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

void CompileMaster(Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("master");
    if (files.empty()) return;
    const ScriptSources scripts(compilation);
    // Returns without an error of its own, as CompileScripts reports the mistakes in scripts.
    if (!scripts.KnowsConstants()) return;
    EventFileWriter writer{std::string(FILE_NAME)};
    const std::vector<MasterSource> tables = MasterReader(compilation, writer, scripts.Constants()).ReadAll(files);
    if (!compilation.Errors().empty()) return;
    CheckMaster(tables, scripts, compilation);
    CheckBattleEvents(tables[static_cast<size_t>(MasterSchemas::BTL_EVT.Table)], writer, scripts, compilation);
    AssetCheck(tables, writer, scripts, compilation).Run();
    WriteScripts(tables, writer, compilation);
    for (auto& [name, bytes] : writer.Files()) compilation.Write("Bin/" + name, std::move(bytes));
}

}  // namespace

// The folders named here are both what Files() can return and what decides whether the compiler
// runs again, so a folder that the checks read must be listed.
COMPILER(CompileMaster, "master", "scripts", ASSET_FOLDERS)
