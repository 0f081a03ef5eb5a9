/*
 * Checks a scrolling list that shows many entries with few cells, along with the cursor, the drags
 * and the guide that work on it. Make builds the view, the content with its layout and the cells,
 * and then creates the list; Grid hands those cells to a GridConnecter. The tests scroll by moving
 * the content, by ShowEntry or with the cursor. Afterwards they ask the cells which entry they
 * show, since a cell isn't tied to one entry.
 */
#include "ui/list/ScrollCustom.h"

#include "ui/UIFixture.h"
#include "ui/cursor/GridConnecter.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/Btn_Scroll.h"
#include "ui/list/Parent_BtnScroll.h"
#include "ui/list/ScrollRectCustom.h"

namespace {

/// Shows numbers.
class NumberList : public ScrollCustom {
public:
    int Count = 0;
    int GetListLength() const override { return Count; }

protected:
    // Writes the entry into the cell twice, as its own position and as its select value, so that a
    // click on the cell leaves the number of the entry in UIManager.
    void SetNodeUnique(int _index, Object& _node) override {
        Btn_Scroll& cell = *_node.Get<Btn_Scroll>();
        cell.m_self_p = cell.SelectIndex = _index;
    }
    void SetNodeCreateLength(int) override { NodeCreateLengthSetup(Count); }
};

constexpr float CELL = 90, GAP = 10;

class ListTest : public UIFixture {
protected:
    NumberList& Make(int entries, int cells, int columns, float view_height) {
        Object& view = Add(*m_canvas, "view", {0, 0, 800, view_height});
        // The view stays off until scroll, layout, list and cells are all wired. CreateList comes
        // after it is switched on, and one more frame runs before a test looks at the list.
        view.SetActive(false);
        view.Add<RectMask>();
        view.Add<Image>();
        ScrollRectCustom& scroll = view.Add<ScrollRectCustom>();
        scroll.Viewport = view.Get<UIRect>();
        Object& content = Add(view, "content", {0, 0, 800, 100});
        // Content hangs from the upper left corner of the view, so raising its anchored y by some
        // amount scrolls the list down by the same amount.
        content.Get<UIRect>()->SetAnchors({0, 1}, {0, 1});
        content.Get<UIRect>()->SetPivot({0, 1});
        auto& layout = content.Add<DirectionalLayoutGroupCustom>();
        layout.m_direction = columns > 1 ? DirectionalLayoutGroupCustom::eDirection::Horizontal
                                         : DirectionalLayoutGroupCustom::eDirection::Vertical;
        layout.m_constraint_count = columns;
        // With several columns the vertical space is the pitch from line to line, with one column
        // it is the gap between cells. Either way the rows begin 100 apart.
        layout.m_space = {GAP, columns > 1 ? CELL + GAP : GAP};
        content.Add<Parent_BtnScroll>();
        auto& list = content.Add<NumberList>();
        list.m_row_cnt = columns;
        list.Count = entries;
        for (int i = 0; i < cells; ++i) {
            AddButton<Btn_Scroll>(content, std::to_string(i), {0, 0, 200, CELL},
                                  [](Btn_Scroll& cell) { cell.ActionType = eButtonActionType::List; });
        }
        view.SetActive(true);
        list.CreateList();
        Frame();
        return list;
    }
    static GridConnecter Grid(NumberList& list) {
        GridConnecter grid;
        // Both axes loop within themselves: a step past the end of a column comes back in that
        // column, and likewise in a row.
        grid.Register(list.GetAllScrollBtns(), list.Count, 0, GridConnecter::eDir::Vert, list.m_row_cnt,
                      GridConnecter::eMove::SameAxisLoop, GridConnecter::eMove::SameAxisLoop, list);
        return grid;
    }
    /// The entries that are seen, from top to bottom, also in part.
    static std::vector<int> Seen(const NumberList& list) {
        std::vector<int> found;
        const Rect view = list.GetParentRect().InWorld();
        for (const auto& cell : list.GetAllScrollBtns()) {
            // Nothing is sorted here, so the order of the result is the order in which the list
            // keeps its cells.
            if (cell->Owner().IsActive() && cell->GetRect().InWorld().Overlaps(view)) found.push_back(cell->m_self_p);
        }
        return found;
    }
};

// The cell needs only to be active and may lie outside the view. An entry without a cell throws,
// so a test stops there and can't go on with a wrong cell.
Btn_Scroll& CellOf(const ScrollCustom& list, int entry) {
    for (const Ref<Btn_Scroll>& cell : list.GetAllScrollBtns()) {
        if (cell->Owner().IsActive() && cell->m_self_p == entry) return *cell;
    }
    throw std::runtime_error("no cell shows entry " + std::to_string(entry));
}

TEST_F(ListTest, CursorGoesRoundTheWholeListAndStaysInView) {
    // The cases include fewer entries than cells, one entry more than cells, last rows that aren't
    // full and a view exactly one cell high.
    struct Case {
        int Entries, Cells, Columns;
        float View;
    };
    for (const Case& c : {Case{25, 10, 1, 685}, Case{25, 10, 1, 500}, Case{5, 10, 1, 685}, Case{11, 10, 1, 690},
                          Case{40, 12, 1, 640}, Case{25, 30, 3, 685}, Case{26, 24, 3, 400}, Case{12, 9, 1, 90}}) {
        SCOPED_TRACE(testing::Message() << c.Entries << " entries, " << c.Cells << " cells in " << c.Columns
                                        << " columns, view " << c.View);
        NumberList& list = Make(c.Entries, c.Cells, c.Columns, c.View);
        GridConnecter grid = Grid(list);
        // After each direction the cursor is led back to entry 0, because the expected entries are
        // counted from there.
        for (const GridConnecter::eKey key : {GridConnecter::eKey::Down, GridConnecter::eKey::Up}) {
            const int step = key == GridConnecter::eKey::Down ? 1 : -1;
            const int rows = (c.Entries - 1) / c.Columns + 1;
            // Two presses more than there are rows take the cursor past the end and into a second
            // round.
            for (int i = 1; i <= rows + 2; ++i) {
                grid.KeyProc(key, 1);
                // The remainder of a negative number is negative, so rows is added before the
                // second one. With 25 entries in 3 columns there are 9 rows, and the first press
                // upwards gives (-1 + 9) % 9 * 3 = 24.
                const int expected = ((i * step) % rows + rows) % rows * c.Columns;
                ASSERT_EQ(grid.GetBtnSelfP(), expected) << "press " << i << " of " << step;
                ASSERT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, expected);
                const Btn_Scroll& cell = CellOf(list, grid.GetBtnSelfP());
                const Rect place = cell.GetRect().InWorld(), view = list.GetParentRect().InWorld();
                // Asked before the next frame, so the list has to scroll within KeyProc itself.
                // The cell must be in view as a whole.
                ASSERT_GE(place.y, view.y - 0.01f) << "press " << i << " of " << step;
                ASSERT_LE(place.Top(), view.Top() + 0.01f) << "press " << i << " of " << step;
                Frame();
            }
            while (grid.GetBtnSelfP() != 0) grid.KeyProc(key, 1);
        }
        list.GetParentRect().Owner().DestroyNow();
    }
}

