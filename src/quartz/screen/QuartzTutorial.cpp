/*
 * Shows the first tutorial stage whose event flag is on. Begin looks it up, adjusts the layers and
 * starts the balloons; MainProc then runs them each frame and puts the layer's order back at the
 * end. Call MainProc only after Begin has returned true, since Begin sets m_active_stage.
 */
#include "quartz/screen/QuartzTutorial.h"

#include <algorithm>

#include "app/base/ConstantName.h"
#include "platform/interface/Canvas.h"
#include "quartz/TutorialBalloon.h"
#include "quartz/TutorialFlags.h"
#include "quartz/TutorialPages.h"

COMPONENT(QuartzTutorial)

using namespace ConstantName;

namespace {

// Begin uses a flag's position as the index into m_stages, so both lists must keep the same order.
constexpr int STAGE_FLAGS[] = {FLG_TUTO_QUARTZ_EQP_SEL_SLOT, FLG_TUTO_QUARTZ_EQP_EQP_AFTER,
                               FLG_TUTO_QUARTZ_EQP_BONUS_OPEN, FLG_TUTO_QUARTZ_EQP_BONUS_CLOSE};
constexpr int ORDER_ABOVE_BONUS_POPUP = 200;

}  // namespace

bool QuartzTutorial::Begin() {
    const int* const stage = std::ranges::find_if(STAGE_FLAGS, TutorialFlags::IsOn);
    const int flg = stage == std::end(STAGE_FLAGS) ? -1 : *stage;
    Owner().SetActive(flg >= 0);
    // Set before the early return, so both windows are lowered again when no stage is due.
    m_socket_cvs->SetOverride(flg == FLG_TUTO_QUARTZ_EQP_SEL_SLOT);
    m_bonus_cvs->SetOverride(flg == FLG_TUTO_QUARTZ_EQP_EQP_AFTER);
    if (flg < 0) return false;

    m_sel_hint->Owner().SetActive(flg == FLG_TUTO_QUARTZ_EQP_SEL_SLOT);
    if (m_sel_hint->IsRunning()) m_sel_hint->Fit();
    m_bonus_hand->SetActive(flg == FLG_TUTO_QUARTZ_EQP_EQP_AFTER);
    Canvas& layer = *Get<Canvas>();
    m_layer_order = layer.Order();
    if (flg == FLG_TUTO_QUARTZ_EQP_BONUS_OPEN) layer.SetOrder(ORDER_ABOVE_BONUS_POPUP);
    m_active_stage = m_stages.at(static_cast<size_t>(stage - STAGE_FLAGS));
    m_active_stage->Begin();
    return true;
}

bool QuartzTutorial::MainProc() {
    if (!m_active_stage->MainProc()) return false;
    Get<Canvas>()->SetOrder(m_layer_order);
    return true;
}
