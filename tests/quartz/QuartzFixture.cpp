/*
 * Leads the menu fixture to the quartz screens and gives the tests their pieces. Wear and Worn
 * work on the save itself and need no open menu, while Listed and CellOf read the grid and need it
 * on the screen. Records, not item ids, pass between these methods.
 */
#include "quartz/QuartzFixture.h"

#include "app/base/ConstantName.h"
#include "event/EventManager.h"
#include "platform/asset/Template.h"
#include "quartz/list/MenuQuartzScroll.h"

void QuartzFixture::OpenOverview() {
    Open();
    Tap("btn_quartz");
    Tap("eqp_btn_eqp");
    EXPECT_THAT(Template::EmptyReferences(*Menu().GetNowCanvas()), testing::IsEmpty());
}

void QuartzFixture::OpenList() {
    Open();
    Tap("btn_quartz");
    Tap("eqp_btn_enforce");
}

int QuartzFixture::Wear(int chr_id, int slot, int id) {
    const int index = Give(id);
    // Sockets begin at equipment slot 4, so socket 0 is slot 4 and socket 4 is slot 8.
    Save().Chr_SetEqp(chr_id, 4 + slot, index);
    return index;
}

std::vector<int> QuartzFixture::Worn(int chr_id) {
    const auto worn = Save().Chr_Eqp_GetQuartzes(chr_id, true, true);
    return {worn.begin(), worn.end()};
}

void QuartzFixture::OpenAllSockets() {
    for (const int flg : ConstantName::FLG_QUARTZ_RELEASE_SLOT) Game::Events().ms_EV_EF_ON(flg);
}

std::vector<int> QuartzFixture::Listed() {
    const MenuQuartzScroll& list = m_play->Get<MenuQuartzScroll>(GRID);
    std::vector<int> indexes;
    for (int place = 0; place < list.GetListLength(); ++place) indexes.push_back(list.GetEntry(place).m_index);
    return indexes;
}

std::string QuartzFixture::CellOf(int index) {
    for (const Ref<Btn_Scroll>& cell : m_play->Get<MenuQuartzScroll>(GRID).GetAllScrollBtns()) {
        // Inactive cells don't count, so a record can be in the list and still throw here.
        if (cell->Owner().IsActive() && cell->SelectIndex == index) return GRID + ("/" + cell->Owner().Name);
    }
    throw std::runtime_error("no cell shows the record " + std::to_string(index));
}

void QuartzFixture::CloseAndLoadAutosave() {
    m_play->CloseMenu();
    m_play->Step(30);
    EXPECT_TRUE(Save().SaveLoadProc(false, SaveDataManager::FILE_AUTO));
}
