/*
 * Lets code that talks to the open battle scene run in a test without a real battle. Adding the
 * object makes it the current scene, so such code can find it there, and the operations it asks
 * for become lines in Asked, in the order in which they came. A test opens it first, runs the code
 * and then compares Asked; IsFull and SpeakerPlace steer the answers that the code gets back.
 */
#pragma once

#include <cmath>
#include <string>
#include <vector>

#include "app/scene/UserSceneManager.h"
#include "battle/scene/IBattleScene.h"

/// Stands in for an open battle and writes down what it is asked for, as in "HP_Show 0 2 50".
class RecordingBattle : public BaseScene, public IBattleScene {
public:
    /// Opens one, which lasts as long as the world. Without `rules` nobody may ask for them.
    static RecordingBattle& Open(BattleRules* rules = nullptr) {
        // The scene manager must exist before the battle is added; one that is there already is
        // kept.
        if (!UserSceneManager::Instance()) Object::Create("scenes").Add<UserSceneManager>();
        RecordingBattle& battle = Object::Create("battle").Add<RecordingBattle>();
        battle.m_rules = rules;
        return battle;
    }

    BattleRules& Rules() override { return *m_rules; }
    void TurnChange_Win(bool _psv_set) override { Note("TurnChange_Win", _psv_set); }
    void TurnChange_Lose(bool _psv_set) override { Note("TurnChange_Lose", _psv_set); }
    void SetWaitEvent(float _time) override { Note("SetWaitEvent", _time); }
    int EvtKeep_Register(int _type, int _id, bool _is_aly, int _chr_p, int _chain_p) override {
        // A refused event gives -1 and is not noted. Accepted ones get the numbers 0, 1, 2 and so
        // on.
        if (IsFull) return -1;
        Note("EvtKeep_Register", _type, _id, _is_aly, _chr_p, _chain_p);
        return m_kept++;
    }
    void HP_Show(bool _is_aly, int _p, int _hp) override { Note("HP_Show", _is_aly, _p, _hp); }
    void HP_ShowMax(bool _is_aly, int _p) override { Note("HP_ShowMax", _is_aly, _p); }
    void SP_Show(bool _is_aly, int _p) override { Note("SP_Show", _is_aly, _p); }
    void SetChrAlpha(bool _is_aly, int _p, float _alpha) override { Note("SetChrAlpha", _is_aly, _p, _alpha); }
    void ViewCtrl_Eff_LoadPlay(bool _is_aly, int _p, int _eff_id, float, bool) override {
        Note("ViewCtrl_Eff_LoadPlay", _is_aly, _p, _eff_id);
    }
    void EnyChange_Start(int _p, int _id) override { Note("EnyChange_Start", _p, _id); }
    void EnyChange_SetAft(eEnyChange_Aft _e, int _id) override { Note("EnyChange_SetAft", static_cast<int>(_e), _id); }
    void LastBoss_Setup(int _id, int _next_id) override { Note("LastBoss_Setup", _id, _next_id); }
    // Somebody is found for every target; the answer repeats the target and holds the place that
    // the test has set, if it set one.
    std::optional<sSpeaker> FindSpeaker(bool _is_aly, bool _by_id, int _tgt, bool _or_first_alive) override {
        Note("FindSpeaker", _is_aly, _by_id, _tgt, _or_first_alive);
        return sSpeaker{_tgt, SpeakerPlace};
    }
    void ViewCtrl_Num_Proc(int _entry_id) override { Note("ViewCtrl_Num_Proc", _entry_id); }
    void ViewCtrl_Eff_Play(int _entry_id) override { Note("ViewCtrl_Eff_Play", _entry_id); }
    void Shake_Proc(int _level) override { Note("Shake_Proc", _level); }
    void Pinchi_RequestProc(int _level, int _tgt, Vec3 _pos) override {
        Note("Pinchi_RequestProc", _level, _tgt, _pos.x, _pos.y);
    }

    std::vector<std::string> Asked;
    Ref<Object> SpeakerPlace;
    /// Refuses kept events.
    bool IsFull = false;

private:
    // Each value is rounded to a whole number, and a bool becomes 0 or 1: an alpha of 0.4 is noted
    // as 0, one of 0.5 as 1.
    template <class... Numbers>
    void Note(std::string operation, Numbers... numbers) {
        ((operation += " " + std::to_string(std::lround(static_cast<double>(numbers)))), ...);
        Asked.push_back(operation);
    }

    BattleRules* m_rules = nullptr;
    int m_kept = 0;
};
