/*
 * Runs the message window from its settings to its answer. The register methods gather settings in
 * m_next, and Register moves them to m_now, lays the window out and fades it in. InputProcess then
 * hands each frame to TapProcess or ButtonProcess, and both end in Finish, which runs the
 * callbacks and then turns the page or closes. m_task holds the one fade, page change or wait that
 * is running, and no input is taken meanwhile. A callback may call Register itself, so Finish has
 * to find out afterwards whether the window still belongs to the old message.
 */
#include "event/window/SysMesController.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleFontNames.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/Button.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Down.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"
#include "ui/input/TouchManager.h"

COMPONENT(SysMesController)

namespace {

constexpr float WINDOW_ADD_SIZE = 250, WINDOW_ADD_LOW_Y = 170, WINDOW_MIN_SIZE_W = 650, WINDOW_ADD_SIZE_ICON_Y = 60;
constexpr float WINDOW_POS_DEF_Y = 0, WINDOW_POS_BTN_Y = 70, WINDOW_POS_LOW_Y = 40;
constexpr float TEXT_POS_Y_DEF = 0, TEXT_POS_Y_ICON_TOP = -30, TEXT_POS_Y_ICON_BTM = 45;
constexpr float BTN_MIN_W = 320, BTN_MIN_H = 115, BTN_TEXT_MARGIN_W = 168, BTN_MARGIN_CENTER = 70;
constexpr float PAPER_BESIDE_BTN = 100, PAPER_BELOW_BTN = 44;  // the cursor stands beside a button
constexpr float ICON_TOP_Y = 7.5f, ICON_BTM_Y = -32.5f;
constexpr float FAD_TIME = 0.1f, MULTI_HIDE_TIME = 0.3f, WAIT_TIME = 0.5f;
constexpr float TAP_FLASH_TIME = 2;
constexpr std::string_view CVS_ORDER_DEF = "Message", CVS_ORDER_OVERLAY = "Notice";
constexpr std::u16string_view LINE_BREAK = u"%r";

/// Calls a copy of the callback, since it may open another message.
void Run(std::function<void()> func) {
    if (func) func();
}

}  // namespace

void SysMesController::Initialize() {
    ResetBtnFunction();
    m_canvas->SetEnabled(false);
    m_enable = false;
    m_next = {};
}

// Stopping the task also drops what it would do at its end. A closing fade that is still running
// would otherwise disable the canvas under the next message.
void SysMesController::ResetBtnFunction() {
    m_task.Stop();
    m_options._func_yes = m_options._func_no = m_options._func_util = {};
}

// Settings

void SysMesController::Fad_Register(bool _fade_in, bool _fade_out, float _in_time, float _out_time) {
    // No fade gives 0, a negative time gives the default of 0.1, and another time is kept: (true,
    // -1) becomes 0.1 and (true, 0.5) stays 0.5.
    const auto time = [](bool fades, float wanted) { return !fades ? 0 : wanted < 0 ? FAD_TIME : wanted; };
    m_next.FadeIn = time(_fade_in, _in_time);
    m_next.FadeOut = time(_fade_out, _out_time);
}

void SysMesController::MultiText_Register(int _page_cnt) {
    // Makes empty pages for the other overload to fill, so it has to be called first. A count of 0
    // or less leaves the list empty, and Register then falls back on the text of its options.
    m_next.Pages.assign(static_cast<size_t>(std::max(_page_cnt, 0)), {});
}

void SysMesController::MultiText_Register(int _page, const std::u16string& _text) {
    // A page outside the announced count is dropped. With a count of 2 only pages 0 and 1 are
    // taken.
    if (_page < 0 || _page >= static_cast<int>(m_next.Pages.size())) return;
    m_next.Pages[static_cast<size_t>(_page)] = Util::ReplaceText(_text, LINE_BREAK, u"\n");
}

void SysMesController::Icon_Register(int _id, eIconKind _type, const std::u16string& _text, bool _above) {
    m_next.HasIcon = true;
    m_next.IsIconAbove = _above;
    // Only the flags wait in m_next. The image and its text go straight into the widgets, which a
    // message that is still open uses too.
    ItemUIDataView::SetIcon(*m_icon_img, _type, _id);
    m_icon_text->Set(_text);
}

