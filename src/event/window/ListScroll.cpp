/*
 * Fills the rows from the titles; SetTitles removes the old rows before it replaces the titles and
 * creates the new ones afterwards, because the length and the row texts are read from that list.
 */
#include "event/window/ListScroll.h"

#include "app/locale/LocaleTextNames.h"
#include "event/window/ListBtn.h"
#include "platform/interface/Text.h"

COMPONENT(ListBtn)
COMPONENT(ListScroll)

void ListScroll::SetTitles(std::vector<std::u16string> _titles) {
    RemoveList();
    m_titleList = std::move(_titles);
    CreateList();
}

// Without titles one row is still made, for the empty text.
void ListScroll::SetNodeCreateLength(int) { NodeCreateLengthSetup(std::max(GetListLength(), 1)); }

void ListScroll::SetNodeUnique(int _index, Object& _node) {
    ListBtn& row = *_node.Get<ListBtn>();
    const bool is_entry = _index < GetListLength();
    row.m_self_p = _index;
    // That row is no entry, so its index is -1.
    row.SelectIndex = is_entry ? _index : -1;
    row.m_title->Set(is_entry ? m_titleList[static_cast<size_t>(_index)]
                              : LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID));
}
