#pragma once

#include <string>

#include "field/map/data/MapDataObject.h"
#include "platform/object/Component.h"

class MapScene;

/// A rectangle of the map that sends the leader to another map. It also keeps its icon on the minimap.
class WarpContlloer : public Component {
public:
    /// `_new_entry` is for an object that served the previous map and has to enter the list of warps again.
    void Register(const Use_Tools_MapTool::MapDataWarp& _warp, bool _new_entry);

    /// Returns true when the warp is enabled and the rectangle overlaps it.
    bool IsCollision(const Rect& _other_rect) const { return IsOverlaped(_other_rect) && IsFlg(); }
    bool IsOverlaped(const Rect& _other_rect) const { return m_registered && m_coll_rect.Overlaps(_other_rect); }
    /// Returns true when its flag enables the warp.
    bool IsFlg() const;
    const std::u16string& GetChangeMapName() const { return m_self.m_goto_map_name; }
    int GetChangeMapLocationNumber() const { return m_self.m_goto_locat_number; }
    const Rect& GetRect() const { return m_coll_rect; }

    bool IsMinimapIcon() const;
    Vec2 GetMinimapAddPos() const;
    void CreateMinimapIcon(MapScene& _map) const;
    void UpdMinimapIcon(MapScene& _map) const;
    int m_icon_alloc_id = -1;

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    Use_Tools_MapTool::MapDataWarp m_self;
    bool m_registered = false;
    Rect m_coll_rect;
};
