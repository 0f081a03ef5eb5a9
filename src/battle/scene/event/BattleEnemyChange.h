#pragma once

#include <vector>

#include "battle/scene/BattlePart.h"

enum class eEnyChange_Aft : int;

/// Turns an enemy into another one in the middle of a fight, at a script's request. The turn states rest meanwhile.
/// One change runs at a time; a request during it is ignored.
class BattleEnemyChange : public BattlePart {
public:
    bool IsChanging() const { return static_cast<bool>(m_task); }
    /// Loads what changes look like ahead of a fight in which one may come, since the sheets are large.
    void RegisterInLoading();

    /// Cross-fades the enemy in a slot into another one, which keeps its HP.
    void EnyChange_Start(int _p, int _id);
    /// Lets an enemy with this id vanish with the next change, or appear after it.
    void EnyChange_SetAft(eEnyChange_Aft _e, int _id);
    /// Starts the long transformation of the first enemy with an id, which ends with full HP and a talk.
    void LastBoss_Setup(int _id, int _next_id);

private:
    struct sAft {
        eEnyChange_Aft m_kind;
        int m_id;
    };
    /// An enemy that fades in or out, and the HP that its gauge shows while it is fully there.
    struct sFading {
        int m_p, m_hp;
    };

    Task EnyChange_Proc_Async(int _p, int _id);
    Task LastBoss_Proc_Async(int _p, int _id);
    Task Load_Async(int _p, int _id, std::vector<int> _eff_ids);
    Task FadeEnemies_Async(std::vector<sFading> _enemies, bool _appear);
    Task WaitEffect_Async(int _eff);
    /// Plays an effect of the table at a place. One that stays has to be removed. Returns its handle, or -1 when it is
    /// missing.
    int PlayEffect(int _eff_id, Vec3 _pos, float _speed, int _order, bool _stays = false);
    Vec3 GetPlace(int _p) const;

    void EnyChange_SetSts(int _p, int _id, bool _hp_reset);
    void EnyChange_SetUI(int _p);
    /// Returns the ids that wait with an after-action of one kind, and forgets them.
    std::vector<int> TakeAfts(eEnyChange_Aft _e);
    std::vector<sFading> Kill();
    std::vector<sFading> Summon();

    TaskRef m_task;
    std::vector<sAft> m_eny_change_afts;
};
