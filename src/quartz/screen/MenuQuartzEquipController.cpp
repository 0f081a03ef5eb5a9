/*
 * Compares the pieces in the list with the one in a given socket and puts the chosen one in.
 * OnOpen takes the request from the menu, and SetList and SetDelta keep the list, the comparison
 * and the bonuses in step with the selection. Pressing the selected cell again opens the detail
 * popup, whose button calls Check_NeedSwapEquip; the take-off cell goes straight to Equip. A piece
 * with a wearer is first confirmed in AskSwap, and a second piece of the same id is refused. Only
 * Equip puts pieces into sockets, and it then returns to the overview.
 */
#include "quartz/screen/MenuQuartzEquipController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/ClosingPanel.h"
#include "menu/common/MenuMessage.h"
#include "menu/detail/UI_EquipData.h"
#include "platform/interface/Canvas.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzSockets.h"
#include "quartz/TutorialFlags.h"
#include "quartz/TutorialPages.h"
#include "quartz/bonus/QuartzBonusChange.h"
#include "quartz/bonus/QuartzBonusWindow.h"
#include "quartz/detail/MenuQuartzDelta.h"
#include "quartz/list/MenuQuartzScroll.h"
#include "quartz/list/QuartzList.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuQuartzEquipController)

using namespace ConstantName;
using namespace LocaleTextNames;
using Key = GamePadController::Key;

namespace {

/// Returns -1 for a piece that nobody wears.
int WearerOf(sListEntry _piece) { return _piece.m_group < 0 ? -1 : _piece.m_group / EnforceNodeData::LIST_GRP_CHR; }
// The group packs wearer and slot as wearer * LIST_GRP_CHR + slot: were the factor 100, group 302
// would be slot 2 of character 3. Call it only when WearerOf isn't negative, as % keeps the sign
// of a negative group.
int SlotOf(sListEntry _piece) { return _piece.m_group % EnforceNodeData::LIST_GRP_CHR; }

}  // namespace

void MenuQuartzEquipController::OnOpen() {
    Initialize(m_menu->m_quartz_eqp_chr_id, m_menu->m_quartz_eqp_slot, m_menu->m_quartz_eqp_func_release,
               m_menu->m_quartz_eqp_prev_bonus_list);
}

