#pragma once

#include <optional>

#include "platform/object/Object.h"
#include "platform/object/Types.h"

class BattleRules;

/// What a combatant's change of shape brings with it.
enum class eEnyChange_Aft : int { None = 0, Summon = 1, Kill = 2 };

/// What scripts, balloons and effects may ask of a running battle, so that none of them includes the scene.
class IBattleScene {
public:
    /// The kinds of kept events.
    static constexpr int EVT_KEEP_TALK = 0, EVT_KEEP_EFF = 1, EVT_KEEP_WAIT = 2;
    static constexpr int NO_CHAIN = -1, SCREEN_CENTRE = -1;
    /// The kind of zoom request that ends the zoom.
    static constexpr int PINCHI_OFF = 4;

    /// Returns the open battle, or null.
    static IBattleScene* Current();

    virtual ~IBattleScene() = default;
    virtual BattleRules& Rules() = 0;

    // For scripts

    virtual void TurnChange_Win(bool _psv_set) = 0;
    virtual void TurnChange_Lose(bool _psv_set) = 0;
    /// Holds the staging for some seconds.
    virtual void SetWaitEvent(float _time) = 0;
    /// Queues a line of talk, an effect or a wait, to be played between two turn states. Effects with the same
    /// `_chain_p` play together. Returns the slot, or -1 when all are taken.
    virtual int EvtKeep_Register(int _type, int _id, bool _is_aly, int _chr_p, int _chain_p) = 0;
    /// Sets the gauges on panel and order gauge at once; `_hp` may be 0 or less.
    virtual void HP_Show(bool _is_aly, int _p, int _hp) = 0;
    virtual void HP_ShowMax(bool _is_aly, int _p) = 0;
    /// Shows the present SP of an ally. Enemies have no such gauge.
    virtual void SP_Show(bool _is_aly, int _p) = 0;
    virtual void SetChrAlpha(bool _is_aly, int _p, float _alpha) = 0;
    virtual void ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float _delay, bool _in_view) = 0;
    /// Turns the enemy in a slot into another one.
    virtual void EnyChange_Start(int _p, int _id) = 0;
    virtual void EnyChange_SetAft(eEnyChange_Aft _e, int _id) = 0;
    virtual void LastBoss_Setup(int _id, int _next_id) = 0;

    // For balloons

    struct sSpeaker {
        int m_balloon_id = 0;
        /// The object that the balloon follows.
        Ref<Object> m_place;
    };
    /// Finds a combatant by its id or by its slot. When there is no such one, `_or_first_alive` takes the first living
    /// one of the side.
    virtual std::optional<sSpeaker> FindSpeaker(bool _is_aly, bool _by_id, int _tgt, bool _or_first_alive) = 0;

    // For the keys of an effect's animation

    virtual void ViewCtrl_Num_Proc(int _entry_id) = 0;
    virtual void ViewCtrl_Eff_Play(int _entry_id) = 0;
    virtual void Shake_Proc(int _level) = 0;
    virtual void Pinchi_RequestProc(int _level, int _tgt, Vec3 _pos) = 0;
};
