/*
 * Finds the canvas, back button and title that the menu screens share, by fixed paths below the
 * owner. Open stores the menu and its map before it calls OnOpen, so a screen can read both while
 * it sets itself up.
 */
#include "menu/MenuBaseController.h"

#include "app/base/Util_Extension.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Text.h"

COMPONENT(MenuBaseController)

void MenuBaseController::Open(MenuScene& _menu) {
    m_menu = _menu;
    m_map = _menu.GetMap();
    OnOpen();
}

void MenuBaseController::Initialize(int _locale_text_id, int _locale_color_id) {
    m_self_canvas = Get<Canvas>();
    GetBackBtn();
    m_initialized = true;
    if (_locale_text_id != -1) SetTopText(_locale_text_id, _locale_color_id);
}

Ref<Object> MenuBaseController::GetBackBtn() {
    if (!m_back_btn) m_back_btn = Owner().Child("root/panel_back_btn/back_btn");
    return m_back_btn;
}

void MenuBaseController::SetTopText(int _locale_text_id, int _locale_color_id) {
    SetTopText(LocaleTextNames::GetLocaleText(_locale_text_id));
    // Comes second because the call above is what finds m_top_text.
    if (m_top_text) m_top_text->SetColor(LocaleFontNames::GetLocaleFont_Color(_locale_color_id));
}

void MenuBaseController::SetTopText(std::u16string_view _text) {
    if (const Object* line = Owner().Child("root/top_window/line")) m_top_line = line->Get<UIRect>();
    if (const Object* text = Owner().Child("root/top_window/text")) m_top_text = text->Get<Text>();
    if (!m_top_text) return;
    m_top_text->Set(_text);
    Util_Extension::UpdatePreferredSize(*m_top_text, true, false);
    if (m_top_line) Util_Extension::SetSizeDeltaW(*m_top_line, m_top_text->Place().Size().x + TOP_LINE_ADD_WIDTH);
}
