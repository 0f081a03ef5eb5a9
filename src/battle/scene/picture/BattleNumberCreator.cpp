/*
 * Builds numbers from pooled rows of glyphs and runs them through their states. `Create` takes a
 * free view and leaves it waiting and hidden; `PlayWaitingAnim` starts it, and `OnStep` then moves
 * it on. At the end of its motion it becomes free, fades by itself, or rests until the number
 * connected to it fades. Views and glyphs are kept for reuse, so an index is good only until its
 * number is free.
 */
#include "battle/scene/picture/BattleNumberCreator.h"

#include <cstdlib>

#include "battle/scene/picture/BattleNumberCreaterObject.h"
#include "battle/scene/picture/BattleNumberRoot.h"
#include "battle/scene/picture/TakeFree.h"
#include "platform/asset/Template.h"

COMPONENT(BattleNumberCreator)
SETTINGS(BattleNumberCreaterObject)

namespace {

using eHide = BattleNumberMotionData::eHide;

// Positions in the number's own `m_sprites`, so a word needs a set of pictures that begins with
// the words.
constexpr int OTHER_SPRITE_KIND_MISS = 0, OTHER_SPRITE_KIND_CR = 1;
constexpr int PLUS = 10;  // after the digits, where a number means a gain
constexpr float HIDE_TIME = 0.4f;

}  // namespace

// The two word values can't be shown as numbers. Otherwise -250 gives 0, 5, 2, and 0 gives a
// single 0 because the loop runs at least once.
std::vector<int> BattleNumberCreator::DivisionNumber(int _val) {
    if (_val == NUMBER_KIND_MISS) return {OTHER_SPRITE_KIND_MISS};
    if (_val == NUMBER_KIND_CR) return {OTHER_SPRITE_KIND_CR};
    std::vector<int> digits;
    do {
        // The sign is dropped from each remainder, not from the whole value, since the lowest
        // `int` has no positive counterpart.
        digits.push_back(std::abs(_val % 10));
        _val /= 10;
    } while (_val != 0);
    return digits;
}

std::vector<int> BattleNumberCreator::GlyphsOf(const sNumber& _number) {
    std::vector<int> glyphs = DivisionNumber(_number.m_val);
    // The list runs from right to left, so the plus at its end stands leftmost. A set of just ten
    // digits gets none.
    if (_number.m_sprites.size() > PLUS) glyphs.push_back(PLUS);
    return glyphs;
}

int BattleNumberCreator::Create(const sNumber& _number) {
    const int p = TakeFree(
        m_view_list, [](const NumberViewCtrl& view) { return view.m_state == eState::Free; },
        [this] { return NumberViewCtrl{SelfData->NumberView->Make(&Owner())}; });
    const std::vector<int> digits = GlyphsOf(_number);
    NumberViewCtrl& view = m_view_list[p];
    // Waiting also keeps the view from being taken by the next `Create`.
    SetState(view, eState::Waiting);
    view.m_motion_type = _number.m_motion_type;
    view.m_connect_finish_p = _number.m_connect_p;
    view.m_delay = _number.m_delay;
    view.m_btl_spd = _number.m_btl_spd;
    view.m_digit_cnt = digits.size();
    view.m_view_obj->Place.SetWorld(_number.m_pos);
    view.m_view_obj->SetLast();
    while (view.m_root_list.size() < digits.size()) {
        view.m_root_list.emplace_back(SelfData->NumberRoot->Make(view.m_view_obj.Get()).Get<BattleNumberRoot>());
    }

    const BattleNumberMotionData& motion = SelfData->MotionList[_number.m_motion_type];
    // There is at least one glyph, so this can't wrap around below zero.
    const size_t last = digits.size() - 1;
    for (size_t i = 0; i < view.m_root_list.size(); ++i) {
        BattleNumberRoot& glyph = *view.m_root_list[i];
        // A view that once showed a longer number has glyphs to spare, which are switched off.
        glyph.Owner().SetActive(i <= last);
        if (i > last) continue;
        // `i` is the order of starting, `from_right` the place in the row. With three glyphs and a
        // margin of 20, places 0, 1 and 2 stand at x = 20, 0 and -20.
        const size_t from_right = _number.m_is_reverse ? last - i : i;
        const Vec2 pos{motion.MarginX * (static_cast<float>(last) / 2 - static_cast<float>(from_right)), 0};
        glyph.Create(motion, _number.m_sprites[digits[from_right]], pos + _number.m_add_pos, _number.m_btl_spd);
    }
    return p;
}

