#pragma once

#include <string>

#include "event/window/MessageOptions.h"

/// The two forms of system message that the field opens. Both darken the screen, ignore touches beside the window, have
/// a back button and take an answer at once. Change what differs, then pass the options to UIManager::SysMes_Register.
namespace FieldMessage {

/// Returns a notice with one button.
MessageOptions Tell(std::u16string _text, eSysMesScene _type = eSysMesScene::Field_UI_Skip);
/// Returns a question with two buttons, labelled by text ids.
MessageOptions AskYesNo(std::u16string _text, int _yes_id, std::function<void()> _func_yes, int _no_id,
                        eSysMesScene _type = eSysMesScene::Field_UI_Skip);

}  // namespace FieldMessage
