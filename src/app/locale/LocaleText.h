#pragma once

#include "app/locale/LocaleUIInterface.h"
#include "platform/interface/Text.h"

/// A text whose wording, size and colour follow the language, by ids of LocaleTextNames and LocaleFontNames. -1 keeps
/// the template's value.
class LocaleText : public Text, public LocaleUIInterface {
public:
    void UpdateLocale() override;
    void UpdateLocale(eLocaleLanguage _e) override;

    int m_textID = -1, m_fontSizeID = -1, m_font_color_id = -1;
    FIELDS(m_textID, m_fontSizeID, m_font_color_id)

protected:
    void OnCreate() override;
};
