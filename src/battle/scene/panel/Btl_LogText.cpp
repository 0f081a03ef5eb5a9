/*
 * Fills, measures and moves a log entry of either kind. The text has to be written and the width
 * set before `FitHeight`, which measures both.
 */
#include "battle/scene/panel/Btl_LogText.h"

#include "app/base/Util_Extension.h"
#include "app/locale/LocaleFontNames.h"
#include "battle/scene/panel/sLogEntry.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"

UIRect& Btl_LogText::Place() const { return *Get<UIRect>(); }
float Btl_LogText::GetHeight() const { return Place().Size().y; }
// Tops count downwards but anchored positions upwards, so a top of 45 becomes -45.
void Btl_LogText::SetTop(float _top) { Util_Extension::SetAnchoredPositionY(Place(), -_top); }

void Btl_LogText::Write(const sLogEntry& _entry, bool _is_quick) {
    using namespace LocaleFontNames;
    m_name->Set(_entry.m_chr_name);
    m_name->SetColor(GetLocaleFont_Color(_entry.m_is_aly ? BTL_LOG_ALY_COLOR_ID : UTIL_COLOR_RED_ID));
    m_text->Set(_entry.GetText(_is_quick));
    m_text->SetColor(_entry.GetTextColor());
}

// A preferred height of 60 and a size delta of -30 make 60 + 30 = 90.
void Btl_LogText::FitHeight() {
    // The text fills the rectangle but for its margins and the name.
    Util_Extension::SetSizeDeltaH(Place(), m_text->PreferredHeight() - m_text->Place().SizeDelta().y);
}

// Only makes the task; the caller has to start or await it.
Task Btl_LogText::Slide(float _from_x, float _to_x, float _time) {
    return TimedChange(
        _time, [=, this](float rate) { Util_Extension::SetAnchoredPositionX(Place(), Lerp(_from_x, _to_x, rate)); });
}
