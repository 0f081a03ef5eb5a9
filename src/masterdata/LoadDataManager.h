#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "app/base/Util_Game.h"
#include "masterdata/MasterEnums.h"
#include "masterdata/MasterTable.h"
#include "masterdata/WindZones.h"
#include "platform/asset/Assets.h"

class BattleRules;
class Chr_Root;
class EventManager;
class LoadDataAsset;
class SaveDataManager;
class Template;
enum class eBtl_AI : int;
enum class eBtl_PsvFlg : int;
enum class eBtl_PsvFlgMultiple : int;
enum class eBtl_SklTgt : int;
enum class eBtl_Tgt : int;
enum class eChr_Sts : int;
enum class eItem_Type : int;
enum class eRider : int;

/// All static tables of the game: characters, enemies, items, skills, encounters, maps and the rest.
/// They are filled once at start-up and then read by row or id. Unless a comment says otherwise, an invalid row, slot
/// or id reads as 0, false or an empty text, and a search that finds nothing returns -1.
/// Texts are in the language that the program started with.
class LoadDataManager : public SingletonBehaviour<LoadDataManager> {
public:
    LoadDataManager();

    using eConstant = ::eConstant;
    using eGrow_Sts = ::eGrow_Sts;
    using eGrow_Sts_Enemy = ::eGrow_Sts;
    using eChrSkl_Learn = ::eChrSkl_Learn;
    using eEnemyDrop = ::eEnemyDrop;
    using eEncnt_Type = ::eEncnt_Type;
    using eEncTbl_Esc = ::eEncTbl_Esc;
    using eBtlLog_Act = ::eBtlLog_Act;
    using eBtlLog_BufTim = ::eBtlLog_BufTim;
    using eMap_Type = ::eMap_Type;
    using eMapEff_Place = ::eMapEff_Place;
    using eLight_Tracking = ::eLight_Tracking;
    using eWind_Dir = ::eWind_Dir;
    using eWpn_Category = ::eWpn_Category;
    using eQuartz_Category = ::eQuartz_Category;
    using eQuartz_GetPlace = ::eQuartz_GetPlace;
    using eQuartzBonus_Flag = ::eQuartzBonus_Flag;
    using eItem_Sort = ::eItem_Sort;
    using eSkl_Type = ::eSkl_Type;
    using eSkl_Range = ::eSkl_Range;
    using eSkl_Tim = ::eSkl_Tim;
    using eSkl_Penetrate = ::eSkl_Penetrate;
    using ePsv_Tim = ::ePsv_Tim;
    using ePsv_Tim_Always = ::ePsv_Tim_Always;
    using ePsv_Sort = ::ePsv_Sort;
    using eQstClear = ::eQstClear;
    using eTrsr = ::eTrsr;
    using eElem = Util_Game::eElem;
    using eItemEff = Util_Game::eItemEff;
    using eSkl_Eff = Util_Game::eSkl_Eff;

    // Loading

    /// Reads one table per frame. The start-up scene steps it to its end.
    Task AllLoading();
    /// Runs the script of the master event file that holds a table.
    void FileRead(const std::u16string& _file_name);
    /// Reads the table of a load opcode from the running script. Returns false for an opcode without a table.
    bool Load(int _opcode, EventManager& evt_m);
    /// Clears the state of the current map, which is its wind.
    void Release();
    /// Returns a table by its name in data/master ("SKILL", "GROW.enemies"), for code that fills rows itself.
    MasterTable& Table(std::string_view _name);
    const std::vector<MasterTable>& AllTables() const { return m_tables; }
    /// Sorts a table and rebuilds what is derived from it. Call it after changing its rows.
    void Prepare(MasterTable& table);

    // Constants, experience, growth

    float Const_Get_Value(eConstant e) const;
    int Const_Get_Value_Int(eConstant e) const;
    /// Returns the experience from this level to the next, or 0 beyond the table. A negative `_chr_id` skips the
    /// character's own percentage.
    int EXP_GetNextNeedVal(int _lv, int _chr_id) const;
    /// Adds experience and computes the new level and the remainder. At level 99 it stops and keeps what is left over.
    void EXP_AddProc(int _now_lv, int& _end_lv, int _now_exp, int _add_exp, int& _end_exp, int _chr_id) const;
    /// Returns how many dungeon enemies it takes to gain one level.
    int EXP_GetRoguLikeEnyGuide(int _lv) const;
    int Grow_Calc(int _chr_id, int _lv, eGrow_Sts _e) const;
    /// Returns a stat's growth at a level, for the growth rate `_up`.
    int Grow_Value(int _lv, int _up, eGrow_Sts _e) const;
    int Grow_GetEny(int _id, eGrow_Sts _e) const;

    // Characters

    int Chr_GetLength() const;
    const std::u16string& Chr_GetName(int _id) const;
    const std::u16string& Chr_GetEff(int _id) const;
    eElem Chr_GetElem(int _id) const;
    int Chr_GetInitLv(int _id) const;
    /// Returns a global item id, or -1 for an empty slot.
    int Chr_GetInitEquipSlot(int _id, int slot) const;
    bool Chr_IsCanEntryBattle(int _id) const;
    /// Returns a base stat, without growth or gear.
    int Chr_GetSts(int _id, eChr_Sts _e) const;
    /// Returns what the level adds to the speed.
    int Chr_GetSpdRate(int _id, int _lv) const;
    /// Returns 1 for an invalid character or type.
    int Chr_GetAI(int _id, eBtl_AI _type) const;
    Vec3 Chr_GetScale(int _id) const;
    bool Chr_IsGoodWpn(int _id, int _wpn_id) const;
    bool Chr_NeedEffMove(int _p) const;
    float Chr_GetEffMovePos(int _p) const;
    float Chr_GetEffMoveWait(int _p) const;  ///< seconds
    float Chr_GetEffMoveTime(int _p) const;  ///< seconds
    /// Returns the normal attack: the weapon's skill, or else the character's own.
    int Chr_GetAtkDefID(int _id) const;

