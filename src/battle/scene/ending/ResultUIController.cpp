/*
 * Shows what a won battle has earned and then ends the battle. ProcStart notes whether the screen
 * is skipped and asks the scene for the result stage; MainProc then starts one coroutine that does
 * the rest. The coroutine collects the rewards, fades the canvas in, counts the numbers up, waits
 * for a click, goes through the messages and finally grants the experience. What is on display is
 * drawn from m_rewards, so that has to be collected before anything is opened.
 */
#include "battle/scene/ending/ResultUIController.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "app/services/AdvertManager.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/ending/Ret_Chr.h"
#include "battle/scene/ending/Ret_ItemScroll.h"
#include "effects/FadeManager.h"
#include "event/window/MessageOptions.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/RogueLevels.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/TouchManager.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/ScrollRectCustom.h"

COMPONENT(ResultUIController)

namespace {

using namespace LocaleTextNames;

constexpr float FADE_TIME = 0.13f, DATA_ADD_TIME = 1.5f, FADE_OUT_TIME = 0.5f, SKIP_UI_FAD_OUT_TIME = 1;
constexpr float ITEM_SCROLL_RATE = 2;

// Rounds down while counting: 5 at a rate of 0.5 gives 2. A full rate returns the total itself,
// since a float cannot hold every int above 16,777,216 and the final sum could come out slightly
// wrong.
int Counted(int total, float rate) { return rate >= 1 ? total : static_cast<int>(static_cast<float>(total) * rate); }

}  // namespace

void ResultUIController::ProcStart(bool _skip_ui) {
    m_skip_ui = _skip_ui;
    Btl().Commands().CloseLog();
    Btl().RequestChangeProcResult();
}

void ResultUIController::MainProc() {
    // The exchange hands back the old flag, so the coroutine starts on the first call alone.
    // Nothing in this class clears the flag again.
    if (!std::exchange(m_is_started, true)) Start(Proc_Async());
}

Task ResultUIController::Proc_Async() {
    // Needed on the skipped path too, because RequestFinish grants the experience from what is
    // collected here.
    m_rewards.Collect(Btl(), Btl().m_encnt_list_id, Btl().m_encnt_tbl_id);
    if (!m_skip_ui) {
        Open();
        co_await Hurried_Async(FADE_TIME, [this](float rate) { m_cvs_group->SetAlpha(rate); });
        co_await Hurried_Async(DATA_ADD_TIME, [this](float rate) { UpdUIAtRate(rate); });
        // Waits a frame before it asks for input, so the click that hurried the counting does not
        // also leave the screen.
        do {
            co_yield -1;
        } while (!InputProc());

        // Each message is awaited until it has closed, so two learned skills give two messages in
        // a row.
        for (const BattleRewards::sLearned learned : m_rewards.GetLearned()) co_await Learned_Async(learned);
        if (m_rewards.m_is_bag_full) {
            co_await Message_Async(Util::ConvLineBreak(GetLocaleText(RESULT_DROP_NO_SPACE_ID)), eSysMesScene::Battle,
                                   UTIL_OK_ID);
        }
    }
    co_await RequestFinish();
}

void ResultUIController::Open() {
    AudioManager& audio = *AudioManager::Instance();
    // The battle's music stops even when the encounter table names no result music.
    audio.BGM_Stop();
    const int music = LoadDataManager::Instance()->Encnt_Tbl_GetResultBGM(Btl().m_encnt_tbl_id);
    if (music != BgmNames::None) audio.BGM_Play(BgmNames::GetFileName(music), -1, -1, false);
    // Who reads on when the fanfare is over hears the map's music, which then goes on there.
    audio.BGM_SetAfter(
        BgmNames::GetFileName(LoadDataManager::Instance()->Map_GetBGM(UserCacheManager::m_map_data_p, true)));

    m_canvas->SetActive(true);
    // The canvas is active but transparent while it is filled, so the fade does not begin with a
    // flash of half-set content.
    m_cvs_group->SetAlpha(0);
    ChrUISetting();
    m_item_scroll->Register(m_rewards.m_drops);
    UpdUIAtRate(0);
}

void ResultUIController::ChrUISetting() {
    // Slots without an ally are hidden: with two entries in m_exps, the slots from index 2 on are
    // switched off.
    for (size_t p = 0; p < m_chrs.size(); ++p) {
        const bool is_used = p < m_rewards.m_exps.size();
        m_chrs[p]->Owner().SetActive(is_used);
        if (is_used) m_chrs[p]->Register(m_rewards.m_exps[p].m_chr_id);
    }
    // Arranged last, once it is settled which slots are visible.
    m_chr_layout->RunLayout();
}

