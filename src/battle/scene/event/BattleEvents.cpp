/*
 * Runs the scripted moments of a battle: encounter scripts, kept events, places for speech
 * balloons, enemies that flee and the entrance of a quest enemy. Kept events wait in the slots of
 * m_evt_keeps, and Talk_Upd works them off one after another; it returns true while something is
 * still going on, so a caller repeats it each frame until it returns false. Flight and entrance
 * are queued as steps in the staging, and the entrance is split over two turn states, Init before
 * After.
 */
#include "battle/scene/event/BattleEvents.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/EnemyUIController.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/staging/BattleStaging.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/object/Clock.h"

COMPONENT(BattleEvents)

namespace {

/// An ally's balloon has the number of its slot, an enemy's this much more.
constexpr int ENEMY_BALLOON_BASE = 100;
constexpr float WAIT_UNIT = 0.01f;
constexpr float ENY_ESC_FADE_TIME = 0.5f, ENY_ESC_MES_SHOW_TIME = 0.3f, ENY_ESC_MES_AFTER_WAIT = 4;

// The entrance of a quest enemy takes the same time at every battle speed.
constexpr float CAM_MOVE_TGT_TIME = 0.5f, QST_STAGING_WAIT = 3;
constexpr float QUEST_EFF_ZOOM_IN_TIME = 0.5f, QUEST_EFF_ZOOM_IN_RATE = 1.3f, QUEST_EFF_ZOOM_OUT_TIME = 0.3f;

// The kind decides which table the id belongs to; p matters for Psv and Skl alone. End yields an
// empty name, which StartScript takes as no script.
std::u16string GetScriptName(int id, int p, eBtl_Evt e) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    switch (e) {
        case eBtl_Evt::Enc_List_Begin:
        case eBtl_Evt::Enc_List_End:
            return data.Encnt_List_GetEvt(id, e == eBtl_Evt::Enc_List_Begin);
        case eBtl_Evt::Enc_Tbl_Begin:
        case eBtl_Evt::Enc_Tbl_End:
            return data.Encnt_Tbl_GetEvt(id, e == eBtl_Evt::Enc_Tbl_Begin);
        case eBtl_Evt::Psv:
            return data.Psv_GetEvt(id, p);
        case eBtl_Evt::Skl:
            return data.Skl_GetEvt(id, p);
        case eBtl_Evt::End:
            break;
    }
    return {};
}

}  // namespace

// Scripts

int BattleEvents::StartScript(const std::u16string& _name) {
    // Both an empty name and "-1" stand for no script, and the caller learns it from the negative
    // result.
    if (_name.empty() || _name == u"-1") return -1;
    return EventManager::Instance()->SetEventer(ConstantName::BTL_EV_NAME, _name);
}

int BattleEvents::CalcSkl_EvtSet(int _id, int _p, eBtl_Evt _e) {
    // A negative id is answered before any table is asked.
    return _id < 0 ? -1 : StartScript(GetScriptName(_id, _p, _e));
}

void BattleEvents::PlayEncounterScripts(bool _is_begin) {
    using enum eBtl_Evt;
    BattleScene& btl = Btl();
    // The list's script is set and played before the table's is set, so an encounter with both
    // gets them in this order.
    if (CalcSkl_EvtSet(btl.m_encnt_list_id, 0, _is_begin ? Enc_List_Begin : Enc_List_End) >= 0) btl.CalcSkl_EvtPlay();
    if (CalcSkl_EvtSet(btl.m_encnt_tbl_id, 0, _is_begin ? Enc_Tbl_Begin : Enc_Tbl_End) >= 0) btl.CalcSkl_EvtPlay();
}

// Kept events

/// A new event goes behind the one that plays next, never into a slot that has become free before it.
int BattleEvents::EvtKeep_Register(const cEvtKeep& _evt) {
    const auto first = std::ranges::find(m_evt_keeps, true, &cEvtKeep::m_enable);
    const auto from = first == m_evt_keeps.end() ? m_evt_keeps.begin() : first;
    // Push takes the lowest waiting slot. With slot 0 free, 1 waiting and 2 free, the new event
    // goes to 2, as it would overtake the waiting one in 0. The search does not wrap around: if
    // everything from the first waiting slot on is taken, the event is refused with -1 even when
    // earlier slots are free.
    const auto slot = std::ranges::find(from, m_evt_keeps.end(), false, &cEvtKeep::m_enable);
    if (slot == m_evt_keeps.end()) return -1;
    *slot = _evt;
    // Loading begins at registration, so that the effect may be ready by its turn.
    if (_evt.m_type == IBattleScene::EVT_KEEP_EFF) Btl().Effects().ViewCtrl_Eff_RegisterInLoading(_evt.m_id);
    return static_cast<int>(slot - m_evt_keeps.begin());
}

