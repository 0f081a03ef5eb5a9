#include "masterdata/WindZones.h"

#include <algorithm>

#include "app/base/Util.h"
#include "masterdata/MasterEnums.h"

namespace {

constexpr float EDGE = 0.72f;  // three cells, over which the wind dies down towards the edge that it blows to

Vec2 DirectionOf(eWind_Dir dir) {
    switch (dir) {
        case eWind_Dir::Down:
            return {0, -1};
        case eWind_Dir::Left_Down:
            return Util::UnitVector2LeftDown();
        case eWind_Dir::Left:
            return {-1, 0};
        case eWind_Dir::Left_Up:
            return Util::UnitVector2LeftUp();
        case eWind_Dir::Up:
            return {0, 1};
        case eWind_Dir::Right_Up:
            return Util::UnitVector2RightUp();
        case eWind_Dir::Right:
            return {1, 0};
        case eWind_Dir::Right_Down:
            return Util::UnitVector2RightDown();
    }
    return {};
}

/// Returns how much of the wind is left at a position between two edges, on one axis.
float EdgeRate(float direction, float place, float low, float high) {
    if (direction == 0) return 1;
    return std::clamp((direction < 0 ? place - low : high - place) / EDGE, 0.f, 1.f);
}

}  // namespace

Vec2 sWind::Step(const WindKind& kind, const Rect& player, float seconds, float strength, float& alpha) {
    const auto cycle = static_cast<size_t>(m_cycle_cnt);
    const bool is_reached = m_all || m_rect.Overlaps(player), is_calm = cycle == 0 && m_cycle_time == 0;
    if (!kind.Curves[cycle] || (is_calm && !is_reached)) return {};

    const float step = kind.Seconds[cycle] > 0 ? seconds / kind.Seconds[cycle] : 1;
    // Behind a player who has left, a wind that was rising sinks again, and any other blows itself out.
    m_cycle_time = is_reached || cycle > 0 ? m_cycle_time + step : std::max(0.f, m_cycle_time - step);
    const float time = std::min(m_cycle_time, 1.f);
    alpha = kind.Curves[cycle]->At(time);
    if (time >= 1) {
        const size_t next = (cycle + 1) % WindKind::CYCLE_LEN;
        m_cycle_cnt = kind.Curves[next] ? static_cast<int>(next) : 0;
        m_cycle_time = 0;
    }

    if (!is_reached) return {};
    const Vec2 direction = DirectionOf(kind.Dir), push = direction * (alpha * strength);
    if (m_all) return push;
    const Vec2 center = player.Center();
    return push * Vec2{EdgeRate(direction.x, center.x, m_rect.x, m_rect.Right()),
                       EdgeRate(direction.y, center.y, m_rect.y, m_rect.Top())};
}
