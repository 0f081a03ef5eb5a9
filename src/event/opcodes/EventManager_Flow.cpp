/*
 * Holds the event flags and the opcodes that steer a script: jumps, block calls, waits, and
 * starting or replacing scripts. They act on the slot of the script being played, above all on its
 * read position, which decides the opcode that comes next. Waiting opcodes are repeated and keep
 * their progress in the slot, where m_is_again tells a repetition from the first pass.
 */
#include "app/base/Util.h"
#include "app/locale/LocaleManager.h"
#include "event/EventManager.h"
#include "event/opcodes/EventNames.h"
#include "event/opcodes/Operands.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "platform/object/Clock.h"
#include "platform/object/Random.h"
#include "savedata/SaveDataManager.h"

// The event flags

bool EventManager::CheckFlg(int _num) const { return Util::CheckFlg(_num, m_ef); }
void EventManager::ms_EV_EF_ON(int _num) { Util::BitOn(_num, m_ef); }
void EventManager::ms_EV_EF_OFF(int _num) { Util::BitOff(_num, m_ef); }
void EventManager::ms_EV_EF_SET(int _num, bool _active) { _active ? ms_EV_EF_ON(_num) : ms_EV_EF_OFF(_num); }

// Control flow

EventManager::eAfter EventManager::Default_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    switch (_evt) {
        case EV_FINISH:
            ms_EV_FINISH();
            break;
        case EV_JUMP:
            ms_EV_JUMP(_op.Int(0), _op.Int(1));
            break;
        case EV_CALL_BLOCK:
            ms_EV_CALL_BLOCK(_op.Int(0), _op.Int(1));
            break;
        case EV_BACK_BLOCK:
            ms_EV_BACK_BLOCK();
            break;
        case EV_CHECK_NUMBER:
            // The number picks from the list of blocks: with the list 4, 7 a number of 1 jumps to
            // block 7. Outside the list the script simply goes on.
            if (m_jump_number >= 0 && m_jump_number < static_cast<int>(_op.ListSize())) {
                ms_EV_JUMP(_op.ListInt(static_cast<size_t>(m_jump_number)));
            }
            break;
        case EV_START_EVENT:
            StartSetEventer(_op.Text(0), _op.Text(1), _op.Int(2));
            break;
        case EV_CHANGE_EVENT:
            ms_EV_CHANGE_EVENT(_op);
            break;
        case EV_START_SUB_EVENT:
            return ms_EV_START_SUB_EVENT(_op);
        case EV_WAIT:
            return ms_EV_WAIT(_op.Int(0));
        case EV_WAIT_TIME:
            return ms_EV_WAIT_TIME(_op.Float(0));
        case EV_EF_ON:
            ms_EV_EF_ON(_op.Int(0));
            break;
        case EV_EF_OFF:
            ms_EV_EF_OFF(_op.Int(0));
            break;
        case EV_EF_ON_RANGE:
        case EV_EF_OFF_RANGE:
            // Both ends belong to the range: 10 to 12 touches three flags, while 12 to 10 touches
            // none.
            for (int i = _op.Int(0); i <= _op.Int(1); ++i) ms_EV_EF_SET(i, _evt == EV_EF_ON_RANGE);
            break;
        case EV_JUMP_LAN_EN:
            if (LocaleManager::m_now_language == eLocaleLanguage::EN) ms_EV_JUMP(_op.Int(0));
            break;
        case EV_JUMP_RATE:
            // Operand 0 is the block and operand 1 the chance; a chance of 0 does not jump.
            if (Random::Int(0, 100) < _op.Int(1)) ms_EV_JUMP(_op.Int(0));
            break;
        case EV_WAIT_FLG:
            return AgainWhile(!CheckFlg(_op.Int(0)));
        default:
            break;
    }
    return eAfter::Done;
}

