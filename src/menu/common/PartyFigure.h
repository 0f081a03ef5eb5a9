#pragma once

#include "platform/object/Object.h"

/// The standing figure of a party member on a menu screen.
namespace PartyFigure {

/// Returns true for the one character whose figure is larger than the others and needs a place of its own.
constexpr bool IsLarge(int _chr_id) { return _chr_id == 3; }
/// Replaces `_figure` by the character's figure, below `_parent`. It leaves none for -1, and for a character whose
/// graphics are not loaded.
void Show(Object& _parent, Ref<Object>& _figure, int _chr_id);

}  // namespace PartyFigure
