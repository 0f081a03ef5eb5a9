/*
 * Hands each new line to a balloon, has its message typed and puts the canvas away once the talk
 * is over. ResisterInList prepares the text and starts the balloon's Resister; when the balloon
 * has grown, StartTyping passes the message to m_Quillpen, which reports back through
 * TextAnalysisEnd. If that asks for clearing, the balloons shrink, and OnLateStep turns the canvas
 * off after the last one. There is one m_resister_task and one m_Quillpen for all balloons, so a
 * new line replaces the one being prepared.
 */
#include "event/talk/HukidashiManager.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/base/Util_Game.h"
#include "app/locale/LocaleManager.h"
#include "battle/scene/IBattleScene.h"
#include "event/talk/Quillpen.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/camera/MoveCamera.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/object/Clock.h"

COMPONENT(HukidashiManager)

namespace {

constexpr int MES_LIMIT_LINE = 3;
constexpr float SCALE_MAP = 0.005f, SCALE_BTL = 1.5f;
constexpr float TAP_FLASH_TIME = 2;
constexpr std::u16string_view LINE_BREAK = Quillpen::LINE_BREAK, TAP_WAIT = u"%w";

/// Closes every tag before a line break and opens it again after it.
std::u16string ConvertRichTag(const std::u16string& _mes) {
    std::u16string converted;
    std::vector<MarkupTag> open;
    for (size_t i = 0; i < _mes.size();) {
        if (const size_t length = MarkupTag::LengthAt(_mes, i)) {
            const MarkupTag tag{_mes.substr(i, length)};
            if (!tag.IsClosingTag()) {
                open.push_back(tag);
            } else if (!open.empty()) {
                // Drops the tag opened last without comparing names, so tags have to be properly
                // nested. A surplus closing tag stays in the text but changes nothing here.
                open.pop_back();
            }
            converted += tag.TagText;
            i += length;
        } else if (_mes.compare(i, LINE_BREAK.size(), LINE_BREAK) == 0) {
            // Closed from the innermost outwards, then opened again in the original order, so that
            // the nesting holds on each line.
            for (auto tag = open.rbegin(); tag != open.rend(); ++tag) converted += tag->ClosingTagText();
            converted += LINE_BREAK;
            for (const MarkupTag& tag : open) converted += tag.TagText;
            i += LINE_BREAK.size();
        } else {
            converted += _mes[i++];
        }
    }
    return converted;
}

/// Balloons stand in the world. Where the camera is far away, they grow so that they can still be read.
float ScaleOnMap() {
    constexpr float READABLE_ZOOM = 3.5f;
    const MoveCamera* const camera = MoveCamera::Main();
    // A zoom of 1.75 doubles the scale to 0.01; from 3.5 up, or without a camera, it stays at
    // 0.005.
    return SCALE_MAP * (camera ? std::max(1.0f, READABLE_ZOOM / camera->GetZoom()) : 1);
}

}  // namespace

void HukidashiManager::OnCreate() {
    if (CheckInstance()) m_self_canvas->SetEnabled(false);
}

void HukidashiManager::ResisterInList(HukidashiLine _line) {
    CharacterManager::Instance()->HideEmotion(true);
    HukidashiController& balloon = BalloonOf(_line.m_target_id);
    m_self_canvas->SetEnabled(true);
    if (!m_self_canvas->CameraOf()) m_self_canvas->SetCamera(Camera::Main());
    const float scale = IBattleScene::Current() ? SCALE_BTL : ScaleOnMap();
    balloon.Owner().Place.SetScale({scale, scale, 1});
    // Has to come before the word wrap below, which is given this balloon's message text with its
    // font size.
    balloon.SetScene(_line.m_scene);

    _line.m_name = Util_Game::ConvCharaName(_line.m_name);
    _line.m_mes = Util_Game::ConvCharaName(ConvertRichTag(_line.m_mes));
    if (LocaleManager::m_now_language == eLocaleLanguage::EN) {
        const bool waits = _line.m_mes.ends_with(TAP_WAIT);
        _line.m_mes = Util_Game::LFConv_EN(Util_Game::LF_CONV_EN_TYPE_0, _line.m_mes, balloon.GetMessage());
        // Restore the final wait that the word wrap drops, or the last page could not be read.
        if (waits && !_line.m_mes.ends_with(TAP_WAIT)) _line.m_mes += TAP_WAIT;
    }

    m_list_resistering = m_now_analyzing = true;
    // Cancels a closing in progress, so that OnLateStep does not turn the canvas off under the new
    // line.
    m_all_process_finish_checker = false;
    m_resister_task.Stop();
    // The message is copied because the line itself is moved away in the next statement. The
    // balloon can be held by reference, as m_list holds Refs and its growth does not move the
    // balloons.
    const auto grown = [this, &balloon, mes = _line.m_mes] { StartTyping(balloon, mes); };
    Start(m_resister_task, balloon.Resister(std::move(_line), grown));
}

