/*
 * Works out what a won battle brings. Collect walks the list of fallen enemies, sums gold and
 * experience, gathers drops, and then applies the bonuses and the encounter's rates. Gold goes
 * into the save data at once, while experience is held in m_exps. GetProgress and GetLearned work
 * from the saved levels plus those shares, so they have to be asked before GrantExp writes the
 * shares in.
 */
#include "battle/scene/ending/BattleRewards.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/DataAndSave.h"
#include "battle/rules/TruncToInt.h"
#include "battle/scene/BattleScene.h"
#include "event/EventManager.h"
#include "masterdata/TableLayout.h"
#include "savedata/SaveColumns.h"

namespace {

using Util_Game::eItemEff;

constexpr int ROGUE_BOSS_EXP_RATE = 3;
constexpr float ROGUE_EXP_RATE = 0.7f;

int Scaled(int value, float rate) { return TruncToInt(rate * static_cast<float>(value)); }

/// A bonus of 0 or less changes nothing.
int WithBonus(int value, int percent) {
    // The product is taken in 64 bits so that it can't overflow an int. 250 with 15 per cent adds
    // 37.5, cut to 37, and gives 287.
    return percent > 0 ? value + TruncToInt(static_cast<float>(int64_t{percent} * value) / 100) : value;
}

/// Returns what a fighter's ring, boots, quartz and set bonuses add to a reward, in per cent.
int GetGearBonus(int chr_id, eItemEff eff) {
    return Save().ItemEff_GetEqpVal(chr_id, eff, -1) + Save().Chr_QuartzBonus_GetEffVal(chr_id, eff, -1);
}

/// What the whole party shares grows by everybody's bonuses.
int GetPartyBonus(const BattleRules& btl, eItemEff eff) {
    int bonus = Save().ItemEff_GetValue(eff, -1);
    for (const auto& ally : btl.m_alys) bonus += GetGearBonus(ally->GetID(), eff);
    return bonus;
}

/// In a dungeon run a fixed number of enemies makes up one level.
int GetRogueExp(int level) {
    const int enemies = Data().EXP_GetRoguLikeEnyGuide(level);
    // A level with a guide number of 0 gives nothing, which also avoids a division by 0.
    // Otherwise, 100 needed and 8 enemies make 12 each, and 36 in a boss fight.
    const int exp = enemies == 0 ? 0 : Data().EXP_GetNextNeedVal(level, -1) / enemies;
    return BattleScene::IsRogueBoss() ? exp * ROGUE_BOSS_EXP_RATE : exp;
}

void CountKill(int eny_id) {
    Save().Achv_UpdEnyKill(1);
    if (Data().Eny_IsQuest(eny_id)) Save().Achv_UpdEny(eny_id, 1);
    // A boss is left out here because Collect adds the boss score once for the battle.
    if (Save().Rogue_IsEnable() && !BattleScene::IsRogueBoss()) Save().Rogue_AddScoreEny();
}

}  // namespace

void BattleRewards::Collect(const BattleRules& _btl, int _encnt_list_p, int _encnt_tbl_p) {
    const int drop_rate = GetPartyBonus(_btl, eItemEff::Drop);
    // With the flag set, kills still count, but the enemies give no gold, experience or drops.
    const bool has_rewards = !EventManager::Instance()->CheckFlg(ConstantName::FLG_CANCEL_EDIT);
    EventManager::Instance()->Btl_UseWinEf();
    if (BattleScene::IsRogueBoss()) Save().Rogue_AddScoreBoss();

    int gold = 0, exp = 0;
    // With three enemies and five falls, entries 3 and 4 both take the level from slot 2.
    for (int i = 0; i < _btl.GetDeadEnyLength(); ++i) {
        const int id = _btl.GetDeadEnyID(i);
        CountKill(id);
        if (!has_rewards) continue;
        // Enemies that came back and fell again make the list longer than the side.
        const int level = _btl.GetChr(false, std::min(i, _btl.GetChrCnt(false) - 1)).Sts_GetLevel();
        gold += Data().Eny_GetGold(id);
        exp += Save().Rogue_IsEnable() ? GetRogueExp(level) : Data().Eny_GetExp(id);
        Item_EnemyDrop(id, drop_rate);
    }
    Item_DungeonDrop(_encnt_list_p, drop_rate);
    GoldProc(_btl, gold, _encnt_tbl_p);
    BillPoint_Proc();
    ExpProc(_btl, exp, _encnt_tbl_p);
}

// Drops

void BattleRewards::Item_EnemyDrop(int _eny_id, int _add_rate) {
    for (const bool is_psv : {false, true}) {
        sDrop drop{-1, 0};
        const eEnemyDrop result = Data().Eny_GetDrop(_eny_id, drop.m_item_id, drop.m_cnt, is_psv, _add_rate, Save());
        AddDrop(result, drop);
    }
}

