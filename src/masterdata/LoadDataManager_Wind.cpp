/*
 * Runs the wind zones of a map, which push the player and may show an effect. Wind_Create takes a
 * slot and starts loading the effect, Wind_Loading is polled until it returns true, Wind_SetEnable
 * switches the zone, and Wind_Proc adds up the pushes. The zones share a single load handle, so
 * finish loading one before creating the next.
 */
#include <algorithm>

#include "masterdata/LoadDataAsset.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "platform/asset/Template.h"
#include "platform/object/Clock.h"
#include "platform/object/Utf.h"

using namespace MasterSchemas;

// Free slots carry -1, so without the test for negative numbers a search for -1 would return a
// free slot as a zone.
sWind* LoadDataManager::Wind_Find(int _ctrl_p) {
    const auto found = std::ranges::find(m_winds, _ctrl_p, &sWind::m_ctrl_p);
    return found == m_winds.end() || _ctrl_p < 0 ? nullptr : &*found;
}

void LoadDataManager::Wind_Create(int _ctrl_p, int _id, bool _all, int _x, int _y, int _w, int _h) {
    const auto zone = std::ranges::find(m_winds, -1, &sWind::m_ctrl_p);  // a free slot
    if (_ctrl_p < 0 || zone == m_winds.end() || Wind_Find(_ctrl_p)) return;
    *zone = {};
    zone->m_ctrl_p = _ctrl_p;
    zone->m_id = _id;
    zone->m_all = _all;
    zone->m_rect = CellRect(_x, _y, _w, _h);
    m_wind_enable = true;

    const int effect = Int(_id, WIND["effect"]);
    if (effect < 0 || m_wind_load) return;
    const std::u16string& address = Eff_GetPrefabName(effect);
    m_wind_load = Assets::Load<Template>(Utf8(address));
}

// True means that there is nothing to wait for, which includes an unknown zone. Clearing the
// handle at the end lets the next Wind_Create load.
bool LoadDataManager::Wind_Loading(int _ctrl_p) {
    sWind* zone = Wind_Find(_ctrl_p);
    if (!zone || !m_wind_load) return true;
    if (!m_wind_load.Done()) return false;
    if (Int(zone->m_id, WIND["effect"]) < 0) return true;
    // The wind blows even if its effect is missing.
    const auto effect = m_wind_load.Result();
    if (effect && WindView::Now) zone->m_eff_p = WindView::Now->Create(Int(zone->m_id, WIND["effect"]), *effect, *zone);
    m_wind_load = {};
    return true;
}

void LoadDataManager::Wind_SetEnable(bool _enable, int _ctrl_p) {
    sWind* zone = Wind_Find(_ctrl_p);
    if (!zone || zone->m_enable == _enable) return;
    zone->m_enable = _enable;
    if (zone->m_eff_p < 0) return;
    if (!_enable) {
        // A zone enabled before its effect was there has never played it, so there is nothing to
        // pause.
        if (!zone->m_eff_first) WindView::Now->Pause(zone->m_eff_p);
        return;
    }
    WindView::Now->Play(zone->m_eff_p, zone->m_eff_first);
    zone->m_eff_first = false;
    if (const Curve* curve = Wind_GetKind(zone->m_id).Curves[static_cast<size_t>(zone->m_cycle_cnt)]) {
        WindView::Now->SetAlpha(zone->m_eff_p, curve->At(0));
    }
}

bool LoadDataManager::Wind_IsProc() const {
    return m_wind_enable && std::ranges::any_of(m_winds, [](const sWind& zone) { return zone.m_enable; });
}

WindKind LoadDataManager::Wind_GetKind(int _id) const {
    WindKind kind{.Dir = Enum<eWind_Dir>(_id, WIND["direction"])};
    for (int cycle = 0; cycle < WindKind::CYCLE_LEN; ++cycle) {
        const auto curve = static_cast<size_t>(Int(_id, WIND["cycle.curve"], cycle));
        // A curve of -1 turns into a huge unsigned number, so this one comparison rejects negative
        // and too large numbers alike.
        if (curve < m_so->m_wind_curves.size()) kind.Curves[static_cast<size_t>(cycle)] = &m_so->m_wind_curves[curve];
        kind.Seconds[static_cast<size_t>(cycle)] = Hundredths(_id, WIND["cycle.time"], cycle);
    }
    return kind;
}

Vec2 LoadDataManager::Wind_Proc(const Rect& _player_rect) {
    Vec2 push;
    for (sWind& zone : m_winds) {
        if (!zone.m_enable) continue;
        // Stays negative if Step sets no alpha, and the effect then keeps its current one.
        float alpha = -1;
        push += zone.Step(Wind_GetKind(zone.m_id), _player_rect, Clock::Delta(), m_so->m_wind_corr, alpha);
        if (alpha >= 0 && zone.m_eff_p >= 0) WindView::Now->SetAlpha(zone.m_eff_p, alpha);
    }
    return push;
}

void LoadDataManager::Release() {
    m_wind_enable = false;
    m_winds.fill({});
    m_wind_load.Release();
}