// Opening

void SysMesController::Register(const MessageOptions& _options) {
    ResetBtnFunction();
    m_options = _options;
    // Taking the settings also resets them, so an icon, pages or fades never carry over to the
    // message after this one.
    m_now = std::exchange(m_next, {});
    if (m_now.Pages.empty()) m_now.Pages = {Util::ReplaceText(_options._text, LINE_BREAK, u"\n")};
    m_page = 0;
    // Finish clears m_is_followed before it runs the callbacks. Finding it true afterwards means
    // that one of them came through here.
    m_enable = m_is_followed = true;
    m_evt_enable = m_now.IsEvent;
    m_hk_cross_btn_skip = false;
    UIManager::Instance()->ResetBtnData();  // an old press must not answer this message

    SetupScene(true);
    m_canvas->SetLayer(_options._is_fad_overlay ? CVS_ORDER_OVERLAY : CVS_ORDER_DEF);
    if (!m_canvas->IsEnabled()) m_cvs_group->SetAlpha(0);  // or else this message takes the place of the last one
    m_canvas->SetEnabled(true);
    // The order matters: SetupText measures the text and icon to size the window, SetupButtons
    // sets the button width, and SetupPaper reads both sizes.
    SetupIcon();
    SetupText();
    SetupButtons();
    SetupPaper();
    SetTapWaitEnable(false);
    SetFilterEnable(_options._use_back_filter);
    m_back_btn->SetActive(_options._use_back_btn);
    SetFadeEnable(true, m_now.FadeIn);
    SetWaitTime(m_now.FadeIn);
}

// Field hides and shows the map's UI, while Field_UI_Skip leaves it alone; both stop the player on
// opening. Closing goes by the same m_options, so the type must not change while the message is
// open.
void SysMesController::SetupScene(bool _opens) {
    if (MapScene* map = m_options._type == eSysMesScene::Field ? MapScene::Current() : nullptr) {
        _opens ? map->UI_HideProc(false, true) : map->UI_ShowProc(false, true);
    }
    const bool is_field = m_options._type == eSysMesScene::Field || m_options._type == eSysMesScene::Field_UI_Skip;
    if (_opens && is_field) CharacterManager::Instance()->Player_Stop();
}

void SysMesController::SetupIcon() {
    m_icon_text->Owner().SetActive(m_now.HasIcon);
    if (!m_now.HasIcon) return;
    // Above, the pivot is the text's lower edge and the anchor its parent's upper edge, so it
    // stands 7.5 over that edge. Below, both are turned round and it hangs 32.5 under the lower
    // edge.
    const float side = m_now.IsIconAbove ? 1 : 0;
    UIRect& place = m_icon_text->Place();
    Util_Extension::UpdatePreferredSize(*m_icon_text, true, false);
    place.SetPivot({0.5f, 1 - side});
    Util_Extension::SetAnchorBoth(place, {0.5f, side});
    Util_Extension::SetAnchoredPositionY(place, m_now.IsIconAbove ? ICON_TOP_Y : ICON_BTM_Y);
}

void SysMesController::SetupText() {
    // Takes the widest and the tallest page, so that the window keeps its size when pages turn.
    // With padding of 250 each way, pages of 500 by 80 and 700 by 40 need 750 by 330 and 950 by
    // 290, which gives 950 by 330.
    Vec2 size = {WINDOW_MIN_SIZE_W, 0};
    for (const std::u16string& page : m_now.Pages) {
        const Vec2 own = SizeOf(page);
        size = {std::max(size.x, own.x), std::max(size.y, own.y)};
    }
    const bool is_page = m_now.Pages.size() > 1;
    if (m_now.HasIcon) size.x = std::max(size.x, m_icon_text->PreferredWidth() + WINDOW_ADD_SIZE);
    if (m_now.HasIcon && !is_page) size.y += WINDOW_ADD_SIZE_ICON_Y;
    m_window->SetSizeDelta(size);
    const float text_y = m_now.IsIconAbove ? TEXT_POS_Y_ICON_TOP : TEXT_POS_Y_ICON_BTM;
    Util_Extension::SetAnchoredPositionY(m_text->Place(), m_now.HasIcon ? text_y : TEXT_POS_Y_DEF);
    m_text->SetColor(LocaleFontNames::GetLocaleFont_Color(LocaleFontNames::UTIL_COLOR_BROWN_ID));
    // A page change that Register cut off may have left the text's own group partly or wholly
    // transparent.
    m_text->Get<CanvasGroup>()->SetAlpha(1);
    SetText(m_now.Pages.front());
}