void BattleRewards::Item_DungeonDrop(int _encnt_list_p, int _add_rate) {
    if (_encnt_list_p < 0) return;
    for (int slot = 0; slot < TableLayout::AREA_DROP_LEN; ++slot) {
        sDrop drop{-1, 0};
        const eEnemyDrop result =
            Data().Encnt_List_GetDrop(_encnt_list_p, slot, drop.m_item_id, drop.m_cnt, _add_rate, Save());
        AddDrop(result, drop);
    }
}

void BattleRewards::AddDrop(eEnemyDrop _result, sDrop _drop) {
    if (_result != eEnemyDrop::Success && _result != eEnemyDrop::NoSpace) return;
    // An item that found no room is still listed below, and the mark stays set once it is on.
    m_is_bag_full |= _result == eEnemyDrop::NoSpace;
    const auto known = std::ranges::find(m_drops, _drop.m_item_id, &sDrop::m_item_id);
    if (known == m_drops.end()) return m_drops.push_back(_drop);
    known->m_cnt += _drop.m_cnt;
}

// Gold and points

void BattleRewards::GoldProc(const BattleRules& _btl, int _gold, int _encnt_tbl_p) {
    const int bonus = GetPartyBonus(_btl, eItemEff::Gold);
    // The bonus comes first, then the encounter's rate, each cut to whole gold: 250 with 15 per
    // cent is 287, and at a rate of 1.5 it becomes 430. A dungeon run pays no gold.
    m_gold = Save().Rogue_IsEnable() ? 0 : Scaled(WithBonus(_gold, bonus), Data().Encnt_Tbl_GetGoldRate(_encnt_tbl_p));
    Save().User_AddGold(m_gold);
}

/// Every third victory brings a point, unless the player already has the most that can be held.
void BattleRewards::BillPoint_Proc() {
    // This victory has to be counted before the question whether a point is due.
    Save().Sys_EncountAdd();
    if (!Save().Sys_CanGetBillPoint()) return;
    const int before = Save().Sys_GetBillPoint();
    Save().Sys_GetFreeBillPoint();
    m_billPoint = Save().Sys_GetBillPoint() - before;
}

// Experience

/// Nothing is divided: each ally gets the whole amount.
void BattleRewards::ExpProc(const BattleRules& _btl, int _exp, int _encnt_tbl_p) {
    const int party_bonus = Save().ItemEff_GetValue(eItemEff::Exp, -1);
    for (const auto& ally : _btl.m_alys) {
        const int id = ally->GetID();
        // Unlike with gold, gear here helps its wearer alone. 100 with 5 per cent is 105, and in a
        // dungeon run 73, before the encounter's rate.
        int exp = WithBonus(_exp, party_bonus + GetGearBonus(id, eItemEff::Exp));
        if (Save().Rogue_IsEnable()) exp = Scaled(exp, ROGUE_EXP_RATE);
        m_exps.push_back({id, Scaled(exp, Data().Encnt_Tbl_GetExpRate(_encnt_tbl_p))});
    }
}

BattleRewards::sProgress BattleRewards::GetProgress(int _chr_id, int _add_exp) {
    sProgress end;
    Data().EXP_AddProc(Save().Chr_GetLv(_chr_id), end.m_level, Save().m_chr_i[_chr_id][CHR_I_EXP], _add_exp, end.m_exp,
                       _chr_id);
    return end;
}

std::vector<BattleRewards::sLearned> BattleRewards::GetLearned() const {
    std::vector<sLearned> learned;
    for (const auto [id, exp] : m_exps) {
        const int from = Save().Chr_GetLv(id), to = GetProgress(id, exp).m_level;
        // The first call, with true, starts the search and those with false go on from it, until a
        // negative row ends it.
        for (int row = Data().ChrSkl_IsLearnLvUp(id, true, from, to); row >= 0;
             row = Data().ChrSkl_IsLearnLvUp(id, false, from, to)) {
            learned.push_back({id, Data().ChrSkl_GetSklID(row)});
        }
    }
    // Stable, so the skills of one character keep the order in which they were found.
    std::ranges::stable_sort(learned, {}, &sLearned::m_chr_id);
    return learned;
}

void BattleRewards::GrantExp() const {
    for (const auto [id, exp] : m_exps) {
        // Both values are worked out before either is written, since GetProgress reads them from
        // the save data.
        const sProgress end = GetProgress(id, exp);
        Save().m_chr_i[id][CHR_I_EXP] = end.m_exp;
        Save().m_chr_sh[id][CHR_SH_LV] = static_cast<int16_t>(end.m_level);
    }
    Data().ChrSkl_UpdLearn();
}
