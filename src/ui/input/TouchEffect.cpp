/*
 * Keeps a pool of up to 64 images that play short effects at the first touch. OnStep starts an
 * effect through Entry, then draws the running ones with Show and counts their timers down. A
 * timer at or below zero marks an entry as free, and FindFree reuses it before copying the
 * template again.
 */
#include "ui/input/TouchEffect.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"
#include "ui/input/TouchManager.h"
#include "ui/layout/PixelCanvas.h"

COMPONENT(TouchEffect)

namespace {

constexpr size_t MAX_LENGTH = 64;
constexpr float TIMER = 0.27f;  // seconds of an effect
constexpr float SCALE_SWIPE = 1.2f, SCALE_TAP = 1.5f;

}  // namespace

void TouchEffect::OnCreate() {
    CountInPixels(Owner());
    m_template->Owner().SetActive(false);
    m_datas.reserve(MAX_LENGTH);
}

void TouchEffect::OnStep() {
    TouchManager* const touch = TouchManager::Instance();
    const SaveDataManager* const save = SaveDataManager::Instance();
    if (touch && save && save->Sys_IsTapEffectEnable()) {
        // A click wins over a movement in the same frame, so at most one effect starts per frame.
        if (touch->CheckTouch(eTouch::Click, 0, false)) {
            Entry(eKind::Tap, touch->GetPositon(0));
        } else if (touch->CheckTouch(eTouch::Touch_Move, 0, false)) {
            Entry(eKind::Swipe, touch->GetPositon(0));
        }
    }
    for (cTouchEff& eff : m_datas) {
        if (eff.m_timer <= 0) continue;
        // Drawing comes before the countdown, so a new effect first appears at full strength in
        // the frame that starts it.
        Show(eff);
        eff.m_timer -= Clock::RealDelta();
        if (eff.m_timer <= 0) eff.m_img->Owner().SetActive(false);
    }
}

void TouchEffect::Entry(eKind _kind, Vec2 _pos) {
    cTouchEff* const eff = FindFree();
    // With the whole pool in use, the new effect is dropped and the running ones play on.
    if (!eff) return;
    eff->m_timer = TIMER;
    eff->m_kind = _kind;
    eff->m_img->SetSprite(_kind == eKind::Tap ? m_tap_img : m_swipe_img);
    // The size comes from the sprite, so the sprite has to be set first.
    eff->m_img->SetNativeSize();
    eff->m_img->Place().SetAnchored(_pos);
    eff->m_img->Owner().SetActive(true);
}

/// Returns an unused effect, or null if all are showing.
TouchEffect::cTouchEff* TouchEffect::FindFree() {
    const auto free = std::ranges::find_if(m_datas, [](const cTouchEff& eff) { return eff.m_timer <= 0; });
    if (free != m_datas.end()) return &*free;
    // The pool never outgrows the reserved capacity, so adding an entry doesn't move the others.
    if (m_datas.size() == MAX_LENGTH) return nullptr;
    Object& made = m_template->Owner().Copy(&Owner(), Keep::Local);
    return &m_datas.emplace_back(cTouchEff{made.Get<Image>()});
}

/// Updates an effect's look: a tap grows while it fades, a swipe shrinks.
void TouchEffect::Show(cTouchEff& _eff) {
    // The rest runs from 1 down to 0. A tap grows from 1.5 to 2.5 and a swipe shrinks from 1.2 to
    // 0; halfway they are at 2 and 0.6, both with alpha 0.5.
    const float rest = _eff.m_timer / TIMER;
    const float scale = _eff.m_kind == eKind::Tap ? SCALE_TAP + 1 - rest : SCALE_SWIPE * rest;
    Util_Extension::SetAlpha(*_eff.m_img, rest);
    _eff.m_img->Owner().Place.SetScale({scale, scale, 1});
}
