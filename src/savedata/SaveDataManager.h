#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "app/base/ConstantName.h"
#include "app/base/SingletonBehaviour.h"
#include "platform/object/Event.h"
#include "platform/object/Types.h"
#include "savedata/SaveColumns.h"
#include "savedata/SaveEnums.h"

class SaveLayout;
namespace Use_Tools_MapTool {
class MapDataObject;
}
namespace Util_Game {
enum class eItemEff;
}
enum class ePlayDir : int;

template <class E, size_t ROWS, size_t COLUMNS>
using SaveTable = std::array<std::array<E, COLUMNS>, ROWS>;

/// Gear to try in place of what a character wears. Each member is `EQP_WORN`, `EQP_NONE` or an inventory record.
struct sEqpSet {
    static constexpr int EQP_WORN = -1;
    static constexpr int EQP_NONE = 9999;  // the list entry for taking gear off
    int m_wpn = EQP_WORN, m_armr = EQP_WORN, m_ring = EQP_WORN, m_boots = EQP_WORN;
    /// The quartz to try, or null for the character's own. `EQP_WORN` entries are replaced in place by their records.
    std::array<int, CHR_SH_EQUIP_QUARTZ_LEN>* m_quartzes = nullptr;
    /// Uses master row `m_data_p` as weapon, armour and each quartz, to try a quartz that nobody holds. Stacks do not
    /// need this: their record is their row, held or not.
    bool m_data_only = false;
    int m_data_p = -1;
};

/// All state that is saved: the running game, in the private files, and what belongs to the installation (settings,
/// slot summaries, box gacha, points), in the share file.
/// `Item_Add`, `Item_Sub` and the checks for space take global item ids. Everything else takes master rows or inventory
/// records, which are the same number for stacks but not for quartz.
/// Failures are returned as false or -1; nothing here shows a message.
class SaveDataManager : public SingletonBehaviour<SaveDataManager> {
public:
    using eItem_Type = ::eItem_Type;
    using eChr_Sts = ::eChr_Sts;
    using eMatl_Get = ::eMatl_Get;
    using eSys_Move = ::eSys_Move;
    using eSys_Pad = ::eSys_Pad;
    using eSys_Touch = ::eSys_Touch;
    using eSys_MinimapSize = ::eSys_MinimapSize;
    using eSys_PadSize = ::eSys_PadSize;
    using eSys_LowMode = ::eSys_LowMode;
    using eItemEff = Util_Game::eItemEff;

    // Files: 0 the share file, 1 the autosave, 2 to 4 the manual slots. During a dungeon run file 100 keeps the normal
    // game, and 101 to 104 keep the one that belongs to slot file 1 to 4.

    static constexpr int FILE_SHARE = 0;
    static constexpr int FILE_AUTO = 1;
    static constexpr int FILE_SLOT_LAST = 4;
    static constexpr int FILE_NORMAL_GAME = 100;

    static std::string CreateSaveDataFileName(int _fileNumber);
    static bool IsSaveDataExists(int _file_num);
    /// Returns false for a file that is missing or damaged, and for a game that is not on a known map. Check it before
    /// a load that would replace the running game.
    bool IsSaveDataLoadable(int _fileNumber);
    /// Returns the file that "continue" goes on from: the one that was saved or loaded last, or the autosave if that
    /// can't be read.
    int GetContinueFile();
    /// Saves or loads a file. On false the file, its summary and the running game are unchanged. Loading a missing file
    /// succeeds and reads zeros. With `_writeCanselMode` the image is only written to `m_last_save_buf`.
    bool SaveLoadProc(bool _is_save, int _fileNumber, bool _writeCanselMode = false);
    void DeleteSaveData(int _fileNumber);
    bool Auto_IsCanProc() const;
    /// Writes the autosave and the share file, unless event flag 1030 forbids it. Returns false when that fails.
    bool Auto_All(bool _private, bool _share);
    /// Raised when an autosave begins, even if nothing can be written. The saving indicator listens.
    Event<> m_auto_begin;
    /// Raised just before the running game is written. The field then stores the party's position in the user block.
    Event<> m_auto_private;

    // The running game as a whole

    void Priv_Initialize(bool _is_carry_over);
    /// Initialises the state if it is blank, and returns true if it did.
    bool Priv_IsFirstPlay();
    void Priv_FirstPlaySetup(bool _op_skip);
    /// Copies inventory, gacha and gold for `Priv_Rollback`. The copy is kept until `Priv_ReleaseBackup`.
    void Priv_CreateBackup();
    void Priv_Rollback();
    void Priv_ReleaseBackup();

