/*
 * Keeps a marker on a chosen cell. SetGuide picks the target and whether to glide or jump,
 * TrakingPosUpd places the marker in world space, and ScrollProc then shifts it by what the list
 * has scrolled. OnLateStep repeats both kinds of movement; RequestMove and Reset also place the
 * marker immediately. m_scroll_prev_y links them: it has to be renewed whenever the marker is
 * placed or shifted, or the same scrolling counts twice.
 */
#include "ui/list/Parent_BtnScroll.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"
#include "ui/layout/IdleSwing.h"

COMPONENT(Parent_BtnScroll)

void Parent_BtnScroll::OnCreate() {
    // Reset may already have run; its m_now_traking = true must then survive.
    if (!m_traking_setup) m_now_traking = !m_start_traking_cancel;
    ResetScrollPos();
}

void Parent_BtnScroll::RequestMove(UIRect& _cell, bool _skip_anim) {
    SetGuide(_cell, _skip_anim || m_skip_traking ? 0 : MOVE_TIME);
    TrakingPosUpd();
}

void Parent_BtnScroll::Reset() {
    UIRect* top = nullptr;
    for (int i = 0; i < Owner().ChildCount(); ++i) {
        UIRect* const cell = Owner().ChildAt(i)->IsActive() ? Owner().ChildAt(i)->Get<UIRect>() : nullptr;
        // A greater world y is higher up; on a tie the earlier child stays.
        if (cell && (!top || cell->Owner().Place.World().y > top->Owner().Place.World().y)) top = cell;
    }
    SetTgtEnable(top != nullptr);
    if (!top) return;
    SetGuide(*top, 0);
    TrakingPosUpd();
    m_now_traking = m_traking_setup = true;
}

void Parent_BtnScroll::SetTgtEnable(bool _enable) {
    m_tgt_enable = _enable;
    if (m_traking_tgt) m_traking_tgt->Owner().SetActive(_enable);
    if (m_anim_tgt) m_anim_tgt->Owner().SetActive(_enable);
}

void Parent_BtnScroll::SetAlpha(float _alpha) {
    if (m_anim_tgt) m_anim_tgt->Owner().GetOrAdd<CanvasGroup>().SetAlpha(_alpha);
}

void Parent_BtnScroll::SetGuide(UIRect& _cell, float _move_time) {
    m_tgt = _cell;
    m_traking_frame_cnt = 0;
    m_traking_proc = _move_time > 0 && m_traking_tgt;
    if (!m_traking_proc) return;
    m_traking_time_s = Clock::Now();
    m_traking_time_e = Clock::Now() + _move_time;
    // Only the start is stored. The end is read from the cell on each call, so a glide still lands
    // on the cell if that moves meanwhile.
    m_traking_pos_s = m_traking_tgt->Owner().Place.World();
}

void Parent_BtnScroll::TrakingPosUpd() {
    if (!m_use_traking || !m_tgt || !m_traking_tgt) return;
    // After a jump the counter passes at 0 to 5, so six calls place the marker, the first of them
    // from RequestMove or Reset. Then only ScrollProc moves it.
    if (!m_traking_proc && m_traking_frame_cnt++ > TRAKING_FRAME) return;
    const double now = Clock::Now();
    Vec3 place = m_tgt->Owner().Place.World();
    if (m_traking_proc && now < m_traking_time_e) {
        const double rate = (now - m_traking_time_s) / (m_traking_time_e - m_traking_time_s);
        place = Lerp(m_traking_pos_s, place, static_cast<float>(rate));
    } else if (m_traking_proc) {
        m_traking_proc = false;
        m_tgt = nullptr;
    }
    m_traking_tgt->Owner().Place.SetWorld(place);
    if (m_scroll_enable) ResetScrollPos();
}

void Parent_BtnScroll::ResetScrollPos() { m_scroll_prev_y = Owner().GetOrAdd<UIRect>().Anchored().y; }

void Parent_BtnScroll::ScrollProc() {
    const float moved = Get<UIRect>()->Anchored().y - m_scroll_prev_y;
    if (moved == 0) return;
    if (m_traking_tgt) Util_Extension::AddAnchoredPositionY(*m_traking_tgt, moved);
    ResetScrollPos();
}

void Parent_BtnScroll::AnimUpd() {
    if (!m_anim_tgt || !m_tgt_enable || !m_anim_enable) return;
    switch (m_anim) {
        case eAnim::None:
            break;
        case eAnim::Pingpong_X:
            Util_Extension::SetAnchoredPositionX(*m_anim_tgt, IdleSwing::Offset());
            break;
        case eAnim::Pingpong_Y:
            Util_Extension::SetAnchoredPositionY(*m_anim_tgt, IdleSwing::Offset());
            break;
        case eAnim::Pingpong_Alpha:
            SetAlpha(static_cast<float>(std::abs(std::sin(Clock::Now()))));
            break;
        case eAnim::Roll_Img:
            if (!m_anim_img || m_anim_sprites.empty()) break;
            const float place = IdleSwing::Phase() * static_cast<float>(m_anim_sprites.size());
            // Four sprites at phase 0.5 give index 2; at phase 1 the product is 4, which min
            // lowers to 3.
            m_anim_img->SetSprite(m_anim_sprites[std::min(static_cast<size_t>(place), m_anim_sprites.size() - 1)]);
            break;
    }
}

void Parent_BtnScroll::OnLateStep() {
    // Comes before the check, so the marker is animated even while it doesn't track.
    AnimUpd();
    if (m_skip_traking || !m_now_traking) return;
    TrakingPosUpd();
    if (m_scroll_enable) ScrollProc();
}
