/*
 * Sizes a tutorial window from its text, which has to be set before its preferred size is
 * measured.
 */
#include "quartz/TutorialBalloon.h"

#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"

COMPONENT(TutorialBalloon)

void TutorialBalloon::Fit() {
    constexpr float TITLE_GAP = 10;
    m_text->SetText(LocaleTextNames::GetLocaleText(m_locale_text_id));
    Text& text = *m_text->GetTextCtrl();
    const Vec2 size = {text.PreferredWidth(), text.PreferredHeight()};
    const float title = m_title ? m_title->Place().Size().y + TITLE_GAP : 0;
    text.Place().SetSizeDelta(size);
    // With a title 30 high, the window grows by 40 and the text moves by 20, so the extra height
    // all lies on the title's side.
    text.Place().SetAnchored({0, -title / 2});
    m_window->SetSizeDelta(size + m_margin + Vec2{0, title});
}
