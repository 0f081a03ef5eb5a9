#pragma once

#include "platform/object/Component.h"

class BattleScene;
class BattleSceneObject;

/// Base of the components that make up a battle. They stand on the scene's object or anywhere below it.
class BattlePart : public Component {
protected:
    BattleScene& Btl() const;
    /// Returns the settings asset of the battle.
    const BattleSceneObject& Tuning() const;

private:
    mutable BattleScene* m_btl = nullptr;  // lives as long as everything below its object
};
