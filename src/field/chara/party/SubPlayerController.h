#pragma once

#include "field/chara/party/BaseCharacterController.h"

/// A member of the party who follows in the footsteps of the one ahead. The map load makes no followers at present.
class SubPlayerController : public BaseCharacterController {
public:
    void SetPartyNumbher(int _number) { m_party_number = _number; }
    int GetPartyNumber() const { return m_party_number; }
    void Follow_UpdateDirection(Vec2 _pos, ePlayerAnimationKind _kind) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    int m_party_number = -1;
};
