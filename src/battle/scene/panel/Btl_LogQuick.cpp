/*
 * Sizes a caption to its entry and plays its life as one task, whose end tells the log to destroy
 * it.
 */
#include "battle/scene/panel/Btl_LogQuick.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"

COMPONENT(Btl_LogQuick)

namespace {

constexpr float WAIT_TIME = 5, END_WAIT_TIME = 1, TEXT_WIDTH_MAX = 500;

}  // namespace

void Btl_LogQuick::Setup(const sLogEntry& _entry, float _spd) {
    Write(_entry, true);
    const float width =
        std::min(std::ceil(std::max(m_name->PreferredWidth(), m_text->PreferredWidth())) + 1, TEXT_WIDTH_MAX);
    // A preferred width of 299 gives 300, and with a size delta of -20 the caption becomes 320
    // wide. `FitHeight` must come after this, since it measures at the present width.
    Util_Extension::SetSizeDeltaW(Place(), width - m_text->Place().SizeDelta().x);
    FitHeight();
    Start(m_move, AppendAsync(_spd));
}

// At speed 1 this takes 1 + 5 + 1 + 1 = 8 seconds, and at speed 2 it takes 4.
Task Btl_LogQuick::AppendAsync(float _spd) {
    const float outside = Place().Size().x;
    co_await Slide(outside, 0, MOVE_TIME / _spd);
    co_await WaitSeconds(WAIT_TIME / _spd);
    co_await Slide(0, outside, MOVE_TIME / _spd);
    co_await WaitSeconds(END_WAIT_TIME / _spd);
}
