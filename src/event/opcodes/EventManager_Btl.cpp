/*
 * Runs the battle opcodes of event scripts. Btl_EvtProc handles those that work without an open
 * battle, such as choosing an encounter, starting it and collecting flag changes, and hands the
 * rest to BtlScene_EvtProc when a battle scene exists. There, opcodes aimed at characters first
 * resolve them with Chosen, then change them through SetData or test them through Holds. Flag
 * changes wait in m_btn_win_ef as signed numbers until Btl_UseWinEf applies and empties the list.
 */
#include <cmath>
#include <map>

#include "app/cache/UserCacheManager.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Eny.h"
#include "battle/scene/IBattleScene.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr int EVERYBODY = -1;
constexpr int JUMP_ALIVE = 1000, JUMP_HP_RATE = 1001;

/// What EV_BATTLE_SET_DATA changes. The first ones take a value, or with a mode other than 0 a difference.
enum eStatus {
    HP = 0,
    SP = 1,
    HPRate = 10,
    MaxHP = 11,
    Element = 12,
    Cure = 13,
    Buff = 14,
    NextAction = 50,
    Revival = 51,
    Summon = 52,
    Effect = 53,
    Repeats = 54,
    Opacity = 55,
    LoadedEffect = 56,
    LoadedEffectInView = 57,
    Target1 = 100,
    Target3 = 102
};

// Reads and changes one status. The change is a difference, so setting an exact value needs Get
// first.
struct sStatus {
    int (Chr_Root::*Get)() const;
    void (Chr_Root::*Add)(int);
};
// Maps the kinds that need no more than a read and an add. SetData looks here before its switch,
// so a kind listed here never reaches a case there.
const std::map<int, sStatus>& Statuses() {
    static const std::map<int, sStatus> statuses = {
        {SP, {&Chr_Root::Sts_SP_Get, &Chr_Root::Sts_SP_Add}},
        {2, {&Chr_Root::Sts_Atk_GetDef, &Chr_Root::Sts_Atk_AddDef}},
        {3, {&Chr_Root::Sts_Df_GetDef, &Chr_Root::Sts_Df_AddDef}},
        {4, {&Chr_Root::Sts_Spd_GetDef, &Chr_Root::Sts_Spd_AddDef}},
        {5, {&Chr_Root::Sts_Split_GetDef, &Chr_Root::Sts_Split_AddDef}},
        {6, {&Chr_Root::Sts_Dodge_GetDef, &Chr_Root::Sts_Dodge_AddDef}},
        {7, {&Chr_Root::Sts_CR_GetDef, &Chr_Root::Sts_CR_AddDef}},
        {8, {&Chr_Root::Sts_CrAt_GetDef, &Chr_Root::Sts_CrAt_AddDef}},
        {9, {&Chr_Root::Sts_SP_Heal_GetDef, &Chr_Root::Sts_SP_Heal_AddDef}},
    };
    return statuses;
}

/// No status is larger, and sums stay within their type.
constexpr int VALUE_MAX = 9999999;

// Gives the amount to add. In mode 0 a present 30 and a value of 50 give 20, which lands on 50; in
// other modes the 50 itself is added.
int Difference(int mode, int value, int present) { return mode == 0 ? value - present : value; }

void SetHP(IBattleScene& battle, Chr_Root& chr, int hp) {
    // Only the upper end is limited here; a negative sum goes on to Sts_HP_Set. An unchanged value
    // returns before the display is touched.
    hp = std::min(hp, chr.Sts_HP_GetMax());
    if (hp == chr.Sts_HP_Get()) return;
    chr.Sts_HP_Set(hp);
    battle.HP_Show(chr.m_is_aly, chr.GetChrP(), hp);
}

void SetMaxHP(IBattleScene& battle, Chr_Root& chr, int difference) {
    if (difference == 0) return;
    chr.Sts_HP_AddMax(difference);
    // Sending the current HP through SetHP again cuts it to a lowered maximum: 90 HP under a new
    // maximum of 80 becomes 80.
    SetHP(battle, chr, chr.Sts_HP_Get());
    battle.HP_ShowMax(chr.m_is_aly, chr.GetChrP());
}

/// Sets the targets of a fixed action: a whole side, a character, or one slot.
void SetFixedTarget(const BattleRules& rules, Chr_Root& chr, int entry, int mode, int value) {
    const bool is_aly = mode <= 1;
    for (int p = 0; p < rules.GetChrCnt(is_aly); ++p) {
        // Mode 0 compares ally ids, mode 1 ally positions and mode 2 enemy positions. The loop
        // goes on after a match, so allies sharing an id all become targets. With -1 the whole
        // side is set, whatever the mode.
        const int known = mode == 0 ? rules.GetChr(true, p).GetID() : p;
        if (value == EVERYBODY || (mode >= 0 && mode <= 2 && known == value)) chr.SetActFixTgt(entry, is_aly, p);
    }
}

