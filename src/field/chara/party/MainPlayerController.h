#pragma once

#include "field/chara/party/BaseCharacterController.h"

/// The leader of the party, whom the player steers. Enters CharacterManager in its first frame.
class MainPlayerController : public BaseCharacterController {
public:
    /// Returns the object that marks where a lantern or the like is held.
    Object* GetHand() const { return m_hand.Get(); }
    /// Keeps the hand in front of the leader.
    void UpdateHand();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Ref<Object> m_hand;
    FIELDS(m_hand)
};
