/*
 * Fills the master tables by playing event scripts and offers the shared ways to read them.
 * AllLoading plays one script after another through the EventManager; for a load opcode, Load
 * reads the rows and hands the table to Prepare, which sorts or converts them. The tables stay in
 * schema order, because a column finds its table by index.
 */
#include "masterdata/LoadDataManager.h"

#include <algorithm>

#include "app/base/AssetObjectList.h"
#include "app/base/Util.h"
#include "app/scene/LoadingManager.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataAsset.h"
#include "masterdata/MasterSchemas.h"
#include "platform/device/Log.h"

COMPONENT(LoadDataManager)
SETTINGS(LoadDataAsset)

namespace {

constexpr const char16_t* MASTER_FILE = u"ev_data";

/// Returns the names of the loading scripts in order. Some load several tables.
std::vector<std::u16string> Scripts() {
    std::vector<std::u16string> names;
    for (const MasterSchema* schema = &MasterSchemas::LAST; schema; schema = schema->Previous) {
        std::u16string name(schema->Script.begin(), schema->Script.end());
        // Only neighbours are compared, so tables that share a script must be adjacent in the
        // schema list, or the script would be played twice.
        if (names.empty() || names.back() != name) names.push_back(std::move(name));
    }
    std::ranges::reverse(names);
    return names;
}

}  // namespace

LoadDataManager::LoadDataManager() {
    for (const MasterSchema* schema = &MasterSchemas::LAST; schema; schema = schema->Previous) {
        m_tables.emplace_back(*schema);
    }
    // The list links each schema to the one before it; reversing restores the order that At()
    // relies on when it indexes m_tables.
    std::ranges::reverse(m_tables);
}

void LoadDataManager::OnCreate() {
    if (!CheckInstance()) return;
    if (const AssetObjectList* settings = Util_Game::GetAssetObjectList()) m_so = settings->GetData<LoadDataAsset>();
    // Without the asset, the defaults apply: no wind curves and a push of 0.001.
    if (!m_so) m_so = std::make_shared<LoadDataAsset>();
}

Task LoadDataManager::AllLoading() {
    const std::vector<std::u16string> scripts = Scripts();
    for (const std::u16string& script : scripts) {
        FileRead(script);
        // The addresses are compared so that the task ends with the last script instead of waiting
        // another frame.
        if (&script != &scripts.back()) co_yield -1;
    }
}

void LoadDataManager::FileRead(const std::u16string& _file_name) {
    EventManager& evt_m = *EventManager::Instance();
    if (evt_m.SetEventer(MASTER_FILE, _file_name) < 0) {
        Log::Line("master data: there is no script " + std::string(_file_name.begin(), _file_name.end()));
    }
    evt_m.PlayEventAll();
    LoadingManager::CountStep();
}

bool LoadDataManager::Load(int _opcode, EventManager& evt_m) {
    bool is_known = false;
    for (MasterTable& table : m_tables) {
        // The search goes on after a match, so tables that share an opcode are read one after
        // another from the same script.
        if (table.Schema().Opcode != _opcode) continue;
        table.Read(evt_m);
        Prepare(table);
        is_known = true;
    }
    return is_known;
}

void LoadDataManager::Prepare(MasterTable& table) {
    using namespace MasterSchemas;
    // Schemas are told apart by address, not by name or opcode.
    if (&table.Schema() == &ACT_CHR) table.SortRows(ACT_CHR["priority"]);
    if (&table.Schema() == &ENEMY) table.SortGroups(ENEMY["act.priority"], ENEMY["act.condition"]);
    if (&table.Schema() == &GACHA) FillBoxes(table);
    if (&table.Schema() == &EFFECT) {
        for (int row = 0; row < table.Length(); ++row) {
            table.Set(row, "address", Util::ReplaceText(table.Text(row, EFFECT["address"]), u"/", u"_"));
        }
    }
}

MasterTable& LoadDataManager::Table(std::string_view _name) {
    const auto found = std::ranges::find_if(m_tables, [&](const MasterTable& table) {
        const MasterSchema& schema = table.Schema();
        // A table with a block is called File.Block, one without just File.
        return schema.Block.empty() ? schema.File == _name
                                    : std::string(schema.File).append(".").append(schema.Block) == _name;
    });
    if (found == m_tables.end()) throw std::invalid_argument("there is no table " + std::string(_name));
    return *found;
}

bool LoadDataManager::CheckFlg(int _flg) { return EventManager::Instance()->CheckFlg(_flg); }

Color LoadDataManager::GetColor(int row, MasterColumn red, int n) const {
    // The channels are stored as 0 to 255 in adjacent columns; 51 becomes 0.2.
    const auto channel = [&](int place) { return static_cast<float>(Int(row, red + place, n)) / 255; };
    return {channel(0), channel(1), channel(2), 1};
}

Rect LoadDataManager::CellRect(int row, MasterColumn x) const {
    return CellRect(Int(row, x), Int(row, x + 1), Int(row, x + 2), Int(row, x + 3));
}

Rect LoadDataManager::CellRect(int x, int y, int w, int h) {
    Rect rect = Util_Game::ConvertGridToMapRect(x, -y, w, h);
    // Moves the rectangle down by its own height, so that the given row marks its top edge.
    rect.y -= rect.height;
    return rect;
}
