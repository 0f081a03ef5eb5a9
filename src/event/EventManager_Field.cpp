/*
 * Handles event opcodes for the camera, characters, map, player and battle. Most of them pass
 * straight to Pending; what is kept here is the character input switches and a list of flag
 * changes to make later. Btl_EvtProc adds to that list, and Btl_UseWinEf applies and empties it.
 * Each opcode handler returns eAfter::Done.
 */
#include "app/Pending.h"
#include "app/Util_Game.h"
#include "event/EventManager.h"
#include "event/EventNames.h"
#include "event/Operands.h"

EventManager::eAfter EventManager::Camera_EvtProc(int _evt, const Operands&) {
    Pending::FieldOpcode(_evt);
    return eAfter::Done;
}

EventManager::eAfter EventManager::Chr_EvtProc(int _evt, const Operands&) {
    using namespace EventNames;
    switch (_evt) {
        case EV_C_INPUT_ENABLE:
            m_chr_input_enable = true;
            m_chr_input_disable_keep = false;
            break;
        case EV_C_INPUT_DISABLE:
            // The keep mark stays as it is here: of the opcodes in this switch, only
            // EV_C_INPUT_ENABLE clears it.
            m_chr_input_enable = false;
            Pending::CharacterManager_Player_Stop();
            break;
        case EV_C_INPUT_DISABLE_KEEP:
            m_chr_input_disable_keep = true;
            break;
        default:
            Pending::FieldOpcode(_evt);
    }
    return eAfter::Done;
}

EventManager::eAfter EventManager::Map_EvtProc(int _evt, const Operands&) {
    Pending::FieldOpcode(_evt);
    return eAfter::Done;
}

EventManager::eAfter EventManager::Player_EvtProc(int _evt, const Operands&) {
    Pending::FieldOpcode(_evt);
    return eAfter::Done;
}

EventManager::eAfter EventManager::Btl_EvtProc(int _evt, const Operands& _op) {
    using namespace EventNames;
    // The sign carries the new state, so one list holds both kinds: switching off flag 51 stores
    // -51, which Btl_UseWinEf turns into flag 51 and false.
    const bool is_off = _evt == EV_BATTLE_WIN_EF_OFF || _evt == EV_BATTLE_WIN_EF_OFF_2;
    switch (_evt) {
        case EV_BATTLE_WIN_EF_ON:
        case EV_BATTLE_WIN_EF_OFF:
            m_btn_win_ef.push_back(is_off ? -_op.Int(0) : _op.Int(0));
            break;
        case EV_BATTLE_WIN_EF_ON_2:
        case EV_BATTLE_WIN_EF_OFF_2:
            for (size_t i = 0; i < _op.ListSize(); ++i)
                m_btn_win_ef.push_back(is_off ? -_op.ListInt(i) : _op.ListInt(i));
            break;
        default:
            Pending::FieldOpcode(_evt);
    }
    return eAfter::Done;
}

void EventManager::Btl_UseWinEf() {
    // Entries run in the order they were added.
    for (int flag : m_btn_win_ef) ms_EV_EF_SET(std::abs(flag), flag >= 0);
    m_btn_win_ef.clear();
}

Vec2 EventManager::Map_GetWarpPosFixed() const {
    return Util_Game::ConvertGridToMapCoordinate(m_map_warp_pos_fixed_x, m_map_warp_pos_fixed_y);
}

void EventManager::Map_Effect_Destroy(bool _non_destroy_cancel) { Pending::Map_Effect_Destroy(_non_destroy_cancel); }
void EventManager::Cam_StopTask() { m_cam_task.Stop(); }
void EventManager::DestorShaderCamera() {
    if (m_shader_camera) m_shader_camera->Destroy();
}