    // The installation

    /// Initialises the state if it is blank, and returns true if it did.
    bool Share_FirstPlayCheck();
    void Share_AllInitialize();
    void Share_AllUpdate() { Sys_Update(); }

    // Slot summaries, 0 to 3

    /// Returns true if a slot is in use. With `_check_data_exist` the file decides: a summary without a file is
    /// dropped, and one that is missing or describes another game is rebuilt.
    bool Slot_IsExist(int _slot_p, bool _check_data_exist);
    int Slot_GetMapID(int _slot_p) const;
    int Slot_GetPlayTime(int _slot_p) const;
    bool Slot_IsClearData(int _slot_p) const;
    int Slot_GetGold(int _slot_p) const;
    int Slot_GetRogueLv(int _slot_p) const;
    int Slot_GetChrID(int _slot_p, int _chr_p) const;
    int Slot_GetChrLv(int _slot_p, int _chr_p) const;
    const std::u16string& Slot_GetChrName(int _slot_p, int _chr_p) const;

    // Settings

    void Sys_Initialize();
    /// Applies volumes and mutes.
    void Sys_Update();
    void Sys_SetMoveType(eSys_Move _e);
    eSys_Move Sys_GetMoveType() const;
    bool Sys_IsEqualMoveType(eSys_Move _e) const;
    void Sys_SetPadType(eSys_Pad _e);
    eSys_Pad Sys_GetPadType() const;
    bool Sys_IsEqualPadType(eSys_Pad _e) const;
    void Sys_SetTouchType(eSys_Touch _e);
    eSys_Touch Sys_GetTouchType() const;
    bool Sys_IsEqualTouchType(eSys_Touch _e) const;
    void Sys_SetLocale(int _e);
    int Sys_GetLocale() const;
    void Sys_SetLocaleInit(bool _enable);
    /// Returns true until the language has been taken from the device.
    bool Sys_IsLocaleInit() const;
    void Sys_SetLocaleNextPlay(bool _enable, int _e);
    /// Returns the language chosen for the next start, or else the present one.
    int Sys_GetLocaleNextPlay() const;
    void Sys_UseLocaleNextPlay();
    void Sys_SetVibration(int _val);
    int Sys_GetVibration() const;
    bool Sys_IsEnableVibration() const { return false; }
    void Sys_SetBgmMute(bool _enable);
    bool Sys_IsBgmMute() const;
    void Sys_SetSeMute(bool _enable);
    bool Sys_IsSeMute() const;
    void Sys_SetBgmVolume(int _val);
    int Sys_GetBgmVolume() const;
    void Sys_SetSeVolume(int _val);
    int Sys_GetSeVolume() const;
    void Sys_SetBtlSpd(int _val);
    int Sys_GetBtlSpd() const;
    void Sys_SetTalkSpd(int _val);
    int Sys_GetTalkSpd() const;
    void Sys_SetMinimapSize(eSys_MinimapSize _e);
    eSys_MinimapSize Sys_GetMinimapSize() const;
    void Sys_NextMinimapSize();
    void Sys_SetMinmapAlpha(int _val);
    int Sys_GetMinmapAlpha() const;
    /// Returns true if the minimap's size or transparency changed since the last call.
    bool Sys_IsMinmapSetChanged();
    void Sys_SetPadAlpha(int _val);
    int Sys_GetPadAlpha() const;
    void Sys_SetPadSize(eSys_PadSize _e);
    eSys_PadSize Sys_GetPadSize() const;
    void Sys_SetLowMode(eSys_LowMode _e);
    eSys_LowMode Sys_GetLowMode() const;
    bool Sys_IsLowMode() const;
    void Sys_SetTapEffect(int _val);
    int Sys_GetTapEffect() const;
    bool Sys_IsTapEffectEnable() const;
    void Sys_SetGuideShow(int _val);
    int Sys_GetGuideShow() const;
    bool Sys_IsEnableGuideShow() const;
    void Sys_SetOpeningSkip_OK(bool _is_ok);
    bool Sys_IsOpeningSkip_OK() const { return false; }
    void Sys_SetReviewUsed(int _enable);
    bool Sys_GetReviewUsed() const;
    /// Stores the manual slot that the running game belongs to, 1 to 3, or 0 for none. Saving to a slot and loading do
    /// this by themselves.
    void Sys_SetSaveSlotP(int _slot_p);
    int Sys_GetSaveSlotP() const;
    void Sys_SetRogueHighScore(int _val);
    int Sys_GetRogueHighScore() const;

    // Points