TEST_F(ListTest, CursorFollowsATapAndOutlastsScrolling) {
    NumberList& list = Make(40, 10, 1, 500);
    GridConnecter grid = Grid(list);
    UIManager& ui = *UIManager::Instance();
    UIManager::RequestBtnClick(CellOf(list, 1).Owner());
    EXPECT_EQ(ui.GetAllBtnEvt().m_select, 1);
    // Entry 1 is scrolled far out of view, but the cursor keeps it; the next key goes on to 2 and
    // brings that back to the upper end of the view.
    list.ShowEntry(30);
    EXPECT_EQ(grid.GetBtnSelfSelectIndex(), 1);
    grid.KeyProc(GridConnecter::eKey::Down, 1);
    EXPECT_EQ(ui.GetAllBtnEvt().m_select, 2);
    EXPECT_EQ(Seen(list).front(), 2);

    // The old selection is cleared first, so the -1 below shows that SetEntry moves the cursor
    // without pressing anything.
    ui.ResetBtnData();
    grid.SetEntry(25);
    EXPECT_EQ(ui.GetAllBtnEvt().m_select, -1) << "nothing was pressed";
    EXPECT_EQ(grid.GetBtnSelfP(), 25);
    EXPECT_EQ(Seen(list).back(), 25);
}

TEST_F(ListTest, CursorBeginsOnTheFirstOfEqualCells) {
    NumberList& list = Make(5, 10, 1, 500);
    // Entries 0 and 3 now have the same select value, and the cursor must take the first of them.
    CellOf(list, 3).SelectIndex = 0;
    EXPECT_EQ(Grid(list).GetBtnSelfP(), 0);
}

TEST_F(ListTest, SidewaysStaysInTheRow) {
    using eKey = GridConnecter::eKey;
    NumberList& list = Make(10, 12, 3, 500);
    GridConnecter grid = Grid(list);
    struct Step {
        int From;
        eKey Key;
        int To;
        bool Loops;
    };
    // Ten entries leave 9 alone in the last row, so a sideways key stays there and still counts as
    // a loop. Below 8 there is no entry 11, so Down goes to 2, the top of its column, and this
    // isn't marked as a loop.
    for (const Step& s : {Step{0, eKey::Right, 1, false}, Step{2, eKey::Right, 0, true}, Step{3, eKey::Left, 5, true},
                          Step{9, eKey::Right, 9, true}, Step{9, eKey::Left, 9, true}, Step{8, eKey::Down, 2, false},
                          Step{1, eKey::Up, 7, false}}) {
        grid.SearchBtnP(s.From);
        grid.KeyProc(s.Key, 1);
        EXPECT_EQ(grid.GetBtnSelfP(), s.To) << "from " << s.From;
        EXPECT_EQ(grid.m_is_loop, s.Loops) << "from " << s.From;
    }
    // One step past the last entry gives 1 and not 0; one step before the first gives the last.
    EXPECT_EQ(grid.CorrectLoopP(9, 1), 1);
    EXPECT_EQ(grid.CorrectLoopP(0, -1), 9);
}

