/*
 * Fades the widgets over the map in and out through the alpha of one group, and gives or takes
 * their input. Hide and Show each stop the other's task before they start their own, as both
 * change the same alpha. Switch ends both and sets the final state at once.
 */
#include "field/map/interface/MapInterface.h"

#include "event/EventManager.h"
#include "field/map/MapScene.h"
#include "field/map/interface/Map_CheckBtn.h"
#include "field/map/interface/minimap/Map_Minimap.h"
#include "field/map/interface/notice/Map_Log.h"
#include "field/map/interface/notice/Map_Tag.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/object/TimedChange.h"
#include "ui/input/PadController.h"

COMPONENT(MapInterface)

void MapInterface::Hide(bool _fade_skip) {
    if (m_hide_task) return;
    m_show_task.Stop();
    Start(m_hide_task, Hide_Async(_fade_skip ? 0 : UI_HIDE_TIME));
}

void MapInterface::Show(bool _fade_skip) {
    if (m_show_task) return;
    m_hide_task.Stop();
    // Switching off leaves the alpha alone. If it were still 1, the fade in would have nothing to
    // raise.
    if (!IsActive()) m_map_ui_group->SetAlpha(0);
    SetActive(true);
    Start(m_show_task, Show_Async(_fade_skip ? 0 : UI_SHOW_TIME));
}

Task MapInterface::Hide_Async(float _time) {
    SetInputActive(false);
    // The alpha can only fall: from 0.4 it stays there until the rate passes 0.6. Show_Async
    // mirrors this with max.
    co_await TimedChange(_time,
                         [this](float rate) { m_map_ui_group->SetAlpha(std::min(m_map_ui_group->Alpha(), 1 - rate)); });
    StopWidgets();
    if (PadController* pad = Owner().GetAbove<MapScene>()->Pad()) pad->FadeProc(false, false);
}

Task MapInterface::Show_Async(float _time) {
    co_await TimedChange(_time,
                         [this](float rate) { m_map_ui_group->SetAlpha(std::max(m_map_ui_group->Alpha(), rate)); });
    SetInputActive(true);
}

void MapInterface::Switch(bool _active) {
    m_hide_task.Stop();
    // Must look at m_show_task before it is stopped. A show that is cut short still ends with
    // input and full alpha.
    if (_active || m_show_task) SetInputActive(true);
    m_show_task.Stop();
    SetActive(_active);
}

void MapInterface::SetActive(bool _active) {
    if (!_active) StopWidgets();
    m_map_ui_group->Owner().SetActive(_active);
}

/// A tap on a button turns the page of a talk, like any other tap.
void MapInterface::OnStep() {
    const EventManager* evt = EventManager::Instance();  // there is none before the first game
    m_map_ui_group->BlocksPointer = m_map_ui_group->Interactable && !(evt && evt->IsInputStop());
}

bool MapInterface::IsActive() const { return m_map_ui_group->Owner().IsActive(); }

void MapInterface::SetInputActive(bool _enable) {
    m_map_ui_group->Interactable = m_map_ui_group->BlocksPointer = _enable;
    if (!_enable) return;
    m_map_ui_group->SetAlpha(1);
    SetActive(true);
}

void MapInterface::StopWidgets() {
    m_minimap_ctrl->Stop();
    m_tag_ctrl->Stop();
    m_log_ctrl->Stop();
    m_check_btn_ctrl->Stop();
}
