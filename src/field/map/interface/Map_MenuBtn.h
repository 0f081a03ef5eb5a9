#pragma once

#include <optional>

#include "field/map/AlphaFade.h"
#include "platform/object/Component.h"

class CanvasGroup;

/// The button that opens the menu. It fades out while the leader walks and comes back shortly after the leader stops.
class Map_MenuBtn : public Component {
public:
    static constexpr float MENU_BTN_WAIT_TIME = 0.2f;

    /// Called in each walking frame with whether the leader has moved, and followed by Upd.
    void FadRegister(bool _move_enable);
    void Upd();
    /// Returns the button, or null while it is faded out.
    Object* GetObj() const;

private:
    CanvasGroup& Group() const;
    void SetInteractable(bool _enable) const;

    AlphaFade m_fade;
    std::optional<float> m_wait;  // seconds until it fades in
};
