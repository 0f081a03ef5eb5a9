#pragma once

#include <functional>

#include "menu/MenuBaseController.h"

class ConfigGameTab;
class ConfigOtherTab;
class MenuTabs;

/// The settings screen of the pause menu and of the title. A change is stored in the save data at once; writing the
/// file is left to whoever opened the screen.
class MenuConfigController : public MenuBaseController {
public:
    /// `_func_back` may destroy the screen. Without `_func_title_back` there is no row that leads to the title.
    void Initialize(std::function<void()> _func_back, std::function<void()> _func_data_change = {},
                    std::function<void()> _func_title_back = {});
    /// Returns false in the frame in which back was pressed.
    bool MainProc() override;

protected:
    void OnOpen() override;

private:
    enum class eProc { Game, Other };

    bool IsGameTab() const;
    void ShowTab();

    Ref<MenuTabs> m_tabs;
    Ref<ConfigGameTab> m_game_space;
    Ref<ConfigOtherTab> m_other_space;
    FIELDS(m_tabs, m_game_space, m_other_space)
    std::function<void()> m_func_back;
};
