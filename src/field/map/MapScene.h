#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "app/scene/BaseScene.h"
#include "field/map/MenuHandOver.h"
#include "menu/save/MenuSaveController.h"

class Camera;
class Canvas;
class EventManager;
class FilterUIController;
class Image;
class LeaderInput;
class MapInterface;
class MapLoader;
class Map_Minimap;
class MenuScene;
class PadController;
class Quartz_BonusController;
class Quartz_DeltaController;
class ResolutionConverter;
class ShopUIController;
class SortUIController;
class VehicleController;
enum class Closing;
enum class eButtonUniqueType;
enum class eRider : int;
enum class eTrsr : int;
namespace Use_Tools_MapTool {
class MapDataObject;
}

/// The scene in which the leader walks over a map. It runs the field's frame, and hands over to the menu (which is no
/// scene of its own), to a battle and to the title.
///
/// It is also the one address of the field for scripts and screens: most operations pass the call on to the part that
/// does the work (MapLoader, LeaderInput, VehicleController, the widgets of the interface).
class MapScene : public BaseScene {
public:
    using eRider = ::eRider;
    using Action = std::function<void()>;

    static constexpr int TURN_INIT = 0, TURN_MAIN = 1;
    static constexpr int TURN_MENU_INIT = 10, TURN_MENU = 11, TURN_MENU_FINISH_PREV = 12,
                         TURN_MENU_FINISH_FAD_WAIT = 13;
    static constexpr int TURN_BTL_INIT = 20, TURN_BTL = 21, TURN_BTL_AFTER = 22;
    static constexpr int TURN_TITLE_BACK_AFTER = 99;

    /// Returns the field scene, or null while another scene is open.
    static MapScene* Current();

    int GetTurnState() const { return m_turn_state; }

    // Whoever has opened something finishes first. The first of these keeps that rule for the field, the second for the
    // scripts.

    /// Returns true while the player walks about: no window is open or asked for, and no script holds the player. Only
    /// then does the field start anything by itself, a talk, a chest, a warp or an encounter, and the wind blow.
    bool IsPlayerFree() const;
    /// Clears the way for a script that needs the player or leads elsewhere: the player's own question and map close as
    /// if declined. Returns false while the script has to wait: for the menu, the shop, the item window or a vehicle
    /// that is being boarded or left, or because the field is already being left.
    bool MakeWay();
    /// Returns true while a balloon or a window waits for the player.
    bool IsWindowOpen() const;
    /// Returns true while a script holds the input or leads the player somewhere.
    bool IsPlayerHeld() const;
    bool IsInMenu() const { return m_turn_state >= TURN_MENU_INIT && m_turn_state <= TURN_MENU_FINISH_FAD_WAIT; }

    /// Returns true once the start event of the last map load is no longer pending.
    bool CheckMapFirstEventEnd() const;
    bool m_backkey_repeat_cancel = false;  ///< the rest of this press of the back key does nothing on the field

    // Loading maps

    /// Loads a map and everything on it. `_locat_number` -1 is the first location; `_s_map` is the map's data when the
    /// caller has it already. It counts 11 steps of the loading job around it, or 4 after a battle.
    Task Load_MapData(std::u16string _map_name, int _locat_number, bool _come_back_btl, bool _use_save_data,
                      std::shared_ptr<Use_Tools_MapTool::MapDataObject> _s_map, bool _rider_off);
    /// Starts the loading job of a map change. Returns false, doing nothing, while another one runs.
    bool Load_RequestMapChange(const std::u16string& _map_name, int _locat_number, bool _use_fade,
                               bool _rogue_like_next, bool _rider_off, bool _from_evt);
    bool Load_IsProc() const;
    /// Records a load that is carried out when the menu closes.
    void Load_Register(bool _use_save_data, int _file_index, const std::u16string& _map_name, int _locat_index,
                       bool _newgame);
    void Load_Disable() { m_menu.Load.reset(); }
    /// Removes the darkness of the last map. It needs no open field.
    static void Light_Destroy();
    /// Copies the map and the leader's place into the save data.
    void SaveDataCreate();

    // Steering the leader

    void Move_SetGuideSpriteDisable();
    void Move_PadReset();
    PadController* Pad() const;
    /// Searches a route from the leader to the cell of `_vec`.
    void Root_Search(Vec2 _vec, bool _coll_skip, bool _step_skip, bool _umi_enable, bool _large_mode);
    bool Root_IsSuccess() const;
    /// Turns the route that was found into points of the world (AStar::CreateRootsPos).
    void Root_PosListCreate(Vec2 _goal);

    // Vehicles

    /// Starts boarding.
    void Rider_SetupUI(eRider _rider, bool _ui_hide, bool _need_fad);
    /// Returns false, and tells the player why, when the vehicle can't be boarded here.
    bool Rider_CheckRide(eRider _rider);
    /// Switches riding and the ride-off button, without any staging.
    void Rider_SetEnable(bool _enable, bool _need_ui_fad);
    /// Forgets the present and the previous kind of vehicle.
    void Rider_ResetType();
    eRider Rider_GetType() const;

    // The menu