Task ResultUIController::Hurried_Async(float _time, std::function<void(float)> _show) {
    const Ramp step(Clock::Now(), _time);
    for (float rate = 0; rate < 1;) {
        // Yielding before the input is read gives every step a frame of its own, so one click ends
        // one step and not the next as well.
        co_yield -1;
        // The loop ends only after _show has had the full rate, by click or by time, so the
        // numbers arrive at their exact totals.
        rate = InputProc() ? 1 : step.Rate(Clock::Now());
        _show(rate);
    }
}

bool ResultUIController::InputProc() {
    ScrollRectCustom& scroll = m_item_scroll->GetScrollRectCustom();
    // Scrolling happens as a side effect of asking for a click, so this is meant to run once per
    // frame.
    if (scroll.Vertical) scroll.HardkeyScroll(true, ITEM_SCROLL_RATE, false, 0, ScrollRectCustom::eKeyAxis::Vertical);
    return TouchManager::Instance()->CheckTouch(eTouch::Click) || GamePadController::PUSH_CIRCLE_ONE() ||
           Btl().Commands().PushAndroidBackKey();
}

void ResultUIController::UpdUIAtRate(float _rate) {
    m_gold_text->Set(FillText(UTIL_GOLD_FORMAT_ID, {{u"【金額】", Counted(m_rewards.m_gold, _rate)}}));
    m_bill_point_text->Set(MenuTexts::Points(Counted(m_rewards.m_billPoint, _rate)));
    ChrUpdUIAtRate(_rate);
}

/// Several level-ups in one frame make one sound.
void ResultUIController::ChrUpdUIAtRate(float _rate) {
    bool has_risen = false;
    // The compound assignment evaluates its right side every time; a short-circuiting "or" would
    // leave the later allies without an update once one has risen. There must be at least as many
    // slots as entries.
    for (size_t p = 0; p < m_rewards.m_exps.size(); ++p)
        has_risen |= m_chrs[p]->UpdUI(Counted(m_rewards.m_exps[p].m_exp, _rate));
    if (has_risen) AudioManager::Instance()->SE_Play(ConstantName::SE_LEVEL_UP);
}

Task ResultUIController::Learned_Async(BattleRewards::sLearned _learned) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    UIManager& ui = *UIManager::Instance();
    ui.SysMes_Fad_Register(true, true);
    ui.SysMes_Icon_Register(_learned.m_skl_id, eIconKind::Skl, data.Skl_GetName(_learned.m_skl_id), false);
    const std::u16string text =
        FillText(RESULT_SKILL_LEARN_ID, {{u"【キャラクター名】", data.Chr_GetName(_learned.m_chr_id)}});
    co_await Message_Async(text, eSysMesScene::Menu, RESULT_CHECK_BUTTON_ID);
}

Task ResultUIController::Message_Async(std::u16string _text, eSysMesScene _style, int _btn_text_id) {
    UIManager& ui = *UIManager::Instance();
    ui.SysMes_Register({._text = _text,
                        ._type = _style,
                        ._btn_cnt = 1,
                        ._text_yes = GetLocaleText(_btn_text_id),
                        ._use_back_filter = true,
                        ._filter_touch_cancel = true});
    // The message gets its input from this loop. The yield comes first, so the click that led here
    // is not taken as its answer.
    while (ui.SysMes_IsEnabled()) {
        co_yield -1;
        ui.SysMes_InputProcess();
    }
}

Task ResultUIController::RequestFinish() {
    m_rewards.GrantExp();
    const SaveDataManager& save = *SaveDataManager::Instance();
    const bool is_dungeon_cleared = BattleScene::IsRogueBoss() && save.Rogue_GetLevel() == ROGUE_LAST_LEVEL;
    if (m_skip_ui) {
        FadeManager::Instance()->FadeOut(SKIP_UI_FAD_OUT_TIME);
    } else if (is_dungeon_cleared) {
        FadeManager::Instance()->FadeOut(FADE_OUT_TIME);
        // Waits out the whole fade before the canvas goes and the battle ends. The skipped path
        // above asks for the end while its fade is still running.
        co_await Util::DelayFunc_Time(FADE_OUT_TIME, false, [this] { m_canvas->SetActive(false); });
    } else if (!LoadDataManager::Instance()->Encnt_Tbl_IsEscDisable(Btl().m_encnt_tbl_id)) {
        // Reached only when the screen was shown and the dungeon is not finished by this battle;
        // encounters that forbid escape go without the advert.
        AdvertManager::Instance()->Advert_View_Result();
    }
    Btl().RequestChangeProcBattleEnd();
}