    // Skills of characters. The three scans share one cursor: start with _is_first and read to -1 before starting
    // another.

    int ChrSkl_GetLength() const;
    int ChrSkl_GetID(int _p) const;
    int ChrSkl_GetChrID(int _p) const;
    int ChrSkl_GetSklID(int _p) const;
    int ChrSkl_GetSortID(int _p) const;
    /// Learns all skills whose conditions are met. Returns true if there were any.
    bool ChrSkl_UpdLearn();
    int ChrSkl_GetLearnedP(int _chr_id, int _lv, bool _is_first);
    int ChrSkl_IsLearnLvUp(int _chr_id, bool _is_first, int _lv_start, int _lv_end);
    int ChrSkl_IsResetLv(int _chr_id, bool _is_first, int _lv);

    // Rules of the automatic actions, highest priority first

    eBtl_Tgt ActFlg_GetTgt(int _p) const;
    eBtl_PsvFlg ActFlg_GetFlg(int _p) const;
    int ActFlg_GetFlgVal(int _p) const;
    /// Returns a character's n-th row.
    int ActChr_GetArrP_FromFirst(int _id, int _cnt) const;
    int ActChr_GetCantFlgID(int _p) const;
    int ActChr_GetFlgID(int _p) const;
    int ActChr_GetSklID(int _p) const;
    eBtl_Tgt ActChr_GetTgt(int _p) const;

    // Enemies

    const std::u16string& Eny_GetName(int _id) const;
    const std::u16string& Eny_GetEff(int _id) const;
    eElem Eny_GetElem(int _id) const;
    int Eny_GetExp(int _id) const;
    int Eny_GetGold(int _id) const;
    Vec3 Eny_GetScale(int _id) const;
    int Eny_GetDefSkl(int _id) const;
    int Eny_GetDefMotion(int _id) const;
    float Eny_GetCorPosX(int _id) const;
    float Eny_GetCorPosY(int _id) const;
    int Eny_GetMonsterID(int _id) const;
    void Eny_ReleaseMonsterAlbum(int _id) const;
    bool Eny_IsBoss(int _id) const;
    bool Eny_IsQuest(int _id) const;
    /// Returns 1 for an invalid enemy or type.
    int Eny_GetAI(int _id, eBtl_AI _type) const;
    /// Returns 0: enemies resist no element by themselves.
    constexpr int Eny_GetRst_Elem(int, eElem) const { return 0; }
    constexpr int Eny_GetRst_Death(int) const { return 0; }
    int Eny_GetRst_Minus(int _id, Util_Game::eBuf _weak) const;
    int Eny_GetSklID(int _id, int _p) const;
    int Eny_GetSklFlg(int _id, int _p) const;
    int Eny_GetSklFlgVal(int _id, int _p) const;
    int Eny_GetSklCantUseFlg(int _id, int _p) const;
    int Eny_GetSklMotion(int _id, int _skl_id) const;
    int Eny_GetPsvID(int _id, int _p) const;
    // Up to three conditional actions, highest priority first
    int Eny_GetActFlgID(int _id, int _act_p) const;
    int Eny_GetActSklID(int _id, int _act_p) const;
    eBtl_Tgt Eny_GetActTgt(int _id, int _act_p) const;
    int Eny_GetLv(int _id, bool _rogue_enable) const;
    int Eny_GetSts(int _id, eChr_Sts _e, bool _rogue_enable, int _lv) const;
    /// Rolls an enemy's drop and adds it to the bag. The count is the rolled one, even if fewer fitted.
    eEnemyDrop Eny_GetDrop(int _eny_id, int& _item_id, int& _item_cnt, bool _is_psv, int _add_rate,
                           SaveDataManager& save_m) const;

    // Encounter areas of the maps

    int Encnt_List_GetTblID(int _p) const;
    eEncnt_Type Encnt_List_GetType(int _p) const;
    int Encnt_List_GetBtlBg(int _p) const;
    int Encnt_List_GetMenuBG(int _p) const;
    int Encnt_List_GetDisableFlg(int _p, int _slot) const;
    /// Returns true if the area covers the whole map.
    bool Encnt_List_IsAllCollision(int _p) const;
    Rect Encnt_List_GetRect(int _p) const;
    int Encnt_List_GetCreateLength(int _map_id) const;
    int Encnt_List_GetCtrlID(int _map_id, int _create_cnt) const;
    std::u16string Encnt_List_GetEvt(int _p, bool start_evt) const;
    int Encnt_List_GetDropItem(int _p, int _slot) const;
    int Encnt_List_GetDropMin(int _p, int _slot) const;
    int Encnt_List_GetDropMax(int _p, int _slot) const;
    int Encnt_List_GetDropRate(int _p, int _slot) const;
    eEnemyDrop Encnt_List_GetDrop(int _p, int _slot, int& _drop_id, int& _drop_cnt, int _drop_add_rate,
                                  SaveDataManager& save_m) const;

    // Encounters, in groups

