/*
 * Applies the `COMPONENT` macro to `BtnRectBig` and defines nothing else.
 */
#include "ui/BtnRectBig.h"

COMPONENT(BtnRectBig)
