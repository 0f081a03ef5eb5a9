/*
 * Takes a snapshot of the inventory and turns it into sorted list entries. The constructor gathers
 * the worn pieces, adds the free ones and counts the free ones by id. CreateList then filters and
 * sorts a copy, so it can be called repeatedly with other orders on the same snapshot.
 */
#include "quartz/list/QuartzRows.h"

#include <algorithm>
#include <map>
#include <set>
#include <tuple>

#include "masterdata/LoadDataManager.h"
#include "quartz/QuartzSockets.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Returns the pieces of the characters who have joined and can fight.
std::vector<EnforceNodeData> GetWornRows() {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    std::vector<EnforceNodeData> rows;
    for (int chr_id = 0; chr_id < load_m.Chr_GetLength(); ++chr_id) {
        if (!load_m.Chr_IsCanEntryBattle(chr_id) || !SaveDataManager::Instance()->Chr_IsEntry(chr_id)) continue;
        for (int slot = 0; slot < QuartzSockets::SLOT_LEN; ++slot) {
            const int index = QuartzSockets::Get(chr_id, slot);
            // Character 3 with socket 2 gives group 32. This can be taken apart again only while
            // SLOT_LEN is not above LIST_GRP_CHR.
            if (index >= 0) rows.emplace_back(index, chr_id * EnforceNodeData::LIST_GRP_CHR + slot);
        }
    }
    return rows;
}

}  // namespace

QuartzRows::QuartzRows(const sOptions& _options) : m_options(_options) {
    // The default of -1 matches no record, so nothing is left out then.
    std::set<int> taken = {_options._skip_index};
    for (const EnforceNodeData& row : GetWornRows()) {
        // The insertion has to stand before the test of the option: worn pieces are noted as taken
        // even when they aren't shown, or the loop below would list them as free. A false result
        // means the piece is the skipped one or already listed.
        if (taken.insert(row.m_piece.m_index).second && _options._show_equipped) m_rows.push_back(row);
    }
    std::map<int, int> counts;
    for (int index = 0; index < SaveDataManager::Item_GetArraySize(eItem_Type::Quartz); ++index) {
        // A negative id marks a record that holds no piece.
        if (taken.contains(index) || SaveDataManager::Instance()->Item_GetID(eItem_Type::Quartz, index) < 0) continue;
        ++counts[m_rows.emplace_back(index, EnforceNodeData::GROUP_FREE).m_piece.m_id];
    }
    // Needs a second pass, because a count is final only after the last record. Three free pieces
    // of one quartz all get 3, while worn rows keep 0.
    for (EnforceNodeData& row : m_rows) {
        if (row.m_group == EnforceNodeData::GROUP_FREE) row.m_cnt = counts[row.m_piece.m_id];
    }
}

std::vector<sListEntry> QuartzRows::CreateList(sOrder _order, const std::function<bool(int)>& _filter) const {
    // The default key makes three blocks, and leaves the first one, of the worn pieces, as it is.
    const auto rank = [&](const EnforceNodeData& row) -> std::tuple<int, int, int> {
        const bool has_blocks = _order.m_key == eSort_Quartz::Default;
        // The empty tuple is (0, 0, 0) and so comes before blocks 1 and 2. All worn rows tie on
        // it, and the stable sort keeps them by wearer and socket.
        if (has_blocks && row.m_group != EnforceNodeData::GROUP_FREE) return {};
        // With _locked_first an unlocked piece differs from the option and goes to block 2;
        // without it a locked one does. Under any other key all rows are in block 1, and the lock
        // doesn't count.
        const int block = has_blocks && row.m_piece.m_lock != m_options._locked_first ? 2 : 1;
        const int value = row.GetValue(_order.m_key);
        // Negating turns only the key round: rarities 5 and 3 become -5 and -3, so 5 comes first.
        // Equal values still go by ascending album number, in either direction.
        return {block, _order.m_is_asc ? value : -value, row.GetValue(eSort_Quartz::ID)};
    };
    std::vector<EnforceNodeData> rows = m_rows;
    // Runs after the counting, so a filter never changes m_cnt.
    std::erase_if(rows, [&](const EnforceNodeData& row) { return !_filter(row.m_piece.m_id); });
    std::ranges::stable_sort(rows, {}, rank);

    std::vector<sListEntry> entries;
    // Added after filtering and sorting, so it stays first and is there even when no piece is
    // left.
    if (m_options._remove_cell) entries.push_back({QuartzSockets::TAKE_OFF, EnforceNodeData::GROUP_FREE});
    for (const EnforceNodeData& row : rows) entries.push_back({row.m_piece.m_index, row.m_group});
    return entries;
}
