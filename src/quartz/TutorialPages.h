#pragma once

#include "platform/object/Component.h"

/// Shows its children, which are TutorialBalloons, one after the other. A tap anywhere or Circle turns the page.
class TutorialPages : public Component {
public:
    /// Shows the first page. The parent must be active.
    void Begin();
    /// Runs one frame, in place of the screen's own input. Returns true when the last page has been closed.
    bool MainProc();
    int GetPage() const { return m_page; }

private:
    bool IsTurnPushed() const;
    void ShowPage(int _page);

    bool m_cross_turns = false;  // the back key turns the page too
    bool m_on_click = false;     // a tap counts when the finger lifts, not when it comes down
    FIELDS(m_cross_turns, m_on_click)
    int m_page = 0;
};
