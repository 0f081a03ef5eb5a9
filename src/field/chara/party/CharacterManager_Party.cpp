/*
 * Handles the party as one row: position 0 is the leader in m_main_ctrl, and the followers in
 * m_sub_ctrls come after him. The controllers enter themselves here, and the other methods look
 * them up by position or by id and pass orders on to them. A leader may be absent, so methods
 * check for him and then do nothing or return a neutral answer. Each follower walks a recorded
 * trail, so methods that move the whole party to one spot finish with Player_FollowInitialize.
 */
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/PostEffectLight.h"
#include "effects/Tw_XmlAnim_Ctrl.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/graphic/eAnimDirExtension.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/party/SubPlayerController.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

namespace {

// Ids from here up may name party members. Party_Find subtracts it to get the character id that
// the save data knows.
constexpr int PARTY_ID_BASE = EventManager::CHR_MAIN_NPC_ID;
// World units a second, and the distance to the one ahead at which a follower counts as arrived.
constexpr float PLAYER_PARTY_CALL_SPD = 1, PLAYER_PARTY_CALL_HIDE_DIS = 0.024f;

Object* ObjectOf(const Component* _component) { return _component ? &_component->Owner() : nullptr; }

// An id of -1 marks a position that nobody holds.
bool IsInParty(int _order) { return SaveDataManager::Instance()->Party_GetChrIDSpecOrder(_order, false) != -1; }

/// Inside an event frame the change waits for the frame's end.
void ShowOrHide(BaseCharacterController& _member, bool _active) {
    if (EventManager::Instance()->m_chr_event_now_proc) return _member.OverwriteActiveTemp(_active);
    _member.SetActive(_active);
}

// Compares sheets by name, so repeated calls leave the current one in place. A position that
// nobody holds keeps the sheet it had.
void GiveSheet(BaseCharacterController& _member, int _order) {
    const auto* graphic = _member.Get<Chara_Xml>();
    const auto sheet = UserCacheManager::Instance()->PartyXmls_Get(_order);
    if (!IsInParty(_order) || !graphic || !sheet) return;
    if (!graphic->GetXmlData() || graphic->GetXmlData()->Name != sheet->Name) _member.Anim_SetXml(sheet);
}

// Stops the member before the jump, so that no leftover direction carries it off the NPC's place.
// CheckStartContain comes last because it has to see the new position.
void PlaceLike(BaseCharacterController& _member, const NPCController& _npc) {
    _member.Move_Stop();
    _member.Follow_StopTask();
    _member.Move_SetPosition(_npc.Owner().Place.World());
    _member.UpdateDirectionAnimation(eAnimDirExtension::GetVector(_npc.Anim_GetDirection()), eFixActionType::Idle);
    _member.CheckStartContain();
}

}  // namespace

// Who is who

void CharacterManager::MainPlayer_Entry(MainPlayerController& _ctrl) {
    // The first leader stays; another one is ignored while he is held.
    if (!m_main_ctrl) m_main_ctrl = _ctrl;
}

void CharacterManager::SubPlayer_Entry(SubPlayerController& _ctrl) { m_sub_ctrls.Entry(_ctrl); }
void CharacterManager::SubPlayer_Remove(SubPlayerController& _ctrl) { m_sub_ctrls.Remove(_ctrl); }

// Position 1 is entry 0 of m_sub_ctrls, hence the subtraction.
BaseCharacterController* CharacterManager::Party_GetCtrl(int _position) const {
    if (_position == 0) return m_main_ctrl.Get();
    return m_sub_ctrls.At(_position - 1);
}

/// Returns the member of the party with that id; null when an NPC has the id too.
BaseCharacterController* CharacterManager::Party_Find(int _id) const {
    // What remains after the subtraction is a character id, not a position: only the save data
    // knows where that character stands in the party.
    if (_id < PARTY_ID_BASE || NPC_GetCtrl(_id)) return nullptr;
    return Party_GetCtrl(SaveDataManager::Instance()->Party_GetChrPosFromID(_id - PARTY_ID_BASE));
}

// An NPC takes precedence over a party member. The result is null when neither has the id.
Object* CharacterManager::Chr_FindTarget(int _id) const {
    Object* npc = NPC_GetTransform(_id);
    return npc ? npc : ObjectOf(Party_Find(_id));
}

Object* CharacterManager::Party_GetTransform(int _position) const { return ObjectOf(Party_GetCtrl(_position)); }
Object* CharacterManager::MainPlayer_GetTransform() const { return Party_GetTransform(0); }
Object* CharacterManager::SubPlayer_GetTransform(int _index) const { return ObjectOf(SubPlayer_GetCtrl(_index)); }
Object* CharacterManager::MainPlayer_GetHand() const { return m_main_ctrl ? m_main_ctrl->GetHand() : nullptr; }

