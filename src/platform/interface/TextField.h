#pragma once

#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"

/// One line that the player types. A press on it starts editing, one elsewhere ends it.
class TextField : public Component, public IPress, public IClick {
public:
    Ref<Text> Label, Placeholder;
    Event<std::u16string> OnChanged, OnEnded;
    int MaxLength = 0;                           ///< 0 is any

    void Set(std::u16string_view text);
    const std::u16string& Get() const { return m_text; }
    void StartEdit();
    void EndEdit();
    bool IsEditing() const { return m_editing; }
    static bool IsAnyEditing();                  ///< then the keyboard is no controller

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerClick(PointerEvent& event) override;
    FIELDS(Label, OnChanged, OnEnded, MaxLength)
    OPTIONAL(Placeholder)

protected:
    void OnStep() override;
    void OnDisable() override;
    virtual void OnSubmit() { EndEdit(); }

private:
    void Show();
    std::u16string m_text;
    bool m_editing = false;
};
