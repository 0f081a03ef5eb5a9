#include <algorithm>
#include <stdexcept>

#include "gamedata/AssembleScripts.h"
#include "gamedata/MasterCheck.h"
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

/// The tables of one script follow each other; those of one opcode share it.
void WriteScripts(const std::vector<MasterSource>& tables, EventFileWriter& writer) {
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
            writer.Add(script);
        }
    }
}

/// Flags and other numbers that scripts and tables share.
ScriptConstants CommonConstants(const Compilation& compilation) {
    const auto& scripts = compilation.Files("scripts");
    const auto common = std::ranges::find(scripts, "common.txt", &SourceFile::Name);
    return common == scripts.end() ? ScriptConstants() : AssembleScripts(common->Text).Constants;
}

void CompileMaster(Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("master");
    if (files.empty()) return;
    std::vector<MasterSource> tables;
    for (const MasterSchema* schema = &MasterSchemas::LAST; schema; schema = schema->Previous) {
        tables.push_back({schema, nullptr, {}});
    }
    std::ranges::reverse(tables);

    const ScriptConstants constants = CommonConstants(compilation);
    EventFileWriter writer{std::string(FILE_NAME)};
    MasterReader reader(compilation, writer, constants);
    for (const SourceFile& file : files) {
        if (file.Name.ends_with(".tsv")) reader.Read(file, tables);
    }
    for (const MasterSource& table : tables) {
        if (table.File) continue;
        const std::string name = std::string(table.Schema->File) + ".tsv", block(table.Schema->Block);
        compilation.Error({"data/master/" + name, name, ""}, 1,
                          "the table is missing" + (block.empty() ? "" : ": " + block));
    }
    if (!compilation.Errors().empty()) return;
    CheckMaster(tables, compilation);
    try {
        WriteScripts(tables, writer);
        for (auto& [name, bytes] : writer.Files()) compilation.Write("Bin/" + name, std::move(bytes));
    } catch (const std::runtime_error& error) {
        compilation.Error(files.front(), 1, error.what());
    }
}

}  // namespace

COMPILER(CompileMaster, "master", "scripts")
