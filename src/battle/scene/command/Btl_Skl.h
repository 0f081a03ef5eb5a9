#pragma once

#include "battle/scene/BattlePart.h"

class SkillUIController;

/// The skill window of an ally's command. A usable skill that is confirmed leads on to target selection.
class Btl_Skl : public BattlePart {
public:
    void Initialize();
    /// Opens the window for the acting ally. Without `_new_create` the list is as it was left.
    void Open(bool _new_create);
    bool Skl_CheckEnable() const { return m_canvas->IsActive(); }
    /// Runs one frame of the open window.
    void Skl_MainProc();

    /// Notes the skill that the ally is going to use.
    void Remember(int _skl_id, int _skl_grp);
    int GetSklID() const { return m_skl_id; }
    int GetSklGroup() const { return m_skl_grp; }

    Ref<Object> m_canvas;
    Ref<SkillUIController> m_skl_ui;
    FIELDS(m_canvas, m_skl_ui)

private:
    void SetEnable(bool _enable);
    void Func_Back(bool _hide_back_btn);

    int m_skl_id = -1, m_skl_grp = -1;
};
