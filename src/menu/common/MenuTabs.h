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
    /// Shows only these tabs, side by side, and makes the first of them current. A single tab has no arrows.
    void InitializeWithOnly(const std::vector<int>& _tabs);
    /// Turns the shoulder keys into presses on the arrows.
    void KeyProc();
    /// The same for left and right, on screens that have no other use for them.
    void SideKeyProc();
    /// Takes the identity that the screen read from the latch. Returns true when another tab has become current.
    /// An arrow only presses the neighbouring tab, whose own event comes a frame later.
    bool Press(eButtonUniqueType _uniq);
    int GetTab() const { return m_tab; }

private:
    void CollectTabs();
    void PushNeighbour(int _step);

    Ref<Object> m_left, m_right, m_list_arrow;
    FIELDS(m_left, m_right, m_list_arrow)
    std::vector<Ref<Btn_Tab>> m_tab_btns;
    int m_tab = 0;
};
