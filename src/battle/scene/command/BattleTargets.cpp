/*
 * Runs two ways of pointing at combatants: the selection for a command, and the optional enemy
 * mark of auto mode. TgtSel_Open reads the skill's range into flags, picks a starting slot and
 * requests the selection state; TgtSel_Update then turns presses into Select, Confirm or Cancel.
 * Confirm hands the target to BattleCommands, and Cancel returns to the command state. Auto mode
 * works apart from these flags: it keeps its own connector and stores the marked slot in the
 * scene's m_cmd_auto_tgt_p, where -1 means none. Initialize must have linked the connectors before
 * either way is used.
 */
#include "battle/scene/command/BattleTargets.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/command/Btl_Cmd.h"
#include "battle/scene/command/Btl_Option.h"
#include "battle/scene/command/Btl_Skl.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/Btl_BG.h"
#include "event/talk/HukidashiManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/Clock.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/GamePadController.h"

COMPONENT(BattleTargets)

namespace {

using Pad = GamePadController;
using eBtn = eButtonUniqueType;

constexpr float BG_DARK_ALPHA = 0.25f, SELECT_OTHER_DARK_ALPHA = 0.5f, RANDOM_HIGHLIGHT_ALPHA = 0.5f;
constexpr float AUTO_BLINK_SPEED = 1.9f;

/// By the number of enemies from 2 on, then by slot.
constexpr BattleTargets::sLinks ENEMY_LINKS[4][BattleRules::ENY_MAX] = {
    {{1, 1, 1, 1}, {0, 0, 0, 0}},
    {{2, 2, 1, 1}, {1, 1, 0, 2}, {0, 0, 1, 1}},
    {{2, 2, 1, 1}, {3, 3, 0, 2}, {0, 0, 1, 3}, {1, 1, 2, 2}},
    {{4, 2, 1, 1}, {3, 3, 0, 2}, {0, 4, 1, 3}, {1, 1, 2, 4}, {2, 0, 3, 3}},
};

/// The allies stand in a slanted line, and the pad goes round it.
BattleTargets::sLinks AllyLinks(int count, int p) {
    // Adding count - 1 keeps the left operand from going negative: with 4 allies, slot 0 gets 3
    // before it and 1 after it. The count is at least 1, as the loop in Link does not run for an
    // empty side.
    const int before = (p + count - 1) % count, after = (p + 1) % count;
    return {before, after, before, after};
}

}  // namespace

BattleTargets::sLinks BattleTargets::Eny_CalcHardkeyMove(int _eny_cnt, int _p) {
    // With 3 enemies, slot 1 reads row 1, entry 1, which is {1, 1, 0, 2}: up and down stay put,
    // left leads to 0 and right to 2. A lone enemy gets zeros, which is its own slot.
    return _eny_cnt >= 2 && _eny_cnt <= BattleRules::ENY_MAX ? ENEMY_LINKS[_eny_cnt - 2][_p] : sLinks{};
}

void BattleTargets::Initialize() {
    Link(*m_tgt_sel_aly_hk, true);
    Link(*m_tgt_sel_eny_hk, false);
    // The auto mark uses the same enemy cursors but has its own position, so moving it does not
    // disturb the choice of a command.
    Link(*m_tgt_sel_eny_hk_auto, false);
}

void BattleTargets::Link(BtnConnector& _hk, bool _is_aly) {
    const int count = Btl().GetChrCnt(_is_aly);
    _hk.Register_BtnLength(count);
    for (int p = 0; p < count; ++p) {
        const Object& cursor = Btl().Panels().GetCursor(_is_aly, p);
        const sLinks links = _is_aly ? AllyLinks(count, p) : Eny_CalcHardkeyMove(count, p);
        _hk.Register_Btn(p, cursor.Get<Button>(), BtnConnector::ATTACH_INIT, true, cursor.Child("guide"));
        _hk.Register_Btn_MoveID(p, links.m_up, links.m_down, links.m_left, links.m_right);
    }
    _hk.SetCursorEnable(false);
}

