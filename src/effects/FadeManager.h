#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "effects/FadeManagerObject.h"
#include "effects/FadeSettingInterface.h"

/// Covers the whole screen with a colour and clears it again. Coverage runs from 0, clear, to 1, covered.
/// One fade runs at a time. A second one in the same direction only adds its callback to the first. One in the other
/// direction takes over at the current coverage, and the first one's callbacks are dropped.
/// The first step runs inside the call, so a fade of 0 seconds has finished, callbacks included, on return.
class FadeManager : public SingletonBehaviour<FadeManager> {
public:
    using Action = std::function<void()>;
    /// The night of the loading screen and of the wipe into a battle, so that one goes over into the other unseen.
    static constexpr Color NIGHT{30 / 255.0f, 45 / 255.0f, 69 / 255.0f, 1};

    /// Raises the coverage from `_min` to `_max`. Without a colour the previous one is used.
    void FadeOut(float _time, Action _action = nullptr, std::optional<Color> _color = std::nullopt, float _min = 0,
                 float _max = 1);
    /// Lowers the coverage from `_max` to `_min`.
    void FadeIn(float _time, Action _action = nullptr, std::optional<Color> _color = std::nullopt, float _min = 0,
                float _max = 1);
    void SetColor(Color _color);
    bool IsFading() const { return m_out.Running || m_in.Running; }
    float GetRange() const { return m_ctrl ? m_ctrl->GetRange() : m_range; }
    // These stop a fade at its current coverage, without running its callbacks.
    void StopFadeOut() { m_out.Stop(); }
    void StopFadeIn() { m_in.Stop(); }

    bool m_skip_out = false, m_skip_in = false;  ///< calls in this direction do nothing

protected:
    void OnCreate() override;
    void OnStart() override { Cover(0); }
    void OnDestroy() override;

private:
    struct Direction {
        const float Sign;  // of the change of coverage
        TaskRef Running;
        std::vector<Action> After;
        void Stop();
    };
    void Begin(Direction& _way, Direction& _opposite, float _time, Action _action, std::optional<Color> _color,
               float _from, float _to);
    Task Fade_Async(Direction* _way, float _time, float _from, float _to);
    void Cover(float _range);

    std::shared_ptr<FadeManagerObject> m_so;
    Ref<FadeSettingInterface> m_ctrl;
    float m_range = 0;
    Direction m_out{1, {}, {}}, m_in{-1, {}, {}};
};
