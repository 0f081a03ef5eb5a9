/*
 * Runs the overview of one character's quartz sockets. m_eqp_chr_id and m_eqp_quartz_p hold the
 * character and the socket on show, and Eqp_Refresh redraws from them. Eqp_MainProc gives the
 * frame to the tutorial balloons, an open panel, the action window or the ordinary keys, in that
 * order. A second press on a socket opens the action window, which leads to the equip screen or to
 * enforcing; both get Eqp_Changed as their callback. Event flags carry the tutorial, and
 * Eqp_Tuto_Init starts the stage they call for.
 */
#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "menu/detail/UI_EquipData_Delta.h"
#include "menu/status/PartyRow.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"
#include "quartz/TutorialFlags.h"
#include "quartz/bonus/QuartzBonusWindow.h"
#include "quartz/bonus/Quartz_BonusController.h"
#include "quartz/detail/MenuQuartzDelta.h"
#include "quartz/screen/MenuQuartzController.h"
#include "quartz/screen/QuartzTutorial.h"
#include "savedata/BattleMembers.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/input/PadShortcuts.h"

using namespace ConstantName;
using namespace LocaleTextNames;
using Key = GamePadController::Key;

namespace {

// Sockets and their detail buttons both report the slot as the select number, so only the group
// tells the two presses apart.
constexpr int EQP_LIST_GRP_EQP = 11, EQP_LIST_GRP_EQP_DELTA = 12;
constexpr int EQP_UNQ_CHANGE = 0, EQP_UNQ_ENFORCE = 1;

}  // namespace

void MenuQuartzController::Eqp_Initialize(int _chr_id) {
    m_party->Setup();
    const std::vector<int> members = GetBattleMembers();
    // The condition covers both tests: a character the row accepts is kept, and so is the id when
    // there are no members, because front() on an empty vector is undefined.
    m_eqp_chr_id = m_party->Select(_chr_id) || members.empty() ? _chr_id : members.front();
    m_eqp_quartz_p = 0;
    m_eqp_quartz_connector->Initialize(0);
    Eqp_Changed();
    Eqp_Tuto_Init();
}

void MenuQuartzController::Eqp_Refresh() {
    for (int slot = 0; slot < QuartzSockets::SLOT_LEN; ++slot) {
        m_sockets.at(static_cast<size_t>(slot))->Setup(QuartzSockets::Get(m_eqp_chr_id, slot), true, false, false);
    }
    m_bonus_window->Setup(QuartzSockets::GetBonuses(m_eqp_chr_id));
    SetDelta();
}

void MenuQuartzController::SetDelta() {
    m_eqp_delta->Setup(m_eqp_chr_id, m_eqp_quartz_p, QuartzSockets::Get(m_eqp_chr_id, m_eqp_quartz_p),
                       QuartzSockets::GetBonuses(m_eqp_chr_id));
}

/// Runs when one of the other two screens may have changed a socket or a piece.
void MenuQuartzController::Eqp_Changed() {
    Eqp_Select_SetEnable(false);
    Eqp_Refresh();
}

// Input

void MenuQuartzController::Eqp_MainProc() {
    if (m_eqp_proc == eEqpProc::Tuto_Proc) return Eqp_Tuto_Proc();
    if (PanelProc()) return;
    m_open_type == OPEN_ACTIONS ? Eqp_Select_Proc() : Eqp_KeyProc();
}

void MenuQuartzController::Eqp_PadProc() {
    if (m_eqp_tuto_now_proc) NoticeBackKey(m_backkey_repeat_cancel);
    PadShortcuts({{Key::Cross, m_back_btn}, {Key::Square, m_eqp_bonus_delta_btn}});
    if (TutorialFlags::IsOn(FLG_TUTO_QUARTZ_EQP_EQP_AFTER)) {
        PadShortcuts({{Key::Circle, m_eqp_bonus_delta_btn}});  // the only button that the tutorial leaves
        return;
    }
    const UI_EquipData_Delta& socket = *m_sockets.at(static_cast<size_t>(m_eqp_quartz_p));
    PadShortcuts({{Key::Circle, socket.Owner()},
                  {Key::Triangle, socket.GetDeltaBtn()},
                  {Key::L1, m_chr_prev},
                  {Key::R1, m_chr_next}});
    m_party->KeyProc();
    m_eqp_quartz_connector->KeyProc();
}

