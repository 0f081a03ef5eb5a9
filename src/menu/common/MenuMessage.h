#pragma once

#include <functional>
#include <string>

#include "event/window/MessageOptions.h"

/// The usual forms of the system message. The functions return the usual options; a caller changes what it needs and
/// passes them to UIManager::SysMes_Register.
namespace MenuMessage {

constexpr int SE_REFUSED = 118;

/// Returns a message with one "OK" button, over a backdrop that ignores taps.
MessageOptions Notice(std::u16string _text);
/// Returns a question with a confirming button, a cancelling one and a back button.
MessageOptions Question(std::u16string _text, int _yes_text_id, std::function<void()> _func_yes);
/// Returns a Question whose cursor starts on the cancelling button, for steps that can't be taken back.
MessageOptions CautiousQuestion(std::u16string _text, int _yes_text_id, std::function<void()> _func_yes);
/// Shows why something can't be done, with the low sound for it.
void Refuse(const MessageOptions& _reason);
/// Runs the input of an open message. Returns true when there is one, and the screen must then skip its own input.
bool MainProc();

}  // namespace MenuMessage
