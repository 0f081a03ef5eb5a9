/*
 * Builds on the notice and question of MenuMessage, adding the scene type and a button label.
 */
#include "field/map/FieldMessage.h"

#include "app/locale/LocaleTextNames.h"
#include "menu/common/MenuMessage.h"

using namespace LocaleTextNames;

MessageOptions FieldMessage::Tell(std::u16string _text, eSysMesScene _type) {
    MessageOptions options = MenuMessage::Notice(std::move(_text));
    options._type = _type;
    // This label serves every notice unless the caller replaces it before registering the message.
    options._text_yes = GetLocaleText(MAP_RIDER_CANT_RIDE_OFF_YES_ID);
    return options;
}

MessageOptions FieldMessage::AskYesNo(std::u16string _text, int _yes_id, std::function<void()> _func_yes, int _no_id,
                                      eSysMesScene _type) {
    MessageOptions options = MenuMessage::Question(std::move(_text), _yes_id, std::move(_func_yes));
    options._type = _type;
    // Question has already taken the yes id, so only the other label is left to set.
    options._text_no = GetLocaleText(_no_id);
    return options;
}
