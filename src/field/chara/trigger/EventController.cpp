/*
 * Decides whether a map event may start its script, starts it, and drives the icon of events that
 * are checked from the front. CharacterManager calls IsEventer first, then PlayEventer on the
 * trigger it picks, or Postpone while nothing may start. IsEventer tests the record, the reach and
 * the flags before the rectangles, and the rectangle test updates the icon and m_has_asked on its
 * way. The rectangle is kept relative to the owner, so it follows an NPC that walks.
 */
#include "field/chara/trigger/EventController.h"

#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/BaseCharacterController.h"
#include "field/chara/trigger/EmotionController.h"
#include "field/map/data/MapDataObject.h"
#include "platform/draw/SpriteRenderer.h"
#include "savedata/SaveDataManager.h"

COMPONENT(EventController)

using namespace Use_Tools_MapTool;

namespace {

constexpr int SKY_EVENT_ID = 0;  // the only trigger that a flying leader can touch

bool IsReverse(eCollCheck _type) {
    return _type == eCollCheck::Collision_Reverse || _type == eCollCheck::Contain_Reverse;
}
bool IsContain(eCollCheck _type) { return _type == eCollCheck::Contain || _type == eCollCheck::Contain_Reverse; }

}  // namespace

// Life

void EventController::OnStart() { CharacterManager::Instance()->Evt_Entry(*this); }

void EventController::OnDestroy() {
    if (CharacterManager* chr = CharacterManager::Instance()) chr->Evt_Remove(*this);
    Emo_Hide();
}

void EventController::Register(const MapDataEvent* _data, NPCController* _npc,
                               std::span<const std::shared_ptr<Sprite>> _sprites, bool _new_entry) {
    m_self = _data ? std::make_shared<MapDataEvent>(*_data) : nullptr;
    if (_new_entry) CharacterManager::Instance()->Evt_Entry(*this);
    // The old icon has to be hidden before m_emo is cleared, because afterwards it can't be
    // reached from here.
    Emo_Hide();
    m_emo = nullptr;
    // What an earlier record left behind must neither fire the new one nor hold it back.
    m_is_postponed = m_has_asked = false;
    if (!m_self) return;

    m_npc_absorb = _npc != nullptr;
    const Vec2 place = Util_Game::ConvertGridToMapCoordinate(m_self->m_pos_x, m_self->m_pos_y, m_npc_absorb);
    if (_npc) {
        // The place is added to the position that the NPC already has, whereas a trigger that
        // stands alone is put right on it.
        _npc->Move_SetPosition(_npc->GetPosition() + place);
    } else {
        Util_Extension::SetPositionXY(Owner().Place, place);
    }
    if (_npc && m_self->m_coll_use_self_rect) {
        const Rect body = _npc->Coll_GetRect();
        // Only the size comes from the body; the offsets are taken separately because m_rect is
        // relative to the owner.
        m_rect = {_npc->Coll_GetAddX(), _npc->Coll_GetAddY(), body.width, body.height};
    } else {
        m_rect = Util_Game::ConvertGridToMapRect(m_self->m_coll_rect);
    }
    // Comes last because the icon's position is derived from m_rect and m_npc_absorb.
    Emo_Register(_sprites);
}

// Firing

bool EventController::IsEventer(const EventManager& _evt_m) {
    if (!m_self || !Owner().IsActiveInScene()) return false;
    const bool is_flying = SaveDataManager::Instance()->User_GetRiderType() == eRider::Ruro;
    // Flying bars only triggers that test a rectangle; one without that test can still fire.
    const bool is_out_of_reach = m_self->m_coll_enable && is_flying && m_self->m_self_id != SKY_EVENT_ID;
    if (is_out_of_reach || !IsAllowed(_evt_m)) {
        if (m_emo) m_emo->RequestHideProc(false);
        // A postponed start is forgotten once the trigger is out of reach or its flags forbid it.
        m_is_postponed = false;
        return false;
    }
    // The order matters. IsColl has side effects and is skipped when there is no rectangle to test
    // or a start is already due. It runs before the script test, so the icon is kept up to date
    // even while the trigger's own script plays.
    return (!m_self->m_coll_enable || m_is_postponed || IsColl(_evt_m)) && !IsRunningScript(_evt_m);
}

