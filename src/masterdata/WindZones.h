#pragma once

#include <array>

#include "platform/object/Curve.h"
#include "platform/object/Types.h"

class Template;
enum class eWind_Dir : int;

/// A kind of wind: where it pushes, and how its strength changes in up to three cycles.
struct WindKind {
    static constexpr int CYCLE_LEN = 3;
    eWind_Dir Dir{};
    std::array<const Curve*, CYCLE_LEN> Curves{};  ///< null: no such cycle
    std::array<float, CYCLE_LEN> Seconds{};
};

/// One place on the map where wind blows.
struct sWind {
    bool m_enable = false;
    int m_ctrl_p = -1;  ///< the map's number for it; -1 while the slot is free
    int m_id = -1;      ///< row of the wind table
    int m_eff_p = -1;   ///< handle of its effect
    bool m_eff_first = true;
    bool m_all = false;  ///< covers the whole map
    Rect m_rect;
    int m_cycle_cnt = 0;
    float m_cycle_time = 0;

    /// Moves the cycle on and answers the push for somebody in this rectangle; `alpha` becomes the present strength.
    /// Leaves it as it is where there is no push.
    Vec2 Step(const WindKind& kind, const Rect& player, float seconds, float strength, float& alpha);
};

/// Shows the wind of the zones. The tables know no effects, so the effects come to them. Handles are theirs.
class WindView {
public:
    virtual ~WindView() = default;
    /// Waits to be played. `row` is that of the effect table.
    virtual int Create(int row, const Template& effect, const sWind& zone) = 0;
    virtual void Play(int handle, bool first) = 0;
    virtual void Pause(int handle) = 0;
    virtual void SetAlpha(int handle, float alpha) = 0;
    static inline WindView* Now = nullptr;  ///< none where nothing is shown
};