Vec2 SysMesController::SizeOf(const std::u16string& _text) const {
    // A low window with neither icon nor buttons gets 170 of extra height instead of 250.
    const bool is_flat = IsLow() && !m_now.HasIcon && m_options._btn_cnt == 0;
    return Vec2{m_text->PreferredWidth(_text), m_text->PreferredHeight(_text)} +
           Vec2{WINDOW_ADD_SIZE, is_flat ? WINDOW_ADD_LOW_Y : WINDOW_ADD_SIZE};
}

void SysMesController::SetText(const std::u16string& _text) {
    static constexpr eTextAlign ALIGNS[] = {eTextAlign::MiddleLeft, eTextAlign::MiddleCenter, eTextAlign::MiddleRight};
    // The number of the alignment picks the entry, so the table has to keep the enum's order.
    // Numbers outside it take the nearest end.
    m_text->SetAlign(ALIGNS[std::clamp(static_cast<int>(m_now.Align), 0, 2)]);
    m_text->Set(_text);
    Util_Extension::UpdatePreferredSize(*m_text, true, true);
}

void SysMesController::SetupButtons() {
    const auto count = static_cast<size_t>(std::clamp(m_options._btn_cnt, 0, 2));
    m_btn_space->SetActive(count > 0);
    if (count == 0) return;

    m_btn_text[0]->Set(m_options._text_yes);
    m_btn_text[1]->Set(m_options._text_no);
    // Both buttons share the width that the longer label needs. A label of 200 gives 368, while
    // one of 100 would give 268 and so stays at the minimum of 320.
    float width = BTN_MIN_W;
    for (size_t i = 0; i < count; ++i) width = std::max(width, m_btn_text[i]->PreferredWidth() + BTN_TEXT_MARGIN_W);
    for (size_t i = 0; i < m_btn_anim.size(); ++i) {
        Btn_Down& button = *m_btn_anim[i];
        button.Owner().SetActive(i < count);
        const float side = i == 0 ? 1 : -1;  // yes is right of the centre
        UIRect& place = *button.Get<UIRect>();
        place.SetSizeDelta({width, BTN_MIN_H});
        // Of two buttons, yes has its left edge 70 right of the centre and no has its right edge
        // 70 left of it, which leaves a gap of 140 whatever their width. A single button is
        // centred.
        place.SetPivot({count == 1 ? 0.5f : (1 - side) / 2, 0.5f});
        place.SetAnchored({count == 1 ? 0 : BTN_MARGIN_CENTER * side, 0});
        button.Reset();
    }
    SetBtnSe(ConstantName::SE_CURSOR_CONFIRM, ConstantName::SE_CANCEL);
    m_hk->Initialize(m_options._overwrite_cur_no);
}

/// Stretches the paper around the buttons, which hang at the lower edge of the window.
void SysMesController::SetupPaper() {
    Vec2 size = m_window->SizeDelta();
    if (m_btn_space->IsActive()) {
        const float button = m_btn_anim[0]->Get<UIRect>()->SizeDelta().x;
        // Two buttons of 320 make a row of 2 * (320 + 70) = 780, and the paper is then at least
        // 980 wide.
        const float row = m_options._btn_cnt > 1 ? 2 * (button + BTN_MARGIN_CENTER) : button;
        size.x = std::max(size.x, row + 2 * PAPER_BESIDE_BTN);
        // Adds the half of the button that lies below its centre, a margin of 44, and the distance
        // the button row hangs down. A row at y -20 adds 57.5 + 44 + 20 = 121.5.
        size.y += BTN_MIN_H / 2 + PAPER_BELOW_BTN - m_btn_space->Get<UIRect>()->Anchored().y;
    }
    m_paper->SetSizeDelta(size);
    SetPlace(size.y);
}

