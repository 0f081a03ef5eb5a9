#pragma once

/// Rules of the layer that only a programmer can break. The test build stops at a broken one, with a message and the
/// calls that led there. The player's build checks nothing.
namespace Rule {

[[noreturn]] void Broken(const char* what, const char* where);

inline void Check([[maybe_unused]] bool holds, [[maybe_unused]] const char* what, [[maybe_unused]] const char* where) {
#ifdef EMBERLAKE_CHECKS
    if (!holds) Broken(what, where);
#endif
}

}  // namespace Rule
