#include <algorithm>
#include <set>
#include <sstream>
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

/// What tables and scripts have in common: flags and other numbers, and the scripts that battles run.
struct ScriptSources {
    ScriptConstants Constants;
    std::set<std::string> BattleEvents;

    explicit ScriptSources(const Compilation& compilation) {
        const auto& scripts = compilation.Files("scripts");
        const auto common = std::ranges::find(scripts, "common.txt", &SourceFile::Name);
        if (common != scripts.end()) Constants = AssembleScripts(common->Text).Constants;
        for (const SourceFile& file : scripts) {
            if (!file.Name.ends_with(".txt")) continue;
            const AssembledScripts made = AssembleScripts(file.Text, Constants);
            const auto battles = made.Files.find("ev_battle");
            if (battles == made.Files.end()) continue;
            // Behind their number stand the names of the scripts, each on a line.
            std::istringstream names({battles->second.begin() + 1, battles->second.end()});
            std::string name;
            for (int i = 0; i < battles->second[0] && std::getline(names, name); ++i) BattleEvents.insert(name);
        }
    }
};

void CheckBattleEvents(const MasterSource& table, const EventFileWriter& writer, const ScriptSources& scripts,
                       Compilation& compilation) {
    for (const MasterSource::Row& row : table.Rows) {
        const std::string& name = writer.Japanese(table.Cell(row, "script"));
        if (scripts.BattleEvents.contains(name)) continue;
        compilation.Error(*table.File, row.Line, "script: ev_battle has no event " + name);
    }
}

/// What tables call by its address, "Effects_wind_Control" and "Texture_btl_bg_01", must lie in data/groups.
class AssetCheck {
public:
    AssetCheck(const std::vector<MasterSource>& tables, const EventFileWriter& writer, Compilation& compilation)
        : m_tables(tables), m_writer(writer), m_compilation(compilation) {
        for (const std::string group :
             {"Effects", "Effects_Enemy", "Effects_Player", "Texture", "XmlAnim_4", "XmlAnim_8", "XmlAnim_Other"}) {
            for (const SourceFile& file : compilation.Files("groups/" + group)) {
                m_known.insert(group + "_" + file.Name.substr(0, file.Name.find('.')));
            }
        }
    }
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
        if (!m_known.contains(address)) m_compilation.Error(*table.File, row.Line, "data/groups has no " + address);
    }

    const std::vector<MasterSource>& m_tables;
    const EventFileWriter& m_writer;
    Compilation& m_compilation;
    std::set<std::string> m_known;
};

void CompileMaster(Compilation& compilation) {
    const std::vector<SourceFile>& files = compilation.Files("master");
    if (files.empty()) return;
    std::vector<MasterSource> tables;
    for (const MasterSchema* schema = &MasterSchemas::LAST; schema; schema = schema->Previous) {
        tables.push_back({schema, nullptr, {}});
    }
    std::ranges::reverse(tables);

    const ScriptSources scripts(compilation);
    EventFileWriter writer{std::string(FILE_NAME)};
    MasterReader reader(compilation, writer, scripts.Constants);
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
    CheckBattleEvents(tables[static_cast<size_t>(MasterSchemas::BTL_EVT.Table)], writer, scripts, compilation);
    AssetCheck(tables, writer, compilation).Run();
    WriteScripts(tables, writer, compilation);
    for (auto& [name, bytes] : writer.Files()) compilation.Write("Bin/" + name, std::move(bytes));
}

}  // namespace

COMPILER(CompileMaster, "master", "scripts", "groups/Effects", "groups/Effects_Enemy", "groups/Effects_Player",
         "groups/Texture", "groups/XmlAnim_4", "groups/XmlAnim_8", "groups/XmlAnim_Other")
