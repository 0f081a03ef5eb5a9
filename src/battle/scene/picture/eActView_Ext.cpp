/*
 * Answers what a label shows and logs from one constant table, `ROWS`. A row says what the label's
 * value names, which text surrounds that name and which log category applies. The methods look the
 * row up with `RowOf` and fetch names, icons and elements from the master data by the value; a few
 * kinds are decided before the table is asked. Nothing is stored between calls.
 */
#include "battle/scene/picture/eActView_Ext.h"

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/BattleEnums.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "savedata/SaveEnums.h"

namespace {

using namespace LocaleTextNames;
using eKind = eBtl_ActView;
using eLog = eBtlLog_Act;
using eTim = eBtlLog_BufTim;

/// What a label's value names.
enum class eValue { Nothing, Weapon, Skill, Passive, Buff, Status, Change, Lowering };

// A row sets one of the two log fields at most. With neither, the label stays out of the log.
struct sRow {
    eValue m_value = eValue::Nothing;
    int m_text_id = -1;  // without one, the label is the value's name
    std::optional<eLog> m_log_act = {};
    std::optional<eTim> m_log_buf = {};
};

/// By `eBtl_ActView`.
constexpr sRow ROWS[] = {
    {},
    {eValue::Weapon, -1, eLog::Atk},
    {eValue::Skill, -1, eLog::Atk},
    {eValue::Nothing, BTL_VIEW_GUARD_ID},
    {eValue::Skill, -1, eLog::Skl},
    {eValue::Passive, -1, eLog::Passive},
    {eValue::Nothing, BTL_VIEW_SP_SHORT_ID},
    {eValue::Nothing, BTL_VIEW_SILENCE_ID},
    {eValue::Buff, -1, {}, eTim::Take},
    {eValue::Buff, -1, {}, eTim::Proc},
    {eValue::Buff, BTL_VIEW_BUF_RESIST_ID, eLog::Resist},
    {eValue::Buff, BTL_VIEW_BUF_DISABLE_ID, eLog::Resist},
    {eValue::Buff, BTL_VIEW_BUF_DISPEL_PLUS_ID, {}, eTim::Release},
    {eValue::Buff, BTL_VIEW_BUF_DISPEL_MINUS_ID, {}, eTim::Release},
    {eValue::Status},
    {eValue::Nothing, BTL_VIEW_NOT_FOUND_ID},
    {eValue::Nothing, BTL_VIEW_NOT_FLAG_ID},
    {eValue::Nothing, UTIL_EMPTY_ID},
    {eValue::Nothing, BTL_GET_TURN_ID},
    {eValue::Change, -1, eLog::Act_Counter},
    {eValue::Lowering, BTL_VIEW_BUF_RESIST_ID, eLog::Act_Counter_Resist},
};

constexpr Color HELPFUL{0.905f, 0.831f, 0.098f}, HARMFUL{0.682f, 0.321f, 0.941f}, WARDED{0.149f, 0.917f, 0.125f};

// The cast turns a negative kind into a huge index, so one test catches both ends: -1 and 21 both
// lead to row 0, which is empty. The rows must keep the order of the enum.
const sRow& RowOf(eKind _e) {
    const auto index = static_cast<size_t>(_e);
    return ROWS[index < std::size(ROWS) ? index : 0];
}

std::u16string NameOf(eValue _value, int _val, int _val2) {
    const auto status = static_cast<Util_Game::eSkl_Eff_FlgSts>(_val);
    switch (_value) {
        case eValue::Weapon:
            return Data().Item_GetName(eItem_Type::Wpn, _val);
        case eValue::Skill:
            return Data().Skl_GetName(_val);
        case eValue::Passive:
            return Data().Psv_GetName(_val);
        case eValue::Buff:
            return eBuf_Ext::GetName(static_cast<Util_Game::eBuf>(_val));
        case eValue::Status:
            // For a status, `_val2` selects the addition that follows the name.
            return eSklEff_Ext::GetFlgStsName(status) + eSklEff_Ext::GetFlgStsPlus(status, _val2);
        case eValue::Change:
            // The sign of the amount decides, and 0 counts as a minus.
            return GetLocaleText(_val > 0 ? BTL_ACT_PLUS_ID : BTL_ACT_MINUS_ID);
        case eValue::Lowering:
            return GetLocaleText(BTL_ACT_MINUS_ID);
        default:
            return {};
    }
}

}  // namespace

std::u16string eActView_Ext::GetName(eKind _e, int _val, int _val2) {
    const sRow& row = RowOf(_e);
    const std::u16string name = NameOf(row.m_value, _val, _val2);
    // A row with its own text puts the name in place of the marker. A row with neither text nor
    // value gives an empty string.
    return row.m_text_id == -1 ? name : FillText(row.m_text_id, {{u"【状態効果】", name}});
}

int eActView_Ext::GetIcon(eKind _e, int _val) {
    if (_e == eKind::Guard) return ConstantName::ICON_GUARD;
    // The offset keeps buff kinds apart from icon numbers of the master data: kind 12 becomes
    // 10012. Other labels about a buff, such as `Buf_Resist`, have no icon and fall through to -1.
    if (_e == eKind::Buf) return ACTION_VIEW_ICON_BUFF_KIND + _val;
    switch (RowOf(_e).m_value) {
        case eValue::Weapon:
            return Data().Item_GetIcon(eItem_Type::Wpn, _val);
        case eValue::Skill:
            return Data().Skl_GetIcon(_val);
        case eValue::Passive:
            return Data().Psv_GetIcon(_val);
        default:
            return -1;
    }
}

Color eActView_Ext::GetColor(eKind _e, int _val) {
    // These two also carry a buff, but their colour tells that it was warded off, whether the buff
    // is good or bad. Labels other than these and `Buf` keep the default colour.
    if (_e == eKind::Buf_Resist || _e == eKind::Buf_Disable) return WARDED;
    if (_e != eKind::Buf) return {};
    return eBuf_Ext::GetArrayIndex(static_cast<Util_Game::eBuf>(_val)) == Util_Game::BUF_TYPE_GOOD ? HELPFUL : HARMFUL;
}

std::shared_ptr<Sprite> eActView_Ext::GetSubIcon(eKind _e, int _val, int _val2) {
    const eValue value = RowOf(_e).m_value;
    const UserCacheManager& cache = *UserCacheManager::Instance();
    if (value == eValue::Skill) return cache.GetElemIcon(Data().Skl_GetElem(_val));
    // A weapon shows its element only while `_val2` is 0; for a skill `_val2` does not matter.
    return value == eValue::Weapon && _val2 == 0 ? cache.GetElemIcon(Data().Wpn_GetElem(_val)) : nullptr;
}

// The same skill value is kept when the row is swapped, so an enemy's `AtkNormal_Skl` is logged
// under `eLog::Skl` where an ally's goes under `eLog::Atk`.
std::optional<sLogEntry> eActView_Ext::GetLogEntry(eKind _e, int _val, bool _is_aly, int _p) {
    // An enemy's plain attack is told by its name.
    const sRow& row = RowOf(_e == eKind::AtkNormal_Skl && !_is_aly ? eKind::Skl : _e);
    if (row.m_log_buf) return sLogEntry::Buff(_is_aly, _p, static_cast<Util_Game::eBuf>(_val), *row.m_log_buf);
    if (!row.m_log_act) return std::nullopt;
    // A change has its own kind of entry, where `_val` is an amount and not an id.
    if (row.m_value == eValue::Change) return sLogEntry::Change(_is_aly, _p, *row.m_log_act, _val);
    return sLogEntry::Act(_is_aly, _p, *row.m_log_act, _val);
}
