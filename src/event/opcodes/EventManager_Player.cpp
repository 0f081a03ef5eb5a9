/*
 * Runs the script opcodes that move, turn, animate and show the player's party, and those that
 * take the leader on and off a vehicle. Player_EvtProc first looks in a table of opcodes that need
 * just one call on CharacterManager; the rest need the leader's controller or may have to wait.
 * The vehicle state lives in the save data and on the map, while the leader's animation sheet and
 * shadow only depict it, so some opcodes change the picture alone.
 */
#include <map>

#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/tables/eRiderExtension.h"
#include "field/map/MapScene.h"
#include "savedata/SaveDataManager.h"

namespace {

/// Returns false without a sheet or without a leader.
bool ShowSheet(UserCacheManager::XmlAnim sheet) {
    MainPlayerController* leader = CharacterManager::Instance()->MainPlayer_GetCtrl();
    // On failure the leader keeps the former sheet. Callers use the result to leave the shadow
    // alone too, so that the two keep matching.
    if (!leader || !sheet) return false;
    leader->Anim_SetXml(std::move(sheet));
    return true;
}

void FitShadow(MainPlayerController& leader, eRider rider) {
    leader.Shadow_SetScale(eRiderExtension::GetShadowScale(rider));
}

void ShowOnFoot(MainPlayerController& leader) {
    // The sheet comes from place 0 of the party, the leader's.
    if (ShowSheet(UserCacheManager::Instance()->PartyXmls_Get(0))) FitShadow(leader, eRider::None);
}

/// The opcodes that finish immediately.
using Call = void (*)(CharacterManager&, const Operands&);
// Moves without a facing operand pass NO_FACING; EV_PLAYER_MOVE_3 and EV_PLAYER_MOVE_4 read the
// facing from operand 2. An opcode that has to repeat can't go in here, because the caller returns
// Done after the call.
const std::map<int, Call>& PlayerCalls() {
    using namespace EventNames;
    // Built once, on the first call. The lambdas must stay without captures, or they no longer
    // convert to the plain function pointer Call.
    static const std::map<int, Call> calls = {
        {EV_PLAYER_MOVE,
         [](auto& chr, auto& op) { chr.MainPlayer_GotoMapIndex(op.Int(0), op.Int(1), CharacterManager::NO_FACING); }},
        {EV_PLAYER_MOVE_2,
         [](auto& chr, auto& op) { chr.MainPlayer_GotoDirection(op.Int(0), op.Int(1), CharacterManager::NO_FACING); }},
        {EV_PLAYER_MOVE_3, [](auto& chr, auto& op) { chr.MainPlayer_GotoMapIndex(op.Int(0), op.Int(1), op.Int(2)); }},
        {EV_PLAYER_MOVE_4, [](auto& chr, auto& op) { chr.MainPlayer_GotoDirection(op.Int(0), op.Int(1), op.Int(2)); }},
        {EV_PLAYER_POS, [](auto& chr, auto& op) { chr.Player_SetPosition(op.Int(0), op.Int(1)); }},
        {EV_PLAYER_POS_TO_NPC, [](auto& chr, auto& op) { chr.Party_SetPositionToNpc(op.Int(0), true); }},
        {EV_PLAYER_POS_TO_NPC_2, [](auto& chr, auto& op) { chr.Party_SetPositionToNpc(op.Int(0), false); }},
        {EV_PLAYER_STOP, [](auto& chr, auto&) { chr.Player_Stop(); }},
        {EV_PLAYER_DIR, [](auto& chr, auto& op) { chr.MainPlayer_SetDirection(op.Int(0)); }},
        {EV_PLAYER_DIR_NPC, [](auto& chr, auto& op) { chr.MainPlayer_SetDirectionToNPC(op.Int(0)); }},
        {EV_PLAYER_SHOW, [](auto& chr, auto&) { chr.Player_SetActive(true); }},
        {EV_PLAYER_SET_EMO, [](auto& chr, auto& op) { chr.MainPlayer_SetEmoXml(op.Int(0), op.Int(1), true, 1); }},
        {EV_PLAYER_SET_EMO_2, [](auto& chr, auto& op) { chr.MainPlayer_SetEmoXml(op.Int(0), op.Int(1), false, 1); }},
        {EV_PLAYER_SET_EMO_3,
         [](auto& chr, auto& op) { chr.MainPlayer_SetEmoXml(op.Int(0), op.Int(1), false, op.Int(2)); }},
        {EV_PLAYER_PARTY_SHOW, [](auto& chr, auto&) { chr.Player_AllSetActive(true); }},
        {EV_PLAYER_PARTY_HIDE, [](auto& chr, auto&) { chr.Player_AllSetActive(false); }},
    };
    return calls;
}

}  // namespace

