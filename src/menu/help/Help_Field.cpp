/*
 * Fills in the text of the page on the field before the base class styles it. The texts for
 * movement, pad and touch are put in as they are, the key names with a colon before them.
 */
#include "menu/help/Help_Field.h"

#include "app/locale/LocaleTextNames.h"

COMPONENT(Help_Field)

using namespace LocaleTextNames;

void Help_Field::PreSet() {
    // The placeholders are matched by their wording, so a change here needs the same change in the
    // locale text.
    SetBody(HELP_FIELD_TEXT_ID, {{u"【置換：移動説明】", GetLocaleText(HELP_FIELD_ADD_ID)},
                                 {u"【置換：パッド操作】", GetLocaleText(HELP_FIELD_PAD_MOVE_ID)},
                                 {u"【置換：タッチ操作】", GetLocaleText(HELP_FIELD_TOUCH_MOVE_ID)},
                                 {u"【置換：Aキー】", ReplaceKey(KEY_A_ID)},
                                 {u"【置換：Yキー】", ReplaceKey(KEY_Y_ID)},
                                 {u"【置換：L1キー】", ReplaceKey(KEY_L1_ID)},
                                 {u"【置換：左キー】", ReplaceKey(KEY_STICK_L_ID)}});
}