// A speaker who already has a balloon keeps it, and Resister shrinks the old line first. Otherwise
// an idle balloon is reused, and a new one is made only if there is none. Active lines without a
// target ID share the ID -1 and thus one balloon.
HukidashiController& HukidashiManager::BalloonOf(int _target_id) {
    const auto same = std::ranges::find_if(m_list, [&](const Ref<HukidashiController>& balloon) {
        return balloon->IsActive() && balloon->GetTargetID() == _target_id;
    });
    if (same != m_list.end()) return **same;
    const auto free = std::ranges::find_if(m_list, [](const auto& balloon) { return !balloon->IsActive(); });
    if (free != m_list.end()) return **free;
    m_list.push_back(m_template->Make(&m_self_canvas->Owner()).Get<HukidashiController>());
    return *m_list.back();
}

void HukidashiManager::StartTyping(HukidashiController& _balloon, const std::u16string& _mes) {
    m_Quillpen->Initialize(_balloon.GetMessage(), MES_LIMIT_LINE);
    m_Quillpen->PrintCompleted = [this](bool _finish_clear) { TextAnalysisEnd(_finish_clear); };
    m_Quillpen->TapWaitImageSetActive = [&_balloon](bool _enable) { _balloon.SetTapWaitEnable(_enable); };
    m_Quillpen->TypeText(_mes);
}

void HukidashiManager::TextAnalysisEnd(bool _clear) {
    m_now_analyzing = false;
    // Without clearing, the text is finished but the balloons stay open.
    if (!_clear) return;
    m_resister_task.Stop();
    m_Quillpen->Cleanup();
    // From here OnLateStep waits for the shrinking to end.
    m_all_process_finish_checker = true;
    for (const auto& balloon : m_list) {
        if (balloon->IsActive()) balloon->RequestStagingDown();
    }
}

void HukidashiManager::RemoveForciblyAll() {
    if (!m_list_resistering) return;
    // Stopped before the balloons are reset, or a Resister that waits for its old line to shrink
    // would go on to fill the balloon again.
    m_resister_task.Stop();
    m_Quillpen->Cleanup();
    for (const auto& balloon : m_list) balloon->Reset();
    m_self_canvas->SetEnabled(false);
    m_list_resistering = m_now_analyzing = m_all_process_finish_checker = false;
}

// The ID -1 addresses all balloons; any other ends at the first match.
void HukidashiManager::ChangeAllListShowState(int _target_id, bool _show) {
    if (!m_list_resistering) return;
    for (const auto& balloon : m_list) {
        if (_target_id != -1 && balloon->GetTargetID() != _target_id) continue;
        balloon->ChangeShowState(_show);
        if (_target_id != -1) return;
    }
}

void HukidashiManager::RequestNextMessage() { m_Quillpen->ReleaseWaiting(); }
void HukidashiManager::SetFastMode(bool _enable) { m_Quillpen->SetFastMode(_enable); }
bool HukidashiManager::CheckNowWaiting() const { return m_Quillpen->CheckNowWaiting(); }

bool HukidashiManager::Covers(const Rect& _place) const {
    return std::ranges::any_of(m_list, [&](const Ref<HukidashiController>& balloon) {
        // A hidden balloon keeps its window's place, so it has to be left out here.
        return balloon->IsShown() && balloon->m_window->Place().InWorld().Overlaps(_place);
    });
}

void HukidashiManager::OnLateStep() {
    if (!m_list_resistering) return;
    // One value for all balloons, so that their marks flash in step.
    const float flash = Util::Pingpong(TAP_FLASH_TIME * static_cast<float>(Clock::Now()), 1);
    bool is_staging = false;
    for (const auto& balloon : m_list) {
        balloon->UpdatePosition();
        if (!m_all_process_finish_checker) balloon->SetTapWaitAlpha(flash);
        is_staging = is_staging || balloon->CheckStaging();
    }
    // Turning the canvas off any earlier would cut the shrinking short.
    if (!m_all_process_finish_checker || is_staging) return;
    m_all_process_finish_checker = m_list_resistering = false;
    m_self_canvas->SetEnabled(false);
}
