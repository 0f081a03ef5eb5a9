/*
 * Replaces an enemy in its slot while the fight goes on, by a cross-fade or by the long staging of
 * a last boss. Both run as a coroutine held in m_task, and IsChanging reports whether it is alive.
 * Both load first, check that the enemy still lives, and then swap status, body and panel in that
 * order. The after-actions in m_eny_change_afts belong to the ordinary change: kills fade out
 * before the bodies cross, summons fade in when the effect is over.
 */
#include "battle/scene/event/BattleEnemyChange.h"

#include <algorithm>
#include <cmath>

#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/event/BattleEvents.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Order.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/staging/BattleStaging.h"
#include "platform/object/TimedChange.h"

COMPONENT(BattleEnemyChange)

using namespace ConstantName;

namespace {

constexpr int EFF_CHANGE_ORDER = 1700, EFF_LAST_BOSS_ORDER = 700;
constexpr float ENY_CHANGE_OUT_WAIT = 0.7f, ENY_CHANGE_HIDE_TIME = 0.5f, ENY_CHANGE_SHOW_TIME = 0.5f;
/// How long killed enemies fade out and summoned ones fade in.
constexpr float ENY_CHANGE_AFT_TIME = 0.5f;
constexpr int FULL_HP_RATE = 100;

constexpr float LAST_BOSS_BGM_FAD_OUT = 5, LAST_BOSS_SE_TIME = 0.2f;
/// How long after its start each of the two effects covers the whole body.
constexpr float LAST_BOSS_COVER_TIME = 0.65f;

// Returns the first enemy that has the id and passes the test, so one with the right id in the
// wrong state is passed over. Null when there is none.
template <class Test>
Chr_Root* FindEnemy(const BattleRules& btl, int id, Test test) {
    for (const auto& enemy : btl.m_enys) {
        if (enemy->GetID() == id && test(*enemy)) return enemy.get();
    }
    return nullptr;
}

}  // namespace

void BattleEnemyChange::RegisterInLoading() {
    for (const int eff_id : {EFF_ENY_CHANGE, EFF_LAST_BOSS_STAGING_1, EFF_LAST_BOSS_STAGING_2}) {
        Btl().Effects().ViewCtrl_Eff_RegisterInLoading(eff_id);
    }
}

// The ordinary change

void BattleEnemyChange::EnyChange_Start(int _p, int _id) {
    if (!IsChanging()) Start(m_task, EnyChange_Proc_Async(_p, _id));
}

Task BattleEnemyChange::EnyChange_Proc_Async(int _p, int _id) {
    BattleEffects& effects = Btl().Effects();
    const float speed = Btl().GetBtlSpd_Eff();
    co_await Load_Async(_p, _id, {EFF_ENY_CHANGE});
    // The waiting after-actions are dropped too, or they would turn up with some later change.
    if (!Btl().IsChrAlive(false, _p)) co_return m_eny_change_afts.clear();  // a further blow has felled it

    // Handle and place are taken before SetEnyEffect, since from then on the slot answers with the
    // new body. Until the old one is removed, both exist side by side.
    const int old_body = effects.GetBody(false, _p);
    const Vec3 place = GetPlace(_p);
    EnyChange_SetSts(_p, _id, false);
    effects.SetEnyEffect(_p);
    effects.Eny_RequestOrder(-1);
    const int new_body = effects.GetBody(false, _p);
    // The new body stays invisible until the old one has faded out.
    effects.Effect_SetAlpha(new_body, 0);
    // Watched from the start, since its handle goes to another effect once it has ended.
    const TaskRef effect = Start(WaitEffect_Async(PlayEffect(EFF_ENY_CHANGE, place, speed, EFF_CHANGE_ORDER)));

    co_await FadeEnemies_Async(Kill(), false);
    // Times are divided by the speed: at speed 2 the wait of 0.7 seconds takes 0.35.
    co_await WaitSeconds(ENY_CHANGE_OUT_WAIT / speed);
    co_await TimedChange(ENY_CHANGE_HIDE_TIME / speed,
                         [&](float rate) { effects.Effect_SetAlpha(old_body, 1 - rate); });
    effects.Effect_Remove(old_body);
    // Name and gauge change between the two fades, when neither body is visible.
    EnyChange_SetUI(_p);
    co_await TimedChange(ENY_CHANGE_SHOW_TIME / speed, [&](float rate) { effects.Effect_SetAlpha(new_body, rate); });
    while (effect) co_yield -1;
    // Summon runs only now, so the newcomers take no part in the fight's picture until the change
    // is complete.
    co_await FadeEnemies_Async(Summon(), true);
}

// After-actions

