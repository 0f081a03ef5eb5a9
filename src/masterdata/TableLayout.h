#pragma once

/// How the master tables lay out their repeated columns.
namespace TableLayout {

constexpr int ITEM_EFFECT_LEN = 2;  ///< the effects that an item has from the start
constexpr int AREA_DROP_LEN = 5;    ///< the items that an encounter area can drop

/// Returns the step of a growth or upgrade table that leads to a level. Level 1 needs none, so step 0 leads to level 2.
constexpr int StepToLevel(int _level) { return _level - 2; }

}  // namespace TableLayout
