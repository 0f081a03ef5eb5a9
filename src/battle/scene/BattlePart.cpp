/*
 * Finds the battle scene for a component on first use, beside or above it, and keeps the pointer.
 */
#include "battle/scene/BattlePart.h"

#include "battle/scene/BattleScene.h"

BattleScene& BattlePart::Btl() const {
    if (!m_btl) m_btl = Get<BattleScene>();
    if (!m_btl) m_btl = Owner().GetAbove<BattleScene>();
    return *m_btl;
}

const BattleSceneObject& BattlePart::Tuning() const { return Btl().Settings(); }
