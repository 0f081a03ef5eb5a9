/*
 * Leads from a lost battle to a retry or the title screen. Proc_First either skips the defeat
 * screen, with a fade and the end of the battle, or requests the game-over turn. Proc_Main starts
 * the screen's task, which loops over the choices and opens a question for each press; Confirm
 * sets the flag that ends the loop.
 */
#include "battle/scene/ending/Btl_Lose.h"

#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "event/window/MessageOptions.h"
#include "menu/common/MenuMessage.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(Btl_Lose)

namespace {

constexpr int DEFEAT_MUSIC = 12;
constexpr float TIME_BACK_HIDE_FADE = 1, BACK_HIDE_ALPHA_MAX = 0.78f, TIME_BTN_FADE = 0.25f;
// Without the screen the picture recedes and fades.
constexpr float TIME_SKIP = 2, SKIP_ZOOM_RATE = 0.87f;

}  // namespace

void Btl_Lose::Proc_First() {
    BattleScene& btl = Btl();
    btl.Commands().CloseLog();
    SaveDataManager& save = *SaveDataManager::Instance();
    const bool is_in_dungeon = save.Rogue_IsEnable();
    if (is_in_dungeon) {
        EventManager::Instance()->ms_EV_EF_ON(ConstantName::FLG_ROGUE_DEFEAT);
        save.Rogue_ResetEncCnt();
    }
    // A defeat in a dungeon run never gets the screen; elsewhere the event flag decides.
    const bool is_skipped = is_in_dungeon || EventManager::Instance()->CheckFlg(ConstantName::FLG_BTL_GAMEOVER_SKIP);
    if (!is_skipped) return btl.RequestTurnChange(BattleCycle::TURN_GAMEOVER);

    // Zoom, fade and music all take the same 2 seconds, and the end of the battle is requested
    // without waiting for them here.
    btl.Staging().Add(VIEW_ALONGSIDE).Pinchi_Update(TIME_SKIP, {.m_rate = SKIP_ZOOM_RATE});
    btl.Staging().Add(VIEW_ALONGSIDE).Fad_In(TIME_SKIP, FadeManager::NIGHT);
    AudioManager::Instance()->BGM_FadeOut(true, TIME_SKIP);
    btl.RequestTurnChange(BattleCycle::TURN_FINISH);
}

void Btl_Lose::Proc_Main() {
    if (!m_task) Start(m_task, Proc_Async());
}

Task Btl_Lose::Proc_Async() {
    AudioManager::Instance()->BGM_Play(BgmNames::GetFileName(DEFEAT_MUSIC));
    m_canvas->SetActive(true);
    m_hk->Initialize();
    co_await Util::FadeGroup(m_filter, 0, BACK_HIDE_ALPHA_MAX, TIME_BACK_HIDE_FADE);
    co_await Util::FadeGroup(m_cvs_gp, 0, 1, TIME_BTN_FADE);
    // Comes after the fade, so that the choices are fully visible when they are enabled.
    m_cvs_gp->Interactable = true;

    UIManager& ui = *UIManager::Instance();
    eBtn choice = eBtn::TitleBack;
    while (!m_is_confirmed) {
        co_yield -1;
        Btl().Commands().PushAndroidBackKey_Toast();
        m_hk->KeyProc();
        const int pressed = ui.GetAllBtnEvt().m_select;
        if (pressed < 0) continue;

        choice = static_cast<eBtn>(pressed);
        // The loop waits here, so the cursor doesn't move behind the question. After a no the flag
        // is still unset and the choices are offered again.
        co_await Ask_Async(choice);
    }
    // The loop ends only after a confirmed question, so this is the button that was asked about
    // last, not the starting value.
    if (choice == eBtn::Retry) {
        Btl().GotoBtl();
    } else {
        Btl().GotoTitle();
    }
}

/// The question takes the window's place, since its buttons would lie over the two choices.
Task Btl_Lose::Ask_Async(eBtn _btn) {
    using namespace LocaleTextNames;
    const bool is_retry = _btn == eBtn::Retry;
    m_cvs_gp->SetAlpha(0);
    MessageOptions question = MenuMessage::CautiousQuestion(
        GetLocaleText(is_retry ? BTL_LOSE_CHECK_RETRY_ID : BTL_LOSE_CHECK_TITLE_BACK_ID),
        is_retry ? BTL_LOSE_OK_RETRY_ID : BTL_LOSE_OK_TITLE_BACK_ID, WeakCall(this, &Btl_Lose::Confirm));
    question._text_no = GetLocaleText(BTL_LOSE_BTN_CANCEL_ID);
    UIManager::Instance()->SysMes_Register(question);
    // Yields first, so the question isn't processed in the same frame as the press that opened it.
    do {
        co_yield -1;
    } while (!UIManager::Instance()->SysMes_InputProcess());
    // After a yes the choices stay hidden, as the scene is about to change.
    if (!m_is_confirmed) m_cvs_gp->SetAlpha(1);
}

void Btl_Lose::Confirm() {
    m_is_confirmed = true;
    UIManager::Instance()->SetEventSystemEnable(false);  // so that the question stays until the fade has covered it
}