bool BattleEvents::Talk_Upd() {
    EventManager::Instance()->UI_Proc(false);
    // The order matters: the next event is pushed only when no effect or wait is running and no
    // balloon text is being analysed.
    return EvtKeep_CheckWait() || HukidashiManager::Instance()->m_now_analyzing || EvtKeep_Push();
}

bool BattleEvents::EvtKeep_CheckWait() {
    if (m_evt_keep_eff_p >= 0) {
        // In the call that finds the effect ended this returns false, so the next event can start
        // without losing a frame.
        if (Btl().Effects().Effect_IsEnd(m_evt_keep_eff_p)) m_evt_keep_eff_p = -1;
        return m_evt_keep_eff_p >= 0;
    }
    if (m_evt_keep_wait_timer <= 0) return false;
    // The wait follows the battle speed: with a count of 2 the timer runs three times as fast, and
    // 1.5 seconds pass in 0.5.
    m_evt_keep_wait_timer -= Clock::Delta() * static_cast<float>(Btl().GetBtlSpdCnt() + 1);
    return true;
}

/// Starts the next kept event, and with an effect the rest of its chain. Returns false when there is none.
bool BattleEvents::EvtKeep_Push() {
    const auto next = std::ranges::find(m_evt_keeps, true, &cEvtKeep::m_enable);
    if (next == m_evt_keeps.end()) return false;
    const bool is_effect = next->m_type == IBattleScene::EVT_KEEP_EFF;
    // The event keeps its slot while effects load, and returning true makes the caller come back
    // for it.
    if (is_effect && Btl().Effects().ViewCtrl_Eff_IsLoading()) return true;

    // Frees the slot, but its fields are still read below.
    next->m_enable = false;
    if (next->m_type == IBattleScene::EVT_KEEP_TALK) EventManager::Instance()->Talk_Btl_HoldListProc();
    // For a wait the id is its length in hundredths of a second: 150 becomes 1.5 seconds.
    if (next->m_type == IBattleScene::EVT_KEEP_WAIT) m_evt_keep_wait_timer = static_cast<float>(next->m_id) * WAIT_UNIT;
    if (!is_effect) return true;

    EvtKeep_PlayEffect(*next);
    if (next->m_chain_p == IBattleScene::NO_CHAIN) return true;
    // Effects with the same chain number start together, wherever they stand in the slots. With
    // chains 1, 1 and 2 the first two start now and the third waits for a later push.
    for (cEvtKeep& evt : m_evt_keeps) {
        if (!evt.m_enable || evt.m_type != IBattleScene::EVT_KEEP_EFF || evt.m_chain_p != next->m_chain_p) continue;
        evt.m_enable = false;
        EvtKeep_PlayEffect(evt);
    }
    return true;
}

void BattleEvents::EvtKeep_PlayEffect(const cEvtKeep& _evt) {
    BattleScene& btl = Btl();
    const bool is_center = _evt.m_chr_p == IBattleScene::SCREEN_CENTRE;
    const int effect = btl.Effects().Effect_PlayOn(
        is_center ? nullptr : &btl.Panels().GetChrUI(_evt.m_is_aly, _evt.m_chr_p), _evt.m_id);
    // One handle is kept, so after a chain the wait is for the effect started last. An effect that
    // could not be played leaves the handle as it was and is not waited for.
    if (effect >= 0) m_evt_keep_eff_p = effect;
}

// Balloons

std::optional<IBattleScene::sSpeaker> BattleEvents::FindSpeaker(bool _is_aly, bool _by_id, int _tgt,
                                                                bool _or_first_alive) const {
    const BattleRules::cSide& side = Btl().GetSide(_is_aly);
    // The target is either a character id or a slot number, compared with the matching member.
    auto found = std::ranges::find(side, _tgt, [&](const auto& chr) { return _by_id ? chr->GetID() : chr->m_chr_p; });
    if (found == side.end() && _or_first_alive) found = std::ranges::find_if(side, &Chr_Root::IsAlive);
    if (found == side.end()) return std::nullopt;
    const int p = (*found)->m_chr_p;
    // Uses the slot of the one found, as the target may be an id or may have been replaced by the
    // first one alive. Ally 2 gets balloon 2, enemy 2 gets 102.
    return IBattleScene::sSpeaker{_is_aly ? p : ENEMY_BALLOON_BASE + p, GetTalkPlace(_is_aly, p)};
}

