/*
 * Drives one sprite effect from its hidden, waiting state through a delayed start, play and end.
 * Play_Waiting has to come first: until then, restarting, pausing and resuming do nothing. PlayEnd
 * picks the outcome from m_after_end, which a temporary action sets to Restore until its play ends
 * or is cancelled. Following is separate from playing: TrakingSet stores a target and a distance,
 * and Traking_Proc moves the object to keep that distance.
 */
#include "effects/EffectViewCtrl.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "field/chara/CharacterManager.h"
#include "platform/draw/Camera.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/interface/UIRect.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

namespace {

// Alpha 0.005 hides the player and 0.01 shows it; order 5 becomes z 0.005, so orders shift the
// depth by thousandths only.
constexpr float UNSEEN_ALPHA = 0.01f, ORDER_TO_Z = 0.001f;

}  // namespace

// AfterDestroy wins over AfterHide and is on by default, so hiding at the end also needs
// AfterDestroy switched off. The player is left stopped and hidden for Play_Waiting to start.
EffectViewCtrl::EffectViewCtrl(int _handle, Object& _obj, SpriteAnimPlayer& _player, eEffectCtrl _ctrl,
                               const EffectOptions& _options)
    : m_ctrl(_ctrl),
      m_obj(_obj),
      m_handle(_handle),
      m_player(_player),
      m_delay(_options.Delay),
      m_after_end(_options.AfterDestroy ? eAfterEnd::Destroy
                  : _options.AfterHide  ? eAfterEnd::Hide
                                        : eAfterEnd::Keep) {
    _player.Handle = _handle;
    _player.Stop();
    _player.SetHidden(true);
    _player.SetAlpha(1);
    _player.SetAction(_options.Action);
    _player.SetSpeed(_options.PlaySpeed);
    _player.SetLoop(_options.Loop);
    if (_options.LayerID != 0) _player.Mesh().SetLayer(_options.LayerID);
}

bool EffectViewCtrl::IsCtrlEqual(eEffectCtrl _ctrl, eEffectCtrl _own) {
    if (_ctrl == eEffectCtrl::All || _own == eEffectCtrl::All || _ctrl == _own) return true;
    return _ctrl == eEffectCtrl::Map && (_own == eEffectCtrl::Evt_Map || _own == eEffectCtrl::Evt_Map_Non_Destroy);
}

UIRect* EffectViewCtrl::GetRect() const { return m_obj->Get<UIRect>(); }

void EffectViewCtrl::Show() {
    Player().SetHidden(false);
    Player().Play();
}

void EffectViewCtrl::Play_Waiting(Component& _runner) {
    if (!m_is_waiting) return;
    m_is_waiting = false;
    // The task holds its own reference to the player, not to this object, and tests it because the
    // player can be gone when the delay ends.
    _runner.Start(m_start, Util::DelayFunc_Time(m_delay, false, [player = m_player] {
                      if (!player) return;
                      player->SetHidden(false);
                      player->Play();
                  }));
}

void EffectViewCtrl::Play_Restart() {
    if (!m_is_waiting) Player().Play();
}

void EffectViewCtrl::RequestDestroy() {
    m_is_waiting = false;
    // A start still pending would make the effect visible again after it is hidden below.
    m_start.Stop();
    CancelRestore();
    Player().SetLoop(false);
    Player().SetHidden(true);
    Player().Play();
}

void EffectViewCtrl::SetAction(int _action) {
    // Otherwise the end of this action would bring back the pose saved by an earlier temporary
    // one.
    CancelRestore();
    m_is_play_end = false;
    Player().SetAction(_action);
    Show();
}

void EffectViewCtrl::SetAction(int _action, float _play_speed, bool _loop, bool _after_restore) {
    SpriteAnimPlayer& player = Player();
    if (!_after_restore) {
        CancelRestore();
    } else if (m_after_end != eAfterEnd::Restore) {  // a hit during a hit still goes back to the first pose
        // With action 2 playing, a temporary 5 saves 2; a temporary 6 before its end saves
        // nothing, so the end of 6 returns to 2.
        m_prev_anim_index = player.Action();
        m_prev_loop = player.IsLoop();
        m_prev_play_end_destroy = m_after_end == eAfterEnd::Destroy;
        m_after_end = eAfterEnd::Restore;
    }
    m_is_play_end = false;
    player.SetAction(_action);
    player.SetLoop(_loop);
    player.SetSpeed(_play_speed);
    player.Play();
}