// Type 0 means the leader and ignores the id; every other type is looked up as an NPC.
Object* CharacterManager::Chr_GetObject(int _type, int _id) const {
    return _type == 0 ? MainPlayer_GetTransform() : NPC_GetTransform(_id);
}

Chara_GraphicInterface* CharacterManager::MainPlayer_GetAnimCtrl() const {
    return m_main_ctrl ? m_main_ctrl->GetAnimCtrl() : nullptr;
}

Chara_GraphicInterface* CharacterManager::SubPlayer_GetAnimCtrl(int _index) const {
    const SubPlayerController* follower = SubPlayer_GetCtrl(_index);
    return follower ? follower->GetAnimCtrl() : nullptr;
}

// The leader's rectangles

Rect CharacterManager::GetMainCollRect() const {
    // Without a leader the callers still get a rectangle and need no null check.
    return m_main_ctrl ? m_main_ctrl->Coll_GetRect() : FieldGeometry::FAR_AWAY;
}

Rect CharacterManager::GetMainPlayerFrontCheckRect() const {
    const Rect body = GetMainCollRect();
    if (!m_main_ctrl) return body;
    // The ratio of the present body to CollRect, per axis. A body twice as wide gives 2 in x, so
    // the rectangle shifts twice as far to the side; its size stays that of the body.
    const Vec2 growth = body.Size() / m_main_ctrl->CollRect().Size();  // a vehicle reaches further
    return FieldGeometry::Around(body.Center() + m_main_ctrl->GetAnimDirection() * growth * PLAYER_FRONT_SIZE,
                                 body.Size());
}

// Unlike the front rectangle, this one doesn't depend on where the leader looks, and its margin
// doesn't scale with a vehicle.
Rect CharacterManager::GetMainPlayerSerachAroundRect() const {
    if (!m_main_ctrl) return FieldGeometry::FAR_AWAY;
    return FieldGeometry::Grown(GetMainCollRect(), {PLAYER_FRONT_SIZE, PLAYER_FRONT_SIZE});
}

// Walking and placing

bool CharacterManager::MainPlayer_CheckMoving() const { return m_main_ctrl && m_main_ctrl->Move_IsEnable(); }
bool CharacterManager::MainPlayer_CheckTgtEnable() const { return m_main_ctrl && m_main_ctrl->Tgt_IsEnable(); }
bool CharacterManager::MainPlayer_IsLed() const { return m_main_ctrl && m_main_ctrl->Tgt_IsLed(); }

void CharacterManager::StopMainPlayerTargetMoving() {
    if (m_main_ctrl) m_main_ctrl->Tgt_Stop();
}

// Move_Stop clears the direction but leaves a walk to a target registered, and Move_Update prefers
// a target to steering. That is why the target is stopped separately.
void CharacterManager::Player_Stop() {
    if (m_main_ctrl) m_main_ctrl->Move_Stop();
    StopMainPlayerTargetMoving();
    m_player_move_vector = {};
    for (const auto& follower : m_sub_ctrls) follower->Move_Stop();
}

void CharacterManager::Chr_AllStopMoving() {
    Player_Stop();
    NPC_Stop(ALL_NPCS);
}

void CharacterManager::Player_ResetMoveDistance() {
    if (m_main_ctrl) m_main_ctrl->ResetMoveDistance();
}

// Takes a grid cell and keeps the leader's z. The followers and their trails stay as they are;
// Player_PartyFollowInitialize brings them along.
void CharacterManager::Player_SetPosition(int _x, int _y) {
    if (!m_main_ctrl) return;
    m_main_ctrl->Move_SetPosition(
        {Util_Game::ConvertGridToMapCoordinate(_x, _y), m_main_ctrl->Owner().Place.World().z});
    m_main_ctrl->CheckStartContain();
}

void CharacterManager::Party_SetPositionToNpc(int _id, bool _main_only) {
    const NPCController* npc = NPC_GetCtrl(_id);
    if (!npc) return;
    if (m_main_ctrl) PlaceLike(*m_main_ctrl, *npc);
    if (!_main_only) {
        for (const auto& follower : m_sub_ctrls) PlaceLike(*follower, *npc);
    }
    // The trails start anew even with _main_only, because the leader has jumped and the old way no
    // longer leads to him.
    Player_FollowInitialize();
}

void CharacterManager::MainPlayer_GotoMapIndex(int _x, int _y, int _dir_fix) {
    if (m_main_ctrl) MainPlayer_Goto(Util_Game::ConvertGridToMapCoordinate(_x, _y), _dir_fix);
}

// Counts _length in cells from where the leader stands now: 3 means three times CELL_SIZE along
// the direction.
void CharacterManager::MainPlayer_GotoDirection(int _dir, int _length, int _dir_fix) {
    if (!m_main_ctrl) return;
    const Vec2 way = eAnimDirExtension::GetVector(_dir) * (static_cast<float>(_length) * Util_Game::CELL_SIZE);
    MainPlayer_Goto(m_main_ctrl->GetPosition() + way, _dir_fix);
}

