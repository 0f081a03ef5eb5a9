/*
 * Colours a cell's text and switches its outline to match.
 */
#include "menu/common/CellText.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleText.h"

void SetCellTextColor(LocaleText& _text, int _color_id) {
    _text.SetColor(LocaleFontNames::GetLocaleFont_Color(_color_id));
    // A text may have no outline. Going back to the text's own colour switches it off again.
    if (RoundOutline* outline = _text.Get<RoundOutline>()) outline->SetEnabled(_color_id != _text.m_font_color_id);
}

void SetCellTextGray(LocaleText& _text, bool _is_gray) {
    SetCellTextColor(_text, _is_gray ? LocaleFontNames::UTIL_COLOR_GRAY_ID : _text.m_font_color_id);
}
