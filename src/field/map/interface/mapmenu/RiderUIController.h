#pragma once

#include <functional>
#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class Button;
class MapScene;
class Text;
enum class eRider : int;

/// The vehicle menu of the map menu: boards a vehicle, or chooses the default one, which the leader rides on arriving
/// on any map that allows it. It is open while its object is active. The map menu runs the windows that it opens.
class RiderUIController : public Component {
public:
    /// The group of its buttons. The select index of a vehicle's button is its eRider.
    static constexpr int BTN_GP = 200, BTN_DEF_SETUP = 99;

    /// Returns whether the story has given the player this vehicle.
    static bool IsRelease(eRider _rider);
    /// Returns whether it is released and suits the current map: the sky vehicle flies only on world maps.
    static bool IsCanUse(eRider _rider);
    static bool IsCanUseWhich();

    void Initialize(std::function<void(eRider)> _func_rider, std::function<void()> _func_back);
    void SetEnable(bool _enable);
    /// Runs one frame of input. Returns false while the menu is closed.
    bool InputProc(MapScene& _map);

private:
    enum class eProc { Sel, DefSetup };

    /// Labels the buttons for a mode. The cursor starts on the button of `_cursor`, or on the first usable one.
    void Setup(eProc _proc, eRider _cursor);
    void Confirm(eRider _rider);
    void Ride(eRider _rider) { m_func_rider(_rider); }
    void ShowCursor();
    void ToggleDefault(eRider _rider);

    Ref<Text> m_head_text;
    std::vector<Ref<Button>> m_btns;  // each with the children "text", "picture" and "default_mark"
    Ref<Button> m_def_setup_btn;
    Ref<BtnConnector> m_hk;
    Ref<Object> m_back_btn;
    FIELDS(m_head_text, m_btns, m_def_setup_btn, m_hk, m_back_btn)

    eProc m_proc = eProc::Sel;
    std::function<void(eRider)> m_func_rider;
    std::function<void()> m_func_back;
};
