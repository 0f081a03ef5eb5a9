/*
 * Numbers the buttons of all usable rows as one run of cursor slots and links each slot to its
 * neighbours. Initialize lays out the rows before LinkButtons reads their positions, and KeyProc
 * then moves the cursor along the links. The links are made only there, so Initialize has to run
 * again after rows are shown or hidden.
 */
#include "menu/common/ButtonColumn.h"

#include <algorithm>
#include <cmath>

#include "platform/interface/Button.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"
#include "ui/list/ScrollRectCustom.h"
#include "ui/list/ScrollTracking.h"

COMPONENT(ButtonColumn)

namespace {

struct sRow {
    int m_first_slot;
    std::vector<Button*> m_btns;

    int GetEndSlot() const { return m_first_slot + static_cast<int>(m_btns.size()); }
    // Compares horizontal distance only, and takes the first button on a tie. The row must have a
    // button, which FindRows ensures.
    int FindNearestSlot(const Button& _from) const {
        const auto distance = [&](const Button* btn) {
            return std::abs(btn->Owner().Place.World().x - _from.Owner().Place.World().x);
        };
        return m_first_slot + static_cast<int>(std::ranges::min_element(m_btns, {}, distance) - m_btns.begin());
    }
};

/// Returns the active rows that have buttons.
std::vector<sRow> FindRows(const Object& _content) {
    std::vector<sRow> rows;
    for (int i = 0; i < _content.ChildCount(); ++i) {
        const Object& row = *_content.ChildAt(i);
        std::vector<Button*> btns = row.AllBelow<Button>(false);
        // Skipped rows use up no slots: rows with 2, 0 and 3 buttons yield two rows, starting at
        // slots 0 and 2.
        if (row.IsActive() && !btns.empty()) rows.push_back({rows.empty() ? 0 : rows.back().GetEndSlot(), btns});
    }
    return rows;
}

}  // namespace

void ButtonColumn::Initialize() {
    m_layout->RunLayout();
    m_layout->Get<ScrollTracking>()->ReSetPosition();
    m_scroll->SetVerticalScrollBarActive();
    LinkButtons();
    m_hk->Initialize(0);
}

void ButtonColumn::LinkButtons() {
    const std::vector<sRow> rows = FindRows(m_layout->Owner());
    m_hk->Register_BtnLength(rows.empty() ? 0 : rows.back().GetEndSlot());
    for (size_t i = 0; i < rows.size(); ++i) {
        // Adding the size before subtracting 1 keeps the unsigned index from going below zero: of
        // 3 rows, row 0 has row 2 above it. A single row is its own neighbour.
        const sRow &row = rows[i], &above = rows[(i + rows.size() - 1) % rows.size()],
                   &below = rows[(i + 1) % rows.size()];
        int slot = row.m_first_slot;
        for (Button* btn : row.m_btns) {
            m_hk->Register_Btn(slot, btn, BtnConnector::ATTACH_INIT, true, btn->Owner().Child("guide"));
            m_hk->Register_Btn_MoveID(slot, above.FindNearestSlot(*btn), below.FindNearestSlot(*btn),
                                      slot > row.m_first_slot ? slot - 1 : -1,
                                      slot + 1 < row.GetEndSlot() ? slot + 1 : -1);
            ++slot;
        }
    }
}

void ButtonColumn::KeyProc() {
    m_hk->KeyProc();
    // Scrolls only on a key, or the list would be pulled back to the cursor in every frame.
    if (m_hk->GetKeyDir() != BtnConnector::eKeyDir::None) m_scroll->NodeShowPosMove_UseRect(*m_hk->GetCursorRect());
}

void ButtonColumn::SetCursorEnable(bool _enable) { m_hk->SetCursorEnable(_enable); }
