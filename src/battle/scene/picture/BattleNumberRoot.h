#pragma once

#include <memory>

#include "platform/object/Component.h"

class Image;
class Sprite;
struct BattleNumberMotionData;

/// One glyph of a number in battle. It stands beside an image whose material takes grey 0.5 as neutral.
class BattleNumberRoot : public Component {
public:
    /// Makes it ready, still transparent, at an anchored place. The motion has to outlive it.
    void Create(const BattleNumberMotionData& _motion, std::shared_ptr<Sprite> _sprite, Vec2 _pos, float _btl_spd);
    /// Lets the motion begin after a delay.
    void Initialize(float _delay);
    /// Shows one frame of the motion. Returns true once it is over.
    bool Play();
    /// Stretches, brightens and fades it, by a rate from 0 to 1.
    void Hide(float _rate);

private:
    Image& Img() const;
    void Show(Vec2 _pos, Vec2 _scale, float _gray, float _alpha);

    const BattleNumberMotionData* m_motion = nullptr;
    Vec2 m_init_pos, m_pos;
    float m_btl_spd = 1;
    double m_start_time = 0;
};
