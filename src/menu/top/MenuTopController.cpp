/*
 * Runs the top menu as a state machine: MainProc refreshes the notes, then handles the state in
 * m_proc. An opening passes from Initialize through the slide of the buttons to normal input, with
 * the quartz tutorial between them if it is offered and accepted. In normal input m_open_type
 * tells whether the entries or one of two sub-panels gets the keys. Presses arrive from UIManager
 * as a select value and a group, and the handlers open a panel or change the screen through
 * m_menu.
 */
#include "menu/top/MenuTopController.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "menu/MenuScene.h"
#include "menu/common/MenuMessage.h"
#include "menu/common/MenuTexts.h"
#include "menu/top/MenuCamp.h"
#include "menu/top/TopSubPanel.h"
#include "menu/top/TopTutorial.h"
#include "platform/interface/Button.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/ButtonDarkState.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuTopController)

using namespace LocaleTextNames;

void MenuTopController::Initialize() {
    MenuBaseController::Initialize(-1, LocaleFontNames::UTIL_COLOR_WHITE_ID);
    m_root->SetActive(true);
    Get<CanvasGroup>()->BlocksPointer = true;  // a script may have left it off at the last opening
    m_camp->BG_Setup();
    m_tuto_root->Hide();
    // Takes back the dark state that Tuto_Init gives this button.
    m_eqp_btn_enforce->ChangeState(ButtonDarkState::eState::Def);
    SetOpenType(OPEN_ENTRIES);
    // Must follow SetOpenType, which has just switched the cursor on for the entries. It stays off
    // while the buttons slide.
    m_top_connector->SetCursorEnable(false);

    const LoadDataManager& load_m = *LoadDataManager::Instance();
    SetTopText(SaveDataManager::Instance()->Rogue_IsEnable()
                   ? load_m.Map_GetName(UserCacheManager::m_map_data_p)
                   : load_m.MapText_GetFullName(load_m.MapText_GetIndexFromRes(UserCacheManager::m_map_name)));
    UpdateNotes();

    // Recorded at the first opening only. Later the buttons stand where the slide left them, and
    // reading them again would lose the start positions.
    if (m_init_pos.empty()) {
        for (const Ref<UIRect>& btn : m_menu_btns) m_init_pos.push_back(btn->Anchored());
    }
    SetSlide(0);
    m_proc = eProc::Eff_Init;
}

void MenuTopController::Destroy() {
    m_camp->BG_Release();
    m_root->SetActive(false);
    // A state left over from this opening would count as finished in IsInitFinished, and Tuto_Proc
    // would change how SetOpenType enables the quartz panel in the next Initialize.
    m_proc = eProc::Eff_Init;
}

bool MenuTopController::IsInitFinished() const {
    // Depends on the order of eProc: the two slide states must stay in front of all the others.
    return MenuBaseController::IsInitFinished() && m_proc > eProc::Eff_Proc;
}

bool MenuTopController::MainProc() {
    UpdateNotes();
    switch (m_proc) {
        case eProc::Eff_Init:
            // The clock starts with the first MainProc, not in Initialize, so time spent between
            // the two does not shorten the slide.
            m_eff_start_t = Clock::Now();
            m_proc = eProc::Eff_Proc;
            break;
        case eProc::Eff_Proc:
            Eff_Proc();
            break;
        case eProc::Tuto_Check_Proc:
            // Answering No leaves m_proc alone, so this state waits until no message is running
            // and then opens normal input.
            if (!MenuMessage::MainProc()) Key_Init();
            break;
        case eProc::Tuto_PreProc:
            Tuto_PreProc();
            break;
        case eProc::Tuto_Proc:
            Tuto_Proc();
            break;
        case eProc::Key_Proc:
            Key_Proc();
            break;
    }
    return true;
}

void MenuTopController::UpdateNotes() {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const int time = save_m.User_GetPlayTime(), gold = save_m.User_GetGold(), points = save_m.Sys_GetBillPoint();
    // exchange stores the new value and returns the old one, so a text is set only when its number
    // changed. The starting -1 makes the first call fill the texts.
    if (std::exchange(m_play_time_prev, time) != time) m_play_time->Set(save_m.User_GetPlayTimeString());
    if (std::exchange(m_gold_prev, gold) != gold) m_gold->Set(MenuTexts::Gold(gold));
    if (std::exchange(m_billpoint_prev, points) != points) m_billpoint->Set(MenuTexts::Points(points));
}

// The slide

void MenuTopController::SetSlide(float _rate) {
    // Scales the start offset down to zero. A button authored at x = -400 stands at -300 for a
    // rate of 0.25 and on its parent's anchor for 1.
    for (size_t i = 0; i < m_menu_btns.size(); ++i) m_menu_btns[i]->SetAnchored(m_init_pos[i] * (1 - _rate));
}

