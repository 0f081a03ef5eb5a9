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
    int m_ctrl_p = -1;  ///< the map's number for it, or -1 if the slot is free
    int m_id = -1;      ///< row of the wind table
    int m_eff_p = -1;   ///< handle of its effect
    bool m_eff_first = true;
    bool m_all = false;  ///< covers the whole map
    Rect m_rect;
    int m_cycle_cnt = 0;
    float m_cycle_time = 0;

    /// Advances the cycles and returns the push on a player in this rectangle. Behind a player who has left, the wind
    /// dies down. `alpha` is set to the current strength, and left unchanged while nothing blows.
    Vec2 Step(const WindKind& kind, const Rect& player, float seconds, float strength, float& alpha);
};

/// Shows the wind zones. The effects folder implements it, since the tables may not include that folder.
class WindView {
public:
    virtual ~WindView() = default;
    /// Creates a zone's effect without playing it and returns its handle. `row` is in the effect table.
    virtual int Create(int row, const Template& effect, const sWind& zone) = 0;
    virtual void Play(int handle, bool first) = 0;
    virtual void Pause(int handle) = 0;
    virtual void SetAlpha(int handle, float alpha) = 0;
    static inline WindView* Now = nullptr;  ///< null if nothing shows the wind
};