    static constexpr int BILL_POINT_MAX = 14000;
    int Sys_GetBillPoint() const;
    void Sys_AddBillPoint(int _add);
    void Sys_UseBillPoint(int _use);
    void Sys_SetEncount(int _val);
    void Sys_EncountAdd();
    bool Sys_CanGetBillPoint() const;
    void Sys_GetFreeBillPoint();

    // Box gacha

    void Gacha_Initialize();
    void GachaTbl_Initialize();
    void GachaList_Initialize();
    /// Refills the box from a table.
    void GachaList_Initialize(int _tbl);
    int Gacha_GetTbl();
    /// Switches to a box; -1 picks one at random.
    void Gacha_SetRandomTbl(int _tbl_id);
    void Gacha_SetFirst();
    int GachaTbl_GetAppearance(int _id) const;
    void GachaTbl_AddAppearance(int _id);
    int GachaList_GetStock(int _p) const;
    void GachaList_SubStock(int _id);
    int GachaList_GetTotalStock() const;
    int GachaList_GetTotalRankStock(int _rank);
    bool Gacha_CanDraw();
    bool Gacha_CanDrawQuartz(int _draw_cnt) const;
    bool Gacha_CanResetBox() const { return true; }
    /// Draws `_cnt` prizes. `_ret` gets the box entry of each draw, `_ret_over` those of which something had to be
    /// sold. Returns the gold from those sales.
    int Gacha_DrawGacha(std::vector<int>& _ret, std::vector<int>& _ret_over, int _cnt);
    /// Writes the running game's slot and the autosave after a draw. On false the caller must roll the draw back.
    bool Gacha_Save();
    void Gacha_SetResetTime(int _time);
    void Gacha_SubResetTime(int _time);
    int Gacha_GetResetTime() const;

    // Characters, 0 to 15

    void Chr_Initialize(bool _is_carry_over);
    void Chr_SetEntry(int _id, bool _rogue_like);
    void Chr_Release(int _p, bool _init, bool _remove_eqp, bool _is_carry_over);
    bool Chr_IsEntry(int _id) const;
    bool Chr_IsEnable(int _id) const;
    void Chr_SetEnable(int _id, bool _enable);
    void Chr_SetPartyLock(int _id, bool _enable);
    bool Chr_IsPartyLock(int _id) const;
    void Chr_AllPartyLockOFF();
    bool Chr_IsCanDelete(int _id) const;
    int Chr_GetLv(int _id) const;

    // What they wear. `_type` is a position: 0 weapon, 1 armour, 2 ring, 3 boots, 4 to 8 the quartz sockets.

    int Chr_Eqp_GetWpn(int _p) const { return Chr_Eqp_GetID(_p, 0); }
    int Chr_Eqp_GetArmr(int _p) const { return Chr_Eqp_GetID(_p, 1); }
    int Chr_Eqp_GetRing(int _p) const { return Chr_Eqp_GetID(_p, 2); }
    int Chr_Eqp_GetBoots(int _p) const { return Chr_Eqp_GetID(_p, 3); }
    int Chr_Eqp_GetID(int _p, int _type) const;
    int Chr_Eqp_GetLevel(int _p, int _type) const;
    int Chr_Eqp_GetExp(int _p, int _type) const;
    /// Returns true if something is equipped. `_column` is a raw column (`CHR_SH_EQUIP_WPN`), not a position.
    bool Chr_Eqp_Enable(int _p, int _column) const;
    /// Returns the first other character whose raw column holds `_eqp_p`, or -1.
    int Chr_CheckOtherChrEqped(int _p, int _column, int _eqp_p) const;

    static constexpr int QUARTZ_CLOSED = -9999;
    /// Returns a socket's quartz, or `QUARTZ_CLOSED` until an event flag opens the socket, unless `_skip_release`.
    int Chr_Eqp_GetQuartz(int _p, int _slot, bool _return_item_index, bool _skip_release) const;
    /// Returns all five sockets, with -1 for an empty or closed one.
    std::array<int, CHR_SH_EQUIP_QUARTZ_LEN> Chr_Eqp_GetQuartzes(int _p, bool _return_item_index,
                                                                 bool _skip_release) const;
    /// Equips a record; `sEqpSet::EQP_NONE` takes off. To move a piece between characters, call it for both.
    void Chr_SetEqp(int _p, int _type, int _eqp_p);
    /// Swaps gear by global ids, for scripts. Does nothing unless the first item is worn and a spare of the second is
    /// held.
    void Chr_EqpSwap(int _chr_p, int _type, int _swap_base_id, int _swap_id);

    // Status