    int Encnt_Tbl_GetLength() const;
    int Encnt_Tbl_GetCtrlID(int _p) const;
    int Encnt_Tbl_GetID(int _p) const;
    int Encnt_Tbl_GetRate_Min(int _p) const;
    int Encnt_Tbl_GetRate_Max(int _p) const;
    int Encnt_Tbl_GetBtlBG(int _p) const;
    int Encnt_Tbl_GetResultBGM(int _p) const;
    bool Encnt_Tbl_IsEscDisable(int _p) const;
    bool Encnt_Tbl_IsEscSuccess(int _p) const;
    float Encnt_Tbl_GetExpRate(int _p) const;
    float Encnt_Tbl_GetGoldRate(int _p) const;
    int Encnt_Tbl_GetEnyID(int _p, int _eny_p) const;
    int Encnt_Tbl_GetEnyRate(int _p, int _eny_p) const;
    std::u16string Encnt_Tbl_GetEvt(int _p, bool start_evt) const;
    void Encnt_Tbl_BtlBgmPlay() const;
    int Encnt_Tbl_GetArrNumFromCtrlAndID(int _ctrl, int _id) const;
    /// Picks a row of a group by weight, ignoring flags.
    int Encnt_Tbl_GetArrNumFromCtrl(int _ctrl) const;
    /// Picks a row of a group by weight, among those whose flags allow it.
    int Encnt_Tbl_GetUseID_FromCtrID(int _ctrl_id) const;
    /// Rolls the enemies of an encounter and stores them in UserCacheManager for the battle.
    void Encnt_Tbl_GetEnyIDs(int _index) const;

    // Staging of battles

    const std::u16string& BtlEvt_GetEvt(int _id) const;
    int BtlBg_GetArrP(int _id) const;
    /// Returns 0 for an unknown id.
    int BtlBG_GetImg(int _id, bool _is_bg) const;
    /// Returns -1 while the effect's flag is off.
    int BtlBG_GetEff(int _id, bool _is_bg) const;
    Vec2 BtlBG_GetEffPos(int _id, bool _is_bg) const;
    const std::u16string& BtlLog_GetText(bool _is_act, int _type, int _tim, int _val, bool _is_quick) const;
    Color BtlLog_GetTextColor(bool _is_act, int _type, int _val) const;

    // Effects; row 0 is none

    /// Returns the effect's asset address.
    const std::u16string& Eff_GetPrefabName(int _p) const;
    int Eff_GetAction(int _p) const;
    float Eff_GetSpeed(int _p) const;
    float Eff_GetScaleMap(int _p) const;
    float Eff_GetScaleBtl(int _p) const;
    Vec3 Eff_GetScaleBtlVec(int _p) const;
    bool Eff_IsLoop(int _p) const;
    bool Eff_IsViewPosY(int _p) const;
    bool Eff_IsAspectCorrect(int _p) const;
    bool Eff_IsMinimap(int _p) const;
    int Eff_GetLayerType(int _p) const;
    int Eff_GetOrder(int _p) const;

    // Boxes of the gacha and their prizes

    struct sGacha {
        int Number, Item, Count, Stock, Rank;  // Stock: how many a fresh box holds
    };
    /// Returns a box's prizes, which may be empty.
    const std::vector<sGacha>& Gacha_GetTable_List(int _tbl_id) const;
    int Gacha_GetItem_ID(int _tbl_id, int _p) const;
    int Gacha_GetCnt(int _tbl_id, int _p) const;
    int Gacha_GetStock(int _tbl_id, int _p) const;
    int Gacha_GetItem_Rank(int _tbl_id, int _p) const;
    int Gacha_GetStock(int _tbl_id) const;
    int Gacha_GetRankStock(int _tbl_id, int _rank) const;
    int GachaTbl_GetLength() const;
    bool GachaTbl_CanReAppearance(int _p) const;
    bool GachaTbl_CheckFlag(int _p) const;
    /// Picks the next box, or returns -1 if none is available.
    int GachaTbl_GetRandomTbl(bool _same_skip, int _now_tbl) const;

    // Warps, warnings, resources of characters, tips, tile sets, pictures over the map

    int Warp_GetLength() const;
    int Warp_GetAlbum(int _p) const;
    int Warp_GetFlg(int _p) const;
    int Warp_GetMap(int _p) const;
    int Warp_GetLocale(int _p) const;
    int Warp_GetIcon(int _p) const;
    const std::u16string& Warp_GetText(int _p) const;
    int Warp_GetUsableCnt() const;
    void Warp_SetAllFlg(bool _enable) const;
    bool Warp_IsCanUse() const;
    bool Esc_IsCanUse() const;
    std::u16string Esc_GetText() const;
    int NPC_GetType(int _p) const;
    Vec2 NPC_GetScale(int _p) const;
    float NPC_GetPlaySpd(int _p) const;
    const std::u16string& NPC_GetRes(int _p) const;
    const std::u16string& TIPS_GetText() const;
    int AM_Tile_GetBottomID() const;  ///< the set of the dungeon's last floor; the others belong to its areas
    const std::u16string& AM_Tile_GetName(int _p) const;
    int AM_Tile_GetTileLength(int _p) const;
    int AM_Tile_GetFixObjectLength(int _p) const;
    int AM_Tile_GetAnimObjectLength(int _p) const;
    int AM_Tile_GetAnimSpd(int _p) const;
    int ImgEff_GetCreateLength(int _map_id) const;
    int ImgEff_GetCreateID(int _map_id, int _create_cnt) const;
    int ImgEff_GetShaderType(int _p) const;
    int ImgEff_GetImgID(int _p) const;
    int ImgEff_GetLayerType(int _p) const;
    int ImgEff_GetSortingOrder(int _p) const;
    bool ImgEff_GetFullScreen(int _p) const;
    Rect ImgEff_GetRect(int _p) const;

