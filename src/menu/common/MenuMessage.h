#pragma once

#include <functional>
#include <string>

#include "event/window/MessageOptions.h"

/// The system messages of the menus. The functions return the usual options; a caller changes what it needs and passes
/// them to UIManager::SysMes_Register.
namespace MenuMessage {

/// For `_overwrite_cur_no`: a question starts on its cancelling button.
constexpr int CURSOR_ON_NO = 1;

/// A message with one "OK" button, over a backdrop that ignores taps.
MessageOptions Notice(std::u16string _text);
/// A question with a confirming button, a cancelling one and a back button.
MessageOptions Question(std::u16string _text, int _yes_text_id, std::function<void()> _func_yes);
/// Runs the input of an open message. Returns true when there is one, and the screen must then skip its own input.
bool MainProc();

}  // namespace MenuMessage
