#pragma once

#include "field/map/interface/minimap/MapView.h"
#include "field/map/interface/minimap/MinimapIcons.h"

/// The minimap: a picture of the whole map, rendered once after each load, that scrolls under a small window so that
/// the leader stays in the middle. Its object is the button that opens the map menu, which borrows its icons.
class Map_Minimap : public Component {
public:
    /// Where the icon ids of chests, of chests on dungeon floors and of warps begin.
    static constexpr int ICON_ID_TRSR_DEF = 1000, ICON_ID_TRSR_ROGUE = 5000, ICON_ID_WARP = 10000;

    /// Takes the current map: a new picture, no icons, the normal look.
    void Initialize();
    /// Renders the picture again.
    void Generate();
    /// Says that the picture belongs to a map that is being left, so CheckUpd leaves it alone.
    void ForgetPicture() { m_generated = m_need_upd = false; }
    /// Says that something in the picture has changed. CheckUpd renders it again.
    void SetNeedUpd() { m_need_upd = true; }
    void CheckUpd();

    /// Takes size and opacity from the settings if they have changed; with `_time_skip` at once.
    void CheckSystemSetupChanged(bool _time_skip);
    /// Jumps to the end of such a change.
    void Stop();
    void PlayerIconUpd();
    MinimapIcons& Icons() const { return *m_icons; }
    /// Puts the landmarks of the current map on it whose flags hold, and takes the others off.
    void ShowLandmarks();

    /// Gives the big map the picture, fitted into a box, and the look, and lends it the icons until Replace_Min.
    void Replace_BigSetup(MapView& _big, Vec2 _box);
    void Replace_Min();

    void ShowMap() { SetHidden(false); }
    void HideMap() { SetHidden(true); }
    bool IsHideMap() const { return m_hide_map; }

protected:
    void OnStep() override;

private:
    /// What the settings decide.
    struct sTemp {
        float m_size = 1, m_alpha = 1, m_icon_scale = 1;
    };

    MapView& View() const { return *Get<MapView>(); }
    sTemp ReadSettings() const;
    void Setup(const sTemp& _layout);
    Task Setup_Async(float _time);
    void UpdateAlpha();
    void SetHidden(bool _hidden);

    Ref<MinimapIcons> m_icons;
    float m_map_scale = 1;  // at 1 the picture just covers the window
    FIELDS(m_icons, m_map_scale)

    sTemp m_cur;
    TaskRef m_change;
    bool m_generated = false, m_need_upd = false;
    bool m_hide_map = false;
    float m_uncovered = 1;  // how much of it shows; falls below 0 while a speech balloon lies over it
};