    // Maps. A row is a map's index; its id is another number.

    int Map_GetLength() const;
    int Map_GetID(int _p) const;
    int Map_GetIDFromRes(std::u16string_view _res_name) const;
    int Map_GetIndexFromID(int _id) const;
    int Map_GetIndexFromRes(std::u16string_view _res_name) const;
    const std::u16string& Map_GetResName(int _p) const;
    const std::u16string& Map_GetResNameFromID(int _id) const;
    /// Returns a map's name, with the floor number during a dungeon run.
    std::u16string Map_GetName(int _p) const;
    eMap_Type Map_GetType(int _p) const;
    int Map_GetTrsrManageID(int _p) const;
    int Map_GetMenuID(int _p) const;
    /// Returns true if no name banner is shown when moving between these two maps.
    bool Map_IsTagSkip(int _p1, int _p2) const;
    int Map_GetBGM(int _p, bool _use_rider) const;
    /// Plays the music of a map, or of the vehicle that the party rides.
    void Map_PlayBGM(int _p, bool _se_play) const;
    void Map_PlayBGM(int _p, eRider _rider, bool _se_play) const;
    /// Stops the music unless it is the current map's, and the loop of any vehicle but the flying one.
    void Map_StopBGM() const;

    /// Returns 0 if the map has no text.
    int MapText_GetIndex(int _map_id) const;
    int MapText_GetIndex(int _map_id, std::span<const int> _flgs) const;
    int MapText_GetIndexFromRes(std::u16string_view _res) const;
    const std::u16string& MapText_GetName(int _p) const;
    const std::u16string& MapText_GetSubName(int _p) const;
    std::u16string MapText_GetFullName(int _p) const;
    std::u16string MapText_GetFlavor(int _p) const;
    eElem MapText_GetElem(int _p) const;
    std::u16string MapText_GetNameFromRes(std::u16string_view _res) const;
    std::u16string MapText_GetFlavorFromRes(std::u16string_view _res) const;
    eElem MapText_GetElem(std::u16string_view _res) const;

    const std::u16string& MapEff_GetEff(int _p) const;
    int MapEff_GetAct(int _p) const;
    eMapEff_Place MapEff_GetPlace(int _p) const;
    int MapEff_GetLayerType(int _p) const;
    int MapEff_GetOrder(int _p) const;
    bool MapEff_IsTraking(int _p) const;
    /// Returns what the effect follows: 0 the camera, 1 the leader, -1 nothing.
    int MapEff_GetTraking(int _p) const;
    Vec3 MapEff_GePos(int _p) const;
    Vec3 MapEff_GetScale(int _p) const;
    bool MapEff_IsLoop(int _p) const;
    bool MapEff_IsReStart(int _p) const;
    bool MapEff_IsLayerEntry(int _p) const;
    bool MapEff_IsMinimap(int _p) const;
    int MapEffList_GetLength(int _id) const;
    bool MapEffList_IsEnable(int _id) const;
    /// Returns the row of a map's n-th effect, or -1 if it is missing or its flag is off.
    int MapEffList_GetArrP(int _id, int _cnt) const;
    int MapEffList_GetEffID(int _p) const;
    int MapEffList_GetPriority(int _p) const;
    float MapEffList_GetFadTime(int _p) const;
    bool MapEffList_IsRect(int _p) const;
    bool MapEffList_IsMulti(int _p) const;
    Rect MapEffList_GetRect(int _p) const;

    struct sMapIcon {
        int Map, Picture, Flag;
        Vec2 Pos;  ///< in the world
        std::u16string_view Label;
        Vec2 LabelOffset;
    };
    struct sLight {
        int Map, Number, X, Y;
        float Range;
        eLight_Tracking Tracking;
    };
    int MapIcon_GetLength() const;
    int MapIcon_GetFlg(int _p) const;
    sMapIcon MapIcon_Get(int _p) const;
    int Light_GetLength() const;
    sLight Light_Get(int _p) const;
    bool Light_CheckEnable(int _map_id) const;
    float Light_GetRange(int _id) const;

    static constexpr int MENU_BG_SEA = 31;
    int MenuBG_GetImg(int _p) const;
    bool MenuBG_IsLightEnable(bool is_bg, int _p) const;
    Color MenuBG_GetLightColor(bool is_bg, int _p) const;
    int MenuBG_GetLightPower(bool is_bg, int _p) const;

    // Items. A global id names the kind and the row: weapons from 0, armour 100, rings 200, boots 300, quartz 400,
    // materials 600. ITEM_NONE marks an empty slot and belongs to no table.

    static constexpr int ITEM_NONE = 9999;
    static constexpr bool Wpn_IsID(int _id) { return _id < 100; }
    static constexpr bool Armr_IsID(int _id) { return _id >= 100 && _id < 200; }
    static constexpr bool Ring_IsID(int _id) { return _id >= 200 && _id < 300; }
    static constexpr bool Boots_IsID(int _id) { return _id >= 300 && _id < 400; }
    static constexpr bool Quartz_IsID(int _id) { return _id >= 400 && _id < 600; }
    static constexpr bool Matl_IsID(int _id) { return _id >= 600; }
    static constexpr int Wpn_GetArrP(int _id) { return _id; }
    static constexpr int Armr_GetArrP(int _id) { return _id - 100; }
    static constexpr int Ring_GetArrP(int _id) { return _id - 200; }
    static constexpr int Boots_GetArrP(int _id) { return _id - 300; }
    static constexpr int Quartz_GetArrP(int _id) { return _id - 400; }
    static constexpr int Matl_GetArrP(int _id) { return _id - 600; }
    static eItem_Type Item_GetArrType(int _id);
    static int Item_GetArrP(int _id);
    static int Item_GetArrP(eItem_Type _type, int _id);
    /// Returns the global id of a kind's row 0.
    static int Item_GetBase(eItem_Type _type);

