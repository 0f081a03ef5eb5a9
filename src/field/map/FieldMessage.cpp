#include "field/map/FieldMessage.h"

#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"

using namespace LocaleTextNames;

namespace {

MessageOptions Common(std::u16string text, eSysMesScene type) {
    return {._text = std::move(text),
            ._type = type,
            ._wait_cancel = true,
            ._use_back_filter = true,
            ._filter_touch_cancel = true,
            ._use_back_btn = true};
}

}  // namespace

MessageOptions FieldMessage::Tell(std::u16string _text, eSysMesScene _type) {
    MessageOptions options = Common(std::move(_text), _type);
    options._btn_cnt = 1;
    options._text_yes = GetLocaleText(MAP_RIDER_CANT_RIDE_OFF_YES_ID);
    options._func_util = [] {
        if (MapScene* map = MapScene::Current()) map->m_backkey_repeat_cancel = true;
    };
    return options;
}

MessageOptions FieldMessage::AskYesNo(std::u16string _text, int _yes_id, std::function<void()> _func_yes, int _no_id,
                                      eSysMesScene _type) {
    MessageOptions options = Common(std::move(_text), _type);
    options._btn_cnt = 2;
    options._text_yes = GetLocaleText(_yes_id);
    options._func_yes = std::move(_func_yes);
    options._text_no = GetLocaleText(_no_id);
    return options;
}