EventManager::eAfter EventManager::Player_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    CharacterManager& chr = *CharacterManager::Instance();
    // The table comes before the check for a leader, so its opcodes are passed on to
    // CharacterManager even when there is none.
    if (const auto call = PlayerCalls().find(_evt); call != PlayerCalls().end()) {
        call->second(chr, _op);
        return eAfter::Done;
    }
    // Done before the check for a leader because it also resets the saved vehicle state, which
    // must happen without one as well. The switch below then has nothing left to do for this
    // opcode.
    if (_evt == EV_PLAYER_RIDER_OFF) Player_LeaveVehicle();
    MainPlayerController* leader = chr.MainPlayer_GetCtrl();
    if (!leader) return eAfter::Done;
    switch (_evt) {
        case EV_PLAYER_MOVE_WAIT:
            return AgainWhile(chr.MainPlayer_MoveWait());
        case EV_PLAYER_WAIT_EMO:
            // Waits until the animation has played the given number of times: with 2 it repeats at
            // counts 0 and 1 and goes on at 2. An animation that stops earlier ends the wait as
            // well, otherwise the script could hang.
            return AgainWhile(leader->Anim_IsRunning() && leader->GetAnimCtrl()->GetPlayCnt() < _op.Int(0));
        case EV_PLAYER_WAIT_EMO_2:
            return AgainWhile(leader->Anim_IsRunning() && leader->Anim_HasEmotion());
        case EV_PLAYER_RESET_EMO:
            leader->Anim_RevertPrevXml();
            break;
        case EV_PLAYER_PARTY_CALL:
            // The call is made anew on each pass until it reports true.
            return AgainWhile(!chr.Player_PartyCall(true));
        case EV_PLAYER_RIDER_OFF_2:
            // Changes only the picture. The saved vehicle stays, so EV_PLAYER_RIDER_REVERT can
            // show it again.
            ShowOnFoot(*leader);
            break;
        case EV_PLAYER_RIDER_REVERT:
            if (Player_ShowVehicle()) FitShadow(*leader, SaveDataManager::Instance()->User_GetRiderType());
            break;
        case EV_PLAYER_SHADOW_ALPHA_SET:
            leader->Shadow_SetAlpha(_op.Float(0));
            break;
        case EV_PLAYER_SHADOW_ALPHA_FADE:
            // Starts from the shadow's present alpha, where EV_PLAYER_SHADOW_ALPHA_FADE_2 takes
            // that value from an operand.
            leader->Shadow_StartFade(_op.Float(0), leader->Shadow_GetAlpha(), _op.Float(1));
            break;
        case EV_PLAYER_SHADOW_ALPHA_FADE_2:
            leader->Shadow_StartFade(_op.Float(0), _op.Float(1), _op.Float(2));
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// Takes the party off the vehicle for good: the save data, the map and the leader's picture are
// changed together. Off the field nothing is changed, not even the save data.
void EventManager::Player_LeaveVehicle() {
    MapScene* field = MapScene::Current();
    if (!field) return;
    SaveDataManager::Instance()->User_SetRiderEnable(false, eRider::None);
    field->Rider_SetEnable(false, false);
    field->Rider_ResetType();
    m_party_changed = true;
    MainPlayerController* leader = CharacterManager::Instance()->MainPlayer_GetCtrl();
    if (!leader) return;
    ShowOnFoot(*leader);
    leader->CheckStartContain();  // it may have flown over a tree or a person
}

// Shows the leader on the vehicle named in the save data and returns false if that failed. It
// doesn't check that the vehicle is in use and leaves the shadow to the caller.
bool EventManager::Player_ShowVehicle() {
    const SaveDataManager& save = *SaveDataManager::Instance();
    return ShowSheet(UserCacheManager::Instance()->Rider_GetXml(save.User_GetRiderType(), save.User_GetDidozeLevel()));
}