void MenuTopController::Eff_Proc() {
    // With a duration of 0.0625, a time of 0.025 gives a rate of 0.4. The cap keeps a late frame
    // from pushing the buttons past their goal.
    const float rate = std::min(1.0f, static_cast<float>(Clock::Now() - m_eff_start_t) / m_eff_move_duration);
    SetSlide(rate);
    // The steps below run once, on the frame that reaches the end, since Tuto_Check_Init always
    // moves m_proc on.
    if (rate < 1) return;
    UIManager::Instance()->ResetBtnData();  // a tap on a moving button does not count
    Tuto_Check_Init();
}

// The quartz tutorial, which the quartz screen goes on with

void MenuTopController::Tuto_Check_Init() {
    using namespace ConstantName;
    EventManager& evt = *EventManager::Instance();
    // Closing the game is the only way out of the tutorial, and saves its stage. It begins anew, or not at all.
    for (int flg = FLG_TUTO_QUARTZ_EQP_SEL_SLOT; flg <= FLG_TUTO_QUARTZ_EQP_ENFORCE_FIN; ++flg) evt.ms_EV_EF_OFF(flg);
    const bool has_quartz = SaveDataManager::Instance()->Item_CalcFillSpace(eItem_Type::Quartz, -1) > 0;
    // The offer needs quartz to try it with. The flag is also set by the answer No, so a refused
    // tutorial is not offered again.
    if (!has_quartz || evt.CheckFlg(FLG_TUTO_QUARTZ_EQP)) return Key_Init();

    // The callback goes through a WeakCall because it runs later, when the player answers.
    MessageOptions offer = MenuMessage::Question(GetLocaleText(TUTO_QUARTZ_CHECK_ID), UTIL_YES_ID,
                                                 WeakCall(this, &MenuTopController::Tuto_Init));
    offer._text_no = GetLocaleText(UTIL_NO_ID);
    offer._func_no = [] { EventManager::Instance()->ms_EV_EF_ON(ConstantName::FLG_TUTO_QUARTZ_EQP); };
    offer._use_back_btn = false;
    UIManager::Instance()->SysMes_Register(offer);
    m_proc = eProc::Tuto_Check_Proc;
}

void MenuTopController::Tuto_Init() {
    // Marks the first stage. The loop in Tuto_Check_Init clears it if the menu opens again.
    EventManager::Instance()->ms_EV_EF_ON(ConstantName::FLG_TUTO_QUARTZ_EQP_SEL_SLOT);
    m_tuto_root->ShowDescription();
    m_eqp_btn_enforce->ChangeState(ButtonDarkState::eState::Dark);
    m_proc = eProc::Tuto_PreProc;
}

void MenuTopController::Tuto_PreProc() {
    m_tuto_root->KeyProc();
    // Stays on the description until a Yes button is pressed, then moves the pointer to the quartz
    // entry.
    if (UIManager::Instance()->GetAllBtnEvt().m_uniq != eButtonUniqueType::Menu_Common_Yes) return;
    m_tuto_root->ShowHint();
    m_tuto_root->PointAt(*m_btn_quartz, true);
    m_eqp_space->LiftEntry();
    m_proc = eProc::Tuto_Proc;
}

// Accepts two presses: first the quartz entry, which opens its panel, then a button of that panel,
// which leaves for the quartz screen. Other presses, the back button among them, are ignored, so
// the player can't leave the path.
void MenuTopController::Tuto_Proc() {
    m_tuto_root->KeyProc();
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (group == BTN_GP_QUARTZ) return Eqp_Proc(select);
    if (group != BTN_GP_TOP || select != static_cast<int>(eBtn_Top::Quartz)) return;
    // m_proc is still Tuto_Proc here, so SetOpenType passes false as the quartz panel's second
    // argument.
    Entry_Proc(eBtn_Top::Quartz);
    m_tuto_root->PointAt(*m_eqp_btn_eqp, false);
}

// Input

void MenuTopController::Key_Init() {
    m_top_connector->Initialize();
    m_proc = eProc::Key_Proc;
}

void MenuTopController::Key_Proc() {
    // An open message takes the input, so nothing behind it reacts.
    if (MenuMessage::MainProc()) return;
    PadShortcuts({{GamePadController::Key::Cross, m_back_btn}});
    if (m_open_type == OPEN_ENTRIES) {
        m_top_connector->KeyProc();
    } else {
        (m_open_type == OPEN_QUARTZ ? m_eqp_space : m_option_space)->KeyProc();
    }

    // The group is checked together with m_open_type, so a press counts only if it belongs to the
    // part that is open.
    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    if (uniq == eButtonUniqueType::Menu_Back) return Back_Proc();
    if (m_open_type == OPEN_ENTRIES && group == BTN_GP_TOP) return Entry_Proc(static_cast<eBtn_Top>(select));
    if (m_open_type == OPEN_SYSTEM && group == BTN_GP_SYSTEM) return Option_Proc(static_cast<eBtn_System>(select));
    if (m_open_type == OPEN_QUARTZ && group == BTN_GP_QUARTZ) return Eqp_Proc(select);
}