// Dereferences the leader, so callers check him first. A negative _dir_fix leaves the facing free.
void CharacterManager::MainPlayer_Goto(Vec2 _pos, int _dir_fix) {
    // Feet stand on the lower edge of their cell, which a route search would count to the cell below.
    m_main_ctrl->Tgt_Register(_pos + Vec2{0, Util_Game::CELL_SIZE / 2});
    // Registering may leave no active target. The facing is fixed only when the walk really
    // starts, and for the followers too.
    if (_dir_fix >= 0 && m_main_ctrl->Tgt_IsEnable()) Player_AnimDirectionFixed(_dir_fix);
}

// Gathering the followers

bool CharacterManager::Player_PartyCall(bool _evt) {
    // Each call moves the followers by one frame's step, so it is repeated until it returns true.
    // Without a leader there is nothing to wait for.
    if (!m_main_ctrl) return true;
    const Vec2 leader = m_main_ctrl->GetPosition();
    bool have_all_arrived = true;
    for (int p = 0; p < m_sub_ctrls.Count(); ++p) {
        SubPlayerController& follower = *m_sub_ctrls.At(p);
        // A hidden follower jumps to the leader and doesn't hold up the others.
        if (!follower.IsActive()) {
            follower.Move_SetPosition(leader);
            continue;
        }
        // Party_GetCtrl(p) is the member just before follower p, the leader for p = 0. The loop
        // runs from front to back, so that member has already made this frame's step.
        const Vec2 ahead = Party_GetCtrl(p)->GetPosition(), start = follower.GetPosition();
        const Vec2 pos = FieldGeometry::StepToward(start, ahead, PLAYER_PARTY_CALL_SPD * Clock::Delta()).Pos;
        // At 60 frames a second a step is about 0.0167. A follower 0.04 away ends up 0.0233 away,
        // which is within 0.024, and has arrived.
        const bool has_arrived = (ahead - pos).Length() <= PLAYER_PARTY_CALL_HIDE_DIS;
        follower.Move_SetPosition(has_arrived ? leader : pos);
        // The direction is taken from the start, because after the step the two positions may
        // coincide and give none.
        follower.UpdateDirectionAnimation(FieldGeometry::Normalized(ahead - start),
                                          has_arrived ? eFixActionType::Idle : eFixActionType::Move);
        // In an event the followers stay visible after arriving, so their trails are started anew
        // below instead.
        if (has_arrived && !_evt) follower.SetActive(false);
        have_all_arrived &= has_arrived;
    }
    if (have_all_arrived && _evt) Player_FollowInitialize();
    return have_all_arrived;
}

void CharacterManager::Player_PartyFollowInitialize() {
    if (!m_main_ctrl) return;
    for (const auto& follower : m_sub_ctrls) follower->Move_SetPosition(m_main_ctrl->Owner().Place.World());
    Player_FollowInitialize();
}

// Call it after the members have been placed, since each trail begins from where they stand at
// that moment.
void CharacterManager::Player_FollowInitialize() {
    if (m_main_ctrl) m_main_ctrl->Follow_Initialize();
    for (const auto& follower : m_sub_ctrls) follower->Follow_Initialize();
}

// Turning

void CharacterManager::MainPlayer_SetDirection(int _dir) {
    if (m_main_ctrl) m_main_ctrl->UpdateDirectionAnimation(eAnimDirExtension::GetVector(_dir), eFixActionType::Idle);
}

void CharacterManager::MainPlayer_SetDirectionToNPC(int _id) {
    const Object* target = Chr_FindTarget(_id);
    // The id may be the leader's own, and his own place would give him no direction to turn to.
    if (m_main_ctrl && target && target != &m_main_ctrl->Owner()) m_main_ctrl->TurnTo(target->Place.World().xy());
}

void CharacterManager::SubPlayer_SetDirectionToNPC(int _id) {
    const Object* target = Chr_FindTarget(_id);
    if (!target) return;
    for (const auto& follower : m_sub_ctrls) follower->TurnTo(target->Place.World().xy());
}

// _id names the follower who turns, _tgt_id the one to look at. The cast gives null for the leader
// as well as for an unknown id, so neither turns.
void CharacterManager::SubPlayer_SetDirToNPC(int _id, int _tgt_id) {
    auto* follower = dynamic_cast<SubPlayerController*>(Party_Find(_id));
    const Object* target = Chr_FindTarget(_tgt_id);
    if (_id > PARTY_ID_BASE && follower && target) follower->TurnTo(target->Place.World().xy());
}

