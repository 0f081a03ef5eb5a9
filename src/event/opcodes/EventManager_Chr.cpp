/*
 * Runs the script opcodes that act on characters and drives the event frame that hides the field
 * while a scene plays. Chr_EvtProc first looks an opcode up in a table of immediate calls, then in
 * a switch for those that wait or change the manager's own state. A frame passes through four
 * fades, Init, Start, After and End; each is started by one opcode and watched by a matching wait
 * opcode through m_chr_fade. Chr_EndFade clears that phase and does what must follow in the dark
 * or at the close. Scripts must keep this order, since the stage is cleared after Init and
 * restored before End.
 */
#include <map>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/FadeManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/chara/graphic/Chara_GraphicInterface.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/map/MapScene.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

namespace {

// ALL_NPCS stands in for an id to address everybody at once. NO_FACING is passed by the move
// opcodes that carry no direction operand.
constexpr int ALL_NPCS = CharacterManager::ALL_NPCS, NO_FACING = CharacterManager::NO_FACING;
constexpr float FRAME_FADE_TIME = 0.1f;  // for all fades of an event frame except the opening
// In seconds: how long a walk may last before its place is noted, and how long after that the
// place is compared. Chr_IsMoving uses both.
constexpr float MOVE_CHECK_TIME = 10, MOVE_CHECK_E_TIME = 5;

// Builds a shadow size that varies in the plane and keeps the third component at 1.
Vec3 Flat(float x, float y) { return {x, y, 1}; }

/// The opcodes that finish immediately.
using Call = void (*)(CharacterManager&, const Operands&);
const std::map<int, Call>& NpcCalls() {
    using namespace EventNames;
    // Built once, on the first call. The lambdas capture nothing, which is what lets them convert
    // to plain function pointers. An entry cannot make the script wait, because Chr_EvtProc
    // returns Done after each of them; a waiting opcode belongs in the switch instead.
    static const std::map<int, Call> calls = {
        {EV_C_ACTIVE_ON, [](auto& chr, auto& op) { chr.NPC_SetEnable(op.Int(0), true, false); }},
        {EV_C_ACTIVE_OFF, [](auto& chr, auto& op) { chr.NPC_SetEnable(op.Int(0), false, true); }},
        {EV_C_ACTIVE_ON_2,
         [](auto& chr, auto& op) { op.ForEach([&](int npc) { chr.NPC_SetEnable(npc, true, false); }); }},
        {EV_C_ACTIVE_OFF_2,
         [](auto& chr, auto& op) { op.ForEach([&](int npc) { chr.NPC_SetEnable(npc, false, true); }); }},
        {EV_C_IMAGE_ON, [](auto& chr, auto& op) { chr.NPC_SetImgEnable(op.Int(0), true); }},
        {EV_C_IMAGE_OFF, [](auto& chr, auto& op) { chr.NPC_SetImgEnable(op.Int(0), false); }},
        {EV_C_IMAGE_ON_2, [](auto& chr, auto& op) { op.ForEach([&](int npc) { chr.NPC_SetImgEnable(npc, true); }); }},
        {EV_C_IMAGE_OFF_2, [](auto& chr, auto& op) { op.ForEach([&](int npc) { chr.NPC_SetImgEnable(npc, false); }); }},
        {EV_C_POS, [](auto& chr, auto& op) { chr.NPC_SetPos(op.Int(0), op.Int(1), op.Int(2)); }},
        {EV_C_POS_2, [](auto& chr, auto& op) { chr.NPC_SetPosAtNPCPos(op.Int(0), op.Int(1)); }},
        {EV_C_MOVE,
         [](auto& chr, auto& op) { chr.NPC_SetMoveToPos(op.Int(0), op.Int(1), op.Int(2), NO_FACING, true); }},
        {EV_C_MOVE_2,
         [](auto& chr, auto& op) { chr.Npc_SetMoveToDirection(op.Int(0), op.Int(1), op.Int(2), NO_FACING, true); }},
        {EV_C_MOVE_3,
         [](auto& chr, auto& op) { chr.NPC_SetMoveToPos(op.Int(0), op.Int(1), op.Int(2), op.Int(3), true); }},
        {EV_C_MOVE_4,
         [](auto& chr, auto& op) { chr.Npc_SetMoveToDirection(op.Int(0), op.Int(1), op.Int(2), op.Int(3), true); }},
        {EV_C_DIR, [](auto& chr, auto& op) { chr.NPC_SetDir(op.Int(0), op.Int(1)); }},
        {EV_C_DIR_NPC, [](auto& chr, auto& op) { chr.NPC_SetDirToChr(op.Int(0), 1, op.Int(1)); }},
        {EV_C_DIR_NPC_2, [](auto& chr, auto& op) { chr.SubPlayer_SetDirToNPC(op.Int(0), op.Int(1)); }},
        {EV_C_DIR_PLAYER, [](auto& chr, auto& op) { chr.NPC_SetDirToChr(op.Int(0), 0, -1); }},
        {EV_C_DIR_PLAYER_2, [](auto& chr, auto& op) { chr.SubPlayer_SetDireToPlayer(op.Int(0)); }},
        {EV_C_STOP, [](auto& chr, auto& op) { chr.NPC_Stop(op.Int(0)); }},
        {EV_C_AUTO_MOVE_ON, [](auto& chr, auto& op) { chr.Npc_SetAutoCancel(op.Int(0), false); }},
        {EV_C_AUTO_MOVE_OFF, [](auto& chr, auto& op) { chr.Npc_SetAutoCancel(op.Int(0), true); }},
        {EV_C_MOVE_SPEED, [](auto& chr, auto& op) { chr.NPC_SetMoveSpd(op.Int(0), op.Float(1)); }},
        {EV_C_COLL_ON, [](auto& chr, auto& op) { chr.NPC_SetCollProc(op.Int(0), true); }},
        {EV_C_COLL_OFF, [](auto& chr, auto& op) { chr.NPC_SetCollProc(op.Int(0), false); }},
        {EV_C_SET_ANIM_SPEED, [](auto& chr, auto& op) { chr.NPC_SetAnimSpd(op.Int(0), op.Float(1)); }},
        {EV_C_SHIFT_SPRITE,
         [](auto& chr, auto& op) {
             // The script gives the shift in cells, so an operand of 0.5 moves the sprite by half
             // of CELL_SIZE.
             chr.NPC_ShiftSprite(op.Int(0), Vec2{op.Float(1), op.Float(2)} * Util_Game::CELL_SIZE);
         }},
        {EV_C_SET_MINIMAP, [](auto& chr, auto& op) { chr.NPC_SetMinimapLayer(op.Int(0), true); }},
        {EV_C_UNSET_MINIMAP, [](auto& chr, auto& op) { chr.NPC_SetMinimapLayer(op.Int(0), false); }},

        // Gestures
        {EV_C_SET_EMO, [](auto& chr, auto& op) { chr.NPC_SetEmoXml(op.Int(0), op.Int(1), op.Int(2), true, 1); }},
        {EV_C_SET_EMO_2, [](auto& chr, auto& op) { chr.NPC_SetEmoXml(op.Int(0), op.Int(1), op.Int(2), false, 1); }},
        {EV_C_SET_EMO_3,
         [](auto& chr, auto& op) { chr.NPC_SetEmoXml(op.Int(0), op.Int(1), op.Int(2), false, op.Int(3)); }},
        {EV_C_RESET_EMO,
         [](auto& chr, auto& op) {
             // A script can name an NPC that has no controller at the moment; the opcode then does
             // nothing.
             if (NPCController* npc = chr.NPC_GetCtrl(op.Int(0))) npc->Anim_RevertPrevXml();
         }},

        // Shadows and opacity
        {EV_C_SHADOW_MOVE, [](auto& chr, auto& op) { chr.NPC_Shadow_SetTarget(op.Int(0), op.Float(1), op.Float(2)); }},
        {EV_C_SHADOW_SET_SPD, [](auto& chr, auto& op) { chr.NPC_Shadow_SetSpeed(op.Int(0), op.Float(1)); }},
        {EV_C_SHADOW_FIX_POS,
         [](auto& chr, auto& op) {
             // The operands are interleaved: cell x, offset x, cell y, offset y. The offsets are
             // added after the conversion, so they are in map coordinates and not in cells.
             const Vec2 cell = Util_Game::ConvertGridToMapCoordinate(op.Int(1), op.Int(3));
             chr.NPC_Shadow_FixPos(op.Int(0), Vec3(cell + Vec2{op.Float(2), op.Float(4)}));
         }},
        {EV_C_SHADOW_FIX_RELEASE, [](auto& chr, auto& op) { chr.NPC_Shadow_FixRelease(op.Int(0)); }},
        {EV_C_SHADOW_SET_SIZE,
         [](auto& chr, auto& op) {
             // Without a fade the new size applies with a time of 0, and the present size is
             // passed as the start value.
             chr.NPC_Shadow_Size_Set(op.Int(0), chr.NPC_Shadow_Size_Get(op.Int(0)), Flat(op.Float(1), op.Float(1)),
                                     false, 0.0f);
         }},
        {EV_C_SHADOW_SET_SIZE_FADE,
         [](auto& chr, auto& op) {
             // Operand 1 is the time and operand 2 the target size. Starting from the present size
             // keeps the shadow from jumping when the fade begins.
             chr.NPC_Shadow_Size_Set(op.Int(0), chr.NPC_Shadow_Size_Get(op.Int(0)), Flat(op.Float(2), op.Float(2)),
                                     true, op.Float(1));
         }},
        {EV_C_SHADOW_SET_SIZE_FADE_2,
         [](auto& chr, auto& op) {
             // Here the script also sets the start size: operand 2 is the start, operand 3 the
             // end, each used for both width and height.
             chr.NPC_Shadow_Size_Set(op.Int(0), Flat(op.Float(2), op.Float(2)), Flat(op.Float(3), op.Float(3)), true,
                                     op.Float(1));
         }},
        {EV_C_SHADOW_SET_SIZE_FADE_3,
         [](auto& chr, auto& op) {
             // As above, but with separate values for the two axes: operands 2 and 3 are the
             // start, 4 and 5 the end.
             chr.NPC_Shadow_Size_Set(op.Int(0), Flat(op.Float(2), op.Float(3)), Flat(op.Float(4), op.Float(5)), true,
                                     op.Float(1));
         }},
        {EV_C_SHADOW_SET_ALPHA,
         [](auto& chr, auto& op) { chr.NPC_Shadow_Alpha_Set(op.Int(0), false, 1.0f, op.Float(1), 0.0f); }},
        {EV_C_SHADOW_SET_ALPHA_FADE,
         [](auto& chr, auto& op) {
             // The time comes before the target opacity in the operands, but after it in the call.
             chr.NPC_Shadow_Alpha_Set(op.Int(0), true, chr.NPC_Shadow_Alpha_Get(op.Int(0)), op.Float(2), op.Float(1));
         }},
        {EV_C_SHADOW_SET_ALPHA_FADE_2,
         [](auto& chr, auto& op) { chr.NPC_Shadow_Alpha_Set(op.Int(0), true, op.Float(2), op.Float(3), op.Float(1)); }},
        {EV_C_ALPHA_SET, [](auto& chr, auto& op) { chr.NPC_Alpha_Set(op.Int(0), op.Float(1), false, 0.0f); }},
        {EV_C_ALPHA_FADE, [](auto& chr, auto& op) { chr.NPC_Alpha_Set(op.Int(0), op.Float(1), true, op.Float(2)); }},
    };
    return calls;
}

}  // namespace

