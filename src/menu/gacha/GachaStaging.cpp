/*
 * Plays a draw as a coroutine that shows one prize after the other, while GachaDrawProc handles
 * the input of each frame. The two meet in m_gacha_next_ok: the input sets it, and the coroutine
 * clears it before each wait that a tap may end. Gacha_Initialize must have started the loads
 * before Begin, as the coroutine first waits for them. The staging ends when the coroutine is done
 * or the player presses back.
 */
#include "menu/gacha/GachaStaging.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "menu/common/ItemDetail.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/gacha/GachaPrize.h"
#include "menu/gacha/RankStars.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"
#include "platform/object/TimedChange.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"
#include "ui/input/TouchManager.h"

COMPONENT(GachaStaging)

using Key = GamePadController::Key;

namespace {

constexpr int EFF_ORDER = 201;
constexpr int SE_PRIZE = 56;
constexpr float LAST_WAIT_TIME = 1;  // seconds between the last prize and the results
constexpr float LEAST_TIME = 0.4f;   // of a prize; else fast taps would make bright and dark flash dangerously often

}  // namespace

void GachaStaging::Gacha_Initialize() {
    for (size_t i = 0; i < m_effects.size(); ++i) m_effects[i].Load(EFF_GACHA_PROC_IDS[i]);
}

void GachaStaging::Begin(const sGachaDraw& _draw) {
    // The coroutine reads the draw over many frames, so it works on a copy of its own.
    m_draw = _draw;
    m_is_enable = true;
    m_shade->SetActive(true);
    Start(m_routine, Gacha_Proc());
}

Task GachaStaging::Gacha_Proc() {
    while (std::ranges::any_of(m_effects, &GachaEffect::IsLoading)) co_yield -1;
    for (const int entry : m_draw.m_result_list) co_await ShowPrize(entry);
    // The tap that sent the last prize away must not cut this wait short as well.
    m_gacha_next_ok = false;
    for (const Ramp wait(Clock::Now(), LAST_WAIT_TIME); !m_gacha_next_ok && !wait.Done(Clock::Now());) co_yield -1;
}

Task GachaStaging::ShowPrize(int _entry) {
    const sGachaPrize prize(m_draw.m_tbl, _entry);
    // The index has to be 0 to 2, one for each loaded effect.
    GachaEffect& effect = m_effects[static_cast<size_t>(MenuGachaCtrl_Ext::GetEffectIndex(prize.m_rarity))];
    m_gacha_proc_p = _entry;
    effect.Play(*m_eff_space, EFF_ORDER, false);
    AudioManager::Instance()->SE_Play(SE_PRIZE);
    for (m_gacha_next_ok = false; !m_gacha_next_ok && effect.IsPlaying();) co_yield -1;
    // Kept now, because the flag is cleared for the next wait below.
    const bool is_skipped = m_gacha_next_ok;
    effect.Stop();

    m_prize_root->SetActive(true);
    m_delta->Setup(prize.m_type, prize.m_row);
    m_stars->Setup(prize.m_rarity);
    m_rank_name->Set(MenuGachaCtrl_Ext::GetName(prize.m_rarity));
    m_gacha_next_ok = false;
    // Taps during this time are still recorded. If the lights were skipped, a tap after 0.2
    // seconds counts and the prize leaves at 0.4; if they ran out by themselves, that tap is
    // dropped and another is needed.
    co_await WaitSeconds(LEAST_TIME);
    if (!is_skipped) m_gacha_next_ok = false;  // a tap so soon was to skip the lights
    while (!m_gacha_next_ok) co_yield -1;
    m_prize_root->SetActive(false);
}

bool GachaStaging::GachaDrawProc(ItemDetail& _detail, const Ref<Object>& _back_btn) {
    // A tap uses up the frame, so no button is handled along with it.
    if (TouchManager::Instance()->CheckTouch(eTouch::Click, true) || GamePadController::GetKeyDown(Key::Circle)) {
        m_gacha_next_ok = true;
        return false;
    }
    PadShortcuts({{Key::Cross, _back_btn}, {Key::Triangle, m_delta->GetDeltaBtn()}});

    const eButtonUniqueType uniq = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    if (uniq == eButtonUniqueType::Menu_Item_Detail) {
        m_gacha_next_ok = false;  // or a tap just before would take the prize away behind its details
        const sGachaPrize prize(m_draw.m_tbl, m_gacha_proc_p);
        _detail.ShowItemDetail(prize.m_type, prize.m_row);
    }
    // The routine tests false once the last wait is over, which ends the staging without a press.
    if (m_routine && uniq != eButtonUniqueType::Menu_Back) return false;
    Gacha_ProcAfter();
    return true;
}

void GachaStaging::Gacha_ProcAfter() {
    // Back can interrupt ShowPrize halfway, so its effect and its prize are cleared away here.
    m_routine.Stop();
    StopEffects();
    m_prize_root->SetActive(false);
    m_shade->SetActive(false);
    m_is_enable = false;
}

void GachaStaging::StopEffects() { std::ranges::for_each(m_effects, &GachaEffect::Stop); }
