/*
 * Sizes a notice to its text and runs one restartable coroutine that fades it in, holds it and
 * fades it out.
 */
#include "battle/scene/command/AutoLabel.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Text.h"
#include "platform/object/TimedChange.h"

COMPONENT(AutoLabel)

namespace {

constexpr float AUTO_LABEL_FAD_TIME = 0.13f, AUTO_LABEL_ON_TIME = 2;
constexpr float AUTO_LABEL_ADD_W = 200;

}  // namespace

void AutoLabel::Show(std::u16string_view _text) {
    m_text->Set(_text);
    Util_Extension::SetSizeDeltaW(*Get<UIRect>(), m_text->PreferredWidth() + AUTO_LABEL_ADD_W);
    // Stopping the earlier run keeps two fades from writing the same alpha.
    m_task.Stop();
    Start(m_task, Show_Async());
}

Task AutoLabel::Show_Async() {
    // Starting from the present alpha avoids a jump on restart.
    co_await Util::FadeGroup(m_group, m_group->Alpha(), 1, AUTO_LABEL_FAD_TIME);
    co_await WaitSeconds(AUTO_LABEL_ON_TIME);
    co_await Util::FadeGroup(m_group, 1, 0, AUTO_LABEL_FAD_TIME);
}
