/*
 * Applies wording, size and colour by id, first on creation and again on each UpdateLocale. The
 * colour lookup takes no language.
 */
#include "app/locale/LocaleText.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"

COMPONENT(LocaleText)

void LocaleText::OnCreate() {
    // The base class sets itself up first, so that the localised values are applied last.
    Text::OnCreate();
    UpdateLocale();
}

void LocaleText::UpdateLocale() { UpdateLocale(LocaleManager::m_now_language); }

void LocaleText::UpdateLocale(eLocaleLanguage _e) {
    if (m_textID != -1) Set(LocaleTextNames::GetShownText(m_textID, _e));
    if (m_fontSizeID != -1) SetSize(LocaleFontNames::GetLocaleFont_Size(m_fontSizeID, _e));
    if (m_font_color_id != -1) SetColor(LocaleFontNames::GetLocaleFont_Color(m_font_color_id));
}