void BattleEnemyChange::EnyChange_SetAft(eEnyChange_Aft _e, int _id) {
    // Holds at most as many actions as the enemy side has members; with three enemies a fourth
    // request is ignored.
    if (std::ssize(m_eny_change_afts) < Btl().GetChrCnt(false)) m_eny_change_afts.push_back({_e, _id});
}

std::vector<int> BattleEnemyChange::TakeAfts(eEnyChange_Aft _e) {
    std::vector<int> ids;
    for (const sAft& aft : m_eny_change_afts) {
        if (aft.m_kind == _e) ids.push_back(aft.m_id);
    }
    // Only the requested kind leaves the list, so taking the kills keeps the summons for the later
    // step.
    std::erase_if(m_eny_change_afts, [&](const sAft& aft) { return aft.m_kind == _e; });
    return ids;
}

std::vector<BattleEnemyChange::sFading> BattleEnemyChange::Kill() {
    std::vector<sFading> killed;
    for (const int id : TakeAfts(eEnyChange_Aft::Kill)) {
        Chr_Root* enemy = FindEnemy(Btl(), id, [](const Chr_Root& chr) { return chr.IsAlive(); });
        // The id has already been taken from the list, so an action that finds no fitting enemy is
        // lost without effect.
        if (!enemy) continue;
        enemy->Vanish();
        // Takes the HP from the panel, so that the gauge sinks from the value held there.
        killed.push_back({enemy->m_chr_p, Btl().Panels().GetChrUI(false, enemy->m_chr_p).HP_GetCurVal()});
    }
    return killed;
}

std::vector<BattleEnemyChange::sFading> BattleEnemyChange::Summon() {
    BattleScene& btl = Btl();
    std::vector<sFading> summoned;
    for (const int id : TakeAfts(eEnyChange_Aft::Summon)) {
        Chr_Root* enemy = FindEnemy(btl, id, [](const Chr_Root& chr) { return !chr.IsAlive() && chr.IsSummon(); });
        if (!enemy) continue;
        const int p = enemy->m_chr_p;
        // The value that Calc_Summon returns is what the gauge climbs to during the fade.
        summoned.push_back({p, enemy->Calc_Summon(btl, FULL_HP_RATE, true, 0)});
        btl.Effects().Effect_ColorOff(btl.Effects().GetBody(false, p));
        // Renewed ahead of the fade, which sets the alpha of this node as well.
        btl.Order().Node_Renew(false, p);
    }
    return summoned;
}

Task BattleEnemyChange::FadeEnemies_Async(std::vector<sFading> _enemies, bool _appear) {
    // Without enemies the step takes no time at all, so a change without after-actions is not held
    // up.
    if (_enemies.empty()) co_return;
    BattleScene& btl = Btl();
    co_await TimedChange(ENY_CHANGE_AFT_TIME / btl.GetBtlSpd(), [&](float rate) {
        const float alpha = _appear ? rate : 1 - rate;
        for (const auto [p, hp] : _enemies) {
            // The gauge moves with the alpha: an enemy with 300 HP shows 150 halfway, and a killed
            // one ends at 0.
            const int shown = static_cast<int>(static_cast<float>(hp) * alpha);
            CharaUIController& panel = btl.Panels().GetChrUI(false, p);
            panel.HP_SetShown(shown, shown, shown);
            panel.SetAlpha(alpha);
            btl.Effects().Effect_SetAlpha(btl.Effects().GetBody(false, p), alpha);
            btl.Order().Node_SetAlpha(false, p, alpha);
        }
    });
}

// The last boss

void BattleEnemyChange::LastBoss_Setup(int _id, int _next_id) {
    const Chr_Root* boss = FindEnemy(Btl(), _id, [](const Chr_Root& chr) { return chr.IsAlive(); });
    // Does nothing when no living enemy has the id or a change is already running.
    if (boss && !IsChanging()) Start(m_task, LastBoss_Proc_Async(boss->m_chr_p, _next_id));
}

