/*
 * Starts a new game and can undo changes to items, gacha and gold. Priv_Initialize resets the
 * blocks one by one, keeping part of them on a carry-over. Priv_CreateBackup, Priv_Rollback and
 * Priv_ReleaseBackup share m_backup, which outlives a rollback until it is released or replaced.
 */
#include "savedata/SaveDataManager.h"

#include "app/base/ConstantName.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"

COMPONENT(SaveDataManager)

void SaveDataManager::OnCreate() {
    if (!CheckInstance()) return;
    Item_Initialize(false);
    Party_Initialize();
}

bool SaveDataManager::IsFlg(int _num) {
    const EventManager* evt_m = EventManager::Instance();
    // Without an EventManager, a number of 0 or less counts as set and a positive one as not set.
    return evt_m ? evt_m->CheckFlg(_num) : _num <= 0;
}

void SaveDataManager::Priv_Initialize(bool _is_carry_over) {
    // What is carried over is the game, not the dungeon run within it.
    if (_is_carry_over && Rogue_IsEnable()) Rogue_Revert();
    if (EventManager* evt_m = EventManager::Instance()) evt_m->m_ef = {};
    User_Initialize(_is_carry_over);
    Item_Initialize(_is_carry_over);
    Chr_Initialize(_is_carry_over);
    Party_Initialize();
    Qst_Initialize();
    m_trsr_i = {};
    Rogue_Reset();
    Achv_Initialize();
    // Unlike m_trsr_i above, m_mnstr_i survives a carry-over.
    if (!_is_carry_over) m_mnstr_i = {};
    m_chr_skl_i = {};
    m_chr_skl_learn = {};
    m_normal_game.clear();
}

bool SaveDataManager::Priv_IsFirstPlay() {
    if (m_user_i[USER_FIRST_PLAY] != 0) return false;
    Priv_Initialize(false);
    // Set only after the reset, which runs User_Initialize on the same block.
    m_user_i[USER_FIRST_PLAY] = 1;
    return true;
}

void SaveDataManager::Priv_FirstPlaySetup(bool _op_skip) {
    Chr_SetEntry(0, false);
    Party_EntryByPos(0, 0);
    LoadDataManager::Instance()->Warp_SetAllFlg(false);
    Sys_SetOpeningSkip_OK(true);
    Sys_SetSaveSlotP(0);

    constexpr int FLG_OPENING_SKIPPED = 2;
    EventManager* evt_m = EventManager::Instance();
    evt_m->ms_EV_EF_SET(ConstantName::FLG_OPENING, !_op_skip);
    if (_op_skip) evt_m->ms_EV_EF_ON(FLG_OPENING_SKIPPED);
}

void SaveDataManager::Priv_CreateBackup() { m_backup = sBackup{m_item_i, m_gacha, User_GetGold()}; }

void SaveDataManager::Priv_Rollback() {
    // Without a backup the items, gacha and gold stay as they are.
    if (!m_backup) return;
    m_item_i = m_backup->m_item_i;
    m_gacha = m_backup->m_gacha;
    User_SetGold(m_backup->m_gold);
}

void SaveDataManager::Priv_ReleaseBackup() { m_backup.reset(); }