int BattleTargets::SlotOf(bool _is_aly, int _btn) const {
    // Relies on the button ids of a side being consecutive: the id of Battle_Enemy_0 plus 2 gives
    // slot 2. Ids of other buttons fall outside the slots and become -1.
    const int p = _btn - static_cast<int>(_is_aly ? eBtn::Battle_Player_0 : eBtn::Battle_Enemy_0);
    return Btl().IsSlot(_is_aly, p) ? p : -1;
}

// Opening and closing

void BattleTargets::TgtSel_Open(int _cmd, int _skl_id) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    const eSkl_Range range = data.Skl_GetRange(_skl_id);
    m_cmd_sel_prev = _cmd;
    // The flags must be complete before TgtSel_SetSelFirst and TgtSel_SetupUI, which both go
    // through IsSelectable. A range not aimed at enemies counts as the allies' side.
    m_tgt_aly = !eSkl_Range_Ext::IsTgtEny(range);
    m_tgt_sel_self_only = eSkl_Range_Ext::IsTgtSelf(range);
    m_tgt_sel_all = eSkl_Range_Ext::IsRangeAll(range);
    m_tgt_sel_rnd = eSkl_Range_Ext::GetRndCnt(range) > 0;
    m_tgt_sel_dead_only = m_tgt_aly && data.Skl_IsTgtDeadOnly(_skl_id);
    TgtSel_SetSelFirst();

    TgtSel_SetupUI(true);
    // An ally skill hides the panels of the living enemies, a skill for one enemy leaves that
    // enemy's panel, and one for all or random enemies leaves them all.
    ShowEnemies(m_tgt_aly || !TgtSel_IsSelAll());
    Btl().RequestTurnChange(BattleCycle::TURN_TGT_SEL);
}

bool BattleTargets::IsSelectable(const Chr_Root& _chr) const {
    if (_chr.m_is_aly != m_tgt_aly) return false;
    // For a skill on the dead the flag is true and the target must not be alive; otherwise it must
    // be. A skill on oneself skips this test.
    return m_tgt_sel_self_only ? _chr.IsSame(Btl().Actor()) : _chr.IsAlive() != m_tgt_sel_dead_only;
}

/// Among allies the actor comes first, among enemies the one that was chosen last time.
void BattleTargets::TgtSel_SetSelFirst() {
    int& choice = m_choice[m_tgt_aly];
    if (m_tgt_aly) choice = Btl().m_act_order.m_chr_p;
    // The enemy chosen last time may have died since. Then the first selectable one in the side's
    // order replaces it; if there is none, the choice stays unchanged.
    if (IsSelectable(Btl().GetChr(m_tgt_aly, choice))) return;
    const BattleRules::cSide& side = Btl().GetSide(m_tgt_aly);
    const auto first = std::ranges::find_if(side, [this](const auto& chr) { return IsSelectable(*chr); });
    if (first != side.end()) choice = (*first)->m_chr_p;
}

void BattleTargets::TgtSel_SetupUI(bool _enable) {
    BattleScene& btl = Btl();
    btl.ForEachChr([&](const Chr_Root& chr) {
        CharaUIController& panel = btl.Panels().GetChrUI(chr.m_is_aly, chr.m_chr_p);
        // A skill for all dead allies shows cursors on the living ones too, though just the dead
        // accept a press.
        const bool is_reached = IsSelectable(chr) || (m_tgt_sel_dead_only && chr.m_is_aly);
        panel.SetBtnEnable(_enable && IsSelectable(chr));
        panel.SetCursorEnable(_enable && TgtSel_IsSelAll() && is_reached);
        panel.SetCursorAlpha(m_tgt_sel_rnd && m_tgt_aly ? RANDOM_HIGHLIGHT_ALPHA : 1);
    });
    const bool has_mark = _enable && !TgtSel_IsSelAll();
    // The mark is put on the chosen slot before it becomes visible.
    if (has_mark) Mark().Initialize(GetChoice(m_tgt_aly));
    Mark().SetCursorEnable(has_mark);

    btl.BG().SetFilterDark(_enable, BG_DARK_ALPHA);
    // Stays off when the selection closes as well; Cmd_Turn switches it on again if the command
    // goes on.
    btl.Cmd().SetCmdCursorEnable(false);
    // The command that opened the selection is left out, so that the attack button can still be
    // pressed to confirm.
    btl.Cmd().SetInteractableOther(!_enable, m_cmd_sel_prev);
    btl.Option().SetOptDarkState(_enable ? ButtonDarkState::eState::Dark : ButtonDarkState::eState::Def, false);
}

