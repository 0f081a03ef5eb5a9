#pragma once

#include "field/chara/party/BaseCharacterController.h"

/// The leader of the party, whom the player steers. Enters CharacterManager in its first frame.
class MainPlayerController : public BaseCharacterController {
public:
    /// Returns the object that marks where a lantern or the like is held.
    Object* GetHand() const { return m_hand.Get(); }
    /// Fits the shadow to what the leader rides. Its size on foot is 1.
    void Shadow_SetScale(float _scale);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    /// Keeps the hand in front of the leader, in scenes too.
    void OnLateStep() override;

    Ref<Object> m_hand;
    std::vector<std::shared_ptr<Sprite>> m_shadow_sprites;  // on foot, on a vehicle
    FIELDS(m_hand, m_shadow_sprites)
};