void MenuQuartzController::Eqp_KeyProc() {
    Eqp_PadProc();
    // At most one branch acts per frame. Buttons with a unique type come before list cells, and a
    // negative select means that no cell was pressed.
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) return Eqp_Back();
    if (uniq == eButtonUniqueType::Menu_Quartz_Bonus) return Eqp_OpenBonus();
    if (uniq == eButtonUniqueType::Menu_Common_Next) return Eqp_TurnChr(1);
    if (uniq == eButtonUniqueType::Menu_Common_Prev) return Eqp_TurnChr(-1);
    if (select < 0) return;
    if (group == EQP_LIST_GRP_EQP_DELTA) return Eqp_OpenDelta(select);
    if (group == EQP_LIST_GRP_EQP) return Eqp_PressSlot(select);
    if (group != PartyRow::BTN_GROUP) return;
    // In the party row the select number is a character id. The slot stays selected, so the new
    // character's socket in the same place is shown next.
    m_eqp_chr_id = select;
    Eqp_Refresh();
}

void MenuQuartzController::Eqp_Back() {
    if (!IsFromStatus()) return m_menu->ChangeMenu(eMenu::Top);
    if (m_func_back) m_func_back(m_eqp_chr_id);
    m_menu->ChangeMenu(eMenu::Status, false, 1, true, false);
}

void MenuQuartzController::Eqp_TurnChr(int _step) {
    const std::vector<int> members = GetBattleMembers();
    if (members.empty()) return;
    // With members {0, 2, 5} and character 5 on show, place is 2, and a step of 1 passes 3 to
    // Clamp_Loop for the range 0 to 2. A character outside the list gets place 3, so a step of -1
    // lands on the last member.
    const auto place = static_cast<int>(std::ranges::find(members, m_eqp_chr_id) - members.begin());
    const int last = static_cast<int>(members.size()) - 1;
    m_eqp_chr_id = members[static_cast<size_t>(Util::Clamp_Loop(place + _step, 0, last))];
    m_party->Select(m_eqp_chr_id);
    Eqp_Refresh();
}

void MenuQuartzController::Eqp_PressSlot(int _slot) {
    // exchange stores the new slot and yields the old one, so the first press on a socket only
    // selects it and the second acts. A closed socket can therefore be selected, and is refused on
    // the second press.
    const bool is_other = std::exchange(m_eqp_quartz_p, _slot) != _slot;
    if (!is_other && QuartzSockets::Get(m_eqp_chr_id, _slot) == SaveDataManager::QUARTZ_CLOSED)
        return Refuse(M_QUARTZ_MSG_SLOT_LOCK_ID);
    AudioManager::Instance()->SE_Play(GetSE_Cursor(is_other));
    if (is_other) return SetDelta();
    Eqp_Select_SetEnable(true);
}

void MenuQuartzController::Eqp_OpenBonus() {
    m_map->QuartzBonus_SetEnable(true, QuartzSockets::GetBonuses(m_eqp_chr_id), {}, {});
    // Outside this lesson Advance returns false and the popup simply stays open. Within it the
    // next stage begins at once over the popup, and the same function is the popup's back
    // callback, to start what is due then.
    if (!TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_EQP_AFTER, FLG_TUTO_QUARTZ_EQP_BONUS_OPEN)) return;
    m_map->QuartzBonus_GetCtrl()->m_func_back = WeakCall(this, &MenuQuartzController::Eqp_Tuto_Init);
    Eqp_Tuto_Init();
}

// The detail popup of a socket

/// Returns the nearest other socket with a piece in that direction, or -1.
int MenuQuartzController::Eqp_FindFilledSlot(int _from, int _step) const {
    for (int i = 1; i < QuartzSockets::SLOT_LEN; ++i) {
        // Adding SLOT_LEN keeps the dividend positive when stepping back: with 5 slots, from 1
        // with step -1 and i = 3, (1 - 3 + 5) % 5 gives slot 3. As i stays below SLOT_LEN, _from
        // itself is never returned.
        const int slot = (_from + _step * i + QuartzSockets::SLOT_LEN) % QuartzSockets::SLOT_LEN;
        if (QuartzSockets::Get(m_eqp_chr_id, slot) >= 0) return slot;
    }
    return -1;
}

void MenuQuartzController::Eqp_OpenDelta(int _slot) {
    // The press arrives a moment late, when another character may be shown.
    if (QuartzSockets::Get(m_eqp_chr_id, _slot) < 0) return;
    // One direction is enough to learn whether there is another piece to page to, since the search
    // goes round all the other sockets.
    m_map->QuartzDelta_Initialize(true, Eqp_FindFilledSlot(_slot, 1) >= 0);
    m_map->QuartzDelta_FuncRegister({}, {}, WeakCall(this, &MenuQuartzController::Eqp_DeltaMove));
    Eqp_ShowDelta(_slot);
}

