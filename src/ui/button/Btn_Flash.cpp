/*
 * Animates an image over the button that is active only during a press and otherwise rests black
 * and opaque.
 */
#include "ui/button/Btn_Flash.h"

#include "app/base/Util_Extension.h"
#include "platform/interface/Image.h"

COMPONENT(Btn_Flash)

void Btn_Flash::Reset() {
    if (!m_flash_tgt) return;
    // Must come before Restore, which writes this size back to the image.
    m_start_size = m_flash_tgt->Place().SizeDelta();
    Restore();
}

void Btn_Flash::Apply(int _phase, float _rate) {
    if (!m_flash_tgt) return;
    m_flash_tgt->Owner().SetActive(true);
    if (_phase == 0) {
        const float light = 1 - _rate;
        m_flash_tgt->SetColor({light, light, light, 1});
        return;
    }
    Util_Extension::SetAlpha(*m_flash_tgt, 1 - _rate);
    // The end factor is 1.2 - 1 = 0.2, so halfway the image has 0.6 of its size.
    m_flash_tgt->Place().SetSizeDelta(m_start_size * Lerp(1, SCALE_RATE - 1, _rate));
}

void Btn_Flash::Restore() {
    if (!m_flash_tgt) return;
    m_flash_tgt->Place().SetSizeDelta(m_start_size);
    m_flash_tgt->SetColor({0, 0, 0, 1});
    m_flash_tgt->Owner().SetActive(false);
}