void CharacterManager::SubPlayer_SetDireToPlayer(int _id) {
    auto* follower = dynamic_cast<SubPlayerController*>(Party_Find(_id));
    if (follower && m_main_ctrl) follower->TurnTo(m_main_ctrl->GetPosition());
}

// The cast doesn't check the number, so _dir has to be a value of ePlayDir.
void CharacterManager::Player_AnimDirectionFixed(int _dir) {
    if (m_main_ctrl) m_main_ctrl->AnimDirectionFixed(static_cast<ePlayDir>(_dir));
    for (const auto& follower : m_sub_ctrls) follower->AnimDirectionFixed(static_cast<ePlayDir>(_dir));
}

void CharacterManager::Player_AnimDirectionFixedRelease() {
    for (const auto& follower : m_sub_ctrls) follower->AnimDirectionFixedRelease();
}

// Showing and hiding

void CharacterManager::Player_SetActive(bool _active) {
    if (m_main_ctrl) m_main_ctrl->SetActive(_active);
    SubPlayer_SetActive(false);
}

// Hides the followers whatever the argument, so Player_SetActive(true) shows the leader alone.
void CharacterManager::SubPlayer_SetActive(bool) {
    for (const auto& follower : m_sub_ctrls) follower->SetActive(false);
}

void CharacterManager::Player_SetActiveTemp() {
    if (m_main_ctrl) m_main_ctrl->SetActiveTemp();
    for (const auto& follower : m_sub_ctrls) follower->OverwriteActiveTemp(false);
}

void CharacterManager::Player_ActiveTempReverse() {
    if (m_main_ctrl) m_main_ctrl->ActiveTempReverse();
}

// Counts only followers that are active; a party whose followers are all hidden gives false.
bool CharacterManager::Player_CheckPartyExist() const {
    return m_sub_ctrls.Any([](const SubPlayerController& follower) { return follower.IsActive(); });
}

void CharacterManager::Chr_AllSetEnable(bool _enable) {
    if (_enable) {
        Player_ActiveTempReverse();
        NPC_EnableTempReverse();
        return;
    }
    // The state is stored before the hiding. In the other order, the hidden state would be the one
    // brought back later.
    Player_SetActiveTemp();
    Player_SetActive(false);
    NPC_SetEnableTemp();
    NPC_SetEnable(ALL_NPCS, false, false);
}

// Pictures

void CharacterManager::Player_AllAnimSetting(bool _overwrite_subs_show, bool _subs_show_cancel,
                                             bool _skip_rider_check) {
    // The choice outlives the call and is stored before the early returns, so it holds even if no
    // picture changes now.
    if (_overwrite_subs_show) m_sub_show_cancel = _subs_show_cancel;
    if (!m_main_ctrl) return;
    // While the leader rides, his picture is left alone unless the caller skips this check.
    if (!_skip_rider_check && SaveDataManager::Instance()->User_GetRiderType() != eRider::None) return;
    ShowOrHide(*m_main_ctrl, IsInParty(0));
    GiveSheet(*m_main_ctrl, 0);
    // Both ways hide the followers. Only the loop below also gives them their sheets, and its
    // hiding waits when inside an event frame.
    if (!m_sub_show_cancel) return SubPlayer_SetActive(false);
    for (const auto& follower : m_sub_ctrls) {
        ShowOrHide(*follower, false);
        GiveSheet(*follower, follower->GetPartyNumber());
    }
}

void CharacterManager::MainPlayer_SetEmoXml(int _xml_no, int _anim_no, bool _is_loop_on, int _repeat_cnt) {
    if (!m_main_ctrl) return;
    m_main_ctrl->Anim_SetEmoXml(UserCacheManager::Instance()->EmoXml_GetXml(_xml_no), _anim_no, _is_loop_on,
                                _repeat_cnt);
}

void CharacterManager::SetEmoAction(Tw_XmlAnim::Tw_XmlAnim_Ctrl& _player, int _anim_no, bool _is_loop_on,
                                    int _repeat_cnt) {
    _player.SetAnimationNumber(_anim_no, false);
    // The repeat count matters only without the endless loop.
    if (_is_loop_on) return _player.SetLoopON();
    _player.SetLoopOFF(nullptr, false, _repeat_cnt);
}

void CharacterManager::Player_ShadowRegiter(PostEffectLight& _light) {
    // Runs up to and including Count(), because the leader takes position 0: two followers make
    // positions 0, 1 and 2.
    for (int position = 0; position <= m_sub_ctrls.Count(); ++position) {
        const BaseCharacterController* member = Party_GetCtrl(position);
        if (!member) continue;
        _light.Shadow_Add(member->Owner());
        // Inactive members are added too, with their shadow switched off. The picture is asked
        // only for active ones.
        _light.Shadow_SetEnable(member->Owner(), member->IsActive() && member->GetAnimCtrl()->IsViewEnable());
    }
}
