/*
 * Tests a list of event flags against the event manager, joined by And or Or, and reads such a
 * condition from text through ParseField into Register.
 */
#include "event/FlagChecker.h"

#include <algorithm>

#include "event/EventManager.h"
#include "platform/object/FieldText.h"

void FlagChecker::Register(eCheckType _type, std::vector<int> _nums) {
    m_check_type = _type;
    m_flags = std::move(_nums);
}

bool FlagChecker::Check() const { return Check(EventManager::Instance()); }

bool FlagChecker::Check(const EventManager* _evt_m) const {
    // all_of is true for an empty list, so And without flags needs this test to fail.
    if (m_flags.empty() || !_evt_m) return false;
    const auto holds = [&](int flag) { return _evt_m->CheckFlg(flag); };
    return m_check_type == eCheckType::And ? std::ranges::all_of(m_flags, holds) : std::ranges::any_of(m_flags, holds);
}

bool ParseField(std::string_view text, FlagChecker& value) {
    const std::vector<std::string_view> words = SplitList(text);
    if (words.size() < 2 || !(SameName(words[0], "And") || SameName(words[0], "Or"))) return false;
    std::vector<int> flags;
    for (const std::string_view word : std::span(words).subspan(1)) {
        // A bad number returns before Register, so value keeps its old condition.
        if (!ParseField(word, flags.emplace_back())) return false;
    }
    using enum FlagChecker::eCheckType;
    value.Register(SameName(words[0], "And") ? And : Or, std::move(flags));
    return true;
}
