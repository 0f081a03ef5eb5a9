#pragma once

#include <functional>
#include <string>

#include "platform/object/Component.h"

class DirectionalLayoutGroupCustom;
class Text;

/// The second tab of the settings: the way to the title, language, version and the pages outside the game. It stands
/// beside a ButtonColumn.
class ConfigOtherTab : public Component {
public:
    enum class eOtherBtn { TitleBack = 0, Version = 1, Eula = 2, Mail = 3, Review = 4, Language = 6 };
    static constexpr double MAIL_NEXT_WAIT = 1;  ///< seconds in which a second tap opens no second mail

    /// Hides the row that leads to the title when `_func_title_back` is empty, and those for which the system has no
    /// page.
    void Initialize(std::function<void()> _func_title_back);
    void Press(int _group, int _select);

private:
    void SetupLanguages();
    void ShowLanguage();
    void SetVersion(bool _show);
    void OpenMail();
    void AskLanguage(int _language);
    void ChooseLanguage(int _language);
    void Ask(std::u16string _text, int _yes_text_id, int _no_text_id, std::function<void()> _func_yes);

    Ref<Object> m_title_back, m_language, m_eula, m_mail, m_review;
    Ref<DirectionalLayoutGroupCustom> m_lan_layout;  // its children are the buttons, in the order of eLocaleLanguage
    Ref<Text> m_version;
    FIELDS(m_title_back, m_language, m_eula, m_mail, m_review, m_lan_layout, m_version)
    std::function<void()> m_func_title_back;
    double m_mail_tap_wait = 0;
};
