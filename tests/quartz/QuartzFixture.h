#pragma once

#include "menu/MenuFixture.h"

/// Plays the quartz screens, which it enters through the top menu.
class QuartzFixture : public MenuFixture {
protected:
    // Global ids of the sample's quartz
    static constexpr int RAW_FIRE = 400, FIRE_CRYSTAL = 401, FIRE_HEART = 402, RAW_WATER = 403, WATER_CRYSTAL = 404,
                         WIND_HEART = 405, RAW_EARTH = 406, RAW_WIND = 407, POLISHING_STONE = 514;
    static constexpr eItem_Type KIND = eItem_Type::Quartz;
    static constexpr const char *GRID = "list_cvs/view/content", *POPUP_ACTION = "unique_btns/action_0",
                                *POPUP_BACK = "quartz_delta_ctrl/panel_back_btn/back_btn";

    void OpenOverview();
    void OpenList();
    /// Gives the party a piece and puts it into a socket. Returns its record.
    static int Wear(int chr_id, int slot, int id);
    /// Returns the records in a character's sockets.
    static std::vector<int> Worn(int chr_id);
    static void OpenAllSockets();
    /// Returns the records that the open list shows, in their order.
    std::vector<int> Listed();
    /// Returns the path of the cell that shows a record.
    std::string CellOf(int index);
    /// Closes the menu, and then reads the autosave over the running game.
    void CloseAndLoadAutosave();
    void Picture(const std::string& name) { MenuFixture::Picture("quartz_" + name); }
};