bool SysMesController::IsLow() const {
    return m_evt_enable && m_options._type == eSysMesScene::Field && !m_options._use_back_filter;
}

void SysMesController::SetPlace(float _paper_height) {
    const bool is_low = IsLow();
    Util_Extension::SetAnchorBoth(*m_window, {0.5f, is_low ? 0 : 0.5f});
    const float centred = m_options._btn_cnt > 0 ? WINDOW_POS_BTN_Y : WINDOW_POS_DEF_Y;
    // The paper hangs from the window's upper edge.
    const float low = WINDOW_POS_LOW_Y + _paper_height - m_window->SizeDelta().y / 2;
    // Keeps the paper's lower edge 40 above the bottom, given a centred pivot. With a window 300
    // high and paper of 400, the centre goes to 40 + 400 - 150 = 290; the upper edge is then at
    // 440 and the paper ends at 40.
    Util_Extension::SetAnchoredPositionY(*m_window, is_low ? low : centred);
}

void SysMesController::SetBtnSe(int _yes, int _no) {
    m_btn_anim[0]->SeName = _yes;
    m_btn_anim[1]->SeName = _no;
}

void SysMesController::SetFilterEnable(bool _enable) {
    // Written back to the options because ClickByBackKey and IsLow read the setting there, also
    // when it changes while the message is open.
    m_options._use_back_filter = _enable;
    m_back_filter->Owner().SetActive(_enable);
    // With _filter_touch_cancel the filter is still shown but takes no presses.
    m_back_filter->Interactable = !m_options._filter_touch_cancel;
}

void SysMesController::SetFadeEnable(bool _in, float _time) {
    std::function<void()> closed;
    if (!_in) closed = [this] { m_canvas->SetEnabled(false); };
    m_task.Stop();
    // Starts from the present alpha, so a message that replaces a visible one doesn't flicker.
    // Only the fade out disables the canvas, and only at its end.
    Start(m_task, Util::FadeGroup(m_cvs_group, m_cvs_group->Alpha(), _in ? 1 : 0, _time, std::move(closed)));
}

void SysMesController::SetWaitTime(float _extra) {
    // After a fade in of 0.1 input is taken 0.6 seconds from now. _wait_cancel drops the timer,
    // but InputProcess still waits for the running task.
    m_wait_timer = m_options._wait_cancel ? 0 : Clock::Now() + _extra + WAIT_TIME;
}

void SysMesController::SetTapWaitEnable(bool _enable) {
    Util_Extension::SetAlpha(*m_tap_img,
                             _enable ? Util::Pingpong(TAP_FLASH_TIME * static_cast<float>(Clock::Now()), 1) : 0);
}

// Answers

bool SysMesController::InputProcess() {
    if (!m_enable) return true;
    if (m_task || Clock::Now() < m_wait_timer) return false;
    return m_options._btn_cnt > 0 ? ButtonProcess() : TapProcess();
}

bool SysMesController::TapProcess() {
    SetTapWaitEnable(true);
    if (GamePadController::GetNowKey_Android_Back() && GamePadController::PUSH_CROSS_ONE()) {
        // The talk that goes on behind the message must not answer the same press.
        if (EventManager* events = EventManager::Instance()) events->m_backkey_repeat_cancel = true;
        return Finish(false, false);
    }
    // Whatever the script opens next must not answer the same press.
    if (TouchManager::Instance()->CheckTouch(eTouch::Click) || GamePadController::PUSH_CIRCLE_ONE_CLEAR()) {
        return Finish(false, false);
    }
    if (!m_options._use_back_btn) return false;
    // The press becomes a click on the back button, so that pad and touch both arrive as the
    // Menu_Back event read below.
    if (GamePadController::PUSH_CROSS_ONE()) UIManager::RequestBtnClick(m_back_btn);
    const int pushed = UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique, false);
    return pushed == static_cast<int>(eButtonUniqueType::Menu_Back) && Finish(false, false);
}

