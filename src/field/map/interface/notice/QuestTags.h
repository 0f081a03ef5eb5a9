#pragma once

#include <string>
#include <vector>

#include "platform/object/Component.h"

/// Up to three tags that announce a new story chapter, a new quest and a finished quest. Its children are the tags,
/// each with an "icon" and a "text".
class QuestTags : public Component {
public:
    /// Takes the news from the save data, which then forgets them, and shows them for a while. Whoever stops it early
    /// calls Hide.
    Task Proc_Async();
    void Hide();

private:
    static std::vector<std::u16string> TakeNews();
    static void SetTag(Object& _tag, const std::u16string& _text);
};