TEST_F(ListTest, CellsComeBackAtTheOtherEnd) {
    NumberList& list = Make(25, 10, 1, 685);
    UIRect& content = list.GetSelfRect();
    EXPECT_FLOAT_EQ(content.SizeDelta().y, 25 * (CELL + GAP) - GAP);
    EXPECT_EQ(Seen(list), (std::vector<int>{0, 1, 2, 3, 4, 5, 6}));
    // 1805 is the very end, 2490 - 685. The jump to it from 790 is longer than the 1000 that ten
    // rows cover, so every cell needs a new entry at once.
    for (const float y : {150.0f, 790.0f, 1805.0f, 1300.0f, 20.0f, 0.0f}) {
        content.SetAnchored({0, y});
        list.Proc_Upd();
        std::vector<int> expected;
        for (int i = 0; i < 25; ++i) {
            // Distance of the entry's upper edge below that of the view. At y 150 entry 1 reaches
            // from -50 to 40 and is still seen, while entry 0 ends at -60 and isn't.
            const float top = static_cast<float>(i) * (CELL + GAP) - y;
            if (top < 685 && top + CELL > 0) expected.push_back(i);
        }
        EXPECT_EQ(Seen(list), expected) << y;
    }

    // A list is emptied before it is created anew with another length, and a length of zero has to
    // work as well.
    list.RemoveList();
    EXPECT_TRUE(list.GetAllScrollBtns().empty());
    list.Count = 3;
    list.CreateList();
    EXPECT_EQ(Seen(list), (std::vector<int>{0, 1, 2}));
    list.RemoveList();
    list.Count = 0;
    list.CreateList();
    EXPECT_TRUE(Seen(list).empty());
}

TEST_F(ListTest, ShortDragClicksOnlyTheCellWhereItBegan) {
    // From is where the finger begins and Way how far it goes sideways. From 300 a way of 40 still
    // clicks, but 60 doesn't, though it ends at 360 on the same cell. From 390 a way of 40 ends at
    // 430, on no cell, and selects nothing.
    struct Case {
        float From, Way;
        int Select;
    };
    // The second cell of a row reaches from 210 to 410.
    for (const Case& c : {Case{300, 0, 1}, Case{300, 4, 1}, Case{300, 40, 1}, Case{300, 60, -1}, Case{390, 40, -1}}) {
        NumberList& list = Make(25, 30, 3, 500);
        int clicks = 0;
        for (const Ref<Button>& cell : list.GetAllBtns()) cell->OnClick.Add(list, [&clicks] { ++clicks; });
        const Vec2 from{c.From, 450};
        Touch(TouchPhase::Began, from);
        for (int i = 1; i <= 4; ++i) Touch(TouchPhase::Moved, from + Vec2{c.Way * static_cast<float>(i) / 4, 0});
        Touch(TouchPhase::Ended, from + Vec2{c.Way, 0});
        // Handlers sit on all the cells, so a count of one also shows that no second cell was
        // clicked.
        EXPECT_EQ(clicks, c.Select < 0 ? 0 : 1) << c.From << " by " << c.Way;
        EXPECT_EQ(UIManager::Instance()->GetAllBtnEvt().m_select, c.Select) << c.From << " by " << c.Way;
        list.GetParentRect().Owner().DestroyNow();
    }
}

TEST_F(ListTest, GuideGlidesToThePressedCellAndFollowsTheList) {
    NumberList& list = Make(25, 10, 1, 685);
    Parent_BtnScroll& guide = *list.Get<Parent_BtnScroll>();
    // The guide belongs to the view and not to the content, so scrolling doesn't carry it along;
    // it has to follow the cell by itself.
    Object& frame = Add(list.GetParentRect().Owner(), "guide", {0, 0, 10, 10});
    guide.m_traking_tgt = frame.Get<UIRect>();
    guide.Reset();
    const auto height = [&frame] { return frame.Place.World().y; };
    const auto cell = [&list](size_t i) { return list.GetAllScrollBtns()[i]->Owner().Place.World().y; };
    EXPECT_FLOAT_EQ(height(), cell(0));
    UIManager::RequestBtnClick(list.GetAllScrollBtns()[3]->Owner());
    Frame();
    // World y grows upwards and cell 3 lies below cell 0. After one frame the guide is strictly
    // between them, so it glides and doesn't jump.
    EXPECT_LT(height(), cell(0));
    EXPECT_GT(height(), cell(3));
    for (int i = 0; i < 6; ++i) Frame();
    EXPECT_FLOAT_EQ(height(), cell(3));
    // Once it has arrived, a scroll of 70 is followed within a single frame, without another
    // glide.
    list.GetSelfRect().SetAnchored({0, 70});
    Frame();
    EXPECT_FLOAT_EQ(height(), cell(3));
}

}  // namespace
