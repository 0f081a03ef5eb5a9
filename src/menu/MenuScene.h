#pragma once

#include <array>
#include <functional>
#include <vector>

#include "menu/eMenu.h"
#include "menu/save/MenuSaveController.h"
#include "platform/object/Component.h"
#include "savedata/SaveEnums.h"

class MapScene;
class MenuBaseController;

/// The pause menu. The field adds it to its own object, calls Initialize when the menu opens, TurnProc each frame, and
/// Free once TurnProc has returned true.
///
/// One screen is current at a time, and each lies on a layer. Going up hides the lower screen and keeps its state;
/// going down destroys the upper one. Screens never open each other: they fill in the hand-over and call ChangeMenu.
class MenuScene : public Component {
public:
    using eMenu = ::eMenu;

    // For the field

    void Initialize(MapScene* _map);
    /// Runs one frame. Returns true once the menu has closed; its fade to black may still be running.
    bool TurnProc();
    /// Destroys all screens, and autosaves if one of them asked for it.
    void Free();
    /// Closes the menu from any screen, and turns pointer input off at once.
    void FinishMenu();

    // For the screens

    /// Fades to another screen over the next frames. `_add_layer` lifts the screen being left (`_add_prev`) or entered
    /// (`_add_next`) above its usual layer; `_remove_force` destroys the screen being left even when going up.
    void ChangeMenu(eMenu _state, bool _remove_force = false, int _add_layer = 0, bool _add_prev = false,
                    bool _add_next = true);
    /// Asks for an autosave when the menu closes. A menu that a script opened never autosaves.
    void SetAutoSaveEnable();
    /// Autosaves and leaves for the title, or stays when that fails.
    void RequestTitleBack();
    /// Closes the menu and has the field load a save file.
    void RequestLoad(int _fileNumber);
    bool IsEvtMenu() const;  ///< a script opened the menu
    MapScene* GetMap() const;
    eMenu GetState() const { return m_menu_state; }
    /// Returns true while the current screen takes input: no change is under way and the menu is not closing.
    bool IsSettled() const;

    Object* GetCanvas(eMenu _state, bool _need_add_layer) const;
    int GetCanvasLayer(eMenu _state, bool _is_add_layer) const;
    Object* GetNowCanvas() const;

    // For event scripts

    void Top_MenuEnd();       ///< closes the menu as the top menu's back button does
    bool IsTopReady() const;  ///< the top menu's buttons have slid in
    /// Returns whether this screen is current and shows this part of itself. True for a kind that has no screen.
    bool IsOpened(eMenu _state, int _type) const;
    void SetBlocksPointer(bool _enable);  ///< whether the current screen takes pointer input

    // The hand-over: what a screen leaves for the next one before it calls ChangeMenu

    eMenu m_equ_prev_state = eMenu::Item;
    eItem_Type m_equ_type = eItem_Type::Wpn;
    int m_list_p = 0;                         ///< the character whose gear is changed
    std::function<void(bool)> m_func_enable;  ///< called with true after the gear has changed

    bool m_quartz_is_proc_equip = true;  ///< the overview of the sockets, not the list of all pieces
    eMenu m_quartz_prev_menu = eMenu::Top;
    int m_quartz_chr_p = 0;
    std::function<void(int _chr_id)> m_quartz_func_back;

    void QuartzEqp_Setup(int _chr_id, int _slot, std::function<void()> _func_release, std::vector<int> _prev_bonus);
    int m_quartz_eqp_chr_id = 0, m_quartz_eqp_slot = 0;
    std::function<void()> m_quartz_eqp_func_release;
    std::vector<int> m_quartz_eqp_prev_bonus_list;

    void QuartzEnforce_Setup(int _p, std::function<void()> _func_back);
    int m_quartz_enforce_base_item_id = -1;  ///< an inventory record
    std::function<void()> m_quartz_enforce_func_back;

    MenuSaveController::eProc m_save_e = MenuSaveController::eProc::Save;

private:
    enum class eTurn { Init, Init_Eff, Main, End, End_Eff, Fad_Wait };
    static constexpr int LAYER_LEN = 5;

    void StartFinish();
    void TurnInit();
    void TurnEndEffect();
    void TurnFadeWait();
    void FadeOut(float _time);
    Task CanvasFadeStaging(bool _is_created);

    bool CreateCanvas();
    MenuBaseController* GetNowScreen() const;
    void ClosePanels();

    Ref<MapScene> m_map;
    Ref<MenuBaseController> m_top_ctrl;
    std::array<Ref<Object>, LAYER_LEN> m_canvas_list;  // by layer; the top menu's canvas belongs to the field
    Ref<Object> m_now_canvas;
    TaskRef m_staging;
    eMenu m_menu_state = eMenu::Top, m_menu_next_state = eMenu::Top, m_menu_prev_state = eMenu::Top;
    eTurn m_turn_state = eTurn::Init;
    double m_dark_time = 0;  // when the present screen began to fade in
    bool m_is_first_turn = true;
    bool m_is_autosave = false;
    bool m_is_load_autosave = false;  // the player chose to load the autosave, which must not be overwritten first
    bool m_is_finish = false, m_is_finish_start = false;

    // The options of the latest ChangeMenu
    bool m_remove_force = false;
    int m_add_layer = 0;
    bool m_need_add_prev_layer = false, m_need_add_next_layer = true;
};
