/*
 * Types a message in a task: a step shows a character, follows a code or breaks a line that got
 * too wide, and the task then yields while a delay runs or a tap is awaited. Initialize must come
 * before TypeText, which writes to the text component at once. The printed count and the visible
 * front are positions in the plain text of the TypingView, which builds the string to show from
 * them. ReleaseWaiting and SetFastMode only set flags that later steps read.
 */
#include "event/talk/Quillpen.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Quillpen)

namespace {

constexpr char16_t CODE = u'%';
constexpr size_t CODE_LENGTH = 2;

float TalkSpeedRate() {
    switch (SaveDataManager::Instance()->Sys_GetTalkSpd()) {
        case 0:
            return 0.5f;
        case 2:
            return 2;
        default:
            return 1;
    }
}

}  // namespace

char16_t Quillpen::CodeAt(std::u16string_view text, size_t place) {
    // At the end of the text substr gives a shorter piece, so a last "%" is no code. The place may
    // equal the size of the text, but not exceed it.
    const std::u16string_view code = text.substr(place, CODE_LENGTH);
    const bool is_code = code.size() == CODE_LENGTH && code[0] == CODE && CODE_LETTERS.find(code[1]) != code.npos;
    return is_code ? code[1] : u'\0';
}

void Quillpen::Initialize(Text& _text_component, int _line_max_count, bool _over_width_line_break,
                          float _over_width_limit_size) {
    m_text_component = _text_component;
    m_line_max_count = _line_max_count;
    m_over_width_line_break = _over_width_line_break;
    m_over_width_limit_size = _over_width_limit_size;
    // This turns off the window's resizing, so call SetWindowSizeUpdate after Initialize.
    SetWindowSizeUpdate(false, nullptr, 0, 0);
}

void Quillpen::SetWindowSizeUpdate(bool _enable, Ref<UIRect> _rect, float _min_size_w, float _margin_size_w) {
    m_win_size_update = _enable;
    m_win_rect = _rect;
    m_win_min_size_w = _min_size_w;
    m_win_margin_size_w = _margin_size_w;
}

void Quillpen::TypeText(const std::u16string& _text, float _delay) {
    m_task.Stop();
    m_message = TypingView(_text);
    m_printed_count = m_visible_front_count = 0;
    m_wait_time = 0;
    m_line_count = m_line_break_count = 1;
    // Fast mode is reset too, so it has to be set again after each TypeText.
    m_is_line_break = m_waiting = m_skipping = m_fast_mode = m_finish_clear = false;
    // The talk speed is read once per message: setting 0 gives 0.01 seconds per character, 2 gives
    // 0.04, others 0.02.
    m_default_print_delay = _delay > 0 ? _delay : PRINT_DEFAULT_SETTING * TalkSpeedRate();
    m_text_component->SetAlign(eTextAlign::UpperLeft);
    m_text_component->Set(u"");
    Start(m_task, TypeTextCharByChar());
}

void Quillpen::ReleaseWaiting() {
    if (!m_waiting) m_skipping = true;
    m_waiting = false;
}

void Quillpen::SetFastMode(bool _enable) {
    m_fast_mode = _enable;
    if (_enable) m_waiting = false;
}

Task Quillpen::TypeTextCharByChar() {
    do {
        while (m_waiting || Clock::Now() < m_wait_time) co_yield -1;
    } while (!TypeCharacter());
    // Cleared before the callback, so that IsTyping() is false there and a message started by the
    // callback keeps its task.
    m_task = nullptr;
    if (PrintCompleted) PrintCompleted(m_finish_clear);
}