void MenuQuartzEquipController::Initialize(int _chr_id, int _slot, std::function<void()> _func_release,
                                           std::vector<int> _prev_bonus) {
    using Self = MenuQuartzEquipController;
    MenuBaseController::Initialize(M_QUARTZ_TOP_EQP_HEADER_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_chr_id = _chr_id;
    m_slot = _slot;
    m_func_release = std::move(_func_release);
    m_bonus_list_init = std::move(_prev_bonus);
    // Read before the list is built, since SetList leaves this piece out and Equip later hands it
    // to the chosen piece's wearer.
    m_prev_eqp_index = QuartzSockets::Get(_chr_id, _slot);
    m_prev_data->Setup(eEqp::Quartz, m_prev_eqp_index, false, true);
    m_prev_before_delta->Setup(_chr_id, _slot, m_prev_eqp_index, m_bonus_list_init);

    // The tutorial goes on only with a piece from this list, and keeps the player away from the filter button.
    if (TutorialFlags::IsOn(FLG_TUTO_QUARTZ_EQP_EQP_WAIT)) m_map->Filter_Reset({}, {});
    m_list->Initialize(m_map, WeakCall(this, &Self::SetList), WeakCall(this, &Self::SetList));
    SetList();
    m_map->QuartzDelta_Initialize(true, true);
    m_map->QuartzDelta_RegisterUnique(0, GetLocaleText(M_QUARTZ_TOP_BTN_ATTACH_ID),
                                      WeakCall(this, &Self::Check_NeedSwapEquip), true);
    Tuto_Init();
}

void MenuQuartzEquipController::SetList() {
    m_list->SetList({._skip_index = m_prev_eqp_index, ._remove_cell = m_prev_eqp_index >= 0});
    SetDelta();
}

std::vector<int> MenuQuartzEquipController::GetBonusesAfter() const {
    return LoadDataManager::Instance()->QuartzBonus_FindBonus(
        QuartzSockets::Preview(m_chr_id, m_slot, m_list->Scroll().GetSelected().m_index));
}

void MenuQuartzEquipController::SetDelta() {
    const int index = m_list->Scroll().GetSelected().m_index;
    const std::vector<int> bonuses = GetBonusesAfter();
    m_bonus_window->Setup(bonuses);
    m_after_data->Setup(eEqp::Quartz, index, false, true);
    m_prev_after_delta->Setup(m_chr_id, m_slot, index, bonuses);
}

// Input

bool MenuQuartzEquipController::MainProc() {
    if (PanelProc() || m_skill_delta_root->MainProc()) return true;
    if (m_is_tuto_balloon) {
        m_is_tuto_balloon = !m_tuto_parts->MainProc();
    } else {
        KeyProc();
    }
    return true;
}

void MenuQuartzEquipController::PadProc() {
    // The list stays movable in the lesson, which goes on only when a piece is chosen. The
    // shortcuts for the filter panel, back and the other buttons are left out until then.
    m_list->Scroll().KeyProc();
    if (TutorialFlags::IsOn(FLG_TUTO_QUARTZ_EQP_EQP_WAIT)) return NoticeBackKey(m_backkey_repeat_cancel);
    m_list->PanelKeyProc();
    PadShortcuts({{Key::Cross, m_back_btn}, {Key::Square, m_bonus_btn}, {Key::Triangle, m_compare_btn}});
}

void MenuQuartzEquipController::KeyProc() {
    PadProc();
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // The latch can hold a cell and a button at once. The selection follows the cursor, but only one of them acts.
    const EntryScroll::ePress press = m_list->Scroll().Press(select, group);
    // A press on another cell only moves the selection, so the comparison is redrawn and the
    // button checks below still run.
    if (press == EntryScroll::ePress::Other) SetDelta();
    if (m_list->OpenPanel(uniq)) return;
    if (uniq == eButtonUniqueType::Menu_Back) return ChangeScreen(eMenu::Quartz);
    if (uniq == eButtonUniqueType::Menu_Item_Detail) return m_skill_delta_root->SetEnable(true);
    if (uniq == eButtonUniqueType::Menu_Quartz_Bonus) return OpenBonus();
    // After paging in the popup the cursor stands elsewhere, and a direction can lead it back onto the selected cell.
    const bool is_moving = GamePadController::PUSH_UP() || GamePadController::PUSH_DOWN() ||
                           GamePadController::PUSH_LEFT() || GamePadController::PUSH_RIGHT();
    if (press == EntryScroll::ePress::Same && !is_moving) ConfirmCell();
}

void MenuQuartzEquipController::ConfirmCell() {
    const sListEntry entry = m_list->Scroll().GetSelected();
    if (entry.m_index == QuartzSockets::TAKE_OFF) {
        AudioManager::Instance()->SE_Play(SE_CURSOR_CONFIRM);
        return Equip(entry);
    }
    m_list->Setup_QuartzDelta(entry.m_index, WeakCall(this, &MenuQuartzEquipController::SetList),
                              m_is_tuto_proc ? TUTO_POPUP_ORDER : POPUP_ORDER);
}

void MenuQuartzEquipController::OpenBonus() {
    const QuartzBonusChange change(m_bonus_list_init, GetBonusesAfter());
    m_map->QuartzBonus_SetEnable(true, change.m_active, change.m_new, change.m_lost);
}

// Putting a piece in

/// Takes the piece from the popup, which may have been paged away from the selected one.
void MenuQuartzEquipController::Check_NeedSwapEquip() {
    const sListEntry piece{m_map->QuartzDelta_GetSaveIndex(), m_map->QuartzDelta_GetSaveGroup()};
    // The lesson's flag moves on whatever the outcome, so that Tuto_Init finds it off and removes
    // the layer.
    const bool is_lesson = TutorialFlags::Advance(FLG_TUTO_QUARTZ_EQP_EQP_WAIT, FLG_TUTO_QUARTZ_EQP_EQP_AFTER);
    const bool may_equip = Check_CanEquip(piece);
    if (may_equip && WearerOf(piece) < 0) return Equip(piece);
    // The dark layer goes now, and not with the screen: a player who is refused or cancels needs the back button.
    if (is_lesson) Tuto_Init();
    may_equip ? AskSwap(piece) : RefuseSameName();
}

bool MenuQuartzEquipController::Check_CanEquip(sListEntry _piece) const {
    // Moving a piece between the character's own sockets adds no second copy, so the ids need no
    // check.
    if (WearerOf(_piece) == m_chr_id) return true;
    const int id = QuartzPiece(_piece.m_index).m_id;
    for (int slot = 0; slot < QuartzSockets::SLOT_LEN; ++slot) {
        // The target socket is left out because its piece leaves. With id 7 in slot 0, another
        // piece of id 7 is refused for slot 3 but accepted for slot 0.
        if (slot != m_slot && SaveDataManager::Instance()->Chr_Eqp_GetQuartz(m_chr_id, slot, false, true) == id)
            return false;
    }
    return true;
}

void MenuQuartzEquipController::RefuseSameName() {
    MessageOptions options = MenuMessage::Notice(GetLocaleText(M_QUARTZ_EQP_MSG_NG_SAME_ITEM_ID));
    options._use_back_btn = false;
    MenuMessage::Refuse(options);
    UIManager::Instance()->SysMes_SetHKBackBtnSkip();
}

void MenuQuartzEquipController::AskSwap(sListEntry _piece) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    constexpr std::u16string_view FROM = u"【A】", TO = u"【B】";
    // Slots count from 0 but are shown from 1, so a move from slot 0 to slot 2 is worded with 1
    // and 3.
    const std::u16string text = WearerOf(_piece) == m_chr_id
                                    ? FillText(M_EQU_CHECK_SWAP_SLOT_ID, {{FROM, SlotOf(_piece) + 1}, {TO, m_slot + 1}})
                                    : FillText(M_EQU_CHECK_SWAP_ID, {{FROM, load_m.Chr_GetName(WearerOf(_piece))},
                                                                     {TO, load_m.Chr_GetName(m_chr_id)}});
    // bind_front keeps a copy of the piece, so the answer equips the one that was asked about,
    // wherever the cursor stands by then.
    MessageOptions options = MenuMessage::CautiousQuestion(
        text, UTIL_OK_ID, std::bind_front(WeakCall(this, &MenuQuartzEquipController::Equip), _piece));
    options._is_fad_overlay = true;
    UIManager::Instance()->SysMes_Register(options);
}

