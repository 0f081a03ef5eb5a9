#pragma once

#include <string>

#include "app/base/Util_Game.h"

/// Names and rules of the elements.
namespace eElem_Ext {

const std::u16string& GetName(Util_Game::eElem _e);
/// Returns the lasting status that resists this element, or `None`.
constexpr Util_Game::eSkl_Eff_FlgSts GetResistType(Util_Game::eElem _e) {
    using enum Util_Game::eSkl_Eff_FlgSts;
    constexpr Util_Game::eSkl_Eff_FlgSts TYPES[] = {Rst_Elem_Ground, Rst_Elem_Water, Rst_Elem_Fire, Rst_Elem_Wind};
    const int number = static_cast<int>(_e) - static_cast<int>(Util_Game::eElem::Ground);
    return number >= 0 && number < 4 ? TYPES[number] : None;
}
/// Returns true if filter panels offer the element.
constexpr bool IsSortIncluding(Util_Game::eElem _e, bool _none_ret) {
    return _e == Util_Game::eElem::None ? _none_ret : _e != Util_Game::eElem::Max;
}

}  // namespace eElem_Ext
