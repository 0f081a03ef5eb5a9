#pragma once

#include <string>
#include <vector>

#include "platform/object/Component.h"

class RawImage;
class Text;
class UIRect;

/// The icons of landmarks, chests, warps and the leader, as one layer that is stretched over a picture of the map.
/// Each is anchored at its fraction of the map, so the layer fits the minimap and the big map alike.
///
/// Ids: a landmark has its row of MAP_ICON, and chests and warps count from the bases in Map_Minimap.
/// An operation on an id that is absent does nothing, and so does creating one that exists.
class MinimapIcons : public Component {
public:
    static constexpr int ICON_SIZE = 32;  ///< pixels of a cell of the atlas

    /// Removes all icons, for a map of this size in world units.
    void Reset(Vec2 _map_size);
    /// `_icon_type` is a cell of the atlas, -1 for none. The name shows only on the big map, `_name_offset` from the
    /// icon.
    void IconCreate(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type, const std::u16string& _name, Vec2 _name_offset);
    void IconUpd(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type);
    void IconDelete(int _id);
    /// Returns the icon's index, or -1.
    int IconSearchP(int _id) const;
    void SetLeader(Vec2 _pos);
    /// Returns how far into the map a world point lies, from (0, 0) at the lower left to (1, 1).
    Vec2 ToFraction(Vec2 _pos) const { return _pos / m_map_size + Vec2{0, 1}; }

    /// Moves the layer onto a picture that has its final size.
    void PlaceOn(Object& _picture, bool _is_big);
    /// Sets the size of the icons while they are on the minimap.
    void SetSmallScale(float _scale);

private:
    struct cMinMap {
        int m_id = -1;
        Ref<RawImage> m_icon;
        Ref<Text> m_text;  // null without a name
        Vec2 m_name_offset;
    };

    Vec2 PullInside(Vec2 _pos) const;
    void ApplyScale();
    void ClearNames();

    Ref<Object> m_icon_space, m_text_space;
    Ref<UIRect> m_player_icon;
    Ref<Object> m_icon_obj, m_text_obj;  // inactive, to be copied
    FIELDS(m_icon_space, m_text_space, m_player_icon, m_icon_obj, m_text_obj)

    std::vector<cMinMap> m_icons;
    Vec2 m_map_size = {1, 1};
    float m_small_scale = 1;
    bool m_is_big = false;
};
