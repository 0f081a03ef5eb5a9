#pragma once

#include <string_view>

#include "platform/object/FieldText.h"

namespace Util {

/// The colours that scripts name by number.
enum class eColorList {
    Black,
    White,
    Red,
    Blue,
    Yellow,
    Orange,
    Purple,
    Green,
    Pink,
    SkyBlue,
    GreenYellow,
    Gray,
    Brown,
    Transparence
};
ENUM(eColorList, Black, White, Red, Blue, Yellow, Orange, Purple, Green, Pink, SkyBlue, GreenYellow, Gray, Brown,
     Transparence)

}  // namespace Util

namespace eColorListExtension {

/// Returns white for an unknown value.
Color GetColor(Util::eColorList _color);
/// Returns the name for a text's colour tag, or an empty text for an unknown value.
std::u16string_view GetString(Util::eColorList _color);

}  // namespace eColorListExtension
