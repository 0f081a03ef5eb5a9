/*
 * Moves, scales and fades a single glyph, with all drawing going through `Show`. `Create` sets it
 * up, `Initialize` fixes the start on the clock, `Play` is then called until it returns true, and
 * `Hide` carries on from the position that `Play` left in `m_pos`.
 */
#include "battle/scene/picture/BattleNumberRoot.h"

#include "battle/scene/picture/BattleNumberCreaterObject.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"

COMPONENT(BattleNumberRoot)

namespace {

constexpr float NEUTRAL = 0.5f, HIDE_BRIGHTNESS = 1.2f, HIDE_STRETCH = 0.3f;

}  // namespace

Image& BattleNumberRoot::Img() const { return *Get<Image>(); }

void BattleNumberRoot::Show(Vec2 _pos, Vec2 _scale, float _gray, float _alpha) {
    Img().Place().SetAnchored(_pos);
    Owner().Place.SetScale({_scale, 1});
    Img().SetColor({_gray, _gray, _gray, _alpha});
}

void BattleNumberRoot::Create(const BattleNumberMotionData& _motion, std::shared_ptr<Sprite> _sprite, Vec2 _pos,
                              float _btl_spd) {
    m_motion = &_motion;
    m_init_pos = m_pos = _pos;
    m_btl_spd = _btl_spd;
    Img().SetSprite(std::move(_sprite));
    Img().Place().SetSizeDelta({_motion.SizeWidth, _motion.SizeHeight});
    Show(_pos, {1, 1}, NEUTRAL, 0);
}

void BattleNumberRoot::Initialize(float _delay) { m_start_time = Clock::Now() + _delay; }

bool BattleNumberRoot::Play() {
    // Until then the glyph stays transparent, as `Create` left it.
    if (Clock::Now() < m_start_time) return false;
    const BattleNumberMotionData& motion = *m_motion;
    const float t = Ramp(m_start_time, motion.PlayTime / m_btl_spd).Rate(Clock::Now());
    // Glyphs end one after another while their number is still active, so an early one has to
    // vanish by itself.
    const bool is_gone = t >= 1 && motion.m_hide == BattleNumberMotionData::eHide::Def;
    const float alpha = is_gone ? 0 : motion.IsAlphaUse ? motion.AlphaCurve.At(t) : 1;
    const Vec2 scale = motion.IsScaleUse ? Vec2{motion.ScaleXCurve.At(t), motion.ScaleYCurve.At(t)} : Vec2{1, 1};
    // The offset is measured from the first position, so it doesn't add up over frames.
    m_pos = m_init_pos + Vec2{motion.MoveXDiff * motion.MoveXCurve.At(t), motion.MoveYDiff * motion.MoveYCurve.At(t)};
    Show(m_pos, scale, NEUTRAL, alpha);
    return t >= 1;
}

void BattleNumberRoot::Hide(float _rate) {
    // It grows upward from its lower edge.
    const float stretch = HIDE_STRETCH * _rate;
    // Half of the added height goes into the position: at rate 1 a glyph 40 high becomes 52 high
    // and moves up by 6.
    const Vec2 pos = m_pos + Vec2{0, m_motion->SizeHeight * stretch / 2};
    // Scale and alpha start from 1 here, whatever the motion's curves ended with.
    Show(pos, {1, 1 + stretch}, Lerp(NEUTRAL, HIDE_BRIGHTNESS, _rate), 1 - _rate);
}