    void RequestChangeMenuScene();
    void Menu_Proc_Init(bool _is_evt);
    bool IsMenuClosed() const { return m_turn_state == TURN_MAIN; }
    void Menu_RequestFinish();
    bool Menu_IsNeedFadOut() const { return true; }
    /// Records a map change that is carried out when the menu closes.
    void Menu_SetMapChange(const std::u16string& _name, int _locate);
    bool Menu_IsEnable() const { return bool(m_menu_ctrl); }
    MenuScene* Menu_GetCtrl() const { return m_menu_ctrl.Get(); }
    Canvas* Menu_GetTopCanvas() const { return m_menu_top_canvas.Get(); }
    void Menu_SetAlpha(float _alpha);
    void Menu_SetOverCanvasEnable(bool _enable);
    void Menu_SetUnderAlpha(float _alpha);
    void Menu_CvsAllDisable();
    bool m_menu_need_fad = false;  ///< closing the menu has turned the screen black, so the field must fade in
    bool m_menu_evt_proc = false;  ///< a script has opened the menu

    // Battle and title

    /// With `_eff_only` the field stays black after the encounter effect, until this is called again without it.
    void Btl_StartProc(bool _eff_skip, bool _eff_only);
    /// Returns true until the encounter effect has ended.
    bool Btl_IsEffStart() const { return m_btl_eff_start; }
    /// Records a return to the title that is carried out when the menu closes.
    void TitleBack_SetEnable(bool _from_menu);
    void RequestChangeTitleScene();
    void RequestChangeTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) override;
    Task ChangeTitleScene() override;
    bool RevertToTitleScene(TaskFactory _func, int _cnt, eEffectCtrl _eff_ctrl) override;

    /// Saves the game, if the player is free to leave it, because the window closes. Waits for a load or a boarding.
    Closing Close_Proc();

    // Moments at which the field has nothing to do
    void OpeningSkip() {}
    void Btl_Initialize() {}
    void Btl_Proc_After() {}
    void Menu_Destroy() {}

    // The view at a reduced resolution, for low-load mode

    bool Resolution_CanRegister() const;
    void Resolution_Register();
    void Resolution_Destroy();
    void Resolution_Switch(bool _enable);
    bool Resolution_CheckEnable() const { return bool(m_resoluiton_ctrl); }

    // The interface as a whole

    /// Requests to hide and show are ignored, not queued, while a character event runs.
    void UI_HideProc(bool _fade_skip, bool _input_active_skip);
    void UI_ShowProc(bool _fade_skip, bool _input_active_skip);
    void UI_SetActive(bool _active);
    void MapUISetActive(bool _active);
    void UI_Ctrl_Stop();
    void UI_Ctrl_SaveLoadReset();
    bool m_ui_show_cancel = false;  ///< requests to show are ignored

    // The save screen that a script opens

    void Save_SetEnable(MenuSaveController::eBackBtn _backbtn);
    /// Runs one frame of the screen. Returns true while it is open.
    bool Save_Proc();
    void Save_Destroy();
    void Save_SetFilterAlhpa(float _alpha);
    bool Save_IsEnable() const;

    // Minimap and map menu

    void Minimap_Generate_Before();
    void Minimap_Setup();
    void Minimap_ReGenerate(bool _upd_warp_icon);
    void Minimap_SetNeedUpd();
    void Minimap_CheckUpd();
    void Minimap_ChangeScale();  ///< to the next size
    void Minimap_HideMap();
    void Minimap_ShowMap();
    void Minimap_Replace_Min();
    void Minimap_CheckSystemSetupChanged();
    void Minimap_IconCreate(int _id, Vec3 _pos, Vec2 _add_pos, int _icon_type, const std::u16string& _name, int _name_x,
                            int _name_y);
    void Minimap_IconUpd(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type, bool _text_init);
    void Minimap_IconDelete(int _id);
    /// Returns the icon's index, or -1.
    int Minimap_IconSearchP(int _id) const;
    Map_Minimap* Minimap_GetCtrl() const;
    bool MapMenu_IsEnabled() const;

    // Banner and tags, pickup log, item window

    void Tag_Register(int _map_p, bool _is_map_load, bool _come_back_btl, bool _skip_map_name);
    void Tag_Proc();
    void Log_Register(eTrsr _trsr, int _id, int _cnt);
    void Log_TimerStopOff();
    void Item_Register(eTrsr _trsr, int _id, bool _delta_only, int _cnt = 1, const std::u16string& _text = {});
    bool Item_IsEnable() const;

    // Panels that the field lends to other screens

    void Shop_ProcStart(int _index);
    bool Shop_IsEnable() const;

    void Filter_SetEnable(bool _enable);
    void Filter_Release();
    void Filter_Reset(Action _func_sort, Action _func_cancel);
    int Filter_Proc();
    bool Filter_IsEnable() const;
    FilterUIController* Filter_GetCtrl() const;

    void Sort_SetEnable(bool _enable);
    void Sort_Release();
    void Sort_Reset(Action _func_sort);
    void Sort_FuncRegister(Action _func_sort);
    int Sort_Proc();
    bool Sort_IsEnable() const;
    int Sort_GetOrder() const;
    bool Sort_IsOrderAsc() const;
    SortUIController* Sort_GetCtrl() const;

    void QuartzDelta_Initialize(bool _use_back_btn, bool _use_arrow);
    void QuartzDelta_SetEnable(bool _enable, int _p, int _level, int _exp, bool _show_flg, bool _show_lock,
                               bool _is_sav_index, int _order, int _grp);
    void QuartzDelta_Arrow_SetEnable(bool _enable);
    void QuartzDelta_FuncRegister(Action _func_back, Action _func_upd_list, std::function<void(bool)> _func_upd_view);
    void QuartzDelta_RegisterUnique(int _p, const std::u16string& _title, Action _func, bool _after_connector_init);
    void QuartzDelta_Release();
    int QuartzDelta_Proc();
    bool QuartzDelta_IsEnable() const;
    int QuartzDelta_GetSaveIndex() const;
    int QuartzDelta_GetSaveGroup() const;
    int QuartzDelta_GetSaveID() const;

    void QuartzBonus_SetEnable(bool _enable, const std::vector<int>& _active, const std::vector<int>& _new,
                               const std::vector<int>& _lost);
    void QuartzBonus_Reset();
    int QuartzBonus_Proc();
    bool QuartzBonus_IsEnable() const;
    Quartz_BonusController* QuartzBonus_GetCtrl() const;

    Ref<MapInterface> m_interface;
    Ref<ShopUIController> m_shop_ctrl;
    Ref<Camera> m_cam_main;
    Ref<Canvas> m_menu_top_canvas, m_menu_under_canvas, m_menu_over_canvas;
    Ref<Image> m_menu_under_img;
    Ref<Quartz_DeltaController> m_quartz_delta_ctrl;
    Ref<Quartz_BonusController> m_quartz_bonus_ctrl;
    Ref<FilterUIController> m_filter_ctrl;
    Ref<SortUIController> m_sort_ctrl;
    FIELDS(SelfKind, m_shop_ctrl, m_quartz_delta_ctrl, m_quartz_bonus_ctrl, m_filter_ctrl, m_sort_ctrl, m_interface,
           m_cam_main, m_menu_top_canvas, m_menu_under_canvas, m_menu_over_canvas, m_menu_under_img)

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnStep() override;

