/*
 * Applies the `SETTINGS` macro to `ButtonArrowSetting` and defines nothing else.
 */
#include "ui/ButtonArrowSetting.h"

SETTINGS(ButtonArrowSetting)
