/*
 * Turns talk opcodes into balloon lines for HukidashiManager and handles the input that advances
 * them. On the field, Talk_EvtProc finds the speaker or place, adjusts the balloon to the leader's
 * position and registers the line at once. In a battle the line goes into m_mes_hold_list together
 * with a kept event of the battle, and Talk_Btl_HoldListProc later takes out one line per call and
 * looks up its speaker. UI_Proc reads touch and pad while lines are registered and decides between
 * the next message and fast-forward.
 */
#include <algorithm>

#include "app/base/Util_Game.h"
#include "battle/scene/IBattleScene.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "field/map/MapScene.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/GamePadController.h"
#include "ui/input/NoticeBackKey.h"
#include "ui/input/TouchManager.h"

namespace {

constexpr float MES_TOUCH_HOLD_TIME = 0.5f, MES_TOUCH_HOLD_END_WAIT_TIME = 0.3f;
// The sign tells which edge: negative for the left or bottom, positive for the right or top.
constexpr int WIN_POS_CAMERA_OUTLINE_CODE = 9999;  // in place of a cell: at that edge of the view
// Stands in for a target id in ChangeAllListShowState.
constexpr int ALL_BALLOONS = -1;

/// Returns the cell's position on one axis, or the edge of the view if its number is the edge code.
float WithinView(int _cell, float _place, float _min, float _max) {
    if (_cell == -WIN_POS_CAMERA_OUTLINE_CODE) return _min;
    if (_cell == WIN_POS_CAMERA_OUTLINE_CODE) return _max;
    // Reached for an axis with an ordinary cell number when the other axis has the edge code. In a
    // view from 0 to 10, a place at 12 becomes 10.
    return std::clamp(_place, _min, _max);
}

// One edge code is enough to fit both axes into the view. For the cell 9999, 4 the balloon is at
// the right edge, at the height of row 4 as far as the view allows. Cells without the code keep
// their place even outside the view.
Vec2 BalloonPosition(int _x, int _y) {
    const Vec2 place = Util_Game::ConvertGridToMapCoordinate(_x, _y);
    const MoveCamera* camera = MoveCamera::Main();
    const bool is_at_edge = std::max(std::abs(_x), std::abs(_y)) == WIN_POS_CAMERA_OUTLINE_CODE;
    if (!is_at_edge || !camera) return place;
    const Rect view = camera->GetCameraRect();
    const UIRect& guide = *HukidashiManager::Instance()->m_view_guide;
    // The guide's anchors are fractions of the view and narrow only its sides. With a view from 0
    // and 20 wide, anchors 0.1 and 0.9 give 2 and 18; top and bottom use the whole view.
    const float left = view.x + view.width * guide.AnchorMin().x, right = view.x + view.width * guide.AnchorMax().x;
    return {WithinView(_x, place.x, left, right), WithinView(_y, place.y, view.y, view.Top())};
}

/// Keeps the balloon of somebody on the field off a leader who stands right behind or in front of them.
void ShowLeader(HukidashiLine& _line) {
    constexpr float CELL = Util_Game::CELL_SIZE;
    constexpr int BELOW = 3;  // anchors 0 to 2 stand above the speaker, 3 to 5 the same below
    const Object* const leader = CharacterManager::Instance()->MainPlayer_GetTransform();
    // Lines bound to a place on the map have no target and stay as the script set them.
    if (!_line.m_target || !leader || !leader->IsActiveInScene()) return;
    const Vec2 from_speaker = leader->Place.World().xy() - _line.m_target->Place.World().xy();
    const float distance = std::abs(from_speaker.y);
    // Only a leader up to 1.5 cells to the side and 0.5 to 2.5 cells above or below is in the way.
    // One who is 1 cell to the right and 2 cells down counts. The lower limit also leaves out a
    // line spoken from the leader's own place, where the distance is 0.
    if (std::abs(from_speaker.x) > 1.5f * CELL || distance < 0.5f * CELL || distance > 2.5f * CELL) return;
    // A negative y means the leader stands below the speaker, so the balloon has to stay above. In
    // the other case it moves below on the same side: anchor 1 becomes 4.
    if (from_speaker.y < 0) {
        _line.m_stays_above = true;
    } else if (_line.m_anchor < BELOW) {
        _line.m_anchor += BELOW;
    }
}

}  // namespace

// The opcodes. Each ends with the name and the text; a kind of frame comes before them where the opcode has one.