    int Item_GetArrayLength(eItem_Type _type) const;
    static int Item_GetID(eItem_Type _type, int _p) { return Item_GetBase(_type) + _p; }
    int Item_GetAlbum(eItem_Type _type, int _p) const;
    int Item_GetVal(eItem_Type _type, int _p) const;
    int Item_GetCategory(eItem_Type _type, int _p) const;
    int Item_GetBuy(eItem_Type _type, int _p) const;
    /// Returns the selling price, or -1 if the item cannot be sold.
    int Item_GetSell(eItem_Type _type, int _p) const;
    int Item_GetLimit(eItem_Type _type, int _p) const;
    int Item_GetIcon(eItem_Type _type, int _p) const;
    int Item_GetSort(eItem_Type _type, int _p, int _sort_p) const;
    eItemEff Item_GetEff(eItem_Type _type, int _p, int _eff_p) const;
    int Item_GetEff_Type(eItem_Type _type, int _p, int _eff_p) const;
    int Item_GetEff_Val(eItem_Type _type, int _p, int _eff_p) const;
    std::u16string Item_GetEff_Name(eItem_Type _type, int _p, int _eff_p) const;
    std::u16string Item_GetEff_Text(eItem_Type _type, int _p, int _eff_p) const;
    const std::u16string& Item_GetName(eItem_Type _type, int _p) const;
    const std::u16string& Item_GetName(int _id) const;
    const std::u16string& Item_GetType(eItem_Type _type, int _p) const;
    std::u16string Item_GetFlavor(eItem_Type _type, int _p) const;
    const std::u16string& Item_GetTrsrText(eItem_Type _type, int _p) const;

    std::u16string Wpn_GetTextSP(int _p) const;
    const std::u16string& Wpn_GetReplaceText(int _p) const;
    int Wpn_GetSkl(int _p) const;
    eElem Wpn_GetElem(int _p) const;
    eWpn_Category Wpn_GetCategory(int _p) const;
    int Wpn_GetEnforceGold(int _p, int _lv) const;
    int Wpn_GetEnforceAdd(int _p, int _lv) const;
    bool Wpn_IsShowDelta(int _p) const;
    int Armr_GetPsvID(int _p) const;
    const std::u16string& Armr_GetPsvName(int _p) const;
    std::u16string Armr_GetPsvText(int _p) const;
    int Armr_GetEnforceGold(int _p, int _lv) const;
    int Armr_GetEnforceAdd(int _p, int _lv) const;
    int Matl_GetCategory(int _p) const;
    eItemEff Matl_GetEff(int _p) const;
    int Matl_GetEff_Val(int _p) const;
    constexpr int Matl_GetEff_Type(int) const { return 0; }
    /// Returns true if the material does nothing outside the dungeon.
    bool Matl_IsDungeonOnly(int _p) const;

    eElem Quartz_GetElem(int _p) const;
    /// Returns the quartz's growth row, or -1 if it does not grow.
    int Quartz_GetItemGrow(int _p) const;
    int Quartz_GetMaxLevel(int _p) const;
    int Quartz_GetRarity(int _p) const;
    /// Returns the experience from level 1 to the last level.
    int Quartz_GetNeedEXP(int _p) const;
    int Quartz_GetGetEXP(int _p) const;
    eQuartz_Category Quartz_GetType(int _p) const;
    bool Quartz_IsStatus(int _p) const;
    eQuartz_GetPlace Quartz_GetGetPlace(int _p) const;
    eQuartz_GetPlace Quartz_GetGetPlaceType(int _p) const { return Quartz_GetGetPlace(_p); }
    bool Quartz_IsDefaultLock(int _p) const;
    bool Quartz_IsUnique(int _p) const;
    /// Returns -1 for a status quartz.
    int Quartz_GetSkillID(int _p, int _slot) const;
    static const std::u16string& Quartz_GetTypeName(eQuartz_Category _e);

    // Growth of quartz: step n is what level n + 2 adds

    eItemEff ItemGrow_GetItemEff(int _p, int _lv) const;
    eItemEff ItemGrow_GetItemEff_Skill(int _p, int _lv) const { return ItemGrow_GetItemEff(_p, _lv); }
    int ItemGrow_GetVal(int _p, int _lv) const;
    int ItemGrow_GetAdd(int _p, int _lv) const;
    /// Returns an effect's sum over the steps 0 to `_max_lv`.
    int ItemGrow_GetItemEff(int _p, int _max_lv, eItemEff _tgt_eff, int _tgt_type) const;

    // Set bonuses of the quartz that a character wears

    int QuartzBonus_GetLength() const;
    const std::u16string& QuartzBonus_GetName(int _p) const;
    int QuartzBonus_GetAlbum(int _p) const;
    int QuartzBonus_GetKindID(int _p) const;
    int QuartzBonus_GetRank(int _p) const;
    bool QuartzBonus_IsStatus(int _p) const;
    eItemEff QuartzBonus_GetItemEff(int _p, int _slot) const;
    int QuartzBonus_GetVal(int _p, int _slot) const;
    int QuartzBonus_GetAdd(int _p, int _slot) const;
    /// Returns an effect's sum over both options of a bonus.
    int QuartzBonus_GetItemEff(int _p, eItemEff _tgt, int _tgt_type) const;
    eQuartzBonus_Flag QuartzBonus_GetCondition(int _p, int _slot) const;
    int QuartzBonus_GetSlotID(int _p, int _slot) const;
    int QuartzBonus_GetNeedLength(int _p, int _slot) const;
    static int QuartzBonus_GetIconID(eQuartzBonus_Flag _flg, int _flg_type);
    /// Returns the rows, in album order, of the set bonuses that these inventory records give. Negative records and
    /// ITEM_NONE are empty sockets.
    std::vector<int> QuartzBonus_FindBonus(std::span<const int> quartzes) const;