    /// Returns a stat as menus show it and a battle starts with it. Without `_calc_eqp` it is only base and growth.
    /// `_lv` -1 means the current level.
    int Chr_Sts_GetVal(int _chr_id, eChr_Sts _e, bool _calc_eqp = true, const sEqpSet& _eqp = {}, int _lv = -1);
    static int Chr_Sts_GetLimit(eChr_Sts _e);
    /// Returns the part of a stat that gear, materials and set bonuses give.
    int Chr_Sts_GetEqp_Val(int _chr_id, eChr_Sts _e, const sEqpSet& _eqp = {});
    /// Returns the total percentage bonus, or the total flat bonus with the weapon's or armour's own value in
    /// `_def_add`.
    int Chr_Sts_GetEqp_Add(int _chr_id, eChr_Sts _e, bool _is_rate, int& _def_add, const sEqpSet& _eqp = {});
    /// Returns the main value of the item in one position.
    int Chr_Eqp_GetVal(int _chr_id, int _type, int _calc_p, bool _is_data_only = false, int _data_p = -1) const;
    /// Sums an effect over the set bonuses of the worn quartz.
    int Chr_QuartzBonus_GetEffVal(int _chr_id, eItemEff _tgt_eff, int _tgt_type) const;
    /// Sums an effect over the worn status quartz.
    int Chr_StatusQuartz_GetEffVal(int _chr_id, eItemEff _tgt_eff, int _tgt_type) const;

    // Inventory

    // An item has a row in the table of its kind, and a global id that counts over all kinds: row 3 of the boots is
    // 303. A passive skill only has a row. `_p` is a record of the bag: the same as the row, except for quartz.
    static constexpr int Item_GetArraySize(eItem_Type _e) {
        return _e == eItem_Type::Quartz ? ITEM_QUARTZ_SIZE : ITEM_STACK_SIZE;
    }
    static eItem_Type Item_GetItemTypeAtID(int _global_id);
    int Item_GetID(eItem_Type _e, int _p) const;
    int Item_GetLevel(eItem_Type _e, int _p) const;
    int Item_GetEXP(eItem_Type _e, int _p, bool _all_exp) const;
    int Item_GetCnt(eItem_Type _e, int _row) const;
    /// Returns how many of an item are held but not equipped.
    int Item_GetLeft(eItem_Type _e, int _row) const;
    bool Item_IsHave(eItem_Type _e, int _row) const;
    int Item_GetTakeID(eItem_Type _e, int _p) const;
    bool Item_GetNewFlg(eItem_Type _e, int _p) const;
    bool Item_IsGetFlg(eItem_Type _e, int _p) const;
    void Item_ClearNewFlg(eItem_Type _e, int _p);
    bool Item_IsLock(eItem_Type _e, int _p) const;
    void Item_SetLock(eItem_Type _e, int _p, bool _lock);
    void Item_SwitchLock(eItem_Type _e, int _p);
    bool Item_IsCanDumpOrSell(eItem_Type _e, int _p) const;
    int Item_GetEqpUserID(eItem_Type _e, int _eqp_p) const;

    bool Item_IsFreeSpace(eItem_Type _e, int _cnt, int _global_id) const;
    int Item_CalcFreeSpace(eItem_Type _e, int _global_id) const;
    int Item_CalcFillSpace(eItem_Type _e, int _global_id) const;
    bool Item_IsHaveCntLimitOver(eItem_Type _e, int _global_id) const;
    static constexpr int ADD_NO_ROOM = -1;
    static constexpr int ADD_LIMIT = -2;
    /// Adds items and returns the record, `ADD_NO_ROOM` if some did not fit, or `ADD_LIMIT` if no more of this quartz
    /// may be held. Those that fitted are kept.
    int Item_Add(eItem_Type _e, int _global_id, int _cnt);
    struct sItemSale {
        int m_cnt = 0, m_gold = 0;
    };
    /// Adds items and sells the pieces that don't fit. Returns how many those were and what they brought, which is
    /// nothing for items that no shop buys.
    sItemSale Item_AddOrSell(eItem_Type _e, int _global_id, int _cnt);
    void Item_Sub(eItem_Type _e, int _global_id, int _cnt);

    /// Takes `_cnt` from a stack. It frees the record if `_cnt` is -1, and always for quartz.
    void Item_Release(eItem_Type _e, int _p, int _cnt);
    void Item_SetCnt(eItem_Type _e, int _p, int _cnt);
    /// Raises a quartz's level and returns the new one. Other kinds are unchanged.
    int Item_AddLevel(eItem_Type _e, int _p, int _add);
    void Item_GiveEXP(eItem_Type _e, int _p, int _exp);

