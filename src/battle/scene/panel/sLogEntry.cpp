#include "battle/scene/panel/sLogEntry.h"

#include <cstdlib>

#include "app/base/Util.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/eBuf_Ext.h"

namespace {

using eBuf = Util_Game::eBuf;

/// Returns by how much a buff raises or lowers its status; 0 for the other kinds.
int StrengthOf(eBuf _buf) {
    constexpr std::pair<eBuf, eConstant> STRENGTHS[] = {
        {eBuf::Buf_Atk, eConstant::Buf_Atk_Up},     {eBuf::Buf_Def, eConstant::Buf_Def_Up},
        {eBuf::Buf_Spd, eConstant::Buf_Spd_Up},     {eBuf::Buf_Dodge, eConstant::Buf_Dodge_Up},
        {eBuf::Buf_Critical, eConstant::Buf_CR_Up}, {eBuf::Debuf_Atk, eConstant::Buf_Atk_Down},
        {eBuf::Debuf_Def, eConstant::Buf_Def_Down}, {eBuf::Debuf_Spd, eConstant::Buf_Spd_Down},
    };
    for (const auto& [buf, constant] : STRENGTHS) {
        if (buf == _buf) return Data().Const_Get_Value_Int(constant);
    }
    return 0;
}

std::u16string FillAct(const std::u16string& _text, eBtlLog_Act _act, int _val) {
    switch (_act) {
        case eBtlLog_Act::Skl:
            return Util::ReplaceText(_text, u"【置換：スキル】", Data().Skl_GetName(_val));
        case eBtlLog_Act::Passive:
            return Util::ReplaceText(_text, u"【置換：パッシブ】", Data().Psv_GetName(_val));
        case eBtlLog_Act::Resist:
            return Util::ReplaceText(_text, u"【置換：バフ】", eBuf_Ext::GetName(static_cast<eBuf>(_val)));
        default:
            return Util::ReplaceText(_text, u"【置換：値】", Util::ToText(_val));
    }
}

}  // namespace

sLogEntry sLogEntry::Act(bool _is_aly, int _p, eBtlLog_Act _act, int _id) {
    return {.m_is_aly = _is_aly, .m_chr_p = _p, .m_type = static_cast<int>(_act), .m_val1 = _id};
}

sLogEntry sLogEntry::Change(bool _is_aly, int _p, eBtlLog_Act _act, int _change) {
    sLogEntry entry = Act(_is_aly, _p, _act, std::abs(_change));
    entry.m_type_val = _change > 0 ? 1 : -1;
    return entry;
}

sLogEntry sLogEntry::Buff(bool _is_aly, int _p, eBuf _buf, eBtlLog_BufTim _tim) {
    return {.m_is_aly = _is_aly,
            .m_chr_p = _p,
            .m_is_act = false,
            .m_type = static_cast<int>(_buf) + 1,
            .m_buf_tim = static_cast<int>(_tim)};
}

std::u16string sLogEntry::GetText(bool _is_quick) const {
    std::u16string text = Data().BtlLog_GetText(m_is_act, m_type, m_buf_tim, m_type_val, _is_quick);
    if (m_is_act) {
        text = FillAct(text, static_cast<eBtlLog_Act>(m_type), m_val1);
    } else {
        text = Util::ReplaceText(text, u"【置換：定数】", Util::ToText(StrengthOf(static_cast<eBuf>(m_type - 1))));
    }
    if (m_act_is_critical)
        text += Data().BtlLog_GetText(true, static_cast<int>(eBtlLog_Act::Critical), 0, 0, _is_quick);
    return Util::ConvLineBreak(Util::ReplaceText(text, u"【置換：キャラ】", m_chr_name));
}

Color sLogEntry::GetTextColor() const { return Data().BtlLog_GetTextColor(m_is_act, m_type, m_type_val); }
