/*
 * Sets up an enemy from the enemy table and decides which of its skills it may use and picks.
 * Skills and passives are packed into slots without the table's gaps, so a skill's conditions are
 * found by looking its id up in the table again. Each condition pairs a flag with one value, whose
 * meaning depends on the flag. The pick then takes one of the slots that passed and remembers it
 * for later queries.
 */
#include "battle/rules/Chr_Eny.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/locale/LocaleManager.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/Roll.h"
#include "battle/rules/TruncToInt.h"
#include "event/EventManager.h"

namespace {

/// Returns the suffix "A", "B", ... for an enemy that appears more than once. English puts a space before it.
std::u16string LetterOf(const std::array<int, 5>& all_ids, int encnt_p) {
    const int id = all_ids[encnt_p];
    // With ids 7, 3, 7 the enemy at index 2 has one equal id before it and gets "B", while the 3
    // gets no letter.
    if (std::ranges::count(all_ids, id) < 2) return {};
    const auto before = std::count(all_ids.begin(), all_ids.begin() + encnt_p, id);
    std::u16string letter(1, static_cast<char16_t>(u'A' + before));
    return LocaleManager::m_now_language == eLocaleLanguage::EN ? u" " + letter : letter;
}

}  // namespace

Chr_Eny::Chr_Eny(bool _user_aly, int _user_p, int _chr_id, const std::array<int, 5>& _all_ids, int _encnt_p)
    : Chr_Root(_user_aly, _user_p, _chr_id), m_encnt_p(_encnt_p) {
    Chr_Eny::Sts_Initialize();
    Chr_Eny::Skl_Initialize();
    Chr_Eny::Psv_Initialize();
    Buf_Initialize();
    m_self_name = Data().Eny_GetName(m_self_id) + LetterOf(_all_ids, _encnt_p);
    m_is_boss = Data().Eny_IsBoss(m_self_id);
}

bool Chr_Eny::IsSkipDeadStaging() const { return std::ranges::count(ConstantName::ENY_ID_DEAD_SKIP, m_self_id) > 0; }

// The two summon flags together make `IsAliveCntContain` return false, so the enemy isn't counted
// as dead although it isn't alive.
void Chr_Eny::SummonSetup() {
    m_is_alive = false;
    m_is_summon = m_is_summon_first = true;
    m_hp = 0;
}

int Chr_Eny::GetAutoAI(eBtl_AI _type) const { return Data().Eny_GetAI(m_self_id, _type); }

void Chr_Eny::Sts_Initialize() {
    const bool rogue = SaveDataManager::Instance()->Rogue_IsEnable();
    // The level has to be set before the stats, because the lambda below passes `m_level` to the
    // table.
    m_level = Data().Eny_GetLv(m_self_id, rogue);
    m_sp = m_sp_prev = m_sp_max = m_sp_cure_def = 0;
    m_elem = Data().Eny_GetElem(m_self_id);
    Sts_SetDef([&](eChr_Sts e) { return Data().Eny_GetSts(m_self_id, e, rogue, m_level); });
}

void Chr_Eny::Psv_Initialize() {
    Psv_Reset();
    int slot = 0;
    for (int k = 0; k < PSV_LEN; ++k) {
        const int id = Data().Eny_GetPsvID(m_self_id, k);
        // Closes gaps: ids -1, 5, -1, 8 end up as 5 and 8 in the first two slots.
        if (id >= 0) m_psv_ids[slot++] = id;
    }
}

// Skills

void Chr_Eny::Skl_Initialize() {
    m_skls.clear();
    m_skl_id_normal = Data().Eny_GetDefSkl(m_self_id);
    for (int k = 0; k < SKL_LEN; ++k) {
        const int id = Data().Eny_GetSklID(m_self_id, k);
        // A slot index can differ from the table index, since empty entries are left out. The
        // first -1 means no group, the second that uses aren't counted in the save data.
        if (id >= 0) m_skls.push_back({id, -1, -1});
    }
}

int Chr_Eny::Skl_GetTblP(int _skl_id) const {
    for (int k = 0; k < SKL_LEN; ++k) {
        // If a skill is listed twice, the first entry supplies the conditions for both.
        if (Data().Eny_GetSklID(m_self_id, k) == _skl_id) return k;
    }
    return -1;
}

bool Chr_Eny::Skl_CantUse(BattleRules& _btl, int _skl_id) {
    const int tbl_p = Skl_GetTblP(_skl_id);
    // A skill that isn't in the table counts as forbidden, unlike for a party member.
    return tbl_p < 0 || Skl_CantUse_IsFlg(_btl, Data().Eny_GetSklCantUseFlg(m_self_id, tbl_p), _skl_id);
}

