#pragma once

#include <vector>

#include "battle/scene/BattlePart.h"

class ActionViewController;
class Chr_Root;
struct sLogEntry;
enum class eBtl_ActView : int;

/// The pool of labels that rise over a combatant. A record reserves one, and its command shows and frees it.
class BattleLabels : public BattlePart {
public:
    /// Reserves a free label, or a new one, and returns its index.
    int ActView_GetCreateArrP();
    /// Fills a label, still transparent. Returns from where it rises to a place beside the combatant, in view, where it
    /// covers nobody.
    Vec3 ActView_Initialize(int _p, const Chr_Root& _chr, eBtl_ActView _e, int _val, int _val2);
    /// Fades and raises a label by its progress from 0 to 1.
    void ActView_Proc(int _p, float _rate, Vec3 _pos);
    void ActView_Finish(int _p);
    /// Writes an entry into the battle log.
    void Log_Add(const sLogEntry& _entry);
    void Log_ProcStart();

    Ref<Object> m_action_view_space;
    FIELDS(m_action_view_space)

private:
    Rect FindPlace(Vec2 _size, const Chr_Root& _chr, float _step) const;

    std::vector<Ref<ActionViewController>> m_act_view_objs;
    std::vector<Rect> m_bars;  // where each label in use comes to rest
};