    // What items do

    /// Marks the materials' bonuses, which apply to everybody, as out of date. Call it after the inventory changes.
    void ItemEff_SetNeedUpd() { m_item_eff.m_need_upd = true; }
    int ItemEff_GetValue(eItemEff _e, int _type);
    /// Calls `_add` for each effect of a character's ring, boots and quartz.
    void ItemEff_AddEqp(int _chr_id, const std::function<void(eItemEff _eff, int _type, int _val)>& _add) const;
    /// Sums one effect over a character's gear. `_quartzes`, if given, replaces the sockets.
    int ItemEff_GetEqpVal(int _chr_id, eItemEff _item_eff, int _tgt_type,
                          const std::array<int, CHR_SH_EQUIP_QUARTZ_LEN>* _quartzes = nullptr,
                          bool _skip_skl_quartz = false) const;
    /// Sums one effect for a single record.
    int ItemEff_GetEqpVal(int _eqp_p, eItem_Type _e, eItemEff _item_eff, int _tgt_type, bool _skip_skl_quartz) const;

    // The party: 12 positions, some of them empty. A member's rank is its index among the occupied ones.

    bool Party_IsEntryChr(int _id) const;
    bool Party_IsWritablePos(int _p) const;
    int Party_GetEntryCnt() const;
    int Party_GetBattleEntryCnt() const;
    int Party_GetChrIDSpecPos(int _p) const;
    int Party_GetChrPosFromID(int _id) const;
    /// Returns the character's position if it is at `_p`, or anywhere for -1. Otherwise returns -1.
    int Party_IsEntrySpecChr(int _id, int _p) const;
    int Party_GetChrOrder(int _id) const;
    int Party_GetChrIDSpecOrder(int _p, bool _cnt_no_exist) const;
    void Party_Entry(int _id, bool _is_overwrite);
    void Party_EntryByPos(int _p, int _id);
    void Party_EntryByInterrupt(int _id, int _p);
    void Party_EntryAndSort(int _id);
    void Party_Release(int _p, bool _init);
    void Party_SpecChrIfRelease(int _id);
    void Party_Align();
    void Party_ReplacePos(int _p1, int _p2);
    void Party_LockingAllChr();

    // Learned skills, by row of the character-skill table

    bool ChrSkl_IsLearnd(int _id) const;
    void ChrSkl_SetLearn(int _id);
    void ChrSkl_SetFree(int _id);
    using ChrSklLearn = SaveTable<int32_t, ConstantName::CHR_MAX_LEN, CHR_SKL_LEN>;
    bool ChrSklLearn_IsLearnd(int _chr_id, int _learn_id) const;
    void ChrSklLearn_SetLearn(int _chr_id, int _learn_id);
    void ChrSklLearn_SetFree(int _chr_id, int _learn_id);
    const ChrSklLearn& ChrSklLearn_GetTemp() const { return m_chr_skl_learn; }
    void ChrSklLearn_SetTemp(const ChrSklLearn& _temp) { m_chr_skl_learn = _temp; }

    // Quests and stories

    /// Updates quests and stories from the event flags. Call it after anything that may have changed flags.
    void Qst_Upd();
    static int Qst_GetLen();
    static int Story_GetLen();
    bool Qst_IsRelease(int _p) const;
    bool Qst_IsClear(int _p) const;
    bool Qst_IsReward(int _p) const;
    bool Qst_IsNew(int _p) const;
    bool Story_IsNew(int _p) const;
    void Qst_NewOff(int _p);
    void Story_NewOff(int _p);
    void Qst_SetReleaseEnable(int _id, bool _enable);
    void Qet_SetClearEnable(int _id, bool _enable);
    void Quest_SetRewardActive(int _id, bool _enable);
    /// Counts the quests marked as new: open ones for 0, cleared ones for 1, otherwise all.
    int Qst_GetNewCnt(int _kind) const;
    int Story_GetNewCnt() const;
    /// These return news for the banner, each once, or -1 if there is none.
    int Qst_GetNewReleaseP();
    int Qst_GetNewClearP();
    int Story_GetNewReleaseP();
    bool Qst_CheckNewReward() const;
    /// These mark all due rewards as received. The caller must add them to the inventory.
    int Qst_GetSumGold();
    void Qst_GetReward(int& _gold, std::vector<int>& _item);
    bool Qct_CheckAllClear() const;

    // Achievements and monster album

