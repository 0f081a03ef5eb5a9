#pragma once

#include <vector>

#include "platform/object/Component.h"

class Canvas;
class TutorialBalloon;
class TutorialPages;

/// The stages of the quartz tutorial that run on the overview of the sockets. The event flags say which one is due. It
/// stands on the dark layer, which takes every tap that doesn't hit a lifted window.
class QuartzTutorial : public Component {
public:
    /// Starts the stage that is due and returns true, or hides the layer.
    bool Begin();
    /// Runs one frame of the balloons. Returns true when the last one has been closed.
    bool MainProc();
    /// Returns true while the layer is shown.
    bool IsEnable() const { return Owner().IsActive(); }

private:
    std::vector<Ref<TutorialPages>> m_stages;
    Ref<TutorialBalloon> m_sel_hint;
    Ref<Object> m_bonus_hand;
    Ref<Canvas> m_socket_cvs, m_bonus_cvs;
    FIELDS(m_stages, m_sel_hint, m_bonus_hand, m_socket_cvs, m_bonus_cvs)
    Ref<TutorialPages> m_active_stage;
    int m_layer_order = 0;  // as authored
};