// Runs one character opcode. A waiting opcode is called again with the same operands until its
// condition fails, so its case must bear repetition. Numbers that are known neither to the table
// nor to the switch count as done.
EventManager::eAfter EventManager::Chr_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    CharacterManager& chr = *CharacterManager::Instance();
    // The table goes first, so a case in the switch for an opcode that is also in the table would
    // not be reached.
    if (const auto call = NpcCalls().find(_evt); call != NpcCalls().end()) {
        call->second(chr, _op);
        return eAfter::Done;
    }
    switch (_evt) {
        case EV_C_INPUT_ENABLE:
            m_chr_input_enable = true;
            // Enabling input also ends a keep request, so that the next frame gives input back at
            // its close.
            m_chr_input_disable_keep = false;
            Talk_RequestMapUISetActive(true);
            break;
        case EV_C_INPUT_DISABLE:
            m_chr_input_enable = false;
            // The player may be in the middle of a step, so the walk is stopped and its distance
            // reset along with the input.
            chr.Player_Stop();
            chr.Player_ResetMoveDistance();
            Talk_RequestMapUISetActive(false);
            break;
        case EV_C_INPUT_DISABLE_KEEP:
            // This does not switch input off by itself. It makes Chr_FrameRestore leave the map UI
            // alone and Chr_FrameClose leave the input flag as it is, so that a script can go on
            // after its frame without the player moving.
            m_chr_input_disable_keep = true;
            break;
        case EV_C_EV_INIT:
            Chr_FrameInit();
            break;
        case EV_C_EV_INIT_WAIT:
            // The script may place its own characters after this, so besides the dark screen it
            // also waits for deleted NPCs to be gone.
            return AgainWhile(m_chr_fade == eChrFade::Init || chr.NPC_DeletedUntilWait());
        case EV_C_EV_START:
            Chr_FrameStart();
            break;
        case EV_C_EV_START_WAIT:
            return AgainWhile(m_chr_fade == eChrFade::Start);
        case EV_C_EV_AFTER:
            Chr_FrameAfter();
            break;
        case EV_C_EV_AFTER_WAIT:
            // Both the fade and the party's load must be over. m_party_changed is still set here,
            // as Chr_FrameEnd is what clears it.
            return AgainWhile(m_chr_fade == eChrFade::After ||
                              (m_party_changed && UserCacheManager::Instance()->PartyXmls_IsNeedLoad()));
        case EV_C_EV_END:
            Chr_FrameEnd();
            break;
        case EV_C_EV_END_WAIT:
            return AgainWhile(m_chr_fade == eChrFade::End);
        case EV_C_EV_END_FADOUT_SKIP:
            // Ends a frame without the closing fade. Closing last sets the phase to None, so a
            // fade callback that arrives later is ignored.
            Chr_FrameRestore();
            Chr_FrameClose();
            break;
        case EV_C_MOVE_WAIT:
            return AgainWhile(Chr_IsMoving(_op.Int(0)));
        case EV_C_CREATE:
            // The creation runs in steps. The task is kept in a member, and a further create
            // replaces it, so a script should wait for one NPC before it creates the next.
            m_chr_create_task = chr.NPC_Create(_op.Int(0), _op.Int(1), _op.Int(2), _op.Int(3), _op.Int(4), true);
            break;
        case EV_C_CREATE_WAIT:
            // Every pass advances the task by one step. With no valid task the wait is over at
            // once.
            return AgainWhile(m_chr_create_task.Valid() && m_chr_create_task.Step());
        case EV_C_WAIT_EMO: {
            const NPCController* npc = chr.NPC_GetCtrl(_op.Int(0));
            // Waits for a number of plays: with operand 2 it goes on at counts 0 and 1 and ends at
            // 2. A missing NPC or a stopped animation ends it as well, or the script would hang.
            return AgainWhile(npc && npc->Anim_IsRunning() && npc->Anim_GetCtrl()->GetPlayCnt() < _op.Int(1));
        }
        case EV_C_WAIT_EMO_2: {
            const NPCController* npc = chr.NPC_GetCtrl(_op.Int(0));
            return AgainWhile(npc && npc->Anim_IsRunning() && npc->Anim_HasEmotion());
        }
        case EV_C_ALPHA_FADE_END_WAIT:
            return AgainWhile(chr.NPC_Alpha_IsFadeEnd(_op.Int(0)));
        case EV_C_SET_EFF_TRAKING_PLAYER:
            Chr_ChangeTrakingTarget_Player();
            break;
        case EV_C_SET_EFF_TRAKING_NPC:
            // Without an operand the main NPC of the event is followed.
            Chr_ChangeTrakingTarget_NPC(CHR_MAIN_NPC_ID);
            break;
        case EV_C_SET_EFF_TRAKING_NPC_2:
            Chr_ChangeTrakingTarget_NPC(_op.Int(0));
            break;
        default:
            break;
    }
    return eAfter::Done;
}

