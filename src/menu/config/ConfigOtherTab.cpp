/*
 * Runs the rows for the title, language, version and the pages outside the game, and shows only
 * those that apply. Press picks the action by the button's group. Going to the title and changing
 * the language first pass through Ask, which opens a question and takes the cursor from the column
 * meanwhile. The language buttons mark the choice stored for the next play, which need not be the
 * language now in use.
 */
#include "menu/config/ConfigOtherTab.h"

#include "app/locale/FillText.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"
#include "app/services/Review.h"
#include "app/services/VesmorEula.h"
#include "app/services/VesmorOtoiawase.h"
#include "menu/common/ButtonColumn.h"
#include "menu/common/MenuMessage.h"
#include "menu/config/ShowChoice.h"
#include "platform/device/Device.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(ConfigOtherTab)

using namespace LocaleTextNames;

void ConfigOtherTab::Initialize(std::function<void()> _func_title_back) {
    m_func_title_back = std::move(_func_title_back);
    m_title_back->SetActive(m_func_title_back != nullptr);
    m_eula->SetActive(VesmorEula::HasPrivacy());
    m_mail->SetActive(VesmorOtoiawase::CanWrite());
    m_review->SetActive(Review::HasStore());
    SetupLanguages();
    SetVersion(true);
    // The column is set up last, when it is settled which rows and language buttons are shown.
    Get<ButtonColumn>()->Initialize();
}

void ConfigOtherTab::SetupLanguages() {
    const LocaleManager& locale_m = *LocaleManager::Instance();
    const std::vector<bool>& enables = locale_m.m_selfObject->m_languageEnables;
    m_language->SetActive(locale_m.CheckEnable());
    const Object& btns = m_lan_layout->Owner();
    for (int i = 0; i < btns.ChildCount(); ++i) {
        // The size test must come first, as it guards the index. With 4 buttons and 2 entries, the
        // last two buttons are hidden.
        btns.ChildAt(i)->SetActive(i < std::ssize(enables) && enables[static_cast<size_t>(i)]);
    }
    // Runs after the buttons are switched, so that it arranges those that are shown now.
    m_lan_layout->RunLayout();
    ShowLanguage();
}

void ConfigOtherTab::ShowLanguage() {
    const int chosen = SaveDataManager::Instance()->Sys_GetLocaleNextPlay();
    for (ButtonDarkState* choice : m_lan_layout->Owner().AllBelow<ButtonDarkState>(true)) {
        // The select index of a language button must be the number of its language, as it is
        // compared with the stored one here and goes to AskLanguage on a press.
        ShowChoice(*choice, choice->Get<Btn_Default>()->SelectIndex == chosen);
    }
}

void ConfigOtherTab::Press(int _group, int _select) {
    switch (static_cast<eOtherBtn>(_group)) {
        case eOtherBtn::TitleBack:
            return Ask(GetLocaleText(CONFIG_TITLE_BACK_TEXT_ID), CONFIG_TITLE_BACK_YES_ID, CONFIG_TITLE_BACK_NO_ID,
                       m_func_title_back);
        case eOtherBtn::Version:
            // The text itself is the state: empty means hidden, so one tap shows the version and
            // the next hides it.
            return SetVersion(m_version->Get().empty());
        case eOtherBtn::Eula:
            return VesmorEula::ShowPrivacy();
        case eOtherBtn::Mail:
            return OpenMail();
        case eOtherBtn::Review:
            return Review::RequestReview(true, false);
        case eOtherBtn::Language:
            return AskLanguage(_select);
    }
}

void ConfigOtherTab::SetVersion(bool _show) {
    // A version that can't be converted to UTF-16 leaves its place in the text empty.
    const std::u16string version = Utf16(Device::Version()).value_or(u"");
    m_version->Set(_show ? FillText(CONFIG_VERSION_TITLE_VERSION_ID, {{u"【バージョン】", version}}) : u"");
}

void ConfigOtherTab::OpenMail() {
    // After a mail opened at second 10, taps are ignored up to and including second 11. An ignored
    // tap doesn't prolong the wait.
    if (Clock::Now() <= m_mail_tap_wait) return;
    m_mail_tap_wait = Clock::Now() + MAIL_NEXT_WAIT;
    VesmorOtoiawase::Otoiawase();
}

void ConfigOtherTab::AskLanguage(int _language) {
    // The order must follow the language numbers. at() throws for a number outside 0 to 3 instead
    // of reading past the array.
    constexpr std::array NAME_IDS = {LOCALE_JA_NAME_ID, LOCALE_EN_NAME_ID, LOCALE_CN_NAME_ID, LOCALE_TW_NAME_ID};
    const std::u16string& name = GetLocaleText(NAME_IDS.at(static_cast<size_t>(_language)));
    // The language is bound to the callback now, but nothing is stored until the player confirms.
    Ask(FillText(CONFIG_LAN_DIALOG_TEXT_ID, {{u"【言語】", name}}), CONFIG_LAN_DIALOG_YES_ID, CONFIG_LAN_DIALOG_NO_ID,
        std::bind_front(WeakCall(this, &ConfigOtherTab::ChooseLanguage), _language));
}

void ConfigOtherTab::ChooseLanguage(int _language) {
    // Comes before ShowLanguage, which reads the choice back to mark its button.
    LocaleManager::Instance()->SetNextPlayLanguage(static_cast<eLocaleLanguage>(_language));
    ShowLanguage();
}

void ConfigOtherTab::Ask(std::u16string _text, int _yes_text_id, int _no_text_id, std::function<void()> _func_yes) {
    const Ref<ButtonColumn> column = Get<ButtonColumn>();
    column->SetCursorEnable(false);
    MessageOptions question = MenuMessage::CautiousQuestion(std::move(_text), _yes_text_id, std::move(_func_yes));
    // Replaces the general cancel text that Question has put in.
    question._text_no = GetLocaleText(_no_text_id);
    // Takes back what Notice has switched on.
    question._filter_touch_cancel = false;
    // Holds the column instead of this and tests it first, since the screen may be gone by the
    // time the callback runs.
    question._func_util = [column] {
        if (column) column->SetCursorEnable(true);
    };
    UIManager::Instance()->SysMes_Register(question);
}
