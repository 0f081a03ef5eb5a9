#pragma once

#include <functional>

#include "platform/object/Component.h"

class BtnConnector;
class Button;
class MapDetails;
class MapScene;
class MapView;
class RiderUIController;
class Text;
class UIRect;
class WarpUIController;
enum class eRider : int;

/// The screen behind the minimap: the big map, the details of the place, and the ways to leave it. One button escapes
/// from a dungeon or, elsewhere, opens the warp list; the other opens the vehicle menu. It is open while its object is
/// active.
class Map_MapMenu : public Component {
public:
    static constexpr int BTN_WARP = 0, BTN_RIDER = 1;  ///< select indices
    static constexpr Vec2 LIMIT = {1280, 720};         ///< the box that the big map is fitted into

    /// `func_release` runs whenever the menu closes.
    void Initialize(MapScene& _map, std::function<void()> func_release);
    void ProcStart();
    /// Runs one frame of input. Returns false while the menu is closed.
    bool MainProc();
    void Release();
    bool IsEnabled() const { return Owner().IsActive(); }

private:
    static bool IsEscapeMode();
    void LayOutPanels();
    void ShowCursor();
    void AskEscape();
    void Escape();
    void Warp(int _warp_p);
    void Ride(eRider _rider);
    void LeaveFor(const std::u16string& _map_name, int _location);

    Ref<UIRect> m_map_rt, m_btn_space;
    Ref<MapView> m_big_map;
    Ref<MapDetails> m_details;
    float m_space_map_and_delta = 50;
    Ref<BtnConnector> m_root_btn_connector;
    Ref<Button> m_escape_btn, m_rider_btn;
    Ref<Text> m_escape_text;
    Ref<WarpUIController> m_warp_ctrl;
    Ref<RiderUIController> m_rider_ctrl;
    Ref<Object> m_back_btn;
    FIELDS(m_map_rt, m_btn_space, m_big_map, m_details, m_space_map_and_delta, m_root_btn_connector, m_escape_btn,
           m_rider_btn, m_escape_text, m_warp_ctrl, m_rider_ctrl, m_back_btn)

    Ref<MapScene> m_map;
    std::function<void()> m_func_release;
    Vec2 m_delta_base_position;
};
