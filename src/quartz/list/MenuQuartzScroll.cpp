/*
 * Feeds the scroll's entries to the cells with one shared look, and finds pieces by their
 * inventory record for paging.
 */
#include "quartz/list/MenuQuartzScroll.h"

#include "app/base/Util.h"
#include "quartz/QuartzSockets.h"

COMPONENT(MenuQuartzScroll)

void MenuQuartzScroll::SetLook(sQuartzCellLook _look) {
    // The cells read the look only in SetCell, so they have to be refreshed for a new one to show.
    m_look = std::move(_look);
    Refresh();
}

void MenuQuartzScroll::SetCell(Object& _cell, sListEntry _entry, int) {
    _cell.Get<MenuQuartzNode>()->Setup(_entry, m_look);
}

int MenuQuartzScroll::FindIndexP(int _index) const {
    for (int place = 0; place < GetListLength(); ++place) {
        if (GetEntry(place).m_index == _index) return place;
    }
    return -1;
}

sListEntry MenuQuartzScroll::GetNeighbour(int _index, bool _next) const {
    int place = FindIndexP(_index);
    // An unknown record has place -1, and a step forward from there lands on place 0 whichever
    // direction was asked for.
    const int step = _next || place < 0 ? 1 : -1;
    // As many tries as entries make one full round, so the last one comes back to the start: a
    // lone piece is its own neighbour.
    for (int tries = 0; tries < GetListLength(); ++tries) {
        place = Util::Clamp_Loop(place + step, 0, GetListLength() - 1);
        if (QuartzSockets::IsPiece(GetEntry(place).m_index)) return GetEntry(place);
    }
    return {};
}
