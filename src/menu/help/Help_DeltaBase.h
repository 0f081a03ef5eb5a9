#pragma once

#include <initializer_list>
#include <string>

#include "app/locale/FillText.h"
#include "platform/object/Component.h"

class Text;

/// A page of the help (fragment help/Page): a picture and texts below one another. Pages whose texts have placeholders
/// use a subclass. A line that begins with "■" or stands in "【】" is shown as a heading.
class Help_DeltaBase : public Component {
public:
    /// Fills in the texts and lays the page out. Its rectangle then has its full height.
    void Setup();
    /// Shows a text with its headings and line breaks, and fits the height of its rectangle.
    static void SetText(Text& _ctrl, std::u16string_view _text);

protected:
    /// Runs before the texts are laid out.
    virtual void PreSet() {}
    /// Sets the page's text, with its placeholders filled in.
    void SetBody(int _text_id, std::initializer_list<sTextToken> _placeholders);
    /// Returns the name of a key with a colon before it, or an empty text for a key without a name.
    static std::u16string ReplaceKey(int _text_id);

private:
    void SetHeader();
};
