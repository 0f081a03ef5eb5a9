#pragma once

class LocaleText;

/// Sets a cell's text in a colour of LocaleFontNames. Every colour but the text's own gets its outline, without which
/// grey can't be read on paper.
void SetCellTextColor(LocaleText& _text, int _color_id);
/// Greys a cell's text, or gives it back its own colour.
void SetCellTextGray(LocaleText& _text, bool _is_gray);
