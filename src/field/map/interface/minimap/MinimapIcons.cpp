/*
 * Keeps a list of icons, each with an optional name, as copies of inactive template objects. World
 * positions become fractions of the map and serve as anchors, so moving the layer to another
 * picture needs no new positions, only new scales and, on the big map, a check of names against
 * the leader's pin. Reset must have supplied the map size before positions are converted.
 */
#include "field/map/interface/minimap/MinimapIcons.h"

#include "field/map/interface/minimap/Map_Minimap.h"
#include "platform/draw/Texture.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"

COMPONENT(MinimapIcons)

namespace {

constexpr float BIG_SCALE = 1.5f;
// How far warp icons stay from the edges, as fractions of the map
constexpr float WARP_INSIDE_SIDES = 0.625f / 48, WARP_INSIDE_TOP = 0.75f / 33.6f, WARP_INSIDE_BOTTOM = 1 / 33.6f;

Rect AtlasCell(const Texture& atlas, int cell) {
    // A negative cell yields an empty rectangle, so nothing of the atlas is shown.
    if (cell < 0) return {};
    const int columns = atlas.Width() / MinimapIcons::ICON_SIZE, rows = atlas.Height() / MinimapIcons::ICON_SIZE;
    const Vec2 size = {1.0f / static_cast<float>(columns), 1.0f / static_cast<float>(rows)};
    const int column = cell % columns, row = cell / columns;
    // Cells count from the top row, but texture coordinates start at the bottom. In a 128x64
    // atlas, cell 5 is column 1 of row 1, which gives x 0.25, y 0, width 0.25 and height 0.5.
    return {static_cast<float>(column) * size.x, 1 - static_cast<float>(row + 1) * size.y, size.x, size.y};
}

Object& ActiveCopy(Object& original, Object& parent) {
    Object& copy = original.Copy(&parent, Keep::Local);
    copy.SetActive(true);
    return copy;
}

}  // namespace

void MinimapIcons::Reset(Vec2 _map_size) {
    while (!m_icons.empty()) IconDelete(m_icons.back().m_id);
    // ToFraction divides by this size, so an empty one is ignored and the last valid size stays.
    if (_map_size.x > 0 && _map_size.y > 0) m_map_size = _map_size;
}

int MinimapIcons::IconSearchP(int _id) const {
    const auto found = std::ranges::find(m_icons, _id, &cMinMap::m_id);
    return found == m_icons.end() ? -1 : static_cast<int>(found - m_icons.begin());
}

void MinimapIcons::IconCreate(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type, const std::u16string& _name,
                              Vec2 _name_offset) {
    if (IconSearchP(_id) >= 0) return;
    cMinMap& icon =
        m_icons.emplace_back(_id, ActiveCopy(*m_icon_obj, *m_icon_space).Get<RawImage>(), nullptr, _name_offset);
    if (!_name.empty()) {
        icon.m_text = ActiveCopy(*m_text_obj, *m_text_space).Get<Text>();
        icon.m_text->Set(_name);
        icon.m_text->Place().SetAnchored(_name_offset);
    }
    // IconUpd finds the icon by its id, so the entry must already be in the list.
    IconUpd(_id, _pos, _add_pos, _icon_type);
    ApplyScale();
}

/// A warp often lies on the map's edge, where half of its icon would be cut off.
Vec2 MinimapIcons::PullInside(Vec2 _pos) const {
    // World y runs from 0 at the top down to minus the height, hence the two sign changes. On a
    // map of 48 by 33.6 units, x stays within 0.625 to 47.375 and y within -0.75 to -32.6.
    return {std::clamp(_pos.x, m_map_size.x * WARP_INSIDE_SIDES, m_map_size.x * (1 - WARP_INSIDE_SIDES)),
            -std::clamp(-_pos.y, m_map_size.y * WARP_INSIDE_TOP, m_map_size.y * (1 - WARP_INSIDE_BOTTOM))};
}

