/*
 * Drives a cursor that moves between buttons along a grid written as text, fed by a simulated pad.
 * Make creates one button for each letter and gives the grid to a BtnConnector; Press plays one
 * stroke and returns where the cursor stands, a being 0, b 1 and so on. In the grid a comma begins
 * a new row, a dash leaves a cell empty and a repeated letter is one large button.
 */
#include "ui/cursor/BtnConnector.h"

#include "platform/interface/CanvasGroup.h"
#include "ui/UIFixture.h"

namespace {

class BtnConnectorTest : public UIFixture {
protected:
    /// Buttons by the letters of a grid, which all write their place in the alphabet.
    BtnConnector& Make(const std::string& grid) {
        Object& screen = Add(*m_canvas, "screen", {0, 0, 960, 540});
        float x = 0;
        // Stops at the first letter that the grid lacks, so a grid must use its letters from a on
        // without a gap. The buttons all stand in one row on the screen, whatever the grid says,
        // so a right move can't come from their places.
        for (char name = 'a'; grid.find(name) != std::string::npos; ++name, x += 60) {
            AddSelect<Btn_Default>(screen, std::string(1, name), {x, 0, 50, 50}, name - 'a');
        }
        Add(screen, "cursor", {0, 0, 10, 10});
        // The screen is off while the grid and the cursor picture are set, so the connector wakes
        // with both in place.
        screen.SetActive(false);
        BtnConnector& made = screen.Add<BtnConnector>();
        made.m_grid = grid;
        made.m_self.m_cursor.m_cursor = screen.Child("cursor")->Get<UIRect>();
        screen.SetActive(true);
        made.Initialize();
        return made;
    }
    Button& At(char name) { return *m_canvas->Child(std::string("screen/") + name)->Get<Button>(); }
    static int Press(BtnConnector& cursor, Vec2 direction, bool confirm = false) {
        InputFrame input = Pad();
        input.Axes[4] = direction.x;
        // The vertical axis is positive downwards, while UP is positive here, hence the minus.
        input.Axes[5] = -direction.y;
        input.Buttons[0] = confirm;
        Frame(input);
        cursor.KeyProc();
        // A frame with the pad at rest ends the stroke; without it the next Press would count as
        // the same key still held.
        Frame(Pad());
        cursor.KeyProc();
        return cursor.GetCursorP();
    }
};
constexpr Vec2 UP{0, 1}, DOWN{0, -1}, LEFT{-1, 0}, RIGHT{1, 0};

TEST_F(BtnConnectorTest, FollowsItsGrid) {
    BtnConnector& cursor = Make("a b, c c, - d");
    EXPECT_EQ(cursor.GetCursorP(), 0);
    EXPECT_EQ(Press(cursor, RIGHT), 1);
    EXPECT_EQ(Press(cursor, DOWN), 2);
    EXPECT_EQ(Press(cursor, LEFT), 2);
    EXPECT_EQ(Press(cursor, DOWN), 3) << "below the right half of the large button";
    EXPECT_EQ(Press(cursor, UP), 2);
    // The second step up ends on a and not on b, although d lies below the right half.
    EXPECT_EQ(Press(cursor, UP), 0);
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, -1);
    Press(cursor, {}, true);
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, 0);
    Press(cursor, RIGHT, true);
    EXPECT_EQ(cursor.GetCursorP(), 1);
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, -1) << "a direction wins over confirm";
}

TEST_F(BtnConnectorTest, PassesButtonsThatCantBeUsed) {
    BtnConnector& cursor = Make("a b c d");
    At('b').Interactable = false;
    At('c').Owner().SetActive(false);
    // Both kinds of unusable button are passed, b which isn't interactable and c which is
    // inactive.
    EXPECT_EQ(Press(cursor, RIGHT), 3);
    At('d').Interactable = false;
    EXPECT_EQ(Press(cursor, LEFT), 0);
    // With b, c and d all out of use there is nowhere to go, so the cursor stays on a.
    EXPECT_EQ(Press(cursor, RIGHT), 0);
}

TEST_F(BtnConnectorTest, EntersABlockAtItsNearestUsableButton) {
    BtnConnector& cursor = Make("a, b c, d e");
    for (const int p : {1, 2, 3, 4}) cursor.m_self.m_btns[static_cast<size_t>(p)].m_attach = BtnConnector::eAttach::B;
    At('b').Interactable = false;
    // The block is b c over d e. With b out of use, d in the same column is taken before c beside
    // it; once d is out as well, c is.
    EXPECT_EQ(Press(cursor, DOWN), 3);
    Press(cursor, UP);
    At('d').Interactable = false;
    cursor.Initialize(0);
    EXPECT_EQ(Press(cursor, DOWN), 2);
}

TEST_F(BtnConnectorTest, FindsItsPlaceOnceAScreenHasFadedIn) {
    BtnConnector& cursor = Make("a b c");
    CanvasGroup& screen = m_canvas->Child("screen")->Add<CanvasGroup>();
    screen.Interactable = false;
    At('a').Owner().SetActive(false);
    cursor.Initialize();
    Frame(Pad());
    // While the group takes no input the cursor stays at 0, though a is inactive. The first frame
    // after it takes input again moves it on to b.
    EXPECT_EQ(cursor.GetCursorP(), 0);
    screen.Interactable = true;
    Frame(Pad());
    EXPECT_EQ(cursor.GetCursorP(), 1);
}

TEST_F(BtnConnectorTest, ShowsWithAControllerAndFollowsTaps) {
    BtnConnector& cursor = Make("a b c");
    const Object& picture = cursor.GetCursorRect()->Owner();
    Frame();
    EXPECT_FALSE(picture.IsActive());
    Frame(Pad());
    EXPECT_TRUE(picture.IsActive());
    // The third button reaches from x 120 to 170, so this tap lands on c.
    Touch(TouchPhase::Began, {130, 20});
    Touch(TouchPhase::Ended, {130, 20});
    EXPECT_EQ(cursor.GetCursorP(), 2);
    EXPECT_EQ(cursor.GetCursorRect()->Owner().Place.World().xy(), At('c').Owner().Place.World().xy());
    EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, 2) << "its own click stays";
    cursor.SetCursorEnable(false);
    Frame(Pad());
    EXPECT_FALSE(picture.IsActive());
}

}  // namespace
