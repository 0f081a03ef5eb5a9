#pragma once

#include <cstdint>

#include "app/base/Util_Game.h"

/// An event that comes in several kinds, a bit for each.
struct sPsvEvent {
    bool m_on = false;
    int m_type = 0;

    void Set(int type) {
        m_on = true;
        m_type |= type;
    }
    void Clear() { *this = {}; }
    /// Returns true if the event happened: in any kind for 0, otherwise in the kind of bit `val` - 1.
    bool Hit(int val) const { return m_on && (val == 0 || (val > 0 && val <= 31 && (m_type >> (val - 1) & 1) != 0)); }
};

/// How a combatant died. From `Elem_Normal` on: by the element value - 10.
enum class ePsv_TempDead : int {
    None = 0,
    Atk = 1,
    Self = 2,
    Buf = 3,
    Elem_Normal = 10,
    Elem_Fever = 11,
    Elem_Water = 12,
    Elem_Iron = 13,
    Elem_Magnet = 14,
};

/// What happened to a combatant during a turn, as one passive sees it. There is a copy for each passive of the battle,
/// so that a passive uses up an event only for itself.
struct sPsvTemp {
    bool m_act = false;
    sPsvEvent m_at_set, m_at_get;
    sPsvEvent m_kill_tgt;
    int m_kill_p = 0;
    bool m_is_dead = false;
    ePsv_TempDead m_dead_type = ePsv_TempDead::None;
    Util_Game::eElem m_dead_elem = Util_Game::eElem::None;
    bool m_is_revival = false;
    bool m_is_guard = false;
    sPsvEvent m_cr_set, m_cr_get;
    sPsvEvent m_dodge_set, m_dodge_get;
    Util_Game::eElem m_skl_elem = Util_Game::eElem::None;
    // Sets of buff kinds, a bit for each.
    uint32_t m_at_get_buffs = 0;
    uint32_t m_buf_release = 0;
    uint32_t m_buf_set = 0, m_buf_set_ret = 0;
    bool m_buf_rst_success = false, m_buf_rst_failed = false;
    bool m_hp_heal = false, m_sp_heal = false;
    bool m_elem_get = false;
    Util_Game::eElem m_elem_get_type = Util_Game::eElem::None;
    int m_kill_cnt = 0;
};