private:
    friend class MapLoader;
    enum class eBtlEff { Eff_Create, Eff_Wait, Finish };

    // The frame
    void TurnProc();
    void TurnInit();
    void TurnMain();
    bool TurnMain_DialogProc();
    void TurnMain_FadeButtons();
    bool TurnMain_BackKeyProc();
    void SaveAndLeaveForTitle();
    void TurnMain_InputProc();

    // Hand-overs
    bool IsInOwnMenu() const { return IsInMenu() && !m_menu_evt_proc; }  // no script has opened it
    void Menu_Proc_Main();
    void Menu_Setup();
    void Menu_Proc_FinishPrev();
    void Menu_FadeBack();
    void Menu_FinishFadWait();
    void Menu_Finish();
    void Menu_RestoreField();
    void Menu_StartLoad(const MenuHandOver::PendingLoad& _load);
    void Btl_Proc_Init();
    void Btl_Proc();
    void Btl_CreateEffect();
    Task Btl_ChangeScene();
    void Resolution_FollowSetting();

    // What only the scene asks of its interface
    void UI_Ctrl_Initialize();
    void MenuBtn_FadRegister(bool _move_enable);
    void MenuBtn_Upd();
    /// Returns the menu button, or null while it is faded out.
    Object* MenuBtn_GetObj() const;
    void CheckBtn_FadRegister(bool _enable);
    void CheckBtn_Upd();
    void CheckBtn_SetAlpha();
    /// Returns the check button, or null while it is not enabled.
    Object* CheckBtn_GetObj() const;
    Object* Minimap_GetBtnObj() const;
    void Minimap_PlayerIconUpd();
    /// Moves the minimap into the map menu and opens that.
    void MapMenu_ProcStart();
    bool MapMenu_Proc();
    void MapMenu_Close();
    void Tag_CheckNeedProc();
    void Log_HardKeyProc();
    bool Log_BtnProc(eButtonUniqueType _btn);
    bool Item_Proc();
    bool Shop_Proc();
    void Shop_Initialize();

    Ref<MapLoader> m_loader;
    Ref<LeaderInput> m_input;
    Ref<VehicleController> m_vehicle;
    Ref<ResolutionConverter> m_resoluiton_ctrl;
    bool m_ui_proc_canceled = false;  // a dialog was open in the last walking frame

    Ref<MenuScene> m_menu_ctrl;
    MenuHandOver m_menu;
    bool m_title_back_enable = false, m_title_back_enable_from_menu = false;

    bool m_btl_start = false;  // the field's objects stand still from now on
    bool m_btl_eff_skip = false, m_btl_eff_only = false, m_btl_eff_start = true;
    eBtlEff m_btl_eff_proc = eBtlEff::Eff_Create;
    int m_btl_eff_p = -1;
};