EventManager::eAfter EventManager::Talk_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    HukidashiManager& talk = *HukidashiManager::Instance();
    // These opcodes speak no line on the field, so they return before the player is stopped and
    // the talking event is noted.
    switch (_evt) {
        case EV_TALK_SHOW:
            talk.ChangeAllListShowState(_op.Int(0), true);
            return eAfter::Done;
        case EV_TALK_SHOW_ALL:
            talk.ChangeAllListShowState(ALL_BALLOONS, true);
            return eAfter::Done;
        case EV_TALK_HIDE:
            talk.ChangeAllListShowState(_op.Int(0), false);
            return eAfter::Done;
        case EV_TALK_HIDE_ALL:
            talk.ChangeAllListShowState(ALL_BALLOONS, false);
            return eAfter::Done;
        case EV_TALK_BTL:
        case EV_TALK_BTL_2:
            Talk_Btl_HoldListRegister(_op, _evt == EV_TALK_BTL_2);
            return eAfter::Done;
        default:
            break;
    }
    if (_op.Size() == 0) return eAfter::Done;

    m_mes_play_eventer = m_playing_number;
    CharacterManager::Instance()->Player_Stop();
    // The name and text are counted from the end because the number of operands before them
    // varies. With six operands they are at 4 and 5.
    HukidashiLine line{.m_name = _op.Text(_op.Size() - 2),
                       .m_mes = _op.Text(_op.Size() - 1),
                       .m_target_id = _op.Int(0),
                       .m_anchor = _op.Int(1)};
    switch (_evt) {
        // The opcodes with a frame only read that extra operand and then share the rest with the
        // plain ones.
        case EV_TALK_2:
            line.m_frame_type = _op.Int(2);
            [[fallthrough]];
        case EV_TALK:
            line.m_target = Talk_GetTgt(eMes_Tgt::NPC, _op.Int(0));
            break;
        case EV_TALK_MAP_2:
            // The frame comes after the cell here, so it is operand 4 and not 2.
            line.m_frame_type = _op.Int(4);
            [[fallthrough]];
        case EV_TALK_MAP:
            line.m_pos = BalloonPosition(_op.Int(2), _op.Int(3));
            break;
        case EV_TALK_PLAYER_2:
            line.m_frame_type = _op.Int(2);
            [[fallthrough]];
        case EV_TALK_PLAYER:
            Talk_SwitchPlayerGrap(false);
            line.m_target = Talk_GetTgt(eMes_Tgt::Player, 0);
            break;
        case EV_TALK_NPC:
            line.m_frame_type = _op.Int(2);
            CharacterManager::Instance()->MainPlayer_SetDirectionToNPC(_op.Int(0));
            CharacterManager::Instance()->SubPlayer_SetDirectionToNPC(_op.Int(0));
            // Ids from CHR_MAIN_NPC_ID upwards mean members of the party instead of people on the
            // map.
            line.m_target =
                Talk_GetTgt(_op.Int(0) >= CHR_MAIN_NPC_ID ? eMes_Tgt::SubPlayer : eMes_Tgt::NPC, _op.Int(0));
            break;
        default:
            break;
    }
    // Needs the target and anchor chosen above, and must come before the line is moved into the
    // list.
    ShowLeader(line);
    talk.ResisterInList(std::move(line));
    return eAfter::Done;
}

// Finds the object that a speaker's balloon, or a map effect, is to be placed at. Null means the
// id belongs to nobody present in the party, or is whatever CharacterManager returns for an NPC.
Ref<Object> EventManager::Talk_GetTgt(eMes_Tgt _tgt_type, int _id) const {
    if (_tgt_type == eMes_Tgt::NPC) return CharacterManager::Instance()->NPC_GetTransform(_id);
    const bool is_leader = _tgt_type == eMes_Tgt::Player || _id == CHR_MAIN_NPC_ID;
    // Party ids are offset by CHR_MAIN_NPC_ID: the id itself is the leader, and that id plus 2 is
    // character 2, whose place in the party is looked up. A negative place means the character
    // isn't a member.
    const int place = is_leader ? 0 : SaveDataManager::Instance()->Party_GetChrPosFromID(_id - CHR_MAIN_NPC_ID);
    if (place < 0) return nullptr;
    const CharacterManager& chr_m = *CharacterManager::Instance();
    Object* const member = chr_m.Party_GetTransform(place);
    return member ? member : chr_m.MainPlayer_GetTransform();  // whoever isn't shown speaks from the leader's place
}

// Keeps m_mes_switch_player_grah true from the first line of the player until the switch is
// reverted. A call that asks for the state already reached does nothing, so repeated lines or
// reverts are harmless. On the way in only the flag changes; the revert shows the vehicle again if
// the save data says it is in use.
void EventManager::Talk_SwitchPlayerGrap(bool _revert) {
    if (m_mes_switch_player_grah != _revert) return;
    m_mes_switch_player_grah = !_revert;
    if (_revert && SaveDataManager::Instance()->User_IsRiderEnable()) Player_ShowVehicle();
}

void EventManager::Talk_RequestMapUISetActive(bool _enable) {
    // The map's interface is left as it is while m_chr_event_now_proc is set.
    if (m_chr_event_now_proc || !MapScene::Current()) return;
    _enable ? MapScene::Current()->UI_ShowProc(false, false) : MapScene::Current()->UI_HideProc(false, false);
}

// Input