void MinimapIcons::IconUpd(int _id, Vec2 _pos, Vec2 _add_pos, int _icon_type) {
    const int index = IconSearchP(_id);
    if (index < 0) return;
    const cMinMap& icon = m_icons[static_cast<size_t>(index)];
    // The added offset comes after the pull, so it can still move a warp's icon closer to the
    // edge.
    const Vec2 place = ToFraction((_id >= Map_Minimap::ICON_ID_WARP ? PullInside(_pos) : _pos) + _add_pos);
    icon.m_icon->Place().SetAnchors(place, place);
    if (icon.m_text) icon.m_text->Place().SetAnchors(place, place);
    const std::shared_ptr<Texture> atlas = icon.m_icon->MainTexture();
    icon.m_icon->SetTexRect(atlas ? AtlasCell(*atlas, _icon_type) : Rect());
}

void MinimapIcons::IconDelete(int _id) {
    const auto icon = std::ranges::find(m_icons, _id, &cMinMap::m_id);
    if (icon == m_icons.end()) return;
    // The objects go first, because erasing the entry drops the references to them.
    icon->m_icon->Owner().DestroyNow();
    if (icon->m_text) icon->m_text->Owner().DestroyNow();
    m_icons.erase(icon);
}

void MinimapIcons::SetLeader(Vec2 _pos) { m_player_icon->SetAnchors(ToFraction(_pos), ToFraction(_pos)); }

void MinimapIcons::PlaceOn(Object& _picture, bool _is_big) {
    m_is_big = _is_big;
    Owner().SetParent(&_picture, Keep::Local);
    // Zero offsets stretch the layer over its new parent again.
    Get<UIRect>()->SetOffsets({}, {});
    m_text_space->SetActive(_is_big);
    ApplyScale();
    if (_is_big) ClearNames();
}

/// Moves a name beside the leader's pin where the pin would cover it.
void MinimapIcons::ClearNames() {
    constexpr float GAP = 6;
    const Vec2 map = Get<UIRect>()->Size();
    const auto area = [map](const UIRect& place, Vec2 size) {
        // Gives the lower left corner measured from that of the layer. On a map 800 wide, anchor
        // 0.5, offset 0, pivot 0.5 and size 40 give x = 380.
        const Vec2 corner = place.AnchorMin() * map + place.Anchored() - place.Pivot() * size;
        return Rect{corner.x, corner.y, size.x, size.y};
    };
    // The pin is drawn enlarged on the big map, and its rectangle has to be enlarged to match.
    const Rect pin = area(*m_player_icon, m_player_icon->Size() * BIG_SCALE);
    for (const cMinMap& icon : m_icons) {
        if (!icon.m_text) continue;
        UIRect& place = icon.m_text->Place();
        // Starting from the original offset keeps shifts from earlier openings from adding up.
        place.SetAnchored(icon.m_name_offset);
        const Rect name = area(place, {icon.m_text->PreferredWidth(), place.Size().y});
        if (!name.Overlaps(pin)) continue;
        const float to_right = pin.Right() + GAP - name.x, to_left = pin.x - GAP - name.Right();
        // The shorter way wins unless it leaves the map. With a pin from 380 to 420 and a name
        // from 400 to 480, right is 26 and left is -106, so the name moves right. If the right
        // side has no room, it goes left in any case.
        const bool goes_right = name.Right() + to_right < map.x && (to_right < -to_left || name.x + to_left < 0);
        place.SetAnchored(icon.m_name_offset + Vec2{goes_right ? to_right : to_left, 0});
    }
}

void MinimapIcons::SetSmallScale(float _scale) {
    m_small_scale = _scale;
    ApplyScale();
}

void MinimapIcons::ApplyScale() {
    m_player_icon->Owner().Place.SetScale(m_is_big ? BIG_SCALE : 1);
    for (const cMinMap& icon : m_icons) icon.m_icon->Owner().Place.SetScale(m_is_big ? BIG_SCALE : m_small_scale);
}
