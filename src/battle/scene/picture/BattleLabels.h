#pragma once

#include <vector>

#include "battle/scene/BattlePart.h"

class ActionViewController;
struct sLogEntry;
enum class eBtl_ActView : int;

/// The pool of labels that rise over a combatant. A record reserves one, and its command shows and frees it.
class BattleLabels : public BattlePart {
public:
    /// Reserves a free label, or a new one, and returns its index.
    int ActView_GetCreateArrP();
    /// Fills a label, still transparent. Returns its place: `_pos`, moved as far as needed to stay in view.
    Vec3 ActView_Initialize(int _p, Vec3 _pos, eBtl_ActView _e, int _val, int _val2);
    /// Fades and raises a label by its progress from 0 to 1.
    void ActView_Proc(int _p, float _rate, Vec3 _pos);
    void ActView_Finish(int _p);
    /// Writes an entry into the battle log.
    void Log_Add(const sLogEntry& _entry);
    void Log_ProcStart();

    Ref<Object> m_action_view_space;
    FIELDS(m_action_view_space)

private:
    std::vector<Ref<ActionViewController>> m_act_view_objs;
};