bool EventManager::UI_Proc(bool _ui_touch_cancel) {
    HukidashiManager& talk = *HukidashiManager::Instance();
    // True means no balloon took the input. A system message has precedence over the balloons, so
    // it stops them from advancing behind it.
    if (!talk.m_list_resistering || UIManager::Instance()->SysMes_IsEnabled()) return true;
    NoticeBackKey(m_backkey_repeat_cancel);

    TouchManager& touch = *TouchManager::Instance();
    const bool is_next = touch.CheckTouch(eTouch::Click, _ui_touch_cancel) || GamePadController::PUSH_CIRCLE_ONE();
    const bool is_held = touch.CheckTouch(eTouch::Touch, _ui_touch_cancel) || GamePadController::PRESS_CIRCLE();
    // The order matters: the hold time is added up inside IsHeldForFast, which therefore must run
    // only while something is held.
    const bool is_fast = is_held && IsHeldForFast(talk.CheckNowWaiting());
    // Letting go resets both times, so separate short taps never add up to a long hold.
    if (!is_held) m_mes_touch_hold_time = m_mes_touch_end_wait_time = 0;
    // A click during fast-forward requests nothing, since the fast mode already moves the text
    // along.
    if (is_next && !is_fast) talk.RequestNextMessage();
    talk.SetFastMode(is_fast);
    return false;
}

/// Returns true once a touch is held long enough to fast-forward. Waits for a tap then pass too, after a moment to
/// read.
bool EventManager::IsHeldForFast(bool _is_waiting) {
    m_mes_touch_hold_time += Clock::Delta();
    // The hold time isn't reset on success, so fast-forward continues on each following pass until
    // the release.
    if (m_mes_touch_hold_time <= MES_TOUCH_HOLD_TIME) return false;
    if (_is_waiting) {
        m_mes_touch_end_wait_time += Clock::Delta();
        if (m_mes_touch_end_wait_time <= MES_TOUCH_HOLD_END_WAIT_TIME) return false;
    }
    // Cleared so that the next wait for a tap gets its own full moment. A wait that has lasted 0.2
    // is also forgotten once the text goes on.
    m_mes_touch_end_wait_time = 0;
    return true;
}

// Lines in a battle wait until its staging shows them, one by one.

void EventManager::Talk_Btl_HoldListRegister(const Operands& _op, bool _has_frame) {
    const int who = _op.Int(0);
    // A known number is added to Btl_Aly_ID, so eBtl_Chr and the battle part of eMes_Tgt must keep
    // the same order. Other numbers count as an ally by order.
    const bool is_known = who >= static_cast<int>(eBtl_Chr::Aly_ID) && who <= static_cast<int>(eBtl_Chr::Eny_ID);
    const auto type =
        is_known ? static_cast<eMes_Tgt>(who + static_cast<int>(eMes_Tgt::Btl_Aly_ID)) : eMes_Tgt::Btl_Aly_Order;
    IBattleScene* const battle = IBattleScene::Current();
    // A full list drops the line before an event is registered, which keeps lines and kept events
    // in step.
    if (!battle || m_mes_hold_list.size() == MES_HOLD_LENGTH) return;
    // Without a kept event of its own the line would be shown in place of the next one.
    if (battle->EvtKeep_Register(IBattleScene::EVT_KEEP_TALK, -1, true, 0, IBattleScene::NO_CHAIN) < 0) return;
    m_mes_hold_list.push_back({.m_tgt_type = type,
                               .m_tgt_id = _op.Int(1),
                               .m_not_found = _op.Int(2),
                               .m_anchor = _op.Int(3),
                               .m_frame_type = _has_frame ? _op.Int(4) : 0,
                               .m_name = _op.Text(_op.Size() - 2),
                               .m_mes = _op.Text(_op.Size() - 1)});
}

// Returns false only for an empty list. True means a line was taken out, even if it couldn't be
// shown.
bool EventManager::Talk_Btl_HoldListProc() {
    if (m_mes_hold_list.empty()) return false;
    const cTalkHold hold = std::move(m_mes_hold_list.front());
    // Removed before the speaker is looked up, so a line whose speaker isn't found is dropped and
    // doesn't block those behind it.
    m_mes_hold_list.pop_front();
    constexpr int OR_FIRST_ALIVE = 1;
    // Splits the kind of target into two questions, which side it is on and whether m_tgt_id is an
    // id or a place in the order.
    const bool is_aly = hold.m_tgt_type == eMes_Tgt::Btl_Aly_ID || hold.m_tgt_type == eMes_Tgt::Btl_Aly_Order;
    const bool by_id = hold.m_tgt_type == eMes_Tgt::Btl_Aly_ID || hold.m_tgt_type == eMes_Tgt::Btl_Eny_ID;
    IBattleScene* const battle = IBattleScene::Current();
    if (!battle) return true;
    const auto speaker = battle->FindSpeaker(is_aly, by_id, hold.m_tgt_id, hold.m_not_found == OR_FIRST_ALIVE);
    if (!speaker) return true;
    HukidashiManager::Instance()->ResisterInList({.m_name = hold.m_name,
                                                  .m_mes = hold.m_mes,
                                                  .m_target_id = speaker->m_balloon_id,
                                                  .m_target = speaker->m_place,
                                                  .m_anchor = hold.m_anchor,
                                                  .m_frame_type = hold.m_frame_type,
                                                  .m_scene = HukidashiManager::eSceneType::Battle});
    return true;
}
