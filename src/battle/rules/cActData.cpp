/*
 * Fills the first free place, marked -1, and counts the places that are not free.
 */
#include "battle/rules/cActData.h"

#include <algorithm>

void cActData::AddTgt(int _p) {
    auto free = std::find(m_tgts_p.begin(), m_tgts_p.end(), -1);
    if (free != m_tgts_p.end()) *free = _p;
}

int cActData::GetTgtLen() const {
    return TGT_P_LEN - static_cast<int>(std::count(m_tgts_p.begin(), m_tgts_p.end(), -1));
}
