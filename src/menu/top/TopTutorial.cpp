/*
 * Runs the tutorial in two stages: ShowDescription opens the explanation with the cursor on its OK
 * button, then ShowHint swaps in the hint window. ShowHint neither activates the owner nor moves
 * the cursor, so it needs an active owner and a PointAt call for the next button. KeyProc serves
 * both stages.
 */
#include "menu/top/TopTutorial.h"

#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/interface/Button.h"
#include "platform/interface/Text.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(TopTutorial)

using namespace LocaleTextNames;

void TopTutorial::ShowDescription() {
    Owner().SetActive(true);
    m_desc_window->SetActive(true);
    m_sel_window->SetActive(false);
    m_desc_main_text->SetText(GetLocaleText(TUTO_QUARTZ_EQP_TOP_MAIN_ID));
    Text& text = *m_desc_main_text->GetTextCtrl();
    // The size depends on the text, so this has to follow SetText.
    Util_Extension::UpdatePreferredSize(text, false, true);
    Util_Extension::SetAnchoredPositionY(text.Place(), 0);
    m_desc_scroll->SetVerticalScrollBarActive();
    PointAt(*m_desc_btn_ok, false);
}

void TopTutorial::ShowHint() {
    constexpr Vec2 MARGIN = {200, 50};
    m_desc_window->SetActive(false);
    m_sel_window->SetActive(true);
    m_sel_text->Set(GetLocaleText(TUTO_QUARTZ_EQP_TOP_ID));
    // A text of 300 x 40 gives a window of 500 x 90.
    m_sel_window->Get<UIRect>()->SetSizeDelta(Vec2{m_sel_text->PreferredWidth(), m_sel_text->PreferredHeight()} +
                                              MARGIN);
}

void TopTutorial::PointAt(Button& _btn, bool _from_right) {
    m_self_connector->Register_BtnLength(1);
    m_self_connector->Register_Btn(0, _btn, BtnConnector::ATTACH_INIT, true, _btn.Owner().Child("guide"));
    m_self_connector->Initialize(0);
    // A scale of -1 mirrors the cursor; 1 undoes that from an earlier call.
    m_self_connector->GetCursorRect()->Owner().Place.SetScale({_from_right ? -1.0f : 1.0f, 1, 1});
}

void TopTutorial::KeyProc() {
    constexpr float SCROLL_PERCENT = 2;  // of the text, in each frame
    if (m_desc_window->IsActive()) {
        m_desc_scroll->HardkeyScroll(true, SCROLL_PERCENT, false, 0, ScrollRectCustom::eKeyAxis::Vertical);
    }
    m_self_connector->KeyProc();
    NoticeBackKey(m_backkey_repeat_cancel);
}