// Image effects and other effects keep separate targets, so both are changed together here and in
// the player's counterpart.
void EventManager::Chr_ChangeTrakingTarget_NPC(int _id) {
    CharacterManager::Instance()->ImgEff_TrakingChange_NPC(_id);
    CharacterManager::Instance()->Eff_ChangeTrakingTgt(_id);
}

void EventManager::Chr_ChangeTrakingTarget_Player() {
    CharacterManager::Instance()->ImgEff_TrakingChange_Player();
    // In this call -1 means the player instead of an NPC id.
    CharacterManager::Instance()->Eff_ChangeTrakingTgt(-1);
}

/// Returns true while the script must wait for an NPC's walk. One that has not moved for a while is stuck and left
/// there.
bool EventManager::Chr_IsMoving(int _npc) {
    if (!CharacterManager::Instance()->NPC_MoveWait(_npc)) return false;
    Slot& slot = Playing();
    const double now = Clock::Now();
    // The first pass of the opcode starts the clock afresh, so that times left in the slot by an
    // earlier walk do not count.
    if (!slot.m_is_again) slot.m_move_wait = {.Since = now, .Place = std::nullopt};
    auto& [since, place] = slot.m_move_wait;
    // The limit depends on the stage: 10 seconds while no place is noted, 5 once there is one.
    if (now - since < (place ? MOVE_CHECK_E_TIME : MOVE_CHECK_TIME)) return true;
    const Object* npc = Talk_GetTgt(eMes_Tgt::NPC, _npc).Get();
    // An NPC that cannot be found reads as the origin both times. It therefore counts as stuck,
    // and the wait ends instead of lasting for ever.
    const Vec2 here = npc ? npc->Place.World().xy() : Vec2();
    // The same place after 5 seconds means the NPC is stuck. One that never moves is given up
    // after 10 + 5 = 15 seconds.
    if (place && Util_Extension::ApproximatelyEqual(*place, here)) return false;
    // The two stages alternate. Having moved by second 15, the NPC gets a new 10 second stretch,
    // is noted again at about 25 and compared at about 30, so a long walk is not cut off.
    place = place ? std::nullopt : std::optional(here);
    since = now;
    return true;
}