    // Skills

    int Skl_GetLength() const;
    const std::u16string& Skl_GetName(int _id) const;
    std::u16string Skl_GetText(int _id) const;
    std::u16string Skl_GetSpText(int _id) const;
    std::u16string Skl_GetViewAddText(int _id) const;
    /// Returns the power as menus show it.
    std::u16string Skl_GetViewText(int _id) const;
    int Skl_GetSP(int _id) const;
    eSkl_Type Skl_GetType(int _id) const;
    eSkl_Eff Skl_GetCalc(int _id) const;
    int Skl_GetVal(int _id, int _p) const;
    eElem Skl_GetElem(int _id) const;
    int Skl_GetHit(int _id) const;
    int Skl_GetHitRate(int _id) const;
    int Skl_GetCR(int _id) const;
    eSkl_Range Skl_GetRange(int _id) const;
    constexpr eSkl_Tim Skl_GetTim(int) const { return eSkl_Tim::Def; }
    int Skl_GetEffID(int _id) const;
    int Skl_Get_MotionID(int _id) const;
    int Skl_GetIcon(int _id) const;
    eBtl_PsvFlg Skl_GetUseFlg(int _id) const;
    int Skl_GetUseFlgVal(int _id) const;
    int Skl_GetPowSts(int _id) const;
    int Skl_GetPowStsVal(int _id) const;
    int Skl_GetDeriveID(int _id) const;
    eBtl_PsvFlg Skl_GetDeriveFlg(int _id) const;
    int Skl_GetDeriveFlgVal(int _id) const;
    float Skl_GetDeriveDelayTime(int _id) const;
    int Skl_GetBlackOutRate(int _id) const;
    eSkl_Penetrate Skl_GetPent(int _id) const;
    eBtl_PsvFlg Skl_GetPentFlg(int _id) const;
    int Skl_GetPentFlgVal(int _id) const;
    /// Returns true if the piercing condition tests the user rather than the target.
    bool Skl_IsPentFlgSelf(int _id) const;
    bool Skl_IsTgtDeadOnly(int _id) const;
    bool Skl_IsDodgeDisable(int _id) const;
    bool Skl_IsDeriveShowText(int _id) const;
    bool Skl_IsAddEffHit(int _id) const;
    bool Skl_IsDeriveResetTgt(int _id) const;
    bool Skl_IsAlyAutoUse(int _id) const;
    bool Skl_IsEffOneDraw(int _id) const;
    bool Skl_IsEffOneDraw_Center(int _id) const;
    bool Skl_IsEffOneDraw_Target(int _id) const;
    std::u16string Skl_GetEvt(int _id, int _eff_p) const;
    eSkl_Eff Skl_Eff_GetType(int _id, int _eff_p) const;
    eBtl_Tgt Skl_Eff_GetTgtProc(int _id, int _eff_p) const;
    eBtl_PsvFlg Skl_Eff_GetFlg(int _id, int _eff_p) const;
    eBtl_Tgt Skl_Eff_GetTgtFlg(int _id, int _eff_p) const;
    int Skl_Eff_GetFlgVal(int _id, int _eff_p) const;
    eBtl_SklTgt Skl_Eff_GetTgtType(int _id, int _eff_p) const;
    int Skl_Eff_GetRate(int _id, int _eff_p) const;
    int Skl_Eff_GetTurn(int _id, int _eff_p) const;
    int Skl_Eff_GetVal(int _id, int _eff_p, int _val_p) const;
    int Skl_Eff_GetEffID(int _id, int _eff_p) const;
    int Skl_Eff_GetPowerSts(int _id, int _eff_p) const;
    int Skl_Eff_GetPowerStsVal(int _id, int _eff_p) const;
    bool Skl_Eff_IsEffOneDraw(int _id, int _eff_p) const;
    bool Skl_Eff_IsEffOneDraw_Target(int _id, int _eff_p) const;
    bool Skl_Eff_IsMissShot(int _id, int _eff_p) const;
    float Skl_Eff_GetDelay(int _id, int _eff_p) const;  ///< seconds
    bool Skl_IsProcBlackOut(int _id, int _use_cnt) const;
    // These two test battle conditions and are defined in battle/rules.
    bool Skl_IsPent(int _id, Chr_Root& _user, Chr_Root& _tgt, int _psv_chr_p, int _psv_slot_p, BattleRules& _btl,
                    bool _user_aly, int _user_p) const;
    int Skl_IsDerive(int _id, Chr_Root& _chr, int _psv_chr_p, int _psv_slot_p, BattleRules& _btl, bool _user_aly,
                     int _user_p, int _derive_cnt) const;

    // Passive skills

