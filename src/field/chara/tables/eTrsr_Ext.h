#pragma once

#include "menu/detail/ItemUIDataView.h"

enum class eTrsr : int;

/// What the field's item window and pickup log show for the contents of a chest.
namespace eTrsr_Ext {

ItemUIDataView::eItemType GetIconType(eTrsr _e, int _id);
/// Returns an item's row in its own table; for other contents the id itself.
int GetArrP(eTrsr _e, int _id);

}  // namespace eTrsr_Ext
