/*
 * Runs the screen on which the player feeds pieces to a base quartz. m_proc says which stage gets
 * the frame: the selection, the preview, the wait before the tutorial's preview pages, or the
 * animation. Picks live in m_materials, and whatever changes them ends in Select_SetDelta, which
 * redraws the panels and the list from them. Enforce changes the save data while the animation
 * starts; when that ends, a notice leads to EnforceClosed, which returns to the selection, leaves
 * the screen, or hands over to the tutorial.
 */
#include "quartz/enforce/MenuQuartzEnforceController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/PointerInput.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "platform/object/TimedChange.h"
#include "platform/object/WeakCall.h"
#include "quartz/QuartzPiece.h"
#include "quartz/TutorialFlags.h"
#include "quartz/TutorialPages.h"
#include "quartz/enforce/EnforcePreview.h"
#include "quartz/enforce/EnforceStaging.h"
#include "quartz/enforce/MenuQuartzEnforce_Delta.h"
#include "quartz/list/MenuQuartzScroll.h"
#include "quartz/list/QuartzList.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuQuartzEnforceController)

using namespace ConstantName;
using namespace LocaleTextNames;
using Self = MenuQuartzEnforceController;

namespace {

// In pixels. Among the materials a finger may slip a long way, so that a long press doesn't turn into scrolling.
constexpr int DRAG_USUAL = 5, DRAG_SELECT_FIRST = 150, DRAG_SELECT_AGAIN = 100;
constexpr float SLIDE_TIME = 0.1f, TUTO_WAIT_TIME = 0.5f;

constexpr QuartzRows::sOrder NEWEST_FIRST = {eSort_Quartz::Get, false};

QuartzRows::sOptions MaterialsFor(int _base_index) {
    // The base must not be offered as its own material, and pieces in use on a character are left
    // out.
    return {._skip_index = _base_index, ._show_equipped = false, ._locked_first = false};
}

}  // namespace

void MenuQuartzEnforceController::OnOpen() {
    Initialize(m_menu->m_quartz_enforce_base_item_id, m_menu->m_quartz_enforce_func_back);
}