    int Psv_GetLength() const;
    const std::u16string& Psv_GetName(int _id) const;
    std::u16string Psv_GetText(int _id) const;
    std::u16string Psv_GetFrontText(int _id) const;
    int Psv_GetAlbum(int _id) const;
    ePsv_Tim Psv_GetTim(int _id) const;
    int Psv_GetTimVal(int _id) const;
    /// Returns the uses allowed per battle; 0 means no limit.
    int Psv_GetCnt(int _id) const;
    int Psv_GetCoolTime(int _id) const;
    int Psv_GetIcon(int _id) const;
    int Psv_GetNeedSP(int _id) const;
    eBtl_PsvFlgMultiple Psv_GetFlgMultiple(int _id) const;
    int Psv_GetBlackOutRate(int _id) const;
    ePsv_Sort Psv_GetSort(int _id, int _sort_p) const;
    bool Psv_IsBreakUse(int _id) const;
    bool Psv_IsViewOnce(int _id) const;
    bool Psv_IsStopUse(int _id) const;
    bool Psv_IsViewSkip(int _id) const;
    eBtl_Tgt Psv_GetFlgTgt(int _id, int _p) const;
    eBtl_SklTgt Psv_GetTgtType(int _id, int _p) const;
    eBtl_PsvFlg Psv_GetFlg(int _id, int _p) const;
    int Psv_GetFlgVal(int _id, int _p) const;
    eSkl_Eff Psv_Eff_GetType(int _id, int _eff_p) const;
    eBtl_Tgt Psv_Eff_GetTgt(int _id, int _eff_p) const;
    int Psv_Eff_GetRate(int _id, int _eff_p) const;
    int Psv_Eff_GetTurn(int _id, int _eff_p) const;
    int Psv_Eff_GetVal(int _id, int _eff_p, int _val_p) const;
    int Psv_Eff_GetEffID(int _id, int _eff_p) const;
    int Psv_Eff_GetPwrSts(int _id, int _eff_p) const;
    int Psv_Eff_GetPwrStsVal(int _id, int _eff_p) const;
    float Psv_Eff_GetDelay(int _id, int _eff_p) const;  ///< seconds
    bool Psv_Eff_IsDup(int _id, int _eff_p) const;
    bool Psv_Eff_IsRemove(int _id, int _eff_p) const;
    bool Psv_Eff_IsEffOnce(int _id, int _eff_p) const;
    std::u16string Psv_GetEvt(int _id, int _eff_p) const;
    /// Returns true if the passive is in this sort group.
    bool Psv_IsSort(int _id, ePsv_Sort _val) const;
    bool Psv_IsSort(int _id, int _sort_p, ePsv_Sort _val) const;
    static const std::u16string& Psv_GetSortName(ePsv_Sort _val);
    bool Psv_IsProcBlackOut(int _id, int _use_cnt) const;
    // These two need a running battle and are defined in battle/rules.
    bool Psv_IsTim(BattleRules& _btl, ePsv_Tim _tgt_e, int _tgt_val, int _id, int _psv_slot_p, bool _user_aly,
                   int _user_p, bool _acter_aly) const;
    bool Psv_IsDeadUse(int _id) const;

    // Monster album

    int Mnstr_GetLength() const;
    /// Returns the position in the album, or -1 if it is not listed.
    int Mnstr_GetAlbum(int _p) const;
    eElem Mnstr_GetElem(int _p) const;
    int Mnstr_GetDropID_Item(int _p) const;
    int Mnstr_GetEffX(int _p) const;
    int Mnstr_GetEffY(int _p) const;
    Vec3 Mnstr_GetEffScale(int _p) const;
    const std::u16string& Mnstr_GetName(int _p) const;
    const std::u16string& Mnstr_GetPlace(int _p) const;
    const std::u16string& Mnstr_GetEff(int _p) const;
    std::u16string Mnstr_GetFlavor(int _p) const;

    // Quests and stories

    int Qst_GetLength() const;
    int Qst_GetGold(int _id) const;
    int Qst_GetReleaseFlg(int _id) const;
    int Qst_GetClearFlg(int _id) const;
    int Qst_GetRewardFlg(int _id) const;
    int Qst_GetDisableFlg(int _id) const;
    eQstClear Qst_GetClearType(int _id) const;
    int Qst_GetClearVal(int _id) const;
    int Qst_GetItem(int _id) const;
    int Qst_GetWarnig(int _id) const;
    const std::u16string& Qst_GetName(int _id) const;
    const std::u16string& Qst_GetSize(int _id) const;
    const std::u16string& Qst_GetMap(int _id) const;
    const std::u16string& Qst_GetEff(int _id) const;
    const std::u16string& Qst_GetHint(int _id) const;
    /// Returns the text with its colour codes turned into tags.
    std::u16string Qst_GetText(int _id) const;
    Vec2 Qst_GetPos(int _id) const;
    Vec3 Qst_GetScale(int _id) const;
    /// Appends the released quests, the last one first.
    void Qst_StoreIndex(std::vector<int>& _list) const;
    int Story_GetLength() const;
    int Story_GetFlg(int _p) const;
    std::u16string Story_GetText(int _p) const;
    std::u16string Story_GetName(int _p, bool _need_num) const;
    /// Appends the open stories, the last one first.
    void Story_StoreIndex(std::vector<int>& _list) const;

    // Shops and treasure chests

    void Shop_GetItemIDs(int _shop_id, eItem_Type _type, std::vector<int>& _list) const;
    bool Shop_CheckItemIDs(int _shop_id, eItem_Type _type) const;
    int Trsr_GetLength() const;
    static constexpr int Trsr_GetID(int _id) { return _id; }
    /// Returns the chest's treasure group.
    int Trsr_GetManageID(int _id) const;
    int Trsr_GetX(int _id) const;
    int Trsr_GetY(int _id) const;
    int Trsr_GetSizeW(int _id) const;
    int Trsr_GetSizeH(int _id) const;
    eTrsr Trsr_GetItemType(int _id) const;
    int Trsr_GetItemID(int _id) const;
    int Trsr_GetItemCnt(int _id) const;
    int Trsr_GetIcon(int _id) const;
    int Trsr_GetAnim(int _id, bool _is_free) const;
    bool Trsr_IsInvisible(int _id, bool _is_free) const;

