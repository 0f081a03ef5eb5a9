/*
 * Keeps the number of the current tab and turns presses on tabs and arrows into changes of it. An
 * arrow doesn't change the number itself: it presses the neighbouring tab's button, whose event
 * later comes back through Press, and only there is the new number stored. One of the two
 * initializers must run first, since they gather the list of tabs.
 */
#include "menu/common/MenuTabs.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/interface/UIRect.h"
#include "ui/button/BtnGroupCtrl.h"
#include "ui/button/Btn_Tab.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(MenuTabs)

void MenuTabs::CollectTabs() {
    // A pushed tab moves in front of its siblings, so the order in the tree says nothing.
    std::vector<Btn_Tab*> tabs = Owner().AllBelow<Btn_Tab>(true);
    // The rest of the class indexes this list by tab number, which works as long as the identities
    // in the row run on from Menu_Common_Tab_0 without a gap.
    std::ranges::sort(tabs, {}, &Btn_Tab::UniqueType);
    m_tab_btns.assign(tabs.begin(), tabs.end());
}

void MenuTabs::InitializeWithOnly(const std::vector<int>& _tabs) {
    constexpr float FIRST_X = 90, TAB_PITCH = 190, ARROWS_WIDTH = 184;
    CollectTabs();
    for (const Ref<Btn_Tab>& btn : m_tab_btns) btn->Owner().SetActive(false);
    float width = 0;
    for (const int tab : _tabs) {
        Object& shown = m_tab_btns.at(static_cast<size_t>(tab))->Owner();
        shown.SetActive(true);
        // Two tabs stand at 90 and 280, and the row becomes 2 * 190 + 184 = 564 wide.
        Util_Extension::SetAnchoredPositionX(*shown.Get<UIRect>(), FIRST_X + width);
        width += TAB_PITCH;
    }
    Util_Extension::SetSizeDeltaW(*Get<UIRect>(), width + ARROWS_WIDTH);
    m_list_arrow->SetActive(_tabs.size() > 1);
    for (BtnGroupCtrl* group : Owner().AllBelow<BtnGroupCtrl>(true)) group->ReRegister();
    // Needs at least one entry in _tabs, as front() of an empty vector is undefined.
    Initialize(_tabs.front());
}

void MenuTabs::Initialize(int _tab) {
    CollectTabs();
    // Stored before the press below, so that the event of that press finds the tab already current
    // and Press reports no change.
    m_tab = _tab;
    Btn_Tab& tab = *m_tab_btns.at(static_cast<size_t>(_tab));
    tab.SetSkipTime(true);
    tab.BtnProcCancelSE();
    tab.SetSkipTime(false);
}

void MenuTabs::KeyProc() {
    PadShortcuts({{GamePadController::Key::L1, m_left}, {GamePadController::Key::R1, m_right}});
}

void MenuTabs::SideKeyProc() {
    PadShortcuts({{GamePadController::Key::Left, m_left}, {GamePadController::Key::Right, m_right}});
}

bool MenuTabs::Press(eButtonUniqueType _uniq) {
    if (_uniq == eButtonUniqueType::Menu_Common_Next) PushNeighbour(1);
    if (_uniq == eButtonUniqueType::Menu_Common_Prev) PushNeighbour(-1);
    const int tab = static_cast<int>(_uniq) - static_cast<int>(eButtonUniqueType::Menu_Common_Tab_0);
    // With 3 tabs, Tab_0 + 2 passes as tab 2, while Tab_0 + 3 is refused.
    if (tab < 0 || tab >= static_cast<int>(m_tab_btns.size())) return false;
    return std::exchange(m_tab, tab) != tab;
}

void MenuTabs::PushNeighbour(int _step) {
    const int last = static_cast<int>(m_tab_btns.size()) - 1;
    // Walks past hidden tabs and ends on coming back to the current one, so nothing is pressed
    // when no other tab is shown.
    for (int tab = Util::Clamp_Loop(m_tab + _step, 0, last); tab != m_tab;
         tab = Util::Clamp_Loop(tab + _step, 0, last)) {
        Btn_Tab& btn = *m_tab_btns[static_cast<size_t>(tab)];
        if (btn.Owner().IsActiveInScene()) return btn.BtnProcCancelSE();
    }
}