    void Achv_UpdEnyKill(int _value);
    void Achv_UpdateMaxDmg(int _value);
    bool Achv_UpdateBitOn(int _kind, int _id);
    void Achv_UpdateBitOff(int _kind, int _id);
    /// Returns true if bit `_id` is set or, for 0 and below, if bit -`_id` is clear.
    bool Achv_CheckBit(int _kind, int _id) const;
    int Achv_GetBitCnt(int _kind, int _limit) const;
    void Achv_UpdEny(int _id, int _value);
    void Achv_UpdateSkl(int _id, int _value);
    int Achv_GetEnyIndex(int _id) const;
    int Achv_GetSklIndex(int _id) const;
    int Achv_GetEnyValue(int _id) const;
    int Achv_GetSklValue(int _id) const;
    bool Mnstr_IsRelease(int _id) const;
    void Mnstr_SetRelease(int _id);
    void Mnstr_SetClose(int _id);

    // Play time, gold, place and vehicles

    int User_GetPlayTime() const;
    void User_SetPlayTime(int _time);
    void User_AddPlayTime(int _time);
    std::u16string User_GetPlayTimeString() const;
    static std::u16string User_GetPlayTimeString(int _time);
    int User_GetGold() const;
    void User_SetGold(int _val);
    void User_AddGold(int _val);
    std::u16string User_GetGoldString() const;
    int User_GetTotalGold() const;
    int User_GetMapID() const;
    void User_SetMapID(int _id);
    void User_SetPlayerData(std::u16string_view _map_name, Vec2 _pos, ePlayDir _dir);
    void User_SetPlayerPos(Vec2 _pos);
    Vec2 User_GetPlayerPos() const;
    ePlayDir User_GetPlayerDir() const;
    void User_SetRiderEnable(bool _enable, eRider _e);
    bool User_IsRiderEnable() const;
    eRider User_GetRiderType() const;
    void User_SetDefaultRider(eRider _rider);
    eRider User_GetDefaultRider() const;
    void User_SetRuroRelease(bool _enable);
    bool User_IsRuroRelease() const;
    void User_SetDidozeRelease(bool _enable);
    bool User_IsDidozeRelease() const;
    void User_SetDidozeLevel(int _lv, bool _enable);
    bool User_IsDidozeReleaseLevel(int _lv) const;
    int User_GetDidozeLevel() const;
    /// Moves the party to where the game continues, if the next save is the one after the ending.
    void User_OverwriteClearData();
    bool m_user_clear_overwrite = false;

    // Dungeon run

    bool Rogue_IsEnable() const;
    /// Returns true if a new floor has to be generated. If no run is under way, starts one and sets the normal game
    /// aside.
    bool Rogue_Setup(bool _next_level);
    /// Ends the run and brings the normal game back.
    void Rogue_Revert();
    void Rogue_Reset();
    /// Places start, exit, boss and objects. `_steps` has a height for each cell, row by row; `_is_free` tells whether
    /// a cell is walkable.
    void Rogue_Create(int _width, std::span<const int16_t> _steps,
                      const std::function<bool(int _column, int _row)>& _is_free);
    /// Adds the floor's stored characters and events to `_map`.
    void Rogue_CreateObject(Use_Tools_MapTool::MapDataObject& _map) const;
    /// Returns the floor's random seed.
    int Rogue_GetSeed() const;
    int Rogue_GetLevel() const;
    /// Returns the row of the run's current area.
    int Rogue_GetTileSetID() const;
    int Rogue_GetMapRangeID() const;
    int Rogue_GetMapID() const;
    int Rogue_GetEnyTbl() const;
    int Rogue_GetBossTbl() const;
    Vec2 Rogue_GetStartPos() const;
    bool Rogue_CheckBoss() const;
    bool Rogue_AliveBoss() const;
    void Rogue_SetBossDead();
    int Rogue_GetBossTblIndex() const;
    int Rogue_GetBossID(int _p) const;
    int Rogue_GetBossLv() const;
    int Rogue_GetEnyLv() const;
    int Rogue_GetEncCnt() const;
    void Rogue_AddEncCnt();
    /// Lets the floor's enemies come again, so that a party that has lost can train for the next try.
    void Rogue_ResetEncCnt();
    void Rogue_AddScoreEny();
    void Rogue_AddScoreBoss();
    void Rogue_AddEscapeCount();
    int Rogue_GetScoreEny() const;
    int Rogue_GetScoreBoss() const;

    // The floor's chests, by object row