    // Generated dungeon floors; levels count from 1

    static constexpr int ROGUE_AREA_LAST = 4;
    static constexpr int ROGUE_ITEM_TYPE_WPN = 0, ROGUE_ITEM_TYPE_ARMR = 1, ROGUE_ITEM_TYPE_RING = 2,
                         ROGUE_ITEM_TYPE_MAT = 3, ROGUE_ITEM_TYPE_SKL = 4, ROGUE_ITEM_TYPE_ALY = 5,
                         ROGUE_ITEM_TYPE_JOB = 6;
    int Rogue_GetAreaLength() const;
    int Rogue_GetMapID(int _index) const;
    int Rogue_GetBossTbl(int _index) const;
    int Rogue_GetEnyTbl(int _index) const;
    int Rogue_GetEnyLevel(int _level) const;
    int Rogue_GetBossLevel(int _level) const;
    int Rogue_GetMapRangeID(int _level) const;
    int Rogue_GetMinRoom(int _p) const;
    int Rogue_GetMaxRoom(int _p) const;
    int Rogue_GetWidth(int _p) const;
    int Rogue_GetHeight(int _p) const;
    /// Returns the limit of random encounters on one floor.
    int Rogue_GetEncntLimit() const;
    static constexpr bool Rogue_ItemCheckRare(int _type) { return _type >= 0 && _type <= ROGUE_ITEM_TYPE_MAT; }
    /// Picks the next area. Pass -1 if there is no current one.
    int Rogue_GetAreaID(int _area_id, int _level) const;
    int Rogue_GetObjCreateLength(int _index, bool _rate_100, int _rate_add) const;
    /// Returns loot kind x 10 + loot level.
    int Rogue_GetItemType() const;
    /// Collects the candidates of a loot kind as rows of its list, with their weights and the total weight.
    void Rogue_AllocItemID(std::vector<int>& _ids, std::vector<int>& _rates, int& _total, int _level, int _type,
                           bool _rare) const;
    /// Picks one of those candidates: a row within the item kind, a passive skill or a character. Returns -1 if none is
    /// left.
    int Rogue_GetItemID(std::vector<int>& _ids, std::vector<int>& _rates, int& _total, int _type, int _loop_cnt) const;

    // Wind on the map

    void Wind_Create(int _ctrl_p, int _id, bool _all, int _x, int _y, int _w, int _h);
    /// Returns true once nothing is left to load.
    bool Wind_Loading(int _ctrl_p);
    void Wind_SetEnable(bool _enable, int _ctrl_p);
    bool Wind_IsProc() const;
    /// Returns this frame's push.
    Vec2 Wind_Proc(const Rect& _player_rect);

protected:
    void OnCreate() override;

private:
    const MasterTable& At(MasterColumn column) const { return m_tables[static_cast<size_t>(column.Table)]; }
    int Int(int row, MasterColumn column, int n = 0) const { return At(column).Int(row, column, n); }
    bool Bool(int row, MasterColumn column, int n = 0) const { return At(column).Bool(row, column, n); }
    float Hundredths(int row, MasterColumn column, int n = 0) const { return At(column).Hundredths(row, column, n); }
    const std::u16string& Text(int row, MasterColumn column, int n = 0) const {
        return At(column).Text(row, column, n);
    }
    template <class E>
    E Enum(int row, MasterColumn column, int n = 0) const {
        return static_cast<E>(Int(row, column, n));
    }
    /// Reads a colour from three columns, starting with red.
    Color GetColor(int row, MasterColumn red, int n = 0) const;
    /// Reads a rectangle of cells from four columns, starting with x. Rows count downward.
    Rect CellRect(int row, MasterColumn x) const;
    static Rect CellRect(int x, int y, int w, int h);
    static bool CheckFlg(int _flg);

    void FillBoxes(const MasterTable& table);
    const sGacha& Gacha_Get(int _tbl_id, int _p) const;
    bool ChrSkl_IsLevel(int _p) const;
    template <class Test>
    int ChrSkl_Scan(int _chr_id, bool _is_first, Test test);
    std::u16string BattleEvent(int row, MasterColumn event) const;
    int BtlLog_Find(bool _is_act, int _type, int _val) const;
    template <class Test>
    int MapText_Find(int _map_id, Test holds) const;
    int MapText_FindRes(std::u16string_view _res) const;
    int Quartz_GetTrait(int _p, eQuartzBonus_Flag _flg) const;
    bool QuartzBonus_IsMet(int _p, const std::vector<int>& quartz_rows) const;
    int Rogue_FindBand(MasterColumn floor, int level) const;
    int Rogue_GetLootWeight(int _type, int row, int _level) const;
    sWind* Wind_Find(int _ctrl_p);
    WindKind Wind_GetKind(int _id) const;

    std::vector<MasterTable> m_tables;
    std::vector<std::vector<sGacha>> m_gacha_list;  // by box
    std::shared_ptr<LoadDataAsset> m_so;
    int m_chr_skl_check_p = 0;

    static constexpr int WIND_CTRL_LEN = 10;
    std::array<sWind, WIND_CTRL_LEN> m_winds;
    bool m_wind_enable = false;
    AssetLoad<Template> m_wind_load;  // the effect of the newest zone
};