void MenuQuartzController::Eqp_ShowDelta(int _slot) {
    // The popup has its own position, so paging leaves the socket selected on the overview as it
    // is.
    m_eqp_quartz_dt_p = _slot;
    const QuartzPiece piece(QuartzSockets::Get(m_eqp_chr_id, _slot));
    m_map->QuartzDelta_SetEnable(true, piece.m_index, piece.m_level, piece.m_exp, true, true, true,
                                 m_eqp_tuto_now_proc ? TUTO_POPUP_ORDER : POPUP_ORDER, 0);
}

void MenuQuartzController::Eqp_DeltaMove(bool _next) {
    const int slot = Eqp_FindFilledSlot(m_eqp_quartz_dt_p, _next ? 1 : -1);
    if (slot < 0) return;
    AudioManager::Instance()->SE_Play(SE_DELTA);
    Eqp_ShowDelta(slot);
}

// The action window

void MenuQuartzController::Eqp_Select_SetEnable(bool _enable) {
    m_open_type = _enable ? OPEN_ACTIONS : OPEN_OVERVIEW;
    m_eqp_sel_root->Owner().SetActive(_enable);
    if (!_enable) return;
    const bool is_empty = QuartzSockets::Get(m_eqp_chr_id, m_eqp_quartz_p) < 0;
    m_eqp_btn_change_text->Set(GetLocaleText(is_empty ? M_QUARTZ_TOP_BTN_ATTACH_ID : M_QUARTZ_TOP_BTN_CHANGE_ID));
    // The dark state matches the index check in Eqp_Select_Proc, which ignores enforcing while the
    // socket has no piece.
    m_eqp_btn_enforce->ChangeState(is_empty ? ButtonDarkState::eState::Dark : ButtonDarkState::eState::Def);
    // During a lesson the window has to be lifted above the dark layer, or that layer would take
    // its taps.
    m_eqp_sel_root->Get<Canvas>()->SetOverride(m_eqp_tuto_root->IsEnable());
    m_eqp_sel_root->Initialize();
}

void MenuQuartzController::Eqp_Select_Proc() {
    PadShortcuts({{Key::Cross, m_back_btn}});
    m_eqp_sel_root->KeyProc();
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) return Eqp_Select_SetEnable(false);

    const auto changed = WeakCall(this, &MenuQuartzController::Eqp_Changed);
    const int index = QuartzSockets::Get(m_eqp_chr_id, m_eqp_quartz_p);
    if (select == EQP_UNQ_ENFORCE && index >= 0) OpenEnforce(index, changed);
    if (select != EQP_UNQ_CHANGE) return;
    // The request goes into the menu and the flag moves on before the screen changes, because the
    // equip screen reads both while it opens.
    m_menu->QuartzEqp_Setup(m_eqp_chr_id, m_eqp_quartz_p, changed, QuartzSockets::GetBonuses(m_eqp_chr_id));
    TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_SEL_SLOT, FLG_TUTO_QUARTZ_EQP_EQP_WAIT);
    ChangeScreen(eMenu::QuartzEquip);
}

// The tutorial

/// Begins the next stage, if there is one. Call it in the frame in which the stage becomes due, or the list would flash
/// up before the lesson darkens it.
void MenuQuartzController::Eqp_Tuto_Init() {
    // A player who has emptied the socket instead of filling it chooses a socket again.
    TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_EQP_WAIT, FLG_TUTO_QUARTZ_EQP_SEL_SLOT);
    m_eqp_proc = eEqpProc::Key_Proc;
    // Begin also hides the layer when no stage is due, so a call outside the tutorial just returns
    // to the normal keys.
    if (m_eqp_tuto_root->Begin()) {
        m_eqp_proc = eEqpProc::Tuto_Proc;
        m_eqp_tuto_now_proc = true;
        m_back_btn->SetActive(false);
        Eqp_Select_SetEnable(false);  // it is still open when the player has come back without a change
        return;
    }
    if (!TutorialFlags::IsOn(FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN)) return;
    MessageOptions options = MenuMessage::Notice(GetLocaleText(TUTO_QUARTZ_FINISH_ID));
    options._filter_touch_cancel = false;
    options._func_util = WeakCall(this, &MenuQuartzController::Eqp_Tuto_Finish);
    UIManager::Instance()->SysMes_Register(options);
}

void MenuQuartzController::Eqp_Tuto_Proc() {
    NoticeBackKey(m_backkey_repeat_cancel);
    if (!m_eqp_tuto_root->MainProc()) return;
    m_eqp_proc = eEqpProc::Key_Proc;
    // The last balloon of the final stage leads straight to the finishing flag, and Eqp_Tuto_Init
    // registers the closing message in the same frame. After the other stages Advance returns
    // false and the keys take over.
    if (TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_BONUS_CLOSE, FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN)) Eqp_Tuto_Init();
}

void MenuQuartzController::Eqp_Tuto_Finish() {
    TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN, FLG_TUTO_QUARTZ_EQP);
    m_menu->FinishMenu();
}