// The event frame: the screen fades out, the script sets its stage and plays, and afterwards everything is restored.

void EventManager::Chr_FrameInit() {
    CharacterManager& chr = *CharacterManager::Instance();
    m_chr_event_now_proc = true;
    // The phase must be set before the fade starts, since Chr_EndFade ignores a callback whose
    // phase is not the present one.
    m_chr_fade = eChrFade::Init;
    m_chr_input_enable = false;
    chr.Player_Stop();
    chr.NPC_Stop(ALL_NPCS);
    // Holds until Chr_FrameClose lifts it, so NPCs do not wander off on their own during the
    // scene.
    chr.Npc_SetAutoCancel(ALL_NPCS, true);
    AudioManager::Instance()->SE_RegisterFadeOut(ConstantName::SE_DIDOZE, 1);
    FadeManager::Instance()->FadeOut(FRAME_FADE_TIME, [this] { Chr_EndFade(eChrFade::Init); });
}

/// Hides everybody and everything, now that the picture is dark.
void EventManager::Chr_FrameClearStage() {
    CharacterManager& chr = *CharacterManager::Instance();
    chr.Chr_AllSetEnable(false);
    chr.NPC_SetAllCollProc(false);
    // The map's parts are skipped when no field is open; the characters are dealt with either way.
    if (MapScene* map = MapScene::Current()) {
        map->Move_SetGuideSpriteDisable();
        map->Move_PadReset();
        map->MapUISetActive(false);
    }
    chr.HideEmotion(false);
    chr.NPC_EvtAfter();
    // Chr_FrameInit has faded this sound out. Chr_FrameEnd starts the loop again if the rider
    // still calls for it.
    AudioManager::Instance()->SE_Stop(ConstantName::SE_DIDOZE);
}