bool SysMesController::ButtonProcess() {
    m_hk->KeyProc();
    // The back key also goes through a click, which leaves the switch below as the one place where
    // answers are decided.
    if (!m_hk_cross_btn_skip && GamePadController::PUSH_CROSS_ONE()) ClickByBackKey();
    switch (static_cast<eButtonUniqueType>(UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique, false))) {
        case eButtonUniqueType::Menu_Common_Yes:
            return Finish(true, false);
        case eButtonUniqueType::Menu_Common_No:
            return Finish(false, true);
        case eButtonUniqueType::Menu_Back:
            // Back counts as no. With _is_no_unique_func the callback for no is dropped first, so
            // that only _func_util runs.
            if (m_options._is_no_unique_func) m_options._func_no = {};
            return Finish(false, true);
        default:
            return false;
    }
}

void SysMesController::ClickByBackKey() {
    // The back key goes to the back button if there is one, else to the filter if that takes
    // touches, else to the last button: no out of two, or the only one.
    const bool takes_touches = m_options._use_back_filter && !m_options._filter_touch_cancel;
    const size_t last = m_options._btn_cnt > 1 ? 1 : 0;
    UIManager::RequestBtnClick(m_options._use_back_btn ? m_back_btn
                               : takes_touches         ? Ref<Object>(m_back_filter->Owner())
                                                       : Ref<Object>(m_btn_anim[last]->Owner()));
}

bool SysMesController::Finish(bool _run_yes, bool _run_no) {
    const bool had_input = UIManager::GetEventSystemEnable();
    // Copied before the answers run, because a Register inside them replaces m_options and this
    // callback belongs to the old message.
    const std::function<void()> func_util = m_options._func_util;
    m_is_followed = false;
    if (_run_yes) Run(m_options._func_yes);
    if (_run_no) Run(m_options._func_no);
    // Runs after either answer, even if that answer has opened another message. A plain tap passes
    // false twice and runs no callback.
    if (_run_yes || _run_no) Run(func_util);
    // A second button that was pressed as well must not answer what comes next.
    for (Btn_Animated* button : m_canvas->Owner().AllBelow<Btn_Animated>(false)) button->StopAnim();
    UIManager::Instance()->ResetBtnData();
    // The window, the task and the options now belong to the next message, so nothing below may
    // touch them. The old message still counts as closed.
    if (m_is_followed) return true;

    SetTapWaitEnable(false);
    // Of three pages, m_page 0 and 1 lead to another page, and at 2 the test 3 < 3 fails and the
    // message closes.
    if (m_page + 1 < m_now.Pages.size()) {
        Start(m_task, Util::FadeGroup(m_text->Get<CanvasGroup>(), 1, 0, MULTI_HIDE_TIME, [this] { TurnPage(); }));
        return false;
    }
    SetupScene(false);
    // Has to come before the closing fade or wait starts, since it stops m_task.
    ResetBtnFunction();
    // An answer that turns the input off leads to another screen.
    const bool leads_away = had_input && !UIManager::GetEventSystemEnable();
    leads_away ? StayUntilDark() : SetFadeEnable(false, m_now.FadeOut);
    // The message counts as closed from here on, though its canvas stays up until the task has
    // ended.
    m_enable = false;
    return true;
}

/// Leaves the message to the fade that is about to begin. Without it the screen behind would light up before that.
void SysMesController::StayUntilDark() {
    m_canvas->SetLayer(CVS_ORDER_DEF);
    Start(m_task, CloseInTheDark());
}

// Ends when the fade has reached 1, or when input is enabled again, so that the message isn't left
// standing if the input returns first. The canvas then goes without a fade of its own.
Task SysMesController::CloseInTheDark() {
    while (!UIManager::GetEventSystemEnable() && FadeManager::Instance()->GetRange() < 1) co_yield -1;
    m_canvas->SetEnabled(false);
}

// Called when the old text has faded to 0, so the swap isn't seen.
void SysMesController::TurnPage() {
    SetText(m_now.Pages[++m_page]);
    Start(m_task, Util::FadeGroup(m_text->Get<CanvasGroup>(), 0, 1, FAD_TIME));
    // The new page takes input after 0.5 seconds, so that a quick second tap doesn't skip it,
    // unless _wait_cancel is set.
    SetWaitTime(0);
}
