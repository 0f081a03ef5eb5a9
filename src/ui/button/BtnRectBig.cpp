/*
 * Contains only the component entry for an invisible graphic that takes the pointer.
 */
#include "ui/button/BtnRectBig.h"

COMPONENT(BtnRectBig)
