#pragma once

#include "field/map/AlphaFade.h"
#include "platform/object/Component.h"

class Image;

/// The button that shows while the leader faces something to examine or somebody to talk to. It has the same size in
/// millimetres on every screen.
class Map_CheckBtn : public Component {
public:
    void Initialize();
    /// Takes the opacity that the settings allow for the on-screen controls.
    void SetAlpha();
    /// Called in each walking frame with whether something is in reach, and followed by Upd.
    void FadRegister(bool _enable);
    void Upd();
    /// Hides it at once, for when the leader is led away from what it showed.
    void Stop();
    /// Returns the button, or null while it is hidden.
    Object* GetObj() const;

private:
    void ChangeScale();
    float GetBtnAlpha() const;
    void SetBtnAlpha(float _alpha);

    Ref<Image> m_check_btn;  // active while it shows
    FIELDS(m_check_btn)
    AlphaFade m_fade;
    bool m_is_leaving = false;
    float m_alpha_cur = 1;  // allowed by the settings; at 0 the unseen button still works
};
