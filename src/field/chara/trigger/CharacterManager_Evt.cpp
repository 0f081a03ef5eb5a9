/*
 * Asks the entered triggers whether they may fire, then starts the best one or, failing that, may
 * turn the leader towards one that is near. Asking has side effects: it updates the icons, and a
 * trigger may register itself to be faced while the loop runs. The remaining functions serve taps
 * on icons and hide the icons.
 */
#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/MapScene.h"
#include "savedata/SaveEnums.h"

void CharacterManager::Evt_Entry(EventController& _ctrl) { m_evts.Entry(_ctrl); }
void CharacterManager::Evt_Remove(EventController& _ctrl) { m_evts.Remove(_ctrl); }

bool CharacterManager::Evt_MainProc(bool _may_start) {
    if (m_evts.Empty() || !m_main_ctrl) return false;
    EventManager& evt = *EventManager::Instance();
    m_evt_face_evt_dir_p = EVT_FACE_EVT_DIR_NULL;
    EventController* best = nullptr;
    size_t candidates = 0;
    for (int p = 0; p < m_evts.Count() && candidates < EVT_CHECK_LEN; ++p) {
        EventController& trigger = *m_evts.At(p);
        if (trigger.IsEventer(evt)) {
            // IsEventer has run even though nothing may start, because it also keeps the icon up
            // to date.
            if (!_may_start) {
                trigger.Postpone();
                continue;
            }
            ++candidates;
            if (!best || Evt_GetScore(trigger) < Evt_GetScore(*best)) best = &trigger;
        } else if (m_evt_face_evt_dir_p == EVT_FACE_EVT_DIR_REGISTER) {
            // The trigger does not know its own index, so it leaves a marker that is replaced by
            // `p` here. After that the value is no longer NULL, and later triggers can't register
            // in this pass.
            m_evt_face_evt_dir_p = p;
        }
    }
    if (best) {
        best->PlayEventer(evt);
        return true;
    }
    EventController* to_face = m_evts.At(m_evt_face_evt_dir_p);
    // With `true` the leader only turns and no script starts.
    if (to_face && !m_trsr_around_alive) to_face->Emo_StartTouchProc(*m_main_ctrl, true);
    return false;
}

/// The lowest score wins: the nearest trigger, and of two equally near ones the one that the leader looks at.
float CharacterManager::Evt_GetScore(const EventController& _evt) const {
    // A trigger straight ahead at distance 1 scores 1. One at 0.95 that lies 90 degrees aside
    // scores 0.95 + 0.0765 = 1.0265 and loses.
    constexpr float DISTANCE_OF_A_DEGREE = 0.00085f;
    const Vec2 way = _evt.Owner().Place.World().xy() - m_main_ctrl->GetPosition();
    return way.Length() + DISTANCE_OF_A_DEGREE * Util_Extension::AngleToDegree(m_main_ctrl->GetAnimDirection(), way);
}

void CharacterManager::Evt_RegisterFaceEvtDirectionIndex() {
    if (m_evt_face_evt_dir_p == EVT_FACE_EVT_DIR_NULL) m_evt_face_evt_dir_p = EVT_FACE_EVT_DIR_REGISTER;
}

// Icons

int CharacterManager::Evt_CheckTouchEmotions(Vec3 _touch_pos) const {
    return m_evts.Find([_touch_pos](const EventController& trigger) { return trigger.Emo_IsTouch(_touch_pos); });
}

void CharacterManager::Evt_StartTouchEmotion(int _p) {
    // The index was found when the finger went down and is used on its release, so it is looked up
    // again.
    if (m_main_ctrl && m_evts.At(_p)) m_evts.At(_p)->Emo_StartTouchProc(*m_main_ctrl, false);
}

Vec2 CharacterManager::Evt_GetPlaceToStand(Vec2 _touch_pos) const {
    const int p = m_evts.Find([_touch_pos](const EventController& trigger) { return trigger.IsAtCounter(_touch_pos); });
    if (p < 0) return _touch_pos;
    const Rect counter = m_evts.At(p)->GetCollRect();
    // Centred before the counter, half a cell below its lower edge, so a tap on the person behind
    // it still leads to a place to stand.
    return {counter.Center().x, counter.y - Util_Game::CELL_SIZE / 2};
}

bool CharacterManager::Emo_CanShow() const {
    const MapScene* map = GetMapScene();
    const bool is_flying = map && map->Rider_GetType() == eRider::Ruro;
    return !m_emo_hide_keep && !is_flying && !EventManager::Instance()->m_chr_event_now_proc &&
           !UserCacheManager::Instance()->m_now_encnt_proc;
}

void CharacterManager::HideEmotion(bool _hide_keep) {
    Evt_HideEmotion();
    Trsr_HideEmotion();
    // Both values hide the icons now. True also keeps Emo_CanShow false until a later call passes
    // false.
    m_emo_hide_keep = _hide_keep;
}

void CharacterManager::Evt_HideEmotion() {
    for (const auto& trigger : m_evts) trigger->Emo_Hide();
}