bool Quillpen::TypeCharacter() {
    if (!m_text_component) return true;
    if (m_is_line_break) ScrollLines();
    const char16_t code = CodeAt(m_message.PlainText(), m_printed_count);
    // A code is viewed up to its second character, so a code at the very end counts as the end of
    // the message. The view must be taken before ApplyCode erases the code.
    const size_t position = m_printed_count + (code ? CODE_LENGTH - 1 : 0);
    const TypingView::ViewText typed = m_message.GetViewAt(m_visible_front_count, position);
    if (code) {
        ApplyCode(code);
    } else if (!ShowCharacter(typed)) {
        return false;
    }
    // A wait at the end of the message keeps the task alive until the tap.
    return typed.m_isComplete && !m_waiting;
}

bool Quillpen::ShowCharacter(const TypingView::ViewText& _typed) {
    m_text_component->Set(_typed.m_textToPrint);
    const float width = m_over_width_line_break || m_win_size_update ? m_text_component->PreferredWidth() : 0;
    if (m_over_width_line_break && width > m_over_width_limit_size) {
        // The code takes the place of the character, so the next step breaks the line and the one
        // after it types the character, without a delay in between.
        m_message.Insert(m_printed_count, LINE_BREAK);
        return false;
    }
    if (m_win_size_update && m_win_rect) {
        // With a minimum of 100 and a margin of 20, a text of 80 gives 120 and one of 150 gives
        // 170.
        Util_Extension::SetSizeDeltaW(*m_win_rect, std::max(m_win_min_size_w, width) + m_win_margin_size_w);
    }
    ++m_printed_count;
    if (m_skipping) {
        // With no time to wait for, the task goes on in the same frame.
        m_wait_time = 0;
        return true;
    }
    const float delay = m_default_print_delay * (m_fast_mode ? FAST_RATE : 1);
    // A delay tag replaces the whole delay, so neither talk speed nor fast mode changes it.
    m_wait_time = Clock::Now() + (_typed.m_delay > 0 ? _typed.m_delay : delay);
    if (CharacterPrinted) CharacterPrinted(_typed.m_lastPrintedChar);
    return true;
}

void Quillpen::ApplyCode(char16_t _code) {
    switch (_code) {
        case u'r':
            BreakLine();
            break;
        case u'c':
            TurnPage();
            break;
        case u'w':
            m_waiting = true;
            m_skipping = false;
            if (TapWaitImageSetActive) TapWaitImageSetActive(true);
            break;
        case u'S':
            m_skipping = true;
            break;
        case u'F':
            m_finish_clear = true;
            break;
        case u'k':
            m_finish_clear = false;
            break;
        default:
            break;
    }
    if (_code == u'r') {  // a line break stays in the text
        // TypingView turns it into a new line, and ScrollLines counts it.
        m_printed_count += CODE_LENGTH;
    } else {
        // The next character moves up to the printed count, which therefore stays as it is.
        m_message.Erase(m_printed_count, CODE_LENGTH);
    }
}

void Quillpen::BreakLine() {
    ++m_line_break_count;
    // Compared before the count grows: with three lines, the third break finds 3 and asks for a
    // scroll.
    m_is_line_break = m_line_count == m_line_max_count;
    m_line_count = std::min(m_line_count + 1, m_line_max_count);
}

void Quillpen::TurnPage() {
    // The count of breaks runs on, since ScrollLines counts them from the start of the whole
    // message.
    m_line_count = 1;
    m_visible_front_count = m_printed_count;
    m_text_component->SetAlign(eTextAlign::UpperLeft);
    if (TapWaitImageSetActive) TapWaitImageSetActive(false);
}

void Quillpen::ScrollLines() {
    m_is_line_break = false;
    m_text_component->SetAlign(eTextAlign::LowerLeft);
    const std::u16string& text = m_message.PlainText();
    size_t from = 0;
    // With three lines in view and a fourth begun, one break is passed and the view starts at the
    // second line.
    for (int i = m_line_break_count - m_line_max_count; i > 0; --i) {
        const size_t found = text.find(LINE_BREAK, from);
        if (found == std::u16string::npos) return;
        from = found + CODE_LENGTH;
    }
    m_visible_front_count = std::max(m_visible_front_count, from);
}
