#pragma once

#include <string_view>

#include "platform/object/Object.h"

class Text;

// For the parts of a panel that a template may leave out: both do nothing for a null part.

void ShowPart(const Ref<Object>& _part, bool _show);
void SetPartText(const Ref<Text>& _part, std::u16string_view _text);
