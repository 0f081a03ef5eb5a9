/*
 * Plays the banner as one coroutine of about 2.2 seconds: the mark, line and background fade in,
 * the flare runs, and after a pause the whole group fades out. SetName first fits the line and
 * background to the text, and the resulting length tells the flare where to stop. Each run resets
 * what the one before left behind, so it can be replayed after an early stop.
 */
#include "field/map/interface/notice/MapNameController.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"

COMPONENT(MapNameController)

using namespace Util_Extension;

namespace {

constexpr float MARK_MOVE_START_X = -160, MARK_MOVE_END_X = 80, MARK_MOVE_TIME = 0.15f, MARK_FAD_TIME = 0.2f;
constexpr float NAME_WIDTH_STEP = 10, LINE_MIN_SIZE = 50, LINE_ADD_SIZE = 100, BG_ADD_W = 170, BG_MAX_ALPHA = 0.6f;
constexpr float FLARE_START_TIME = 0.2f, FLARE_FAD_INT_TIME = 0.05f, FLARE_LINE_MOVE_PROC_TIME = 0.375f,
                FLARE_FAD_OUT_TIME = 0.5f;
constexpr float FLARE_LINE_MOVE_START_X = -120, FLARE_LINE_END_DIS = 50;
constexpr float AFTER_WAIT = 0.5f, END_FAD_OUT_TIME = 0.35f;

}  // namespace

void MapNameController::Hide() { Owner().SetActive(false); }

float MapNameController::SetName(const std::u16string& _name) {
    m_name->Set(_name);
    // Rounded up to steps of 10, so a text 123 wide gets 130.
    const float width = std::ceil(m_name->PreferredWidth() / NAME_WIDTH_STEP) * NAME_WIDTH_STEP;
    // The line's own offset is taken off. With a width of 130 and an offset of 20, the line is 130
    // + 50 - 20 + 100 = 260 long and the background 430.
    const float length = width + LINE_MIN_SIZE - m_line->Place().Anchored().x + LINE_ADD_SIZE;
    SetSizeDeltaW(m_name->Place(), width);
    SetSizeDeltaW(m_line->Place(), length);
    SetSizeDeltaW(m_bg->Place(), length + BG_ADD_W);
    return length;
}

void MapNameController::SetMarkAlpha(float _alpha) {
    SetAlpha(*m_mark, _alpha);
    SetAlpha(*m_line, _alpha);
    SetAlpha(*m_bg, _alpha * BG_MAX_ALPHA);
}

Task MapNameController::Proc_Async(std::u16string _name) {
    // Leaving before the object is activated means that an empty name shows no banner at all.
    if (_name.empty()) co_return;
    Owner().SetActive(true);
    // The last run ended with the group at alpha 0.
    Get<CanvasGroup>()->SetAlpha(1);
    SetAlpha(*m_flare, 0);
    const float length = SetName(_name);
    co_await TimedChange(MARK_FAD_TIME, [this](float rate) {
        SetMarkAlpha(rate);
        // The slide takes 0.15 of the fade's 0.2 seconds, so the mark arrives at rate 0.75. At
        // rate 0.375 it is halfway, at x = -40.
        SetAnchoredPositionX(m_mark->Place(), Lerp(MARK_MOVE_START_X, MARK_MOVE_END_X,
                                                   std::min(1.0f, rate * MARK_FAD_TIME / MARK_MOVE_TIME)));
    });
    co_await Flare_Async(length);
    co_await WaitSeconds(AFTER_WAIT);
    co_await TimedChange(END_FAD_OUT_TIME, [this](float rate) { Get<CanvasGroup>()->SetAlpha(1 - rate); });
    Hide();
}

Task MapNameController::Flare_Async(float _line_length) {
    // The previous flare ended squashed to a height of 0.
    m_flare->Owner().Place.SetScale(1);
    SetAnchoredPositionX(m_flare->Place(), FLARE_LINE_MOVE_START_X);
    co_await WaitSeconds(FLARE_START_TIME);
    co_await TimedChange(FLARE_FAD_INT_TIME, [this](float rate) { SetAlpha(*m_flare, rate); });
    co_await TimedChange(FLARE_LINE_MOVE_PROC_TIME, [this, _line_length](float rate) {
        // On a line of length 260 the flare stops at 210.
        SetAnchoredPositionX(m_flare->Place(), Lerp(FLARE_LINE_MOVE_START_X, _line_length - FLARE_LINE_END_DIS, rate));
    });
    // Only the height shrinks, so the flare closes into a thin line.
    co_await TimedChange(FLARE_FAD_OUT_TIME, [this](float rate) { m_flare->Owner().Place.SetScale({1, 1 - rate, 1}); });
}
