#pragma once

#include "ui/button/Btn_Animated.h"

class Image;

/// Flashes: an image over the button goes from white to black, then fades and shrinks. Without one it ignores presses.
class Btn_Flash : public Btn_Animated {
public:
    static constexpr float FLASH_TIME = 0.05f, FADE_TIME = 0.05f, SCALE_RATE = 1.2f;
    Ref<Image> m_flash_tgt;

    void Reset() override;
    FIELDS(m_flash_tgt)

protected:
    sPhases Phases() const override { return {FLASH_TIME, FADE_TIME, false}; }
    void Apply(int _phase, float _rate) override;
    void Restore() override;
    bool CanStart() override { return m_flash_tgt && !IsAnimating(); }

private:
    Vec2 m_start_size;
};
