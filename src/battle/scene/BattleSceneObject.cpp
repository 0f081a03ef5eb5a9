/*
 * Applies the SETTINGS macro to the asset class with the battle's tuning values.
 */
#include "battle/scene/BattleSceneObject.h"

SETTINGS(BattleSceneObject)