bool EventController::IsAllowed(const EventManager& _evt_m) const {
    // The skip flags veto first, whatever the other flags say.
    if (m_self->m_use_skip_flag && m_self->m_skip_flags.Check(&_evt_m)) return false;
    return !m_self->m_flag_enable || m_self->m_flag_data.Check(&_evt_m);
}

bool EventController::IsRunningScript(const EventManager& _evt_m) const {
    return _evt_m.IsSameEvtPlaying(m_self->m_res_data.m_res_name, m_self->m_res_data.m_file_name);
}

void EventController::PlayEventer(EventManager& _evt_m) {
    m_is_postponed = false;
    // Recorded before the script starts, since IsStoodIn tests flags that the script may change.
    // While it is set, IsColl does not fire again.
    m_has_asked = IsStoodIn();
    if (m_self->m_player_stop) CharacterManager::Instance()->Player_Stop();
    _evt_m.StartAtOnce(m_self->m_res_data.m_res_name, m_self->m_res_data.m_file_name);
}

// Triggers set off by the leader are not kept; their rectangles are simply tested again in the
// next pass.
void EventController::Postpone() { m_is_postponed = m_self->m_coll_trigger == eCollTrigger::NPC; }

// The rectangle

Rect EventController::GetCollRect() const {
    return FieldGeometry::StandingOn(Owner().Place.World().xy() + Vec2{m_rect.x, m_rect.y}, m_rect.Size());
}

bool EventController::IsStoodIn() const {
    if (!m_self || m_self->m_coll_trigger != eCollTrigger::Player || m_self->m_coll_type != eCollCheck::Contain)
        return false;
    return Owner().IsActiveInScene() && IsAllowed(*EventManager::Instance());
}

bool EventController::IsAtCounter(Vec2 _pos) const {
    const bool is_spoken_to = m_self && m_npc_absorb && m_self->m_coll_trigger == eCollTrigger::PlayerFront;
    // Only a rectangle that reaches below the NPC's own position counts as a counter.
    if (!is_spoken_to || m_rect.y >= 0 || !Owner().IsActiveInScene()) return false;
    Rect place = GetCollRect();
    place.height += Util_Game::CELL_SIZE;  // the head
    return place.Contains(_pos);
}

/// Returns the rectangle of whoever sets it off.
Rect EventController::GetCheckRect() const {
    const CharacterManager& chr = *CharacterManager::Instance();
    switch (m_self->m_coll_trigger) {
        case eCollTrigger::Player:
            return chr.GetMainCollRect();
        case eCollTrigger::PlayerFront:
            return chr.GetMainPlayerFrontCheckRect();
        case eCollTrigger::NPC:
            return chr.NPC_GetCollRect(m_self->m_coll_trigger_id);
    }
    return {};
}

bool EventController::IsHit(const Rect& _rect) const {
    const Rect own = GetCollRect();
    const bool meets = IsContain(m_self->m_coll_type) ? Util_Extension::Overlaps_2(own, _rect) : own.Overlaps(_rect);
    // The reverse kinds flip the result: they hit as long as the rectangles do not meet.
    return meets != IsReverse(m_self->m_coll_type);
}