bool Chr_Eny::Skl_IsCanUse_Tbl(BattleRules& _btl, int _skl_id, bool _skip_rnd) {
    const int tbl_p = Skl_GetTblP(_skl_id);
    if (tbl_p < 0) return false;
    const int v = Data().Eny_GetSklFlgVal(m_self_id, tbl_p);

    // The fraction is cut off, so 509 of 1000 HP is 50 and meets both "at least 50" and "at most
    // 50".
    auto hp = [](const Chr_Root& chr) { return TruncToInt(chr.Sts_HP_GetRate() * 100); };
    auto any = [&](bool is_aly, auto is_match) {
        return std::ranges::any_of(_btl.GetSide(is_aly),
                                   [&](const auto& chr) { return chr->m_is_alive && is_match(*chr); });
    };
    // Looks only at the first living opponent in slot order. If nobody is alive, both the wanted
    // and the unwanted case fail.
    auto first_has_buf = [&](bool wanted) {
        const BattleRules::cSide& party = _btl.GetSide(!m_is_aly);
        auto first = std::ranges::find_if(party, [](const auto& chr) { return chr->m_is_alive; });
        return first != party.end() && ((*first)->Buf_GetCnt(v) > 0) == wanted;
    };
    switch (static_cast<eSkl_UseFlg>(Data().Eny_GetSklFlg(m_self_id, tbl_p))) {
        case eSkl_UseFlg::Always:
            // The value is a chance here. `_skip_rnd` accepts a chance of 1 or more without
            // rolling.
            return (v >= 1 && _skip_rnd) || Roll100() < v;
        case eSkl_UseFlg::Flg:
            return EventManager::Instance()->CheckFlg(v);
        case eSkl_UseFlg::Turn_0:
            // The value is a period: 3 matches turns 0, 3 and 6. Zero is handled apart, as a
            // remainder by 0 is undefined, and matches turn 0 only.
            return v == 0 ? m_get_turn == 0 : m_get_turn % v == 0;
        case eSkl_UseFlg::Turn_1:
            return m_get_turn <= v;
        case eSkl_UseFlg::Turn_2:
            return m_get_turn >= v;
        case eSkl_UseFlg::Turn_3:
            return m_get_turn == v;
        case eSkl_UseFlg::Hp_Over:
            return hp(*this) >= v;
        case eSkl_UseFlg::Hp_Under:
            return hp(*this) <= v;
        case eSkl_UseFlg::Buf:
            return Buf_GetCnt(v) > 0;
        case eSkl_UseFlg::Buf_Not:
            return Buf_GetCnt(v) == 0;
        case eSkl_UseFlg::Dead_Over:
            return _btl.GetDeadEnyLength() >= v;
        case eSkl_UseFlg::Dead_Under:
            return _btl.GetDeadEnyLength() <= v;
        case eSkl_UseFlg::Aly_Hp_Over:
            return any(m_is_aly, [&](const Chr_Root& chr) { return hp(chr) >= v; });
        case eSkl_UseFlg::Aly_Hp_Under:
            return any(m_is_aly, [&](const Chr_Root& chr) { return hp(chr) <= v; });
        case eSkl_UseFlg::Aly_Buf_Bad:
            return any(m_is_aly, [](const Chr_Root& chr) { return chr.Buf_MinusEnable(true, true, false); });
        case eSkl_UseFlg::Aly_Alive:
            return any(!m_is_aly, [&](const Chr_Root& chr) { return chr.m_self_id == v; });
        case eSkl_UseFlg::Eny_Buf:
            return first_has_buf(true);
        case eSkl_UseFlg::Eny_Buf_Not:
            return first_has_buf(false);
        case eSkl_UseFlg::Eny_Buf_Good:
            return any(!m_is_aly, [](const Chr_Root& chr) { return chr.Buf_PlusEnable(true, true); });
        case eSkl_UseFlg::Eny_Alive:
            // Compares monster ids on its own side, whereas `Aly_Alive` compares character ids on
            // the other.
            return any(m_is_aly, [&](const Chr_Root& chr) { return Data().Eny_GetMonsterID(chr.m_self_id) == v; });
    }
    return false;
}

int Chr_Eny::Skl_Pick(BattleRules&, const std::vector<int>& _usable, eSkl_Type _type, bool _is_second) {
    // Only an attack falls back to the normal skill when nothing is usable; other types report -1
    // and leave the last pick as it was.
    if (_usable.empty() && _type != eSkl_Type::ATK) return -1;
    // Enemies always pick the last skill that they can use.
    const int id = _usable.empty() ? m_skl_id_normal : m_skls[_usable.back()].m_id;
    m_skl_use_temp_p = _usable.empty() ? Skl_GetArrP(id) : _usable.back();
    // A second run leaves the first run's choice in place.
    if (!_is_second) m_skl_first_auto_sel = id;
    return id;
}
