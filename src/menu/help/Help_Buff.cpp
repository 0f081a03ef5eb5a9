/*
 * Lets the buff entries fill themselves in and fit their heights before the page is laid out.
 */
#include "menu/help/Help_Buff.h"

#include "menu/help/Help_Buff_Parts.h"

COMPONENT(Help_Buff)

void Help_Buff::PreSet() {
    for (Help_Buff_Parts* part : Owner().AllBelow<Help_Buff_Parts>(true)) part->PreSet();
}