float BattleNumberCreator::WidthOf(const sNumber& _number) const {
    const BattleNumberMotionData& motion = SelfData->MotionList[_number.m_motion_type];
    // Three glyphs 30 wide with a margin of 20 take 30 + 2 * 20 = 70.
    return motion.SizeWidth + motion.MarginX * static_cast<float>(GlyphsOf(_number).size() - 1);
}

void BattleNumberCreator::SetState(NumberViewCtrl& _view, eState _state) {
    _view.m_state = _state;
    _view.m_view_obj->SetActive(_state != eState::Free && _state != eState::Waiting);
}

void BattleNumberCreator::PlayWaitingAnim(int _p, bool _skip_wait) {
    NumberViewCtrl& view = m_view_list[_p];
    // A second call on a number that already plays would otherwise restart its glyphs.
    if (view.m_state != eState::Waiting) return;
    SetState(view, eState::Playing);
    float delay = view.m_delay;
    for (const auto& glyph : view.Digits()) {
        glyph->Initialize(_skip_wait ? 0 : delay);
        // With a delay of 0.1, a step of 0.025 and speed 2, the glyphs start at 0.1, 0.1125 and
        // 0.125. The speed shortens the step but not the first delay.
        delay += SelfData->MotionList[view.m_motion_type].m_next_digit_show_delay / view.m_btl_spd;
    }
}

void BattleNumberCreator::PlayWaitingAllAnim() {
    for (int p = 0; p < std::ssize(m_view_list); ++p) PlayWaitingAnim(p, false);
}

bool BattleNumberCreator::IsPlayEnd() const {
    // Waiting and resting numbers count as unfinished; an empty pool counts as ended.
    return std::ranges::all_of(m_view_list, [](const NumberViewCtrl& view) { return view.m_state == eState::Free; });
}

void BattleNumberCreator::OnStep() {
    for (NumberViewCtrl& view : m_view_list) {
        if (view.m_state == eState::Playing) Play(view);
    }
    // Fades run after all motions, so that `Hide` has the last word on a connected number that
    // `Play` has just drawn.
    for (NumberViewCtrl& view : m_view_list) {
        if (view.m_state != eState::Hiding) continue;
        const float rate = view.m_hide.Rate(Clock::Now());
        if (view.m_connect_finish_p != -1) HideProc(m_view_list[view.m_connect_finish_p], rate);
        HideProc(view, rate);
    }
}

void BattleNumberCreator::Play(NumberViewCtrl& _view) {
    bool is_over = true;
    // `&=` calls `Play` on every glyph; a short-circuiting `&&` would freeze those after the first
    // unfinished one.
    for (const auto& glyph : _view.Digits()) is_over &= glyph->Play();
    if (!is_over) return;
    const eHide hide = SelfData->MotionList[_view.m_motion_type].m_hide;
    _view.m_hide = Ramp(Clock::Now(), HIDE_TIME / _view.m_btl_spd);
    // A resting number has no end of its own: only the fade of a number whose `m_connect_p` names
    // it sets it free.
    SetState(_view, hide == eHide::Def ? eState::Free : hide == eHide::All ? eState::Hiding : eState::Resting);
}

void BattleNumberCreator::HideProc(NumberViewCtrl& _view, float _rate) {
    for (const auto& glyph : _view.Digits()) glyph->Hide(_rate);
    if (_rate >= 1) SetState(_view, eState::Free);
}
