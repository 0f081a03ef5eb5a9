#pragma once

#include <functional>

#include "platform/object/Component.h"
#include "platform/spriteanim/SpriteAnim.h"

class Material;
class MeshRenderer;

/// Plays a sprite animation on scaled time. Only Play starts it; it pauses while its object is inactive.
/// Callbacks may change anything here, even themselves, and call Play again, which drops the rest of the old pass.
class SpriteAnimPlayer : public Component {
public:
    int Handle = -1;  ///< free for a pool to identify the player by
    std::shared_ptr<SpriteAnim> Anim;

    /// Plays the current action from its start, keeping the speed and loop settings.
    void Play();
    /// Stops playing and keeps showing the current frame.
    void Stop();
    /// Selects the action for the next Play.
    void SetAction(int action) { m_action = action; }
    int Action() const { return m_action; }
    void SetSpeed(float speed) { m_speed = speed; }
    float Speed() const { return m_speed; }
    void SetLoop(bool loop) { m_loop = loop; }
    bool IsLoop() const { return m_loop; }
    bool IsPlaying() const { return m_playing; }
    /// Hides or shows the animation. A hidden one keeps playing and still calls its callbacks.
    void SetHidden(bool hidden);
    void SetAlpha(float alpha);
    /// Returns the value given to SetAlpha.
    float Alpha() const { return m_alpha; }
    /// Blends the picture towards this colour, as strongly as the colour's alpha says.
    void SetTint(Color tint);
    void ClearTint();
    ~SpriteAnimPlayer() override;

    /// Called when a play ends, never while looping. Returning false destroys the object.
    std::function<bool(SpriteAnimPlayer&)> OnPlayEnd;
    /// Called once per pass for each data key, in order.
    std::function<void(SpriteAnimPlayer&, const SpriteAnimData&)> OnData;
    /// Returns the renderer, for its layer, order and bounds.
    MeshRenderer& Mesh();
    FIELDS(Anim, m_action, m_speed, m_loop, m_alpha)

protected:
    void OnCreate() override { Mesh(); }
    void OnStep() override;

private:
    const SpriteAnim::Action* Shown() const { return Anim ? Anim->FindAction(m_shown_action) : nullptr; }
    void Show();
    bool SendData(int until);
    void End();

    Ref<MeshRenderer> m_mesh;
    Ref<Material> m_tint;
    int m_action = 0, m_shown_action = -1;
    int m_pass = 0;  // grows with every Play and Stop
    float m_speed = 1, m_alpha = 1;
    double m_frame = 0;
    size_t m_next_data = 0;
    bool m_loop = false, m_playing = false;
};
