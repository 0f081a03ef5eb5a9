/*
 * Builds the option sets of the system message in layers: Question starts from Notice and
 * CautiousQuestion from Question, so a change to Notice reaches both. Nothing appears until the
 * options are registered with UIManager. From then on a screen calls MainProc each frame before it
 * reads its own input.
 */
#include "menu/common/MenuMessage.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/LocaleTextNames.h"
#include "ui/UIManager.h"

using namespace LocaleTextNames;

MessageOptions MenuMessage::Notice(std::u16string _text) {
    return {._text = std::move(_text),
            ._type = eSysMesScene::Menu,
            ._btn_cnt = 1,
            ._text_yes = GetLocaleText(UTIL_OK_ID),
            ._wait_cancel = true,
            ._use_back_filter = true,
            ._filter_touch_cancel = true,
            ._use_back_btn = true};
}

MessageOptions MenuMessage::Question(std::u16string _text, int _yes_text_id, std::function<void()> _func_yes) {
    MessageOptions options = Notice(std::move(_text));
    // Sets only what differs from Notice; the backdrop, the back button and the cancel settings
    // stay as they are there.
    options._btn_cnt = 2;
    options._text_yes = GetLocaleText(_yes_text_id);
    options._func_yes = std::move(_func_yes);
    options._text_no = GetLocaleText(UTIL_CANCEL_ID);
    return options;
}

MessageOptions MenuMessage::CautiousQuestion(std::u16string _text, int _yes_text_id, std::function<void()> _func_yes) {
    MessageOptions options = Question(std::move(_text), _yes_text_id, std::move(_func_yes));
    options._overwrite_cur_no = MessageOptions::CURSOR_ON_NO;
    return options;
}

void MenuMessage::Refuse(const MessageOptions& _reason) {
    AudioManager& audio = *AudioManager::Instance();
    // Comes before the new sound, so that the refusal isn't heard together with a confirmation.
    audio.SE_RegisterFadeOut(ConstantName::SE_CURSOR_CONFIRM, 0);  // that of the pressed button
    audio.SE_Play(SE_REFUSED);
    UIManager::Instance()->SysMes_Register(_reason);
}

bool MenuMessage::MainProc() {
    UIManager& ui_m = *UIManager::Instance();
    if (!ui_m.SysMes_IsEnabled()) return false;
    ui_m.SysMes_InputProcess();
    return true;
}
