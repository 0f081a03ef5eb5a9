#pragma once

#include <vector>

#include "platform/object/Component.h"

class Btn_Tab;
enum class eButtonUniqueType;

/// Knows which tab of a TabRow is current, and stands on that row. Tab n is the one with the identity
/// Menu_Common_Tab_0 + n. The arrows and shoulder keys go round the tabs that are shown.
class MenuTabs : public Component {
public:
    /// Makes a tab current and lets it look pushed, without a sound.
    void Initialize(int _tab = 0);
    /// Turns the shoulder keys into presses on the arrows.
    void KeyProc();
    /// Takes the identity that the screen read from the latch. Returns true when another tab has become current.
    /// An arrow only presses the neighbouring tab, whose own event comes a frame later.
    bool Press(eButtonUniqueType _uniq);
    int GetTab() const { return m_tab; }

private:
    void PushNeighbour(int _step);

    Ref<Object> m_left, m_right;
    FIELDS(m_left, m_right)
    std::vector<Ref<Btn_Tab>> m_tab_btns;
    int m_tab = 0;
};
