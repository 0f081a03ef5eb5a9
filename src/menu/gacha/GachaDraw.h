#pragma once

#include <vector>

/// What one draw has brought. Prizes are places in the table's list.
struct sGachaDraw {
    int m_tbl = -1;
    std::vector<int> m_result_list;       ///< in the order in which they were drawn
    std::vector<int> m_result_list_over;  ///< those of which a piece did not fit and was sold
    int m_result_auto_sell = 0;           ///< the gold of those sales
};
