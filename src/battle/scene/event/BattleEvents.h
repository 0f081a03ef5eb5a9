#pragma once

#include <array>
#include <optional>

#include "battle/rules/BattleEnums.h"
#include "battle/scene/BattlePart.h"
#include "battle/scene/IBattleScene.h"

/// The scripted moments of a battle. A battle script runs to its end within one call, so what it wants to be seen one
/// after the other (lines of talk, effects, waits) is kept here and played between two turn states.
class BattleEvents : public BattlePart {
public:
    static constexpr int EVT_KEEP_LENGTH = 70;

    struct cEvtKeep {
        bool m_enable = false;
        int m_type = -1;
        /// The row of an effect, or the length of a wait in hundredths of a second.
        int m_id = 0;
        /// On whom an effect plays.
        bool m_is_aly = true;
        int m_chr_p = 0;
        int m_chain_p = IBattleScene::NO_CHAIN;
    };

    /// Starts a script of the battle's script file. Returns its slot, or -1 for an empty name.
    static int StartScript(const std::u16string& _name);
    /// Starts the script that a table names. Returns its slot, or -1 when there is none.
    static int CalcSkl_EvtSet(int _id, int _p, eBtl_Evt _e);
    /// Runs the begin or the end scripts of the area and of the encounter.
    void PlayEncounterScripts(bool _is_begin);

    /// Returns the slot that the event took, or -1 when all are taken.
    int EvtKeep_Register(const cEvtKeep& _evt);
    /// Plays one frame of the kept events. Returns true while they hold the battle.
    bool Talk_Upd();
    std::optional<IBattleScene::sSpeaker> FindSpeaker(bool _is_aly, bool _by_id, int _tgt, bool _or_first_alive) const;

    /// Fades the living enemies out and says that they ran. The turn state stays as it is.
    void TurnChange_EnyEsc();

    // The entrance of a quest enemy

    /// Returns the slot of the first quest enemy, or -1.
    int FindQuestEnemy() const;
    void QuestEff_Proc_Init();
    void QuestEff_Proc_After();

private:
    bool EvtKeep_CheckWait();
    bool EvtKeep_Push();
    void EvtKeep_PlayEffect(const cEvtKeep& _evt);
    Object& GetTalkPlace(bool _is_aly, int _p) const;

    std::array<cEvtKeep, EVT_KEEP_LENGTH> m_evt_keeps;
    /// The effect that is being waited for, or -1.
    int m_evt_keep_eff_p = -1;
    float m_evt_keep_wait_timer = 0;
};
