/*
 * Fills the names of the points and the shop into the page on the menu, so they follow the
 * locale's own terms.
 */
#include "menu/help/Help_Menu.h"

#include "app/locale/LocaleTextNames.h"

COMPONENT(Help_Menu)

using namespace LocaleTextNames;

void Help_Menu::PreSet() {
    SetBody(HELP_MENU_TEXT_ID, {{u"【置換：キー説明】", GetLocaleText(HELP_MENU_ADD_ID)},
                                {u"【置換：ポイント】", GetLocaleText(UTIL_POINT_NAME_ID)},
                                {u"【置換：ショップ名】", GetLocaleText(M_TOP_BTN_SHOP_ID)}});
}
