#pragma once

#include "platform/object/Component.h"

class MapNameController;
class QuestTags;

/// Decides when the map's name banner and the quest tags play. Both wait until the player really sees the field: no
/// script, fade, scene change or load runs.
class Map_Tag : public Component {
public:
    /// Says what the next Proc plays. No banner plays after a battle, nor between two maps that count as one place;
    /// each floor of the dungeon has its own.
    void Register(int _map_p, bool _is_map_load, bool _is_btl_after, bool _skip_map_name);
    /// Starts waiting for the field. While the interface is switched off, the start is put off.
    void Proc();
    /// Makes a start that was put off, once the interface is on again. Called in each walking frame.
    void CheckNeedProc();
    void Tag_SaveLoadReset() { m_need_proc_temp = false; }
    /// Ends whatever plays. A start that was still waiting is put off, so a map that opens with an event scene shows
    /// its name afterwards.
    void Stop();

private:
    void KillTask();
    static bool IsProcWaiting();
    Task RootProc_Async();

    Ref<MapNameController> m_name_ctrl;
    Ref<QuestTags> m_qst_ctrl;
    FIELDS(m_name_ctrl, m_qst_ctrl)

    TaskRef m_root_task, m_name_task, m_qst_task;
    int m_map_p = -1;  // the row of the map that was registered last
    bool m_name_enable = false, m_name_started = false, m_is_btl_after = false;
    bool m_need_proc_temp = false;  // a start was put off
};