/// With `_single_out` only the selected enemy keeps its panel; it is drawn on top and the others are darkened.
void BattleTargets::ShowEnemies(bool _single_out) {
    BattleScene& btl = Btl();
    // While an ally is being chosen no slot matches -1, so singling out then hides the living
    // enemies' panels and darkens nobody.
    const int chosen = _single_out && !m_tgt_aly ? GetChoice(false) : -1;
    btl.Effects().Eny_RequestOrder(chosen);
    for (const auto& enemy : btl.m_enys) {
        if (!enemy->IsAlive()) continue;
        const int p = enemy->m_chr_p, body = btl.Effects().GetBody(false, p);
        btl.Panels().GetChrUI(false, p).SetAlpha(!_single_out || p == chosen ? 1 : 0);
        if (chosen >= 0 && p != chosen) {
            btl.Effects().Effect_DarkOn(body, SELECT_OTHER_DARK_ALPHA);
        } else {
            // Also brightens an enemy that was dark while another one was selected.
            btl.Effects().Effect_ColorOff(body);
        }
    }
}

// Choosing

void BattleTargets::TgtSel_Update() {
    TgtSel_HardKey_Proc();
    const int pressed = UIManager::Instance()->GetBtnEvt(eButtonActionType::Unique);
    if (pressed == static_cast<int>(eBtn::Menu_Back)) return Cancel();
    if (pressed == static_cast<int>(eBtn::Battle_Command_Attack) && m_cmd_sel_prev == Btl_Cmd::CMD_ATK)
        return Confirm();

    const int p = SlotOf(m_tgt_aly, pressed);
    if (p < 0) return;
    // The slot preselected on opening counts as selected, so a first press on it already confirms.
    if (TgtSel_IsSelAll() || p == GetChoice(m_tgt_aly)) return Confirm();
    Select(p);
}

/// The mark presses each target that it reaches, which selects it.
void BattleTargets::TgtSel_HardKey_Proc() {
    if (Pad::PUSH_CROSS_ONE()) return UIManager::RequestBtnClick(Btl().GetBackBtn());
    if (Pad::PUSH_CIRCLE_ONE()) {
        // The click lands on the slot already chosen, which TgtSel_Update treats as a
        // confirmation.
        return UIManager::RequestBtnClick(Btl().Panels().GetChrUI(m_tgt_aly, GetChoice(m_tgt_aly)).GetBtn());
    }
    if (!TgtSel_IsSelAll()) Mark().KeyProc();
}

void BattleTargets::Select(int _p) {
    AudioManager::Instance()->SE_Play(ConstantName::GetSE_Cursor(true));
    m_choice[m_tgt_aly] = _p;
    Mark().CursorRefresh(_p, true, false);
    ShowEnemies(true);
}

/// The panels that were hidden come back when the action is over.
void BattleTargets::Confirm() {
    BattleScene& btl = Btl();
    AudioManager::Instance()->SE_Play(ConstantName::SE_CHANGE);
    TgtSel_SetupUI(false);
    btl.Effects().Eny_RequestOrder(-1);
    btl.Effects().Body_ColorOffAlive(false);
    // Drawn at confirmation and stored as the choice, so that GetChoice below passes it on. A
    // drawn enemy is therefore also the one preselected next time, if still selectable.
    if (m_tgt_sel_rnd) m_choice[m_tgt_aly] = btl.TgtSel_GetRndTgt(m_tgt_aly, m_tgt_sel_dead_only);
    const eBtl_Act act = m_cmd_sel_prev == Btl_Cmd::CMD_ATK ? eBtl_Act::Attack : eBtl_Act::Skl;
    // A slot of -1 stands for the whole side.
    btl.Commands().TurnTarget_AlyChange(act, m_tgt_aly, m_tgt_sel_all ? -1 : GetChoice(m_tgt_aly));
}