void EventManager::Chr_FrameStart() {
    m_chr_fade = eChrFade::Start;
    // Stays in force until Chr_FrameClose, which is after the closing fade and thus later than the
    // rest of the restoring.
    CharacterManager::Instance()->Trsr_SetAllVisual(false);
    Chr_ChangeTrakingTarget_NPC(CHR_MAIN_NPC_ID);
    // A script can set another length for this one fade. The exchange puts the default back, so
    // the next frame is not affected.
    FadeManager::Instance()->FadeIn(std::exchange(m_fad_b_time, FAD_B_TIME), [this] { Chr_EndFade(eChrFade::Start); });
}

void EventManager::Chr_FrameAfter() {
    m_chr_fade = eChrFade::After;
    FadeManager::Instance()->FadeOut(FRAME_FADE_TIME, [this] { Chr_EndFade(eChrFade::After); });
    UserCacheManager& cache = *UserCacheManager::Instance();
    // Loading starts alongside the fade and is not waited for here; EV_C_EV_AFTER_WAIT holds the
    // script until both are over.
    if (m_party_changed && cache.PartyXmls_IsNeedLoad()) cache.PartyXmls_Load();
}

void EventManager::Chr_FrameEnd() {
    m_chr_fade = eChrFade::End;
    // Relies on the wait before it, which lets the new party's data finish loading. Clearing the
    // flag keeps the next frame from doing this again.
    if (std::exchange(m_party_changed, false)) {
        CharacterManager::Instance()->Player_AllAnimSetting(false, false, false);
    }
    Chr_FrameRestore();
    // Comes after the restoring, which gives the tracking back to the player and may correct the
    // leader's position.
    if (MoveCamera* camera = MoveCamera::Main()) camera->SetTrakingPosition();
    if (MapScene* map = MapScene::Current()) map->Minimap_CheckUpd();
    if (MapScene::Current() && SaveDataManager::Instance()->User_GetRiderType() == eRider::Didoze) {
        AudioManager::Instance()->SE_PlayLoop(ConstantName::SE_DIDOZE);
    }
    // Started last, so that the picture returns with the field already in place. Input follows
    // when this fade ends.
    FadeManager::Instance()->FadeIn(FRAME_FADE_TIME, [this] { Chr_EndFade(eChrFade::End); });
}