void MenuQuartzEnforceController::Initialize(int _index, std::function<void()> _func_back) {
    MenuBaseController::Initialize(M_QUARTZ_ENFORCE_SEL_TOP_ID, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_func_back = std::move(_func_back);
    m_materials = EnforceMaterials(_index);
    m_is_tutorial = TutorialFlags::IsOn(FLG_TUTO_QUARTZ_ENFORCE);
    const std::u16string& name =
        LoadDataManager::Instance()->Item_GetName(eItem_Type::Quartz, QuartzPiece(_index).m_id);
    m_sel_name->Set(FillText(M_QUARTZ_ENFORCE_DELTA_BASE_NAME_ID, {{u"【置換：名前】", name}}));

    m_list->Initialize(m_map, WeakCall(this, &Self::Select_SetList), WeakCall(this, &Self::Select_Filtered));
    // The tutorial begins with the materials that the player has just been given.
    m_list->SetList(MaterialsFor(_index), m_is_tutorial ? std::optional(NEWEST_FIRST) : std::nullopt);
    // Reads m_materials and m_is_tutorial and writes to the list, so all three must be set up
    // before it.
    Select_SetDelta();
    m_map->QuartzDelta_Initialize(true, true);
    PointerInput::SetDragThreshold(DRAG_SELECT_FIRST);
    if (m_is_tutorial) Tuto_Begin(*m_tuto_first);
}

// The drag threshold is shared by all pointer input, so the wide one must not outlast this screen.
void MenuQuartzEnforceController::Destroy() { PointerInput::SetDragThreshold(DRAG_USUAL); }

bool MenuQuartzEnforceController::MainProc() {
    // During the slide no input is handled, and an open panel keeps the frame to itself.
    if (m_slide || PanelProc()) return true;
    // The tutorial's pages come before the stages, so nothing behind them reacts until they are
    // done.
    if (m_tuto_active) {
        Tuto_Proc();
    } else if (m_proc == eProc::Select) {
        Sel_Key_Proc();
    } else if (m_proc == eProc::Preview) {
        Preview_Key_Proc();
    } else if (m_proc == eProc::Enforce) {
        m_staging->KeyProc();
    } else if (m_tuto_wait.Done(Clock::Now())) {
        m_proc = eProc::Preview;
        Tuto_Begin(*m_tuto_preview);
    }
    return true;
}

// The selection

void MenuQuartzEnforceController::Select_SetList() {
    m_list->SetList(MaterialsFor(m_materials.GetBaseIndex()));
    Select_SetDelta();
}

void MenuQuartzEnforceController::Select_SetDelta() {
    // The first panel adds no experience and the second adds that of the picks, so the two match
    // while nothing is picked.
    m_sel_before->Setup(m_materials.GetBaseIndex(), 0, true);
    m_sel_after->Setup(m_materials.GetBaseIndex(), m_materials.GetExp(), true);
    // Whoever had no room for the tutorial's materials may use any other piece.
    const bool has_materials =
        SaveDataManager::Instance()->Item_GetLeft(eItem_Type::Quartz, sQuartzCellLook::TUTO_MAT_ID) > 0;
    // The look carries the picks and whether the base is full, so it has to be set again after
    // each change.
    m_list->Scroll().SetLook({.m_node_view = sQuartzCellLook::eNodeView::Exp,
                              .m_need_lock = true,
                              .m_cant_select = m_materials.IsFull(),
                              .m_tuto_enforce = m_is_tutorial && has_materials,
                              .m_selected = m_materials.GetList()});
}

/// A picked piece that the filter hides would be used up unseen.
void MenuQuartzEnforceController::Select_Filtered() {
    // Cleared before the list is rebuilt, so that the new look shows no picks.
    m_materials.Clear();
    Select_SetList();
}

void MenuQuartzEnforceController::Select_LockChanged() {
    // The popup can lock a piece that is already picked, and a locked piece must not be used up.
    m_materials.DropLocked();
    Select_SetList();
}

void MenuQuartzEnforceController::Sel_Key_Proc() {
    const int base = m_materials.GetBaseIndex();
    const auto [uniq, pressed, asked] = m_list->ListHardKeyProc(m_back_btn, base);
    // Panels of the list get the first say on a button, before the screen's own buttons are tried.
    if (m_list->OpenPanel(uniq)) return;
    if (uniq == eButtonUniqueType::Menu_Back) return Back();
    if (uniq == eButtonUniqueType::Menu_Common_Yes) return Preview_Initialize();
    if (uniq == eButtonUniqueType::Menu_Common_No) {
        m_materials.Clear();
        return Select_SetDelta();
    }
    // The detail button shows the base, while a request from the list names its own piece. Either
    // one comes before a plain press, so asking for details doesn't pick the piece.
    const int detail = uniq == eButtonUniqueType::Menu_Item_Detail ? base : asked;
    if (detail >= 0) return m_list->Setup_QuartzDelta(detail, WeakCall(this, &Self::Select_LockChanged), POPUP_ORDER);
    if (pressed >= 0) Select_Pick(pressed);
}

void MenuQuartzEnforceController::Select_Pick(int _index) {
    // Asks the same look that greys the cells, so what is refused matches what the player sees.
    // The look dates from the last Select_SetDelta.
    const bool is_refused = m_list->Scroll().GetLook().IsGray(QuartzPiece(_index));
    AudioManager::Instance()->SE_Play(is_refused ? MenuMessage::SE_REFUSED : SE_CURSOR_CONFIRM);
    if (is_refused) return;
    const bool is_picked = m_materials.Switch(_index);
    Select_SetDelta();
    // Putting a piece back doesn't count, and the flag keeps the confirm page from opening again
    // at later picks.
    if (!is_picked || !m_is_tutorial || TutorialFlags::IsOn(FLG_TUTO_QUARTZ_ENFORCE_PROC_1)) return;
    TutorialFlags::Set(FLG_TUTO_QUARTZ_ENFORCE_PROC_1);
    Tuto_Begin(*m_tuto_confirm);
}

void MenuQuartzEnforceController::Back() {
    // The callback runs while this screen is still the current one.
    if (m_func_back) m_func_back();
    ChangeScreen(eMenu::Quartz);
}

// The preview

void MenuQuartzEnforceController::Preview_Initialize() {
    // The preview can't page through an empty list, so it is never opened without a material.
    if (m_materials.GetList().empty()) {
        return MenuMessage::Refuse(MenuMessage::Notice(GetLocaleText(M_QUARTZ_ENFORCE_SEL_MSG_NO_SELECT_ID)));
    }
    // Comes first because it activates the preview, which Setup needs, and because it sets m_proc,
    // which the tutorial replaces below.
    Move_Panel(false);
    m_preview_root->Setup(m_materials);
    if (!m_is_tutorial) return;
    m_proc = eProc::Preview_Tuto_Wait;
    // The clock starts with the slide, so its time is added: 0.1 + 0.5 = 0.6 seconds, of which
    // half a second is left once the panels stand still.
    m_tuto_wait = Ramp(Clock::Now(), SLIDE_TIME + TUTO_WAIT_TIME);
}

void MenuQuartzEnforceController::Preview_Key_Proc() {
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    m_preview_root->KeyProc();
    const eButtonUniqueType uniq = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    // Going back keeps m_materials, so the picks are still there in the selection.
    if (uniq == eButtonUniqueType::Menu_Back) return Move_Panel(true);
    if (uniq == eButtonUniqueType::Menu_Common_Next) return m_preview_root->TurnPage(1);
    if (uniq == eButtonUniqueType::Menu_Common_Prev) return m_preview_root->TurnPage(-1);
    if (uniq != eButtonUniqueType::Menu_Common_Yes) return;
    // Nothing is used up until the player agrees, as Enforce is only passed along as the answer's
    // callback.
    UIManager::Instance()->SysMes_Register(MenuMessage::CautiousQuestion(
        GetLocaleText(M_QUARTZ_MSG_ENFORCE_START_ID), M_QUARTZ_ENFORCE_BTN_ENFORCE_ID, WeakCall(this, &Self::Enforce)));
}

/// Goes from the selection to the preview, or back. Both are active when it returns.
void MenuQuartzEnforceController::Move_Panel(bool _is_back) {
    m_proc = _is_back ? eProc::Select : eProc::Preview;
    m_open_type = _is_back ? OPEN_SELECT : OPEN_PREVIEW;
    SetTopText(_is_back ? M_QUARTZ_ENFORCE_SEL_TOP_ID : M_QUARTZ_ENFORCE_PREVIEW_TOP_ID,
               LocaleFontNames::UTIL_COLOR_WHITE_ID);
    PointerInput::SetDragThreshold(_is_back ? DRAG_SELECT_AGAIN : DRAG_USUAL);
    m_note->SetActive(_is_back);
    // Both panels must be visible while they slide; the task switches off the one that has left.
    m_select_root->SetActive(true);
    m_preview_root->Owner().SetActive(true);
    Start(m_slide, Move_Panel_Staging(_is_back));
}

Task MenuQuartzEnforceController::Move_Panel_Staging(bool _is_back) {
    co_await TimedChange(SLIDE_TIME, [&](float rate) {
        // Going back, a rate of 0.25 gives 0.75: with panels 800 wide the selection stands at -600
        // and the preview at 200, edge to edge.
        const float shown = _is_back ? 1 - rate : rate;  // of the preview
        UIRect &select = *m_select_root->Get<UIRect>(), &preview = *m_preview_root->Get<UIRect>();
        Util_Extension::SetAnchoredPositionX(select, -shown * select.Size().x);
        Util_Extension::SetAnchoredPositionX(preview, (1 - shown) * preview.Size().x);
    });
    (_is_back ? m_preview_root->Owner() : *m_select_root).SetActive(false);
    UIManager::Instance()->ResetBtnData();  // a press on the old panel must not act on the new one
}

// Enforcing

void MenuQuartzEnforceController::Enforce() {
    m_proc = eProc::Enforce;
    // The rows must be read before the materials are enforced, which discards the pieces and
    // empties the list. The animation works on its own copies, so skipping it has no effect on the
    // result.
    m_staging->Play(QuartzPiece(m_materials.GetBaseIndex()).m_id, m_materials.GetIDs(),
                    WeakCall(this, &Self::EnforceAfter));
    m_materials.Enforce();
}

void MenuQuartzEnforceController::EnforceAfter() {
    MessageOptions options = MenuMessage::Notice(GetLocaleText(M_QUARTZ_MSG_ENFORCE_END_ID));
    options._is_fad_overlay = true;
    // The notice can't be backed out of, as the way on leads through its callback.
    options._use_back_btn = false;
    options._func_util = WeakCall(this, &Self::EnforceClosed);
    UIManager::Instance()->SysMes_Register(options);
}

void MenuQuartzEnforceController::EnforceClosed() {
    // The script of the tutorial waits for this flag, and closes the menu.
    if (TutorialFlags::IsOn(FLG_TUTO_QUARTZ_ENFORCE)) return TutorialFlags::Set(FLG_TUTO_QUARTZ_ENFORCE_FIN);
    m_menu->SetAutoSaveEnable();
    // A base at its last level can't take more, so there is nothing left to select for it.
    if (QuartzPiece(m_materials.GetBaseIndex()).IsMaxLevel()) return Back();
    m_staging->Hide();  // whoever leaves the screen doesn't see what lies behind it again
    Move_Panel(true);
    m_list->FocusList();
    // The used pieces are gone and the base has grown, so the list and both panels are built anew.
    Select_SetList();
}

// The tutorial

void MenuQuartzEnforceController::Tuto_Begin(TutorialPages& _pages) {
    // Set before Tuto_Lift, which decides by it what to raise.
    m_tuto_active = _pages;
    m_tuto_root->SetActive(true);
    _pages.Begin();
    Tuto_Lift();
}

void MenuQuartzEnforceController::Tuto_Proc() {
    if (m_tuto_active->MainProc()) {
        m_tuto_active = nullptr;
        m_tuto_root->SetActive(false);
    }
    // Also runs after the last page, when no pages are active, and so lowers everything again.
    Tuto_Lift();
}

/// Lifts what the present page speaks of above the dark layer.
void MenuQuartzEnforceController::Tuto_Lift() {
    // Page numbers count only for the preview's pages. With -1 neither its panels nor its button
    // is lifted.
    const int preview_page = m_tuto_active == m_tuto_preview ? m_tuto_preview->GetPage() : -1;
    m_sel_confirm_cvs->SetOverride(m_tuto_active == m_tuto_confirm);
    m_preview_root->LiftPanels(preview_page == 0);
    m_preview_root->LiftButton(preview_page == 1);
}
