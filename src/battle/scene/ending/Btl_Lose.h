#pragma once

#include "battle/scene/BattlePart.h"

class BtnConnector;
class CanvasGroup;

/// The screen after a defeat, with its choice between the title and another try. A battle that the story lets the
/// party lose, and every battle of a dungeon run, returns to the field without it.
class Btl_Lose : public BattlePart {
public:
    /// The select index of a button.
    enum class eBtn { TitleBack = 0, Retry = 2 };

    /// Decides between the screen and the way back to the field.
    void Proc_First();
    /// Starts the screen unless it is running. It ends by leaving the scene.
    void Proc_Main();

    Ref<Object> m_canvas;
    Ref<CanvasGroup> m_filter, m_cvs_gp;
    Ref<BtnConnector> m_hk;
    FIELDS(m_canvas, m_filter, m_cvs_gp, m_hk)

private:
    Task Proc_Async();
    Task Ask_Async(eBtn _btn);
    void Confirm();

    TaskRef m_task;
    bool m_is_confirmed = false;
};