/// Its effects play at the normal speed whatever the setting.
Task BattleEnemyChange::LastBoss_Proc_Async(int _p, int _id) {
    BattleScene& btl = Btl();
    BattleEffects& effects = btl.Effects();
    co_await Load_Async(_p, _id, {EFF_LAST_BOSS_STAGING_1, EFF_LAST_BOSS_STAGING_2});
    if (!btl.IsChrAlive(false, _p)) co_return;

    const int old_body = effects.GetBody(false, _p);
    const Vec3 place = GetPlace(_p);
    const float speed = btl.GetBtlSpd_Eff(true);
    AudioManager::Instance()->BGM_FadeOut(true, LAST_BOSS_BGM_FAD_OUT);
    // Runs beside this coroutine and is not awaited, so the sound does not delay the staging.
    Start(Util::DelayFunc_Time(LAST_BOSS_SE_TIME, true, [] { AudioManager::Instance()->SE_Play(SE_LAST_BOSS); }));
    const int darkness = PlayEffect(EFF_LAST_BOSS_STAGING_1, place, speed, EFF_LAST_BOSS_ORDER, true);
    co_await WaitSeconds(LAST_BOSS_COVER_TIME);
    // By now the effect covers the body, so its disappearance is not seen. It is only hidden here;
    // the slot keeps it until the swap below.
    effects.Effect_SetAlpha(old_body, 0);
    co_await WaitEffect_Async(darkness);
    const int fire = PlayEffect(EFF_LAST_BOSS_STAGING_2, place, speed, EFF_LAST_BOSS_ORDER, true);
    // The first effect stays until the second has started, so that no gap shows between them.
    effects.Effect_Remove(darkness);
    co_await WaitSeconds(LAST_BOSS_COVER_TIME);
    // The swap happens under cover of the second effect, which is why the new body needs no fade
    // of its own.
    effects.Effect_Remove(old_body);
    EnyChange_SetSts(_p, _id, true);
    effects.SetEnyEffect(_p);
    effects.Eny_RequestOrder(-1);
    EnyChange_SetUI(_p);
    co_await WaitEffect_Async(fire);
    effects.Effect_Remove(fire);

    // A negative result means that there is no script to play; the loop below then has only
    // leftover events to finish.
    if (BattleEvents::StartScript(EV_LAST_BOSS_TALK) >= 0) btl.CalcSkl_EvtPlay();
    while (btl.Events().Talk_Upd()) co_yield -1;
    AudioManager::Instance()->BGM_Play(BgmNames::GetFileName(BGM_LAST_BOSS));
    // The ordinary change ends without such a request; this one chooses the turn state with which
    // the fight goes on.
    btl.RequestTurnChange(BattleCycle::TURN_CALC_PROC_REACT);
}

// Steps of both

/// Takes at least one frame: the request comes from the middle of a rule, which still needs the enemy as it was. So
/// does what is still to be shown, such as its fall when it changes as it gets up.
Task BattleEnemyChange::Load_Async(int _p, int _id, std::vector<int> _eff_ids) {
    BattleEffects& effects = Btl().Effects();
    BattleStaging& staging = Btl().Staging();
    effects.EnyEffLoad(_p, _id);
    for (const int eff_id : _eff_ids) effects.ViewCtrl_Eff_RegisterInLoading(eff_id);
    // The body comes before the test, which guarantees the one frame even when everything is
    // loaded already. After that the loop holds on while anything is still staged, holding the
    // turn or loading.
    do {
        staging.PermitHead();
        co_yield -1;
    } while (staging.ViewCtrl_IsNowWait() || staging.IsHoldingTurn() || effects.IsBodyLoading(false) ||
             effects.ViewCtrl_Eff_IsLoading());
}

Task BattleEnemyChange::WaitEffect_Async(int _eff) {
    while (!Btl().Effects().Effect_IsEnd(_eff)) co_yield -1;
}

int BattleEnemyChange::PlayEffect(int _eff_id, Vec3 _pos, float _speed, int _order, bool _stays) {
    BattleEffects& effects = Btl().Effects();
    const int effect = effects.Effect_Create(_eff_id, _pos, {.m_speed = _speed, .m_stays = _stays});
    effects.Effect_OrderSet(effect, _order);
    effects.Effect_Play(effect);
    return effect;
}

/// Returns where the enemy's body stands, or its cursor when the body is missing.
Vec3 BattleEnemyChange::GetPlace(int _p) const {
    const int body = Btl().Effects().GetBody(false, _p);
    const Vec3 place =
        body < 0 ? Btl().Panels().GetCursor(false, _p).Place.World() : Btl().Effects().Effect_GetPosition(body);
    // Keeps x and y alone, so the depth of the body or cursor is not passed on to the effect.
    return Vec3(place.xy());
}

// The ordinary change passes false and keeps the HP, the last boss passes true. In both cases the
// turn count and the buff display start afresh.
void BattleEnemyChange::EnyChange_SetSts(int _p, int _id, bool _hp_reset) {
    Btl().GetChr(false, _p).EnyChangeID(_id, _hp_reset);
    Btl().SetTurnCnt(0, false, _p);
    Btl().Panels().GetChrUI(false, _p).Buf_Initialize();
}

// Has to follow EnyChange_SetSts, so that the panel and the turn order are refreshed for the new
// enemy. The ordinary change calls it later than the swap, to match what is visible.
void BattleEnemyChange::EnyChange_SetUI(int _p) {
    CharaUIController& panel = Btl().Panels().GetChrUI(false, _p);
    panel.SetName();
    panel.HP_Initialize();
    Btl().Order().Node_Renew(false, _p);
}
