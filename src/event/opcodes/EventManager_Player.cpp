#include <map>

#include "app/PendingScenes.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "savedata/SaveDataManager.h"
#include "field/map/MapScene.h"

using Pending::CharacterManager;

namespace {

constexpr int NO_FACING = -1, LEADER = -1;

/// The opcodes that are over within their call.
using Call = void (*)(CharacterManager&, const Operands&);
const std::map<int, Call>& Calls() {
    using namespace EventNames;
    static const std::map<int, Call> calls = {
        {EV_PLAYER_MOVE, [](auto& chr, auto& op) { chr.MainPlayer_GotoMapIndex(op.Int(0), op.Int(1), NO_FACING); }},
        {EV_PLAYER_MOVE_2, [](auto& chr, auto& op) { chr.MainPlayer_GotoDirection(op.Int(0), op.Int(1), NO_FACING); }},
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
        {EV_PLAYER_RESET_EMO, [](auto& chr, auto&) { chr.Anim_RevertPrevXml(); }},
        {EV_PLAYER_PARTY_SHOW, [](auto& chr, auto&) { chr.Player_AllSetActive(true); }},
        {EV_PLAYER_PARTY_HIDE, [](auto& chr, auto&) { chr.Player_AllSetActive(false); }},
        {EV_PLAYER_RIDER_OFF_2, [](auto& chr, auto&) { chr.Rider_ShowOnFoot(); }},
        {EV_PLAYER_RIDER_REVERT, [](auto& chr, auto&) { chr.Rider_Show(); }},
        {EV_PLAYER_SHADOW_ALPHA_SET, [](auto& chr, auto& op) { chr.Shadow_SetAlpha(op.Float(0)); }},
        {EV_PLAYER_SHADOW_ALPHA_FADE,
         [](auto& chr, auto& op) { chr.Shadow_StartFade(op.Float(0), chr.Shadow_GetAlpha(), op.Float(1)); }},
        {EV_PLAYER_SHADOW_ALPHA_FADE_2,
         [](auto& chr, auto& op) { chr.Shadow_StartFade(op.Float(0), op.Float(1), op.Float(2)); }},
    };
    return calls;
}

}  // namespace

EventManager::eAfter EventManager::Player_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    CharacterManager& chr = *CharacterManager::Instance();
    if (const auto call = Calls().find(_evt); call != Calls().end()) {
        call->second(chr, _op);
        return eAfter::Done;
    }
    switch (_evt) {
        case EV_PLAYER_MOVE_WAIT:
            return AgainWhile(chr.MainPlayer_MoveWait());
        case EV_PLAYER_WAIT_EMO:
            return AgainWhile(chr.Anim_GetPlayCnt(LEADER) < _op.Int(0));
        case EV_PLAYER_WAIT_EMO_2:
            return AgainWhile(!chr.Anim_IsPlayEnd(LEADER));
        case EV_PLAYER_PARTY_CALL:
            return AgainWhile(!chr.Player_PartyCall(true));
        case EV_PLAYER_RIDER_OFF:
            if (!MapScene::Current()) break;
            chr.Rider_ShowOnFoot();
            SaveDataManager::Instance()->User_SetRiderEnable(false, eRider::None);
            MapScene::Current()->Rider_SetEnable(false, false);
            MapScene::Current()->Rider_ResetType();
            m_party_changed = true;
            break;
        default:
            break;
    }
    return eAfter::Done;
}
