/*
 * Passes a change on to a part only when its reference is set, which spares the panels a test for
 * each part.
 */
#include "menu/common/OptionalParts.h"

#include "platform/interface/Text.h"

void ShowPart(const Ref<Object>& _part, bool _show) {
    if (_part) _part->SetActive(_show);
}

void SetPartText(const Ref<Text>& _part, std::u16string_view _text) {
    if (_part) _part->Set(_text);
}