void EventManager::ms_EV_FINISH() {
    // Must come first, because the next check looks at whether the talking slot is still active,
    // and that may be the slot ended here.
    DeleteEventer(m_playing_number);
    if (!m_slots[static_cast<size_t>(m_mes_play_eventer)].m_is_evt_active) {  // or else another script is talking
        if (HukidashiManager* talk = HukidashiManager::Instance()) talk->TextAnalysisEnd(true);
        m_mes_play_eventer = MES_PLAY_EVENTER;
    }
    CharacterManager::Instance()->ResetEmoHideKeep();
    Talk_SwitchPlayerGrap(true);
    if (MapScene* map = MapScene::Current()) map->Minimap_GetCtrl()->ShowLandmarks();
    // The exchange makes several requests during a script end in a single save.
    if (std::exchange(m_after_need_auto_save, false)) SaveDataManager::Instance()->Auto_All(true, true);
    CharacterManager::Instance()->Npc_AllEvtAfterWait();
}

// Moves the read position to a block, provided that the given flag is on.
void EventManager::ms_EV_JUMP(int _jump, int _flg) {
    if (!CheckFlg(_flg)) return;
    const EventerData& evter = Playing().m_evter;
    const bool exists = _jump >= 0 && _jump < static_cast<int>(evter.m_block_adress.size());
    const int position = exists ? evter.m_block_adress[static_cast<size_t>(_jump)] : -1;
    // A missing block jumps past the end of the code, which aborts the script.
    Playing().m_read_position = position >= 0 ? position : static_cast<int>(evter.m_code.size());
}

void EventManager::ms_EV_CALL_BLOCK(int _jump, int _flg) {
    std::vector<int>& back = Playing().m_backup_address_from_sub_evt;
    // At the depth limit the call is skipped and the script goes on after it, which keeps endless
    // recursion from growing the stack.
    if (!CheckFlg(_flg) || back.size() == SUB_BLOCK_MAX) return;
    // The return position has to be stored before the jump overwrites it.
    back.push_back(Playing().m_read_position);
    ms_EV_JUMP(_jump);
}

void EventManager::ms_EV_BACK_BLOCK() {
    std::vector<int>& back = Playing().m_backup_address_from_sub_evt;
    // Going back without a call restarts the script from position 0.
    Playing().m_read_position = back.empty() ? 0 : back.back();
    if (!back.empty()) back.pop_back();
}

void EventManager::ms_EV_CHANGE_EVENT(const Operands& _op) {
    const int old = m_playing_number;
    // The new script starts while the old one still holds its slot, so the two have different
    // numbers and the bookkeeping can be moved across before the old one is deleted.
    const int started = StartSetEventer(_op.Text(0), _op.Text(1), _op.Int(2));
    if (m_now_sub_evt == old) m_now_sub_evt = started;
    if (started >= 0) {  // it goes on in place of the old one
        m_slots[static_cast<size_t>(started)].m_serial = m_slots[static_cast<size_t>(old)].m_serial;
        if (m_mes_play_eventer == old) m_mes_play_eventer = started;
    }
    DeleteEventer(old);
}

EventManager::eAfter EventManager::ms_EV_START_SUB_EVENT(const Operands& _op) {
    // There is room for one sub event, so a second one waits here for the first. After a start the
    // opcode is done at once, and the calling script goes on.
    if (ms_EV_WAIT_SUB_EVENT()) return eAfter::Again;
    if (m_now_sub_evt == SUB_EVT_NONE) m_now_sub_evt = StartSetEventer(_op.Text(0), _op.Text(1), _op.Int(2));
    return eAfter::Done;
}

EventManager::eAfter EventManager::ms_EV_WAIT(int _frames) {
    Slot& slot = Playing();
    // The first pass sets the count and later ones lower it: 3 frames give 3, 2, 1 and 0, and the
    // script goes on in the pass that reaches 0. A count of 0 does not wait.
    slot.m_wait_frame = slot.m_is_again ? slot.m_wait_frame - 1 : _frames;
    return AgainWhile(slot.m_wait_frame > 0);
}

EventManager::eAfter EventManager::ms_EV_WAIT_TIME(float _seconds) {
    Slot& slot = Playing();
    // The end is fixed in the first pass, so the length does not depend on the frame rate.
    if (!slot.m_is_again) slot.m_wait_end = Clock::Now() + _seconds;
    return AgainWhile(Clock::Now() < slot.m_wait_end);
}