/// Restores the field while the screen is still dark. Both ways of ending a frame use it.
void EventManager::Chr_FrameRestore() {
    CharacterManager& chr = *CharacterManager::Instance();
    chr.NPC_EvtAfter();
    Map_Effect_Destroy(true);
    Chr_ChangeTrakingTarget_Player();
    // Undoes what Chr_FrameClearStage hid. A thing newly hidden there needs its counterpart here,
    // or it stays hidden after the event.
    chr.Chr_AllSetEnable(true);
    chr.NPC_SetAllCollProc(true);
    // The leader may have been led to where somebody stood hidden.
    if (MainPlayerController* leader = chr.MainPlayer_GetCtrl()) leader->CheckStartContain();
    chr.ResetEmoHideKeep();
    if (MapScene::Current() && !m_chr_input_disable_keep) MapScene::Current()->MapUISetActive(true);
}

// Gives control back. It is reached at the end of the closing fade, or directly when that fade is
// skipped.
void EventManager::Chr_FrameClose() {
    CharacterManager::Instance()->Trsr_SetAllVisual(true);
    CharacterManager::Instance()->Npc_SetAutoCancel(ALL_NPCS, false);
    m_chr_event_now_proc = false;
    m_chr_fade = eChrFade::None;
    if (!m_chr_input_disable_keep) m_chr_input_enable = true;
}

/// Does nothing when that phase is no longer the present one, for instance because the scripts were ended meanwhile.
void EventManager::Chr_EndFade(eChrFade _fade) {
    // Example: if a frame was closed by the skip opcode while Init was fading, the phase is None
    // and the late Init callback must not clear the stage again.
    if (m_chr_fade != _fade) return;
    // For Start and After this is the whole effect: their wait opcodes see the change and let the
    // script go on.
    m_chr_fade = eChrFade::None;
    if (_fade == eChrFade::Init) Chr_FrameClearStage();
    if (_fade == eChrFade::End) Chr_FrameClose();
}

/// A fade that an opposite one replaces never reports its end, as when a warp takes the leader while the frame closes.
/// Its phase then ends when the picture has come to rest, so that input does not stay off for ever.
void EventManager::Chr_EndReplacedFade() {
    // Passing the present phase gets through the check in Chr_EndFade, so the usual follow-up runs
    // just as if the fade had reported its end.
    if (m_chr_fade != eChrFade::None && !FadeManager::Instance()->IsFading()) Chr_EndFade(m_chr_fade);
}
