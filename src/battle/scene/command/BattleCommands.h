#pragma once

#include "battle/rules/BattleEnums.h"
#include "battle/scene/BattlePart.h"

class AutoLabel;

/// What the player does outside target selection: an ally's command, and the option bar at almost any time.
class BattleCommands : public BattlePart {
public:
    /// Hides the menus.
    void Initialize();
    /// Follows the back key and reads the option bar. The scene calls it at the start of every frame.
    void FrameProc();

    /// Prepares the command of the ally whose turn it is. In auto mode it completes it at once.
    void Cmd_Init_Turn();
    /// Runs one frame of the command.
    void Cmd_Turn();
    /// Gives the acting ally its action, takes the menu away and lets the turn go on. An attack or skill uses what the
    /// skill window remembers.
    void TurnTarget_AlyChange(eBtl_Act _act, bool _tgt_aly, int _tgt_p);
    /// Takes the menu away when the party surrenders.
    void Tgt_TurnStartPrevSetup();

    /// Shows or hides the option bar; with `_initialize` its pictures are brought up to date.
    void CMD_SetOptionEnable(bool _enable, bool _initialize);
    /// Closes the log window and switches its button off.
    void CloseLog();

    /// Returns true in the frame in which the back key goes down, so that one press never acts twice.
    bool PushAndroidBackKey() const { return m_back_key_pushed; }
    /// Tells the player at such a press that the key does nothing here.
    void PushAndroidBackKey_Toast() const;

    Ref<AutoLabel> m_auto_label;
    FIELDS(m_auto_label)

private:
    void QueueActorMark();
    void QueueMenu();
    void SetAction(eBtl_Act _act, bool _tgt_aly, int _tgt_p);
    void Cmd_KeyProc();
    void Cmd_Begin(int _btn);

    bool IsOptionBlocked() const;
    void Cmd_ProcOpt();
    void CMD_PushSpdBtn();
    void CMD_SetSpdSprite();
    void SetLogMode(bool _is_open);
    void Log_InputProc();

    /// Whether the skill window has been filled in this turn.
    bool m_skl_listed = false;
    bool m_back_key_held = false, m_back_key_pushed = false;
};