void EffectViewCtrl::CancelRestore() {
    if (m_after_end == eAfterEnd::Restore) m_after_end = m_prev_play_end_destroy ? eAfterEnd::Destroy : eAfterEnd::Keep;
}

/// Handles the end of a play. Returns false if the effect is to be destroyed.
bool EffectViewCtrl::PlayEnd() {
    if (m_after_end == eAfterEnd::Restore) {
        // Leaving Restore first means that the end of the restored action is handled by the
        // earlier rule instead of being restored again.
        CancelRestore();
        Player().SetAction(m_prev_anim_index);
        Player().SetLoop(m_prev_loop);
        Player().Play();
        return true;
    }
    m_is_play_end = true;
    if (m_after_end == eAfterEnd::Hide) Player().SetHidden(true);
    m_is_view = m_after_end != eAfterEnd::Destroy;
    return m_is_view;
}

void EffectViewCtrl::SetAlpha(float _alpha) {
    const float alpha = std::clamp(_alpha, 0.0f, 1.0f);
    Player().SetAlpha(alpha);
    Player().SetHidden(alpha < UNSEEN_ALPHA);
}

void EffectViewCtrl::PauseOn(bool _replay_skip) {
    if (m_is_waiting || m_is_pause) return;
    m_is_pause = true;
    if (_replay_skip) {
        // The player's own state is not touched here, so PauseOff has to get the same flag; with
        // the other one the object would stay inactive.
        m_obj->SetActive(false);
    } else {
        m_start.Stop();
        Player().SetHidden(true);
        Player().Stop();
    }
}

void EffectViewCtrl::PauseOff(bool _replay_skip) {
    if (m_is_waiting || !m_is_pause) return;
    m_is_pause = false;
    if (_replay_skip) {
        m_obj->SetActive(true);
    } else {
        Show();
    }
}

void EffectViewCtrl::OrderSet(int _order) {
    Util_Extension::SetPositionZ(m_obj->Place, static_cast<float>(_order) * ORDER_TO_Z);
}

// Following

void EffectViewCtrl::TrakingSet(eEffectTraking _type, int _npc_id) {
    m_traking_enable = true;
    m_traking_pause = false;
    m_traking_type = _type;
    m_traking_tgt_id = _npc_id;
    Traking_SetTgt();
    Traking_KeepDistance();
}

void EffectViewCtrl::TrakingRelease() {
    m_traking_enable = false;
    m_traking_tgt = nullptr;
}

void EffectViewCtrl::TrakingPauseOff() {
    if (!m_traking_enable) return;
    // The target is looked up anew, but the distance from TrakingSet stays, so the next
    // Traking_Proc catches up with a target that moved meanwhile.
    Traking_SetTgt();
    m_traking_pause = false;
}

void EffectViewCtrl::Traking_SetTgt() {
    m_traking_tgt = nullptr;
    switch (m_traking_type) {
        case eEffectTraking::Camera:
            if (const Ref<Camera> camera = Camera::Main()) m_traking_tgt = camera->Owner();
            break;
        case eEffectTraking::Player:
            m_traking_tgt = CharacterManager::Instance()->MainPlayer_GetTransform();
            break;
        case eEffectTraking::NPC:
            m_traking_tgt = CharacterManager::Instance()->NPC_GetTransform(m_traking_tgt_id);
            break;
        case eEffectTraking::None:
            break;
    }
}

void EffectViewCtrl::Traking_KeepDistance() {
    if (!m_traking_enable || !m_traking_tgt) return;
    m_traking_prev_pos = m_traking_tgt->Place.World().xy();
    // A target at x 10 and an effect at x 7 store 3; when the target reaches 12, Traking_Proc puts
    // the effect at 9.
    m_traking_init_dis = m_traking_prev_pos - m_obj->Place.World().xy();
}

void EffectViewCtrl::Traking_Proc() {
    if (m_traking_pause || !m_traking_tgt) return;
    const Vec2 target = m_traking_tgt->Place.World().xy();
    if (Util_Extension::ApproximatelyEqual(target, m_traking_prev_pos)) return;
    m_traking_prev_pos = target;
    Util_Extension::SetPositionXY(m_obj->Place, target - m_traking_init_dis);
}
