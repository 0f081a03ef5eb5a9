/*
 * Keeps the minimap's picture, layout, icons and opacity in step with the map, the settings and
 * the leader. Initialize prepares a map, and later changes of the settings run as a coroutine that
 * calls Setup with blended values every step. Opacity has two sources, the settings and the speech
 * balloons, which UpdateAlpha multiplies. The big map borrows the one icon layer, so Replace_Min
 * has to follow Replace_BigSetup before the minimap has icons again.
 */
#include "field/map/interface/minimap/Map_Minimap.h"

#include <algorithm>
#include <cmath>

#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "event/talk/HukidashiManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/AlphaFade.h"
#include "field/map/interface/minimap/MiniMapGenerator.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/UIRect.h"
#include "platform/object/TimedChange.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Map_Minimap)

namespace {

constexpr Vec2 DEF_SIZE = {320, 180};
constexpr float CHANGE_TIME = 0.125f;
constexpr float BETWEEN_LINES = 0.3f;  // longer than a balloon needs to shrink and to grow again with the next line

}  // namespace

void Map_Minimap::Initialize() {
    // A change still running from the previous map would go on overwriting the layout. The order
    // below matters too: Setup needs the map size to place the leader and the new picture to
    // compute the covering size.
    m_change.Stop();
    m_icons->Reset(MiniMapGenerator::GetMapSize());
    Generate();
    Setup(ReadSettings());
    ShowMap();
}

void Map_Minimap::Generate() {
    // If nothing could be rendered, the former picture stays.
    if (auto picture = MiniMapGenerator::Generate()) View().SetSprite(std::move(picture));
    m_generated = true;
    m_need_upd = false;
}

void Map_Minimap::CheckUpd() {
    // A request made after ForgetPicture waits until Generate has run for the new map.
    if (m_generated && m_need_upd) Generate();
}

Map_Minimap::sTemp Map_Minimap::ReadSettings() const {
    const SaveDataManager& save = *SaveDataManager::Instance();
    // The setting is a percentage of transparency: 30 gives an opacity of 0.7.
    const float alpha = 1 - static_cast<float>(save.Sys_GetMinmapAlpha()) / 100;
    switch (save.Sys_GetMinimapSize()) {
        case eSys_MinimapSize::Small:
            return {0.75f, alpha, 1};
        case eSys_MinimapSize::Big:
            return {1.5f, alpha, 1.5f};
        default:
            return {1, alpha, 1.25f};
    }
}

void Map_Minimap::Setup(const sTemp& _layout) {
    m_cur = _layout;
    const Vec2 window = DEF_SIZE * m_cur.m_size;
    View().SetSizes(window, View().SizeCovering(window) * m_map_scale);
    UpdateAlpha();
    m_icons->SetSmallScale(m_cur.m_icon_scale);
    PlayerIconUpd();
}

void Map_Minimap::CheckSystemSetupChanged(bool _time_skip) {
    if (!SaveDataManager::Instance()->Sys_IsMinmapSetChanged()) return;
    m_change.Stop();
    Start(m_change, Setup_Async(_time_skip ? 0 : CHANGE_TIME));
}

Task Map_Minimap::Setup_Async(float _time) {
    // The blend starts from the layout of this moment, so a change that interrupts another one
    // goes on from where that stood, without a jump.
    const sTemp prev = m_cur, next = ReadSettings();
    co_await TimedChange(_time, [&](float rate) {
        Setup({std::lerp(prev.m_size, next.m_size, rate), std::lerp(prev.m_alpha, next.m_alpha, rate),
               std::lerp(prev.m_icon_scale, next.m_icon_scale, rate)});
    });
}

void Map_Minimap::Stop() {
    if (!m_change) return;
    m_change.Stop();
    Setup(ReadSettings());
}

/// It makes way for a speech balloon, and stays away while the speaker goes on.
void Map_Minimap::OnStep() {
    const HukidashiManager* talk = HukidashiManager::Instance();
    const float step = Clock::Delta() / AlphaFade::FULL_TIME;
    const bool is_covered = talk && talk->Covers(Get<UIRect>()->InWorld());
    // The lower bound is the pause between lines: after a long balloon the value must climb for
    // 0.3 seconds before it passes 0 and the minimap begins to show. A balloon that returns within
    // that time keeps it invisible.
    m_uncovered = std::clamp(m_uncovered + (is_covered ? -step : step), -BETWEEN_LINES / AlphaFade::FULL_TIME, 1.0f);
    UpdateAlpha();
}

void Map_Minimap::UpdateAlpha() { Get<CanvasGroup>()->SetAlpha(m_cur.m_alpha * std::max(0.0f, m_uncovered)); }

void Map_Minimap::PlayerIconUpd() {
    const Object* leader = CharacterManager::Instance()->MainPlayer_GetTransform();
    // Without a leader the pin and the scroll position stay where they were.
    if (!leader) return;
    const Vec2 pos = leader->Place.World().xy();
    m_icons->SetLeader(pos);
    View().CenterOn(m_icons->ToFraction(pos));
}

void Map_Minimap::ShowLandmarks() {
    const LoadDataManager& data = *LoadDataManager::Instance();
    for (int row = 0; row < data.MapIcon_GetLength(); ++row) {
        const LoadDataManager::sMapIcon icon = data.MapIcon_Get(row);
        if (icon.Map != UserCacheManager::m_map_id) continue;
        if (EventManager::Instance()->CheckFlg(icon.Flag)) {
            m_icons->IconCreate(row, icon.Pos, {}, icon.Picture, std::u16string(icon.Label), icon.LabelOffset);
        } else {
            m_icons->IconDelete(row);
        }
    }
}

void Map_Minimap::Replace_BigSetup(MapView& _big, Vec2 _box) {
    // The sprite comes first because SizeWithin reads it, and the icons come last because PlaceOn
    // measures names against the final size.
    _big.SetSprite(View().GetSprite());
    const Vec2 size = _big.SizeWithin(_box);
    _big.SetSizes(size, size);
    _big.SetHidden(m_hide_map);
    m_icons->PlaceOn(_big.GetPictureObj(), true);
}

void Map_Minimap::Replace_Min() { m_icons->PlaceOn(View().GetPictureObj(), false); }

void Map_Minimap::SetHidden(bool _hidden) {
    m_hide_map = _hidden;
    View().SetHidden(_hidden);
    // This also hides the icons on the big map while it has borrowed them.
    m_icons->Owner().SetActive(!_hidden);
}