void SetData(IBattleScene& battle, Chr_Root& chr, int kind, int mode, int value) {
    // Must come before any arithmetic: with both ends limited, the subtraction in Difference and
    // the sums after it fit an int.
    value = std::clamp(value, -VALUE_MAX, VALUE_MAX);
    BattleRules& rules = battle.Rules();
    const bool is_aly = chr.m_is_aly;
    const int p = chr.GetChrP();
    if (const auto status = Statuses().find(kind); status != Statuses().end()) {
        (chr.*status->second.Add)(Difference(mode, value, (chr.*status->second.Get)()));
        // Of the statuses in the table, SP is the one whose display is refreshed here.
        if (kind == SP) battle.SP_Show(is_aly, p);
        return;
    }
    switch (kind) {
        case HP:
        case HPRate: {
            // Needs 64 bits, since a maximum of 1000 times the largest value is 9999999000. For a
            // maximum of 250 and a value of 30 the share is 75, which is set in mode 0 and added
            // in other modes.
            const auto share = static_cast<int64_t>(chr.Sts_HP_GetMax()) * value / 100;
            const int amount = kind == HP ? value : static_cast<int>(std::clamp<int64_t>(share, -VALUE_MAX, VALUE_MAX));
            SetHP(battle, chr, chr.Sts_HP_Get() + Difference(mode, amount, chr.Sts_HP_Get()));
            break;
        }
        case MaxHP:
            SetMaxHP(battle, chr, Difference(mode, value, chr.Sts_HP_GetMax()));
            break;
        case Element:
            // Here mode carries the element and value is unused. The range is checked before the
            // cast, so a number outside the enum is ignored.
            if (mode < 0 || mode >= static_cast<int>(Util_Game::eElem::Max)) break;
            // Setting the element the character already has adds nothing to the view.
            if (static_cast<int>(chr.Sts_Elem_Get()) == mode) break;
            chr.Sts_Elem_Set(static_cast<Util_Game::eElem>(mode));
            rules.ViewCtrl_Add_Elem(is_aly, p);
            break;
        case Cure:
            chr.Buf_ReleaseMinus(rules, 100, true, true, false, 0);
            break;
        case Buff:
            // As with the element, mode picks the entry, while value is passed on to Buf_Add.
            if (mode < 0 || mode >= static_cast<int>(Util_Game::eBuf::None)) break;
            chr.Buf_Add(rules, static_cast<Util_Game::eBuf>(mode), value, 100, false, nullptr, false, 0);
            break;
        case NextAction:
            chr.SetActFix(mode, value);
            break;
        case Revival:
            chr.Calc_Revival(rules, std::clamp(value, 0, 100), 0);
            break;
        case Summon:
            if (!is_aly) chr.Calc_Summon(rules, std::clamp(value, 0, 100), false, 0);
            break;
        case Effect:
            // Mode is in hundredths: 150 is passed as 1.5.
            rules.ViewCtrl_Eff_Register(is_aly, p, value, false, false, false, -1, static_cast<float>(mode) / 100, 0);
            break;
        case Repeats:
            chr.SetActionReCnt(value);
            break;
        case Opacity:
            battle.SetChrAlpha(is_aly, p, static_cast<float>(value) / 100);
            break;
        case LoadedEffect:
        case LoadedEffectInView:
            rules.ViewCtrl_Eff_RegisterInLoading(value);
            battle.ViewCtrl_Eff_LoadPlay(is_aly, p, value, static_cast<float>(mode) / 100, kind == LoadedEffectInView);
            break;
        default:
            // Kinds 100 to 102 become entries 0 to 2 of the fixed action. Other unknown kinds
            // change nothing.
            if (kind >= Target1 && kind <= Target3) SetFixedTarget(rules, chr, kind - Target1, mode, value);
    }
}

bool Holds(const Chr_Root& chr, int test, int threshold) {
    if (test == JUMP_ALIVE) return chr.IsAlive();
    // The rate is cut to a whole number before comparing: 0.509 counts as 50, so it meets a
    // threshold of 50 but not 51. Any other test is false.
    return test == JUMP_HP_RATE && threshold <= static_cast<int>(chr.Sts_HP_GetRate() * 100);
}

