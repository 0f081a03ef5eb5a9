/*
 * Runs fades as coroutine tasks that move the cover step by step. Both directions pass through
 * Begin, which stops the opposite one before starting its own. Cover keeps each value in m_range
 * as well, so fades and their callbacks also run when there is no canvas.
 */
#include "effects/FadeManager.h"

#include "app/base/AssetObjectList.h"
#include "platform/asset/Template.h"
#include "platform/object/Clock.h"

COMPONENT(FadeManager)
SETTINGS(FadeManagerObject)

void FadeManager::OnCreate() {
    if (!CheckInstance()) return;
    m_so = AssetObjectList::Take<FadeManagerObject>();
    if (m_so->FadeCanvas) m_ctrl = m_so->FadeCanvas->Make(&Owner()).GetBelow<FadeSettingInterface>();
}

void FadeManager::OnDestroy() {
    m_out.Stop();
    m_in.Stop();
}

void FadeManager::Direction::Stop() {
    Running.Stop();
    After.clear();
}

void FadeManager::SetColor(Color _color) {
    if (m_ctrl) m_ctrl->SetFadeColor(_color);
}

void FadeManager::Cover(float _range) {
    m_range = _range;
    if (m_ctrl) m_ctrl->SetRange(_range);
}

void FadeManager::FadeOut(float _time, Action _action, std::optional<Color> _color, float _min, float _max) {
    if (!m_skip_out) Begin(m_out, m_in, _time, std::move(_action), _color, _min, _max);
}

void FadeManager::FadeIn(float _time, Action _action, std::optional<Color> _color, float _min, float _max) {
    if (!m_skip_in) Begin(m_in, m_out, _time, std::move(_action), _color, _max, _min);
}

void FadeManager::Begin(Direction& _way, Direction& _opposite, float _time, Action _action, std::optional<Color> _color,
                        float _from, float _to) {
    // Listed before the start, because the first step runs inside Start and a fade of 0 seconds
    // would otherwise miss its callback.
    if (_action) _way.After.push_back(std::move(_action));
    if (_way.Running) return;
    _opposite.Stop();
    if (_color) SetColor(*_color);
    Start(_way.Running, Fade_Async(&_way, _time, _from, _to));
}

Task FadeManager::Fade_Async(Direction* _way, float _time, float _from, float _to) {
    const Ramp fade(Clock::Now(), _time);
    while (_time > 0) {
        const float range = Lerp(_from, _to, fade.Rate(Clock::Now()));
        // Taking over at 0.4, a fade from 1 to 0 may compute 0.7 first; (0.7 - 0.4) * -1 is
        // negative, so the cover waits until the ramp is down to 0.4.
        if ((range - m_range) * _way->Sign >= 0) Cover(range);  // never against its direction
        if (fade.Done(Clock::Now())) break;
        co_yield -1;
    }
    // A callback may start another fade. One in this direction only joins this list, which is cleared below.
    const std::vector<Action> after = _way->After;
    for (const Action& action : after) action();
    _way->After.clear();
    Cover(_to);
}
