#pragma once

#include <functional>
#include <vector>

#include "menu/common/EntryScroll.h"
#include "quartz/list/EnforceNodeData.h"

/// The pieces that a quartz list offers, as they were in the inventory when it was made.
class QuartzRows {
public:
    struct sOptions {
        int _skip_index = -1;       ///< a piece to leave out
        bool _remove_cell = false;  ///< the list begins with the entry that empties a socket
        bool _show_equipped = true;
        bool _locked_first = true;  ///< under the default key; otherwise locked pieces come last
    };
    struct sOrder {
        eSort_Quartz m_key = eSort_Quartz::Default;
        bool m_is_asc = true;
    };

    explicit QuartzRows(const sOptions& _options);
    /// Returns the entries in their order. `_filter` is asked with the row of the quartz table.
    std::vector<sListEntry> CreateList(sOrder _order, const std::function<bool(int _id)>& _filter) const;

private:
    sOptions m_options;
    std::vector<EnforceNodeData> m_rows;  // worn pieces by wearer and socket, then the others by record
};