    int Rogue_TrsrGetCreateLength() const;
    /// Returns the first chest's row from `_array` on, or -1.
    int Rogue_TrsrGetCreateID(int _array) const;
    bool Rogue_TrsrCheckClose(int _index) const;
    void Rogue_TrsrSetOpen(int _index);
    void Rogue_TrsrSetClose(int _index);
    Vec2 Rogue_TrsrGetPos(int _index) const;
    /// Returns the chest's look: 0 chest, 1 rare chest, 2 skill, 3 ally, 4 job.
    int Rogue_TrsrGetAnim(int _index) const;
    /// Returns the contents: a global item id, the id of a skill, character or job, or -1 if empty.
    int Rogue_TrsrGetItemID(int _index) const;
    /// Returns the kind of contents as an `eTrsr`.
    int Rogue_TrsrGetItemType(int _index) const;
    int Rogue_TrsrEqpLv(int _index) const;

    // Chests of the maps

    /// Returns true if the chest has not been opened.
    bool Trsr_IsFree(int _id) const;
    /// Marks the chest as opened.
    void Trsr_SetClose(int _id);
    /// Marks the chest as unopened.
    void Trsr_SetFree(int _id);

    SaveTable<int16_t, ConstantName::CHR_MAX_LEN, CHR_SH_LEN> m_chr_sh{};
    SaveTable<int32_t, ConstantName::CHR_MAX_LEN, CHR_I_LEN> m_chr_i{};
    /// The image of the last save in write-cancel mode.
    std::vector<uint8_t> m_last_save_buf;

protected:
    void OnCreate() override;

private:
    using ItemRecord = std::array<int32_t, ITEM_I_LEN>;
    using AchvCounts = SaveTable<int16_t, ACHV_CNT_LEN, ACHV_CNT_DATA_SIZE>;
    static constexpr int ITEM_RECORDS = (E_ITEM_TYPE_LEN - 1) * ITEM_STACK_SIZE + ITEM_QUARTZ_SIZE;

    /// Tests an event flag. All are off while there is no `EventManager`.
    static bool IsFlg(int _num);

    // Files
    static constexpr bool IsSlotFile(int _fileNumber) {
        return _fileNumber >= FILE_AUTO && _fileNumber <= FILE_SLOT_LAST;
    }
    SaveLayout Priv_Layout();
    SaveLayout Share_Layout();
    SaveLayout Layout(int _fileNumber);
    std::vector<uint8_t> CreateImage(int _fileNumber);
    /// Returns a file's bytes, or nullopt if it is missing, unreadable or damaged.
    std::optional<std::vector<uint8_t>> ReadImage(int _fileNumber);
    static int32_t Checksum(std::span<const uint8_t> _image);
    /// Returns the game that a slot's run returns to, or nullopt if no readable copy of it is left.
    std::optional<std::vector<uint8_t>> ReadNormalGame(int _fileNumber, std::span<const uint8_t> _run);
    /// Completes or undoes an interrupted save of a slot and its normal game.
    void SettleSlot(int _fileNumber);
    // These clamp loaded values: files have no checksum, so a damaged one can hold any number.
    void Priv_BringIntoRange();
    void Item_BringIntoRange(eItem_Type _e);
    void Rogue_BringIntoRange();
    void Rogue_TrsrBringIntoRange();
    void Share_BringIntoRange();
    void SetContinueFile(int _fileNumber);
    bool Save(int _fileNumber);
    bool Load(int _fileNumber);
    void ReadPrivate(std::span<const uint8_t> _image);
    void SlotDataCreate(int _fileNumber);
    void Slot_Refresh(int _fileNumber);
    void Slot_Initialize();
    void Slot_ClearChr(int _slot_p);

    bool Sys_Change(int _index, int _val);

    // Initial states
    void User_Initialize(bool _is_carry_over);
    void Item_Initialize(bool _is_carry_over);
    void Party_Initialize();
    void Qst_Initialize();
    void Achv_Initialize();

    // Inventory: null for a record that the kind doesn't have
    const ItemRecord* Item_Record(eItem_Type _e, int _p) const;
    ItemRecord* Item_Record(eItem_Type _e, int _p);
    std::span<ItemRecord> Item_Records(eItem_Type _e);
    std::span<const ItemRecord> Item_Records(eItem_Type _e) const;
    int Item_AddQuartz(int _row, int _cnt);
    int Item_GetNextTakeID() const;
    void ItemEff_AllUpd();