void MenuQuartzEquipController::Equip(sListEntry _piece) {
    m_menu->SetAutoSaveEnable();
    QuartzSockets::Put(m_chr_id, m_slot, _piece.m_index);
    // The former wearer gets what was in the target socket. If character 1 has record 40 in slot 0
    // and takes record 52 from slot 2 of character 3, then 52 goes to slot 0 of character 1 and 40
    // to slot 2 of character 3. With an empty target, -1 is passed.
    if (WearerOf(_piece) >= 0) QuartzSockets::Put(WearerOf(_piece), SlotOf(_piece), m_prev_eqp_index);
    // Runs after both writes, so the caller's refresh reads the final sockets. An empty
    // std::function would throw when called, hence the test.
    if (m_func_release) m_func_release();
    ChangeScreen(eMenu::Quartz);
}

// Serves for starting and for ending the lesson, as the flag alone decides. m_is_tuto_proc stays
// set afterwards, so later popups keep the tutorial's sort order.
void MenuQuartzEquipController::Tuto_Init() {
    m_is_tuto_balloon = TutorialFlags::IsOn(FLG_TUTO_QUARTZ_EQP_EQP_WAIT);
    m_tuto_root->SetActive(m_is_tuto_balloon);
    m_list_cvs->SetOverride(m_is_tuto_balloon);
    if (!m_is_tuto_balloon) return;
    m_is_tuto_proc = true;
    m_tuto_parts->Begin();
}
