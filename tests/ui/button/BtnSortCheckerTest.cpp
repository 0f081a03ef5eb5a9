/*
 * Checks how filter options switch bits in a panel that records their calls. Both options get the
 * same two 32-bit words from the panel, and a click changes a bit there and calls the panel, whose
 * trace keeps the order.
 */
#include "ui/button/BtnSortChecker.h"

#include "platform/interface/Text.h"
#include "ui/UIFixture.h"
#include "ui/button/IFilterPanel.h"

namespace {

/// A panel that notes what its options ask for.
class Panel : public Component, public IFilterPanel {
public:
    std::array<int32_t, 2> Bits{};
    std::string Trace;
    std::span<int32_t> FilterBits(int, int) override { return Bits; }
    void ChildAllSet(BtnSortChecker&, int, int, bool _enable) override { Trace += _enable ? "all " : "none "; }
    void RootEnable(BtnSortChecker&, int, int) override { Trace += "on "; }
    void RootDisable(BtnSortChecker&, int, int) override { Trace += "off "; }
};

TEST_F(UIFixture, FilterOptionsSwitchTheirBits) {
    Object& object = Add(*m_canvas, "panel", {0, 0, 300, 300});
    Panel& panel = object.Add<Panel>();
    const auto make = [&object](int select) -> BtnSortChecker& {
        BtnSortChecker& option =
            AddButton<BtnSortChecker>(object, "option", {0, 0, 100, 100}, [](BtnSortChecker& button) {
                button.ActionType = eButtonActionType::Select;
                button.m_name = button.Owner().Add<Text>();
                button.m_check_img = button.Get<Image>();
            });
        option.Setup(u"option", 5, select, 0, 0);
        return option;
    };
    BtnSortChecker &all = make(0), &last = make(40);
    // After their setup both options are on. Select 40 lies in the second word, since 40 = 32 + 8,
    // and so holds bit 8 there.
    EXPECT_EQ(panel.Bits, (std::array<int32_t, 2>{1, 1 << 8}));
    UIManager::RequestBtnClick(last.Owner());
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, 40);
    UIManager::RequestBtnClick(last.Owner());
    UIManager::RequestBtnClick(all.Owner());
    // The last option was clicked off and on again, so its bit is back. The one click on select 0
    // clears bit 0 and asks for none; this panel only notes that request, so bit 8 stays.
    EXPECT_EQ(panel.Bits, (std::array<int32_t, 2>{0, 1 << 8}));
    EXPECT_EQ(panel.Trace, "off on none ");
}

}  // namespace