/// Returns a whole side for -1, or else the first match. An enemy's id has an extra digit that picks among its kind.
std::vector<Chr_Root*> Chosen(const BattleRules& rules, EventManager::eBtl_Chr selector, int id) {
    using eBtl_Chr = EventManager::eBtl_Chr;
    // Every selector but the two ally ones looks at the enemies.
    const bool is_aly = selector == eBtl_Chr::Aly_ID || selector == eBtl_Chr::Aly_Order;
    std::vector<Chr_Root*> chosen;
    // Lives outside fits because it counts matches across the whole search.
    int same = 0;
    const auto fits = [&](int p) {
        const Chr_Root& chr = rules.GetChr(is_aly, p);
        switch (selector) {
            case eBtl_Chr::Aly_ID:
                return chr.GetID() == id;
            case eBtl_Chr::Aly_Order:
                return p == id;
            case eBtl_Chr::Eny_Order:
                return rules.GetEny(p).GetEncP() == id;
            case eBtl_Chr::Eny_ID:
                // The last digit counts from 1: id 302 means the second enemy of id 30. The left
                // side is tested first, so other enemies do not raise the count. Defeated ones do
                // count, as nothing here checks for life.
                return chr.GetID() == id / 10 && ++same == id % 10;
        }
        return false;
    };
    for (int p = 0; p < rules.GetChrCnt(is_aly); ++p) {
        // With -1 each character of the side is taken and fits is not called, so even an unknown
        // selector returns all enemies.
        if (id != EVERYBODY && !fits(p)) continue;
        chosen.push_back(&rules.GetChr(is_aly, p));
        if (id != EVERYBODY) break;
    }
    return chosen;
}

}  // namespace

EventManager::eAfter EventManager::Btl_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // Serves the single and the list opcodes alike. The sign holds the state to set: -51 will
    // switch flag 51 off. Operand 0 is read only if it exists.
    const auto set_flags = [&](int sign) {
        if (_op.Size() > 0) m_btn_win_ef.push_back(sign * _op.Int(0));
        _op.ForEach([&](int flag) { m_btn_win_ef.push_back(sign * flag); });
    };
    switch (_evt) {
        case EV_BATTLE_WIN_EF_ON:
        case EV_BATTLE_WIN_EF_ON_2:
            set_flags(1);
            return eAfter::Done;
        case EV_BATTLE_WIN_EF_OFF:
        case EV_BATTLE_WIN_EF_OFF_2:
            set_flags(-1);
            return eAfter::Done;
        case EV_BATTLE_ENCOUNT:
        case EV_BATTLE_SET_ONLY:
            UserCacheManager::SetEncntTbl(
                -1, LoadDataManager::Instance()->Encnt_Tbl_GetArrNumFromCtrlAndID(_op.Int(0), _op.Int(1)), false);
            // EV_BATTLE_SET_ONLY stops after storing the table; the battle has to be started by
            // something else.
            if (_evt == EV_BATTLE_ENCOUNT) Btl_Start();
            return eAfter::Done;
        case EV_BATTLE_ROGUE_BOSS:
            // Order matters: the map creates its save data first, then both files are processed,
            // and only then is the boss table set and the battle started.
            if (MapScene* map = MapScene::Current()) map->SaveDataCreate();
            for (const int file : {SaveDataManager::FILE_AUTO, SaveDataManager::FILE_SHARE}) {
                SaveDataManager::Instance()->SaveLoadProc(true, file);
            }
            UserCacheManager::SetEncntTbl(-1, SaveDataManager::Instance()->Rogue_GetBossTblIndex(), true);
            Btl_Start();
            return eAfter::Done;
        case EV_BATTLE_ROGUE_BOSS_DEAD_AFTER:
            CharacterManager::Instance()->NPC_SetRogueBossDeadAfter();
            return eAfter::Done;
        case EV_BATTLE_SHOW_ENC_EFF:
        case EV_BATTLE_ENC_USE_PREV_SET:
            if (MapScene* map = MapScene::Current()) {
                map->Btl_StartProc(_evt == EV_BATTLE_ENC_USE_PREV_SET, _evt == EV_BATTLE_SHOW_ENC_EFF);
            }
            return eAfter::Done;
        case EV_BATTLE_WAIT_ENC_EFF:
            // Without a map the condition is false, so the script is not held up.
            return AgainWhile(MapScene::Current() && MapScene::Current()->Btl_IsEffStart());
        default:
            // BtlScene_EvtProc dereferences the current scene, so it may be called only after this
            // test. Without a battle the opcode is skipped and still counts as done.
            if (IBattleScene::Current()) BtlScene_EvtProc(_evt, _op);
            return eAfter::Done;
    }
}

