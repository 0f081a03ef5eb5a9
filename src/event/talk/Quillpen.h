#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "event/talk/TypingView.h"
#include "platform/object/Component.h"

class Text;
class UIRect;

/// Types a message into a text, character by character, and follows the codes in it:
/// %r line break, %c new page, %w wait for a tap, %S all at once up to the next wait, %F and %k whether the balloons
/// close when typing ends. Only the last lines stay in view.
class Quillpen : public Component {
public:
    static constexpr std::u16string_view LINE_BREAK = u"%r";
    static constexpr std::u16string_view CODE_LETTERS = u"rcwSFk";  ///< the codes of a balloon, each behind a "%"
    /// Returns the letter of the code that begins there, or 0. Any other "%" is a percent sign.
    static char16_t CodeAt(std::u16string_view text, size_t place);

    /// Sets the text to type into. With `_over_width_line_break`, lines that would grow wider than the limit are
    /// broken.
    void Initialize(Text& _text_component, int _line_max_count, bool _over_width_line_break = false,
                    float _over_width_limit_size = 0);
    /// Starts typing, at `_delay` seconds per character; 0 or less uses the player's talk speed.
    void TypeText(const std::u16string& _text, float _delay = -1);
    /// Ends a wait for a tap. If it is not waiting, shows the rest immediately, up to the next wait.
    void ReleaseWaiting();
    /// Turns fast mode on or off: it types a little faster and does not wait for taps.
    void SetFastMode(bool _enable);
    bool CheckNowWaiting() const { return m_waiting; }
    bool IsTyping() const { return bool(m_task); }
    /// Stops typing without calling back.
    void Cleanup() { m_task.Stop(); }
    /// Makes the window's width follow the text's.
    void SetWindowSizeUpdate(bool _enable, Ref<UIRect> _rect, float _min_size_w, float _margin_size_w);

    std::function<void(bool _finish_clear)> PrintCompleted;
    std::function<void(char16_t)> CharacterPrinted;  ///< not called for text that appears all at once
    std::function<void(bool _enable)> TapWaitImageSetActive;

private:
    Task TypeTextCharByChar();
    /// Types one character or follows one code. Returns true when the message has ended.
    bool TypeCharacter();
    /// Shows a character. Returns false if the line got too wide and was broken, so that the character is typed again.
    bool ShowCharacter(const TypingView::ViewText& _typed);
    void ApplyCode(char16_t _code);
    void BreakLine();
    void TurnPage();
    void ScrollLines();

    static constexpr float PRINT_DEFAULT_SETTING = 0.02f;
    static constexpr float FAST_RATE = 0.9f;

    Ref<Text> m_text_component;
    TaskRef m_task;
    TypingView m_message;
    size_t m_printed_count = 0;        // the next character
    size_t m_visible_front_count = 0;  // characters that have scrolled out of view
    float m_default_print_delay = PRINT_DEFAULT_SETTING;
    double m_wait_time = 0;  // until the next character
    int m_line_count = 1, m_line_max_count = 1;
    int m_line_break_count = 1;    // lines of the whole message so far
    bool m_is_line_break = false;  // the view scrolls before the next character
    bool m_waiting = false, m_skipping = false, m_fast_mode = false, m_finish_clear = false;

    bool m_over_width_line_break = false;
    float m_over_width_limit_size = 0;
    bool m_win_size_update = false;
    Ref<UIRect> m_win_rect;
    float m_win_min_size_w = 0, m_win_margin_size_w = 0;
};
