#pragma once

#include <string>

#include "platform/object/Component.h"

class InputField_Custom;

/// The input field for a name. It drops invalid characters and restores the default name when left empty.
class InputFieldController : public Component {
public:
    Ref<InputField_Custom> m_input;
    int m_limit_word_length = -1;  ///< in characters; -1 for no limit

    void SetText(const std::u16string& _text);
    const std::u16string& GetText() const;
    void SetDefaultName(const std::u16string& _name);
    /// Starts editing.
    void Select();
    /// Ends editing.
    void DeSelect();

    // The field calls these

    void CheckWord();
    void EditEnd();
    FIELDS(m_input, m_limit_word_length)
    CALLS(CheckWord, EditEnd)

private:
    std::u16string m_prev_word, m_def_name;
};
