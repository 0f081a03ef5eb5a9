#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"

/// A single-line text input with the caret at its end. A press on it starts editing; a press elsewhere ends it.
class TextField : public Component, public IPress {
public:
    using Component::Get;
    Ref<Text> Label, Placeholder;
    Event<std::u16string> OnChanged, OnEnded;
    int MaxLength = 0;  // 0 means no limit

    void Set(std::u16string_view text);
    const std::u16string& Get() const { return m_text; }
    void StartEdit();
    void EndEdit();
    bool IsEditing() const;
    /// Returns true while any field is being edited; keys then type text.
    static bool IsAnyEditing();

    void OnPointerDown(PointerEvent&) override { StartEdit(); }
    void OnPointerUp(PointerEvent&) override {}
    FIELDS(Label, OnChanged, OnEnded, MaxLength)
    OPTIONAL(Placeholder)

protected:
    void OnStep() override;
    void OnDisable() override { EndEdit(); }
    virtual void OnSubmit() { EndEdit(); }

private:
    void Type(std::u16string_view typed);
    bool IsPressedElsewhere() const;
    void Show();
    std::u16string m_text;
};
