/*
 * Edits a string from typed characters and mirrors it, with a blinking caret, into a label. One
 * static reference holds the field being edited, so starting a field ends the previous one. While
 * editing, OnStep first checks for a press elsewhere, then passes the typed characters to Type,
 * which hands the result to Set.
 */
#include "platform/interface/TextField.h"

#include <SDL.h>

#include "platform/input/Input.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"

COMPONENT(TextField)

namespace {

constexpr double CARET_TIME = 0.5;  // seconds that the caret is on, and then off
Ref<TextField> s_editing;

}  // namespace

bool TextField::IsAnyEditing() { return bool(s_editing); }
bool TextField::IsEditing() const { return s_editing.Get() == this; }

void TextField::Set(std::u16string_view text) {
    if (MaxLength > 0) text = text.substr(0, static_cast<size_t>(MaxLength));
    // The length limit counts UTF-16 units and may split a surrogate pair. With a limit of 3, "ab"
    // plus an emoji becomes "ab", not "ab" and half a character.
    if (!text.empty() && IsHighSurrogate(text.back())) text.remove_suffix(1);
    if (text == m_text) {
        Show();
        return;
    }
    m_text = text;
    Show();
    OnChanged(m_text);
}

void TextField::StartEdit() {
    if (IsEditing() || !IsRunning()) return;
    if (s_editing) s_editing->EndEdit();
    s_editing = this;
    SDL_StartTextInput();
    Show();
}

void TextField::EndEdit() {
    if (!IsEditing()) return;
    // Cleared before OnEnded is raised, so a handler sees the field as no longer edited, and a
    // nested EndEdit returns at once.
    s_editing = nullptr;
    SDL_StopTextInput();
    Show();
    OnEnded(m_text);
}

void TextField::Type(std::u16string_view typed) {
    std::u16string text = m_text;
    bool submit = false;
    for (char16_t c : typed) {
        if (c == u'\n') {
            submit = true;
        } else if (c != u'\b') {
            text += c;
        } else if (!text.empty()) {
            // Backspace removes both halves of a surrogate pair.
            const bool pair = text.size() > 1 && IsLowSurrogate(text.back());
            text.resize(text.size() - (pair ? 2 : 1));
        }
    }
    // The text is stored before submitting, so OnEnded receives everything typed in this step.
    Set(text);
    if (submit) OnSubmit();
}

bool TextField::IsPressedElsewhere() const {
    const auto began = [](const Touch& touch) { return touch.Phase == TouchPhase::Began; };
    const auto touch = std::ranges::find_if(Input::Now().Touches, began);
    if (touch == Input::Now().Touches.end()) return false;
    const PointerHit hit = PointerInput::HitFirst(touch->Pos);
    return !hit || !hit.Target->IsBelow(Owner());
}

void TextField::OnStep() {
    if (!IsEditing()) return;
    if (IsPressedElsewhere()) {
        EndEdit();
        return;
    }
    if (!Input::Now().Typed.empty()) Type(Input::Now().Typed);
    Show();
}

void TextField::Show() {
    // At 1.3 seconds the remainder is 0.3 and the caret shows; at 1.7 it is 0.7 and the caret is
    // hidden.
    const bool caret = IsEditing() && std::fmod(Clock::RealTime(), 2 * CARET_TIME) < CARET_TIME;
    if (Label) {
        const std::u16string& shown = Label->Get();
        // Compares in place, so a frame without changes builds no new string.
        const bool same =
            shown.size() == m_text.size() + caret && shown.starts_with(m_text) && (!caret || shown.back() == u'|');
        if (!same) Label->Set(caret ? m_text + u'|' : m_text);
    }
    if (Placeholder) Placeholder->SetEnabled(m_text.empty() && !IsEditing());
}
