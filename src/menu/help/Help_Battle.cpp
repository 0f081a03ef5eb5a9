/*
 * Fills in the battle page's text before the base class styles it. Each pair names a placeholder
 * and the text that replaces it, so the placeholder must match the locale text to the letter.
 */
#include "menu/help/Help_Battle.h"

#include "app/locale/LocaleTextNames.h"

COMPONENT(Help_Battle)

using namespace LocaleTextNames;

void Help_Battle::PreSet() {
    SetBody(HELP_BTL_P2_TEXT_ID, {{u"【置換：逃げる】", GetLocaleText(HELP_BTL_P2_ESC_ID)},
                                  {u"【置換：オート戦闘】", GetLocaleText(HELP_BTL_P2_AUTO_ID)},
                                  {u"【置換：倍速戦闘】", GetLocaleText(HELP_BTL_P2_SPEED_ID)},
                                  {u"【置換：戦闘ログ】", GetLocaleText(HELP_BTL_P2_LOG_ID)},
                                  {u"【置換：Xキー】", ReplaceKey(KEY_X_ID)},
                                  {u"【置換：L1キー】", ReplaceKey(KEY_L1_ID)},
                                  {u"【置換：L2キー】", ReplaceKey(KEY_L2_ID)},
                                  {u"【置換：R1キー】", ReplaceKey(KEY_R1_ID)}});
}