    // Characters and what they wear, by position
    using ChrRow = std::array<int16_t, CHR_SH_LEN>;
    const ChrRow& Chr_Row(int _id) const;
    ChrRow& Chr_Row(int _id);
    static constexpr int EQP_WPN = 0, EQP_ARMR = 1, EQP_RING = 2, EQP_BOOTS = 3, EQP_QUARTZ = 4;
    static constexpr eItem_Type Eqp_GetKind(int _type) {
        return static_cast<eItem_Type>(_type < EQP_QUARTZ ? _type : EQP_QUARTZ);
    }
    struct sStsAdd {
        int64_t m_rate = 0, m_flat = 0;
        int m_eqp = 0;  // the weapon's or armour's own value
    };
    sStsAdd Chr_Sts_GetAdd(int _chr_id, eChr_Sts _e, const sEqpSet& _eqp);
    int64_t Chr_Eqp_GetEffVal(int _chr_id, eItemEff _eff, const sEqpSet& _eqp, std::span<const int> _quartzes) const;

    // Quests
    void Qst_SetMark(int _id, int _column, int _flg, bool _enable);
    bool Qst_IsRewardDue(int _id) const;

    // Dungeon run
    void Rogue_Start();
    void Rogue_PlaceObjects(const std::function<bool(int& _x, int& _y)>& _take_cell);

    std::array<int32_t, USER_DATA_SIZE> m_user_i{};
    std::array<ItemRecord, ITEM_RECORDS> m_item_i{};  // kind after kind
    std::array<int16_t, ConstantName::PARTY_MAX_LEN> m_party_sh{};
    SaveTable<uint8_t, QST_LENGTH, QST_BY_LENGTH> m_qst_by{};
    std::array<int32_t, TRSR_DATA_SIZE> m_trsr_i{};
    std::array<int32_t, ROUGE_LENGTH> m_rouge_i{};
    SaveTable<int32_t, ROUGE_OBJ_LIMIT, ROUGE_OBJ_LENGTH> m_rouge_obj{};
    std::array<int32_t, ACHV_KIND_I_LENGTH> m_achv_i{};
    SaveTable<int32_t, ACHV_KIND_BIT_DATA_SIZE, ACHV_KIND_BIT_LENGTH> m_achv_bit{};
    AchvCounts m_achv_eny{}, m_achv_skl{};
    std::array<int32_t, MNSTR_DATA_SIZE> m_mnstr_i{};
    std::array<int32_t, CHR_SKL_LEN> m_chr_skl_i{};
    // Reserved sections of the private file, read and written back unchanged.
    std::array<int32_t, GACHA_UTIL_LEN> m_gacha_util_i_old{};
    SaveTable<int16_t, GACHA_TBL_ARRAY_SIZE, GACHA_TBL_SH_LEN> m_gacha_tbl_sh_old{};
    SaveTable<int16_t, GACHA_LIST_ARRAY_SIZE_OLD, GACHA_LIST_SH_LEN> m_gacha_list_sh_old{};
    int32_t m_priv_ver = 0;
    std::array<int32_t, 70> m_priv_size{};

    std::array<int32_t, SYS_DATA_SIZE> m_sys_i{};
    struct sSlots {
        SaveTable<int32_t, SLOT_LENGTH, SLOT_I_DATA_SIZE> m_slot_i{};
        std::array<SaveTable<int16_t, SLOT_CHR_LENGTH, SLOT_CHR_DATA_SIZE>, SLOT_LENGTH> m_slot_chr{};
        SaveTable<std::u16string, SLOT_LENGTH, SLOT_CHR_LENGTH> m_slot_chr_name{};
    } m_slots;
    struct sGacha {
        std::array<int32_t, GACHA_UTIL_LEN> m_util_i{};
        SaveTable<int16_t, GACHA_TBL_ARRAY_SIZE, GACHA_TBL_SH_LEN> m_tbl_sh{};
        SaveTable<int16_t, GACHA_LIST_ARRAY_SIZE, GACHA_LIST_SH_LEN> m_list_sh{};
    } m_gacha;
    int32_t m_share_ver = 0;
    std::array<int32_t, 20> m_share_size_temp{};

    // In memory only
    struct sBackup {
        std::array<ItemRecord, ITEM_RECORDS> m_item_i;
        sGacha m_gacha;
        int m_gold;
    };
    std::optional<sBackup> m_backup;
    std::vector<uint8_t> m_normal_game;  // private image, while a run is under way
    ChrSklLearn m_chr_skl_learn{};
    int m_qst_new_release_p = -1, m_qet_new_clear_p = -1, m_story_new_release_p = -1;
    bool m_sys_minmap_changed = false;

    struct sItemEff {
        bool m_need_upd = true, m_prev_rogue = false;
        std::array<int64_t, 25> m_vals{};     // by effect
        std::array<int64_t, 6> m_elem_rst{};  // by element
        struct sBufRst {
            int m_id = -1;
            int64_t m_val = 0;
        };
        std::array<sBufRst, 15> m_buf_rst{};
    } m_item_eff;
};