void BattleTargets::Cancel() {
    BattleScene& btl = Btl();
    TgtSel_SetupUI(false);
    ShowEnemies(false);
    if (m_cmd_sel_prev == Btl_Cmd::CMD_SKL) {
        // The window was filled when it was opened in this turn, so it is reopened without a new
        // list, and the back button stays for it.
        btl.Skl().Open(false);
    } else {
        btl.SetBackBtnEnable(false);
    }
    btl.RequestTurnChange(BattleCycle::TURN_CMD);
}

// The mark of auto mode

void BattleTargets::AutoTgt_Reset() {
    const bool is_auto = Btl().Option().IsAutoON();
    for (const auto& enemy : Btl().m_enys) {
        Btl().Panels().GetChrUI(false, enemy->m_chr_p).SetBtnEnable(is_auto && enemy->IsAlive());
    }
    // The mark returns to slot 0 and is then hidden by AutoTgt_Clear, whichever way the mode was
    // switched.
    m_tgt_sel_eny_hk_auto->Initialize(0);
    AutoTgt_Clear();
}

void BattleTargets::AutoTgt_Clear() {
    Btl().m_cmd_auto_tgt_p = -1;
    m_tgt_sel_eny_hk_auto->SetCursorEnable(false);
}

void BattleTargets::AutoTgt_Proc() {
    BattleScene& btl = Btl();
    BtnConnector& mark = *m_tgt_sel_eny_hk_auto;
    // Repeated in each call, because enemies can fall while auto mode is running.
    for (const auto& enemy : btl.m_enys) btl.Panels().GetChrUI(false, enemy->m_chr_p).SetBtnEnable(enemy->IsAlive());
    if (btl.m_cmd_auto_tgt_p >= 0 && !btl.IsChrAlive(false, btl.m_cmd_auto_tgt_p)) AutoTgt_Clear();
    // The enemy under the cursor may have lost its button; the search for a usable place starts
    // again from slot 0.
    if (!mark.CheckCanUsedBtn(mark.GetCursorP())) mark.CursorRefresh(0, true, false);

    // The confirm key belongs to a balloon while one is up.
    if (!HukidashiManager::Instance()->m_list_resistering) mark.KeyProc();
    if (mark.GetKeyDir() != BtnConnector::eKeyDir::None) mark.SetCursorEnable(true);
    // Cancel works in two steps: with an enemy marked, the first press drops the mark and leaves
    // the cursor, and the second hides the cursor.
    if (Pad::PUSH_CROSS_ONE() && mark.GetCursorRect()->Owner().IsActive()) {
        AudioManager::Instance()->SE_Play(ConstantName::SE_CANCEL);
        if (btl.m_cmd_auto_tgt_p < 0) mark.SetCursorEnable(false);
        btl.m_cmd_auto_tgt_p = -1;
    }
    UIManager& ui = *UIManager::Instance();
    // The latch is read without being emptied and cleared just for an enemy's button, so that a
    // press on the option bar survives for Cmd_ProcOpt.
    if (const int p = SlotOf(false, ui.GetBtnEvt(eButtonActionType::Unique, true)); p >= 0) {
        ui.ResetBtnData();
        AutoTgt_Press(p);
    }
    // Swings from 0 to 1 and back while the clock advances by 2 / 1.9, about 1.05. On the marked
    // enemy the cursor is steady instead.
    const float blink = Util::Pingpong(static_cast<float>(Clock::Now()) * AUTO_BLINK_SPEED, 1);
    m_eny_auto_cursor->SetAlpha(mark.GetCursorP() == btl.m_cmd_auto_tgt_p ? 1 : blink);
}

void BattleTargets::AutoTgt_Press(int _p) {
    if (!Btl().IsChrAlive(false, _p)) return;
    AudioManager::Instance()->SE_Play(ConstantName::SE_CHANGE);
    // A second press on the marked enemy takes the mark off and hides the cursor.
    if (_p == Btl().m_cmd_auto_tgt_p) return AutoTgt_Clear();
    Btl().m_cmd_auto_tgt_p = _p;
    m_tgt_sel_eny_hk_auto->CursorRefresh(_p, true, false);
    m_tgt_sel_eny_hk_auto->SetCursorEnable(true);
}