void EventManager::Btl_Start() {
    // A table index of -1 means there is no encounter, and nothing starts.
    if (UserCacheManager::m_encnt_tbl_p != -1 && MapScene::Current()) MapScene::Current()->Btl_StartProc(false, false);
}

/// Runs the opcodes that need an open battle.
void EventManager::BtlScene_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    IBattleScene& battle = *IBattleScene::Current();
    // Called only by the opcodes whose operands 0 and 1 name characters; for others, such as
    // EV_BATTLE_SET_WAIT, operand 0 has another meaning.
    const auto chosen = [&] { return Chosen(battle.Rules(), static_cast<eBtl_Chr>(_op.Int(0)), _op.Int(1)); };
    switch (_evt) {
        case EV_BATTLE_WIN:
            battle.TurnChange_Win(true);
            break;
        case EV_BATTLE_LOSE:
            battle.TurnChange_Lose(true);
            break;
        case EV_BATTLE_SET_WAIT:
            battle.SetWaitEvent(_op.Float(0));
            break;
        case EV_BATTLE_SET_DATA:
            // Operands 2 to 4 are the kind, the mode and the value, in that order.
            for (Chr_Root* chr : chosen()) SetData(battle, *chr, _op.Int(2), _op.Int(3), _op.Int(4));
            break;
        case EV_BATTLE_SET_JUMP:
            for (const Chr_Root* chr : chosen()) {
                // One character that meets the test is enough for the jump, even when a whole side
                // was chosen.
                if (Holds(*chr, _op.Int(2), _op.Int(3))) ms_EV_JUMP(_op.Int(4));
            }
            break;
        case EV_BATTLE_TALK_EFF: {
            int chain = IBattleScene::NO_CHAIN;  // the others play together after the first
            for (const Chr_Root* chr : chosen()) {
                const int kept = battle.EvtKeep_Register(IBattleScene::EVT_KEEP_EFF, _op.Int(2), chr->m_is_aly,
                                                         chr->GetChrP(), chain);
                // The first registration goes in without a chain, and its returned number is
                // handed to those that follow. Later results are dropped, so all of them hang on
                // the first.
                if (chain == IBattleScene::NO_CHAIN) chain = kept;
            }
            break;
        }
        case EV_BATTLE_TALK_EFF_CENTER:
            battle.EvtKeep_Register(IBattleScene::EVT_KEEP_EFF, _op.Int(0), true, IBattleScene::SCREEN_CENTRE,
                                    IBattleScene::NO_CHAIN);
            break;
        case EV_BATTLE_TALK_WAIT:
            battle.EvtKeep_Register(IBattleScene::EVT_KEEP_WAIT, _op.Int(0), true, 0, IBattleScene::NO_CHAIN);
            break;
        case EV_BATTLE_EFFECT_CENTER:
            battle.Rules().ViewCtrl_Eff_Register(true, 0, _op.Int(0), false, false, true, -1, _op.Float(1), 0);
            break;
        case EV_BTL_LAST_BOSS_CHANGE:
            battle.LastBoss_Setup(_op.Int(0), _op.Int(1));
            break;
        case EV_BATTLE_ENEMY_CHANGE_ID:
            for (int p = 0; p < battle.Rules().GetChrCnt(false); ++p) {
                const Chr_Root& enemy = battle.Rules().GetChr(false, p);
                // Defeated enemies are passed over, so the first living one with this id changes.
                if (!enemy.IsAlive() || enemy.GetID() != _op.Int(0)) continue;
                battle.EnyChange_Start(p, _op.Int(1));
                // Leaves the loop, not the switch: further enemies with the same id stay as they
                // are.
                break;
            }
            break;
        case EV_BTL_ENEMY_CHANGE_AFT_SUMMON:
            battle.EnyChange_SetAft(eEnyChange_Aft::Summon, _op.Int(0));
            break;
        case EV_BTL_ENEMY_CHANGE_AFT_KILL:
            battle.EnyChange_SetAft(eEnyChange_Aft::Kill, _op.Int(0));
            break;
        default:
            break;
    }
}

void EventManager::Btl_UseWinEf() {
    // A stored -51 becomes flag 51 with false, and 51 becomes flag 51 with true. Clearing
    // afterwards keeps these changes from being applied again after a later battle.
    for (int flag : m_btn_win_ef) ms_EV_EF_SET(std::abs(flag), flag >= 0);
    m_btn_win_ef.clear();
}
