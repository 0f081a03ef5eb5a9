/*
 * Turns a number from a table into a set of buff kinds, one bit per kind. Numbers from GROUP_FIRST
 * to GROUP_LAST pick a row of GROUPS, and smaller ones name a single kind. A kind and a group thus
 * have the same form and can be intersected.
 */
#include "battle/rules/eBuf_Ext_Ext.h"

#include "app/locale/LocaleTextNames.h"

namespace {

using LocaleTextNames::NO_TEXT;

struct sGroup {
    uint32_t m_kinds;
    int m_name_id;
};

/// Returns the kinds from `first` up to `end`, which is the first one of the next group.
constexpr uint32_t Kinds(Util_Game::eBuf first, Util_Game::eBuf end) {
    // With `first` 3 and `end` 5 this is 32 - 8 = 24, which has bits 3 and 4 set.
    return (1u << static_cast<int>(end)) - (1u << static_cast<int>(first));
}

using eBuf = Util_Game::eBuf;
constexpr uint32_t SLEEP = Kinds(eBuf::Bad_Sleep, eBuf::Bad_Silence);
constexpr uint32_t MINUS = Kinds(eBuf::Debuf_Atk, eBuf::None);

// Row 0 answers to 130 and row 8 to 138, so a row must keep its place.
constexpr sGroup GROUPS[] = {
    {Kinds(eBuf::Buf_Atk, eBuf::Support_Auto_Heal), LocaleTextNames::BUFF_STS_UP_NAME_ID},
    {Kinds(eBuf::Support_Auto_Heal, eBuf::Debuf_Atk), LocaleTextNames::BUFF_SUPPORT_NAME_ID},
    {Kinds(eBuf::Buf_Atk, eBuf::Debuf_Atk), LocaleTextNames::BUFF_PLUS_NAME_ID},
    {Kinds(eBuf::Debuf_Atk, eBuf::Bad_Sleep), LocaleTextNames::BUFF_STS_DOWN_NAME_ID},
    {Kinds(eBuf::Bad_Sleep, eBuf::None), LocaleTextNames::BUFF_ABNORMAL_NAME_ID},
    {MINUS, LocaleTextNames::BUFF_MINUS_NAME_ID},
    {SLEEP, NO_TEXT},
    {Kinds(eBuf::Bad_Poison, eBuf::Bad_Heal_Block), NO_TEXT},
    {MINUS & ~SLEEP, NO_TEXT},
};

}  // namespace

uint32_t eBuf_Ext_Ext::GetKinds(int _selector) {
    if (IsGroup(_selector)) return GROUPS[_selector - GROUP_FIRST].m_kinds;
    return _selector >= 0 && _selector < static_cast<int>(eBuf::None) ? 1u << _selector : 0;
}

std::u16string eBuf_Ext_Ext::GetName(eBuf_Ext _e) {
    const int group = static_cast<int>(_e);
    return LocaleTextNames::GetLocaleText(IsGroup(group) ? GROUPS[group - GROUP_FIRST].m_name_id : NO_TEXT);
}