// Switches all three parts together, so the entries' cursor and the sub-panels are not active at
// once. m_proc must be right before the call, because the quartz panel's second argument depends
// on it.
void MenuTopController::SetOpenType(int _type) {
    m_open_type = _type;
    m_eqp_space->SetEnable(_type == OPEN_QUARTZ, m_proc != eProc::Tuto_Proc);
    m_option_space->SetEnable(_type == OPEN_SYSTEM);
    m_top_connector->SetCursorEnable(_type == OPEN_ENTRIES);
}

void MenuTopController::Back_Proc() {
    // With a sub-panel open, back only returns to the entries; a second press is needed to close
    // the menu.
    if (m_open_type != OPEN_ENTRIES) return SetOpenType(OPEN_ENTRIES);
    // As the message's callback this runs later, so it holds a Ref and checks that the controller
    // is still there.
    const auto close = [self = Ref(this)] {
        if (!self) return;
        self->m_top_connector->SetCursorEnable(false);
        self->m_menu->Top_MenuEnd();
    };
    // A menu that a script opened asks before it closes; otherwise it closes at once.
    if (!m_menu->IsEvtMenu()) return close();
    MessageOptions question = MenuMessage::CautiousQuestion(GetLocaleText(M_TOP_MSG_CLOSE_MENU_ID), UTIL_OK_ID, close);
    question._filter_touch_cancel = false;
    UIManager::Instance()->SysMes_Register(question);
}

void MenuTopController::Entry_Proc(eBtn_Top _btn) {
    // Stands before the switch because each case returns. The quartz entry is included although it
    // first opens only a panel.
    if (_btn == eBtn_Top::Stats || _btn == eBtn_Top::Quartz) SaveDataManager::Instance()->ItemEff_SetNeedUpd();
    switch (_btn) {
        case eBtn_Top::Stats:
            return m_menu->ChangeMenu(eMenu::Status);
        case eBtn_Top::Quartz:
            return SetOpenType(OPEN_QUARTZ);
        case eBtn_Top::Item:
            return m_menu->ChangeMenu(eMenu::Item);
        case eBtn_Top::Gacha:
            // A draw saves the game. A dungeon run's prizes would vanish with it, but their points stay spent.
            if (m_menu->IsEvtMenu() || SaveDataManager::Instance()->Rogue_IsEnable()) {
                return TellCannotUse(M_TOP_BTN_SHOP_ID);
            }
            return m_menu->ChangeMenu(eMenu::Gacha);
        case eBtn_Top::Story:
            return m_menu->ChangeMenu(eMenu::Story);
        case eBtn_Top::System:
            return SetOpenType(OPEN_SYSTEM);
    }
}

void MenuTopController::Option_Proc(eBtn_System _btn) {
    constexpr int ALWAYS = -1;
    // Indexed by eBtn_System, so both orders must match. Save and Load open the same screen and
    // are told apart by m_save_e: Load is 1, takes the second row and sets eProc::Load.
    static constexpr struct {
        eMenu m_state;
        int m_refused_name_id;  // of an entry that a script's menu refuses
    } OPTIONS[] = {{eMenu::Save, M_TOP_SYS_BTN_SAVE_ID},
                   {eMenu::Save, M_TOP_SYS_BTN_LOAD_ID},
                   {eMenu::Config, M_TOP_SYS_BTN_CONFIG_ID},
                   {eMenu::Monster, ALWAYS},
                   {eMenu::Help, ALWAYS}};
    const auto [state, name_id] = OPTIONS[static_cast<int>(_btn)];
    // Entries with ALWAYS open in a script's menu too. The others name themselves in the refusal.
    if (name_id != ALWAYS && m_menu->IsEvtMenu()) return TellCannotUse(name_id);
    m_menu->m_save_e = _btn == eBtn_System::Load ? MenuSaveController::eProc::Load : MenuSaveController::eProc::Save;
    m_menu->ChangeMenu(state);
}

void MenuTopController::TellCannotUse(int _name_id) const {
    MessageOptions notice =
        MenuMessage::Notice(FillText(M_TOP_MSG_NG_USE_ID, {{u"【置換】", GetLocaleText(_name_id)}}));
    notice._filter_touch_cancel = notice._use_back_btn = false;
    MenuMessage::Refuse(notice);
}

void MenuTopController::Eqp_Proc(int _select) {
    // The request to the quartz screen is written in full before the change, so no value of an
    // earlier visit remains. Button 0 asks for equipping, any other for the second function, and
    // Top is given as the previous menu.
    m_menu->m_quartz_chr_p = 0;
    m_menu->m_quartz_func_back = nullptr;
    m_menu->m_quartz_prev_menu = eMenu::Top;
    m_menu->m_quartz_is_proc_equip = _select == 0;
    m_menu->ChangeMenu(eMenu::Quartz);
}
