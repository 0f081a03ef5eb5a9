/*
 * Opens the quartz screen in one of its two modes and passes each frame to that mode's methods. In
 * list mode a press or long press opens the detail popup, whose two buttons lead to enforcing or
 * disposing of the piece on show. Both actions take the record from the popup and check it before
 * they go on. The list is rebuilt through Enforce_SetList, which is also the callback for the
 * panels, the popup and the enforce screen.
 */
#include "quartz/screen/MenuQuartzController.h"

#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"
#include "quartz/list/QuartzList.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"

COMPONENT(MenuQuartzController)

using namespace LocaleTextNames;

void MenuQuartzController::OnOpen() {
    // OnOpen takes no arguments, so whoever opens the screen has to leave them in the menu scene
    // beforehand.
    Initialize(m_menu->m_quartz_is_proc_equip, m_menu->m_quartz_chr_p, m_menu->m_quartz_func_back);
}

void MenuQuartzController::Initialize(bool _is_proc_equip, int _chr_id, std::function<void(int)> _func_back) {
    MenuBaseController::Initialize(_is_proc_equip ? M_QUARTZ_TOP_EQP_HEADER_ID : M_QUARTZ_TOP_ENFORCE_HEADER_ID,
                                   LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_is_proc_equip = _is_proc_equip;
    m_func_back = std::move(_func_back);
    m_eqp_root->SetActive(_is_proc_equip);
    m_enforce_root->SetActive(!_is_proc_equip);
    // The overview ends here; what follows belongs to the list alone.
    if (_is_proc_equip) return Eqp_Initialize(_chr_id);
    m_open_type = OPEN_LIST;
    // Must come before Enforce_SetList, which needs the map that the registration hands to the
    // list.
    Enforce_Register();
    Enforce_SetList();
}

// Coming back to the list only registers again. Rebuilding it is left to the callback that
// Enforce_CanEnforce gives to the enforce screen.
void MenuQuartzController::ComeBack(eMenu) { m_is_proc_equip ? Eqp_Tuto_Init() : Enforce_Register(); }

bool MenuQuartzController::MainProc() {
    m_is_proc_equip ? Eqp_MainProc() : Enforce_MainProc();
    return true;
}

/// Shows a message that a tap beside it closes too.
void MenuQuartzController::Refuse(int _text_id) {
    MessageOptions options = MenuMessage::Notice(GetLocaleText(_text_id));
    options._filter_touch_cancel = false;
    MenuMessage::Refuse(options);
}

/// Tells the player when the piece can't grow any more.
void MenuQuartzController::OpenEnforce(int _index, std::function<void()> _func_back) {
    // Checked before anything is set up, so a piece at its highest level leaves the player on this
    // screen.
    if (QuartzPiece(_index).IsMaxLevel()) return Refuse(M_QUARTZ_MSG_ENFORCE_NG_LV_MAX_ID);
    m_menu->QuartzEnforce_Setup(_index, std::move(_func_back));
    ChangeScreen(eMenu::QuartzEnforce);
}

// The list of all pieces

/// The field's panels are shared, so this is needed again after the enforce screen has used them.
void MenuQuartzController::Enforce_Register() {
    using Self = MenuQuartzController;
    // One callback serves both panels, since SetList reads the order and the filter together.
    m_enforce_list->Initialize(m_map, WeakCall(this, &Self::Enforce_SetList), WeakCall(this, &Self::Enforce_SetList));
    m_map->QuartzDelta_Initialize(true, true);
    m_map->QuartzDelta_RegisterUnique(0, GetLocaleText(M_QUARTZ_TOP_BTN_ENFORCE_ID),
                                      WeakCall(this, &Self::Enforce_CanEnforce), false);
    m_map->QuartzDelta_RegisterUnique(1, GetLocaleText(M_QUARTZ_TOP_BTN_DISPOSE_ID),
                                      WeakCall(this, &Self::Enforce_Dispose), true);
}

// The default options list worn pieces too, put locked ones first among the free ones under the
// default key, and add no entry for emptying a socket.
void MenuQuartzController::Enforce_SetList() { m_enforce_list->SetList({}); }

void MenuQuartzController::Enforce_MainProc() {
    // While a panel takes the frame, the list must not read the same input.
    if (PanelProc()) return;
    // There is no extra piece to ask about here, so Square gets -1. In most frames nothing is
    // reported at all, and Setup_QuartzDelta ignores the -1 it is given below. If a press and a
    // long press come together, the press wins.
    const QuartzList::sInput input = m_enforce_list->ListHardKeyProc(m_back_btn, -1);
    if (m_enforce_list->OpenPanel(input.m_uniq)) return;
    if (input.m_uniq == eButtonUniqueType::Menu_Back) return m_menu->ChangeMenu(eMenu::Top);
    // The hint above the list promises the details for a long press as well.
    m_enforce_list->Setup_QuartzDelta(input.m_pressed >= 0 ? input.m_pressed : input.m_detail,
                                      WeakCall(this, &MenuQuartzController::Enforce_SetList), POPUP_ORDER);
}

void MenuQuartzController::Enforce_CanEnforce() {
    // Takes the record from the popup and not from the press that opened it, since the arrows may
    // have led to another piece.
    OpenEnforce(m_map->QuartzDelta_GetSaveIndex(), WeakCall(this, &MenuQuartzController::Enforce_SetList));
}

void MenuQuartzController::Enforce_Dispose() {
    const QuartzPiece piece(m_map->QuartzDelta_GetSaveIndex());
    // Being worn is tested before the lock, so a piece that is both gets the message about its
    // wearer.
    if (SaveDataManager::Instance()->Item_GetEqpUserID(eItem_Type::Quartz, piece.m_index) != -1) {
        return Refuse(M_QUARTZ_MSG_DISPOSE_NG_EQUIPED_ID);
    }
    if (piece.m_lock) return Refuse(M_QUARTZ_MSG_DISPOSE_NG_LOCK_ID);
    MessageOptions options =
        MenuMessage::CautiousQuestion(GetLocaleText(M_QUARTZ_MSG_DISPOSE_CHECK_ID), M_QUARTZ_TOP_BTN_DISPOSE_ID,
                                      WeakCall(this, &MenuQuartzController::Enforce_DisposeConfirmed));
    options._filter_touch_cancel = false;
    // Only asks; the piece is removed in Enforce_DisposeConfirmed, once the player has agreed.
    UIManager::Instance()->SysMes_Register(options);
}

void MenuQuartzController::Enforce_DisposeConfirmed() {
    // Closes the popup first, so that it doesn't go on showing a piece that is gone. The next line
    // still asks it for the record, so the release must leave that number readable.
    m_map->QuartzDelta_Release();
    QuartzSockets::Discard(m_map->QuartzDelta_GetSaveIndex());
    // The entries hold record numbers, and the old list still names the discarded one.
    Enforce_SetList();
}
