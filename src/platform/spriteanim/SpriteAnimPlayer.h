#pragma once

#include <functional>

#include "platform/object/Component.h"
#include "platform/spriteanim/SpriteAnim.h"

class Material;
class MeshRenderer;

/// Plays a sprite animation on scaled time. Only Play starts it; a switched-off object stands still and goes on later.
/// Callbacks may change everything here, themselves included, and play again: nothing of the old pass follows then.
class SpriteAnimPlayer : public Component {
public:
    int Handle = -1;  ///< for whoever keeps a pool of them
    std::shared_ptr<SpriteAnim> Anim;

    void Play();  ///< the current action from its start; keeps speed and loop
    void Stop();  ///< the picture stays
    /// Counts from the next Play on.
    void SetAction(int action) { m_action = action; }
    int Action() const { return m_action; }
    void SetSpeed(float speed) { m_speed = speed; }
    float Speed() const { return m_speed; }
    void SetLoop(bool loop) { m_loop = loop; }
    bool IsLoop() const { return m_loop; }
    bool IsPlaying() const { return m_playing; }
    /// Runs on unseen; its data and its end still arrive.
    void SetHidden(bool hidden);
    void SetAlpha(float alpha);
    float Alpha() const { return m_alpha; }  ///< exactly what was set
    /// Moves the picture's colour towards this one, by its alpha.
    void SetTint(Color tint);
    void ClearTint();
    ~SpriteAnimPlayer() override;

    /// Once per finished play, never while looping. False destroys the object.
    std::function<bool(SpriteAnimPlayer&)> OnPlayEnd;
    /// Once per pass for each data key, in order.
    std::function<void(SpriteAnimPlayer&, const SpriteAnimData&)> OnData;
    MeshRenderer& Mesh();  ///< layer, order, bounds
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
