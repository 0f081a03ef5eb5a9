#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Component.h"

class Text;

/// Breaks the lines of the text on its object, or the first one below it, by the rules of Japanese writing: no line
/// begins with a closing bracket, a small kana or punctuation, and none ends with an opening bracket. Latin words and
/// tags stay whole, and a full stop may hang over the edge. Set the text through this component.
class JpnLineBreaker : public Component {
public:
    static inline bool CURRENT_ENGLISH = false;  ///< set when the language is chosen

    void SetText(const std::u16string& _text);
    Text* GetTextCtrl();
    /// Returns the text with the line breaks that it needs to fit the rectangle of `_ctrl`.
    static std::u16string GetFormatedText(Text& _ctrl, std::u16string_view _text);
    /// Splits a text into the pieces that no line break may divide.
    static std::vector<std::u16string_view> GetWordList(std::u16string_view _text);

protected:
    void OnResize() override;

private:
    std::u16string m_text;
    Ref<Text> m_text_ctrl;
};
