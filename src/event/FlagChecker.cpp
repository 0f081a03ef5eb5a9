#include "event/FlagChecker.h"

#include <algorithm>

#include "event/EventManager.h"

void FlagChecker::Register(eCheckType _type, std::vector<int> _nums) {
    m_check_type = _type;
    m_flags = std::move(_nums);
}

bool FlagChecker::Check() const { return Check(EventManager::Instance()); }

bool FlagChecker::Check(const EventManager* _evt_m) const {
    if (m_flags.empty() || !_evt_m) return false;
    const auto holds = [&](int flag) { return _evt_m->CheckFlg(flag); };
    return m_check_type == eCheckType::And ? std::ranges::all_of(m_flags, holds) : std::ranges::any_of(m_flags, holds);
}