bool EventController::IsColl(const EventManager& _evt_m) {
    const Rect check = GetCheckRect();
    // Halved here and not in IsHit, so the wider search area that Emo_Update passes keeps its full
    // size.
    const bool is_hit = IsHit(IsContain(m_self->m_coll_type) ? FieldGeometry::Halved(check) : check);
    // Can only clear the mark. After a question it stays true while the leader is inside, the
    // first miss makes it false, and the next hit fires again.
    m_has_asked &= is_hit;
    if (m_self->m_coll_trigger != eCollTrigger::PlayerFront) return is_hit && !m_has_asked;
    // Comes before the return on a miss, because a miss may have to dim or hide the icon.
    if (m_emo) Emo_Update(_evt_m, is_hit);
    if (!is_hit) return false;
    CharacterManager& chr = *CharacterManager::Instance();
    chr.m_player_can_check = true;
    // Facing the trigger is not enough; the front check has to be set as well.
    return chr.GetMainPlayerFrontCheck();
}

// The icon

void EventController::Emo_Register(std::span<const std::shared_ptr<Sprite>> _sprites) {
    if (!m_self->m_coll_enable || m_self->m_emo_icon == eEmoIcon::None) return;
    const std::vector<EmotionController*> icons = Owner().AllBelow<EmotionController>(true);
    if (icons.empty()) return;
    m_emo = icons.front();
    Emo_Hide();
    // Talk gives 0 and the value after it 1. A value below Talk wraps to a huge number, fails the
    // test below and leaves the picture as it was.
    const auto p = static_cast<size_t>(m_self->m_emo_icon) - static_cast<size_t>(eEmoIcon::Talk);
    if (p < _sprites.size()) m_emo->GetSpriteRenderer().Picture = _sprites[p];
    Emo_SetPos();
}

/// Over an NPC's head, or on the upper edge of a trigger that stands alone.
void EventController::Emo_SetPos() {
    const Vec2 scale = Owner().Place.Scale().xy();
    const Vec2 base = m_npc_absorb ? Vec2() : Vec2{m_rect.x, m_rect.Top()};
    // The icon is scaled along with the owner, so the offset is divided by that scale: 0.3 under a
    // scale of 0.75 becomes 0.4 locally and 0.3 again in the world.
    m_emo->SetPosition(scale.x, base + m_self->m_emo_icon_pos / scale, !m_npc_absorb);
}

void EventController::Emo_Update(const EventManager& _evt_m, bool _is_hit) {
    CharacterManager& chr = *CharacterManager::Instance();
    const bool is_near = _is_hit || IsHit(chr.GetMainPlayerSerachAroundRect());
    if (!is_near || !_evt_m.m_chr_input_enable) return m_emo->RequestHideProc(false);
    // Leaves the icon as it is; this test only bars new requests to show it.
    if (!chr.Emo_CanShow()) return;
    chr.m_player_can_check = true;
    m_emo->RequestShowProc(_is_hit ? 1 : EmotionController::HALF_ALPHA);
    // A check by a leader who is near but not facing the trigger starts nothing. Registering lets
    // Evt_MainProc turn him this way if no trigger fires, so that the next check can hit.
    if (!_is_hit && chr.GetMainPlayerFrontCheck()) chr.Evt_RegisterFaceEvtDirectionIndex();
}

void EventController::Emo_Hide() {
    if (m_emo) m_emo->RequestHideProc(true);
}

bool EventController::Emo_IsTouch(Vec3 _pos) const { return m_emo && m_emo->IsTouch(_pos.xy()); }

void EventController::Emo_StartTouchProc(BaseCharacterController& _player, bool _dir_only) {
    if (!m_emo || !m_emo->IsNowShow()) return;
    if (_dir_only || !m_emo->IsFullStrength()) {
        // The centre is lowered by half a cell to the height of the feet, where the leader's
        // position is measured.
        return _player.TurnTo(GetCollRect().Center() - Vec2{0, Util_Game::CELL_SIZE / 2});
    }
    EventManager& evt = *EventManager::Instance();
    // A tap bypasses IsEventer, so the flags and the running script are tested here.
    if (IsAllowed(evt) && !IsRunningScript(evt)) PlayEventer(evt);
}