Object& BattleEvents::GetTalkPlace(bool _is_aly, int _p) const {
    if (_is_aly) return Btl().Panels().Aly_GetUI(_p).GetMesWindowGuide();
    // A missing body has no object, so the balloon falls back to the enemy's cursor.
    Object* body =
        SpriteEffectManager::Instance()->GetEffectObject(Btl().Effects().GetBody(false, _p), eEffectCtrl::Btl);
    return body ? *body : Btl().Panels().GetCursor(false, _p);
}

// Enemies that run away

void BattleEvents::TurnChange_EnyEsc() {
    BattleScene& btl = Btl();
    const float speed = btl.GetBtlSpd();
    const auto first = std::ranges::find_if(btl.m_enys, &Chr_Root::IsAlive);
    // Past this point the iterator is valid, and the message below can name the enemy it points
    // to.
    if (first == btl.m_enys.end()) return;
    for (const auto& enemy : btl.m_enys) {
        if (!enemy->IsAlive()) continue;
        btl.Staging()
            .Add(VIEW_ALONGSIDE)
            .Eff_FadOut(btl.Effects().GetBody(false, enemy->m_chr_p), ENY_ESC_FADE_TIME / speed);
        btl.Staging().Add(VIEW_ALONGSIDE).EneUI_HideAtIndex(enemy->m_chr_p, ENY_ESC_FADE_TIME / speed);
    }
    // One message serves the whole group and carries the name of the first living enemy only.
    const std::u16string text = FillText(LocaleTextNames::BATTLE_ENEMY_ESC_ID, {{u"【名前】", (*first)->GetName()}});
    btl.Staging()
        .Add(VIEW_BLOCKING)
        .HeadMsg_ShowOnly(text, ENY_ESC_MES_SHOW_TIME / speed, ENY_ESC_MES_AFTER_WAIT / speed);
}

// The entrance of a quest enemy

int BattleEvents::FindQuestEnemy() const {
    for (const auto& enemy : Btl().m_enys) {
        if (LoadDataManager::Instance()->Eny_IsQuest(enemy->GetID())) return enemy->m_chr_p;
    }
    return -1;
}

void BattleEvents::QuestEff_Proc_Init() {
    BattleScene& btl = Btl();
    BattleStaging& staging = btl.Staging();
    const int p = FindQuestEnemy();
    // The entrance needs a quest enemy on the field, whose slot is looked up above.
    staging.Add(VIEW_BLOCKING).Camera_Move_Tgt(false, p, CAM_MOVE_TGT_TIME);

    const MeshRenderer* body =
        SpriteEffectManager::Instance()->GetMeshRenderer(btl.Effects().GetBody(false, p), eEffectCtrl::Btl);
    // Without a renderer there are no bounds to zoom in on, so the camera goes back and the fight
    // moves straight on to the commands.
    if (!body) {
        staging.Add(VIEW_BLOCKING).Camera_Move_Pos({}, QUEST_EFF_ZOOM_OUT_TIME);
        return btl.RequestTurnChange(BattleCycle::TURN_CMD_INIT);
    }
    // Read now, when the steps are queued, and not when the zoom begins.
    const Vec3 middle(body->Bounds().Center());
    staging.Add(VIEW_ALONGSIDE)
        .Pinchi_Update(QUEST_EFF_ZOOM_IN_TIME, {.m_center = middle, .m_rate = QUEST_EFF_ZOOM_IN_RATE});
    staging.Add(VIEW_ALONGSIDE).BG_FadColor(QUEST_EFF_ZOOM_IN_TIME);
    btl.RequestTurnChange(BattleCycle::TURN_QUEST_EFF_AFTER);
}

void BattleEvents::QuestEff_Proc_After() {
    BattleScene& btl = Btl();
    BattleStaging& staging = btl.Staging();
    btl.Panels().Eny_GetUI(FindQuestEnemy()).QstStaging(QST_STAGING_WAIT);
    AudioManager::Instance()->SE_Play(ConstantName::SE_QUEST_ENY);
    // Lasts as long as the panel's own staging, so the way back does not begin before that is
    // over.
    staging.Add(VIEW_BLOCKING).Wait(QST_STAGING_WAIT);
    // A rate of 1 undoes the zoom of 1.3. Zoom, background and camera share one duration and run
    // side by side, so they arrive together.
    staging.Add(VIEW_ALONGSIDE)
        .Pinchi_Update(QUEST_EFF_ZOOM_OUT_TIME, {.m_center = btl.Camera().ViewCenter(), .m_rate = 1});
    staging.Add(VIEW_ALONGSIDE).BG_FadColor(QUEST_EFF_ZOOM_OUT_TIME);
    staging.Add(VIEW_ALONGSIDE).Camera_Move_Pos({}, QUEST_EFF_ZOOM_OUT_TIME);
    btl.RequestTurnChange(BattleCycle::TURN_CMD_INIT);
}
