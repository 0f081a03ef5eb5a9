#pragma once

#include <optional>

#include "platform/object/Component.h"
#include "savedata/SaveEnums.h"

class MapScene;
class RideOffButton;
enum class eButtonUniqueType;

/// Boards and leaves the two vehicles: Didoze, which goes over land and later over the sea, and Ruro, which flies.
/// It stands on the field scene's object. The save data say what is ridden once a boarding has ended; they carry it
/// through battles and loads.
class VehicleController : public Component {
public:
    eRider GetType() const { return m_rider_type; }
    bool IsStaging() const { return m_staging.Valid(); }

    /// Returns false, and tells the player why, when the vehicle can't be boarded here.
    bool CheckRide(eRider _rider) const;
    /// Starts boarding, which EffProc carries on.
    void SetupUI(eRider _rider, bool _ui_hide, bool _need_fad);
    /// Runs one frame of boarding or getting off. Returns true when there was one to run.
    bool EffProc();
    /// Starts getting off if that is the ride-off button, or says why it is not possible here. Returns true if it was.
    bool InputProc(eButtonUniqueType _btn_unique);
    void ClickRideOffButton() const;

    /// Switches riding and the ride-off button, and nothing else.
    void SetEnable(bool _enable, bool _need_ui_fad);
    /// For scripts: forgets the vehicle at once, even half-way through a take-off or landing.
    void BreakOffRide();

    /// Returns where an airship may fly: its shadow stays on the map, and the ship, which is drawn high above it, in
    /// the picture.
    static Rect GetSky();

    // For map loads

    /// Ends a flight at once. The sea vehicle stays on.
    void MapChangeRideOff();
    /// Shows the leader as the save data say, without staging. The camera must have the map's own zoom.
    void Restore();
    /// Takes the sea vehicle away where it has no room, since the leader could neither move nor get off there.
    void GetOffIfStuck();

    Ref<RideOffButton> m_ride_off_btn;
    OPTIONAL(m_ride_off_btn)

protected:
    /// Drops the staging, which would keep this component and its scene in memory.
    void OnDestroy() override { m_staging = {}; }

private:
    MapScene& Map() const;
    bool CanGetOffHere() const;
    void ResetType();
    void FinishGettingOff();
    Task Board_Async(eRider _from);
    Task GetOff_Async();
    Task Fly_Async(eRider _from, eRider _to, float _time);

    bool m_rider_enable = false;
    eRider m_rider_type = eRider::None;
    Task m_staging;                      // stepped by EffProc, so it rests while a script holds the field
    std::optional<float> m_ground_zoom;  // of the camera before the take-off; empty once the leader has landed
};
