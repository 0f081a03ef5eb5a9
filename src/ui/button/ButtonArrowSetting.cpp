/*
 * Applies the settings macro to the arrow's class and nothing else.
 */
#include "ui/button/ButtonArrowSetting.h"

SETTINGS(ButtonArrowSetting)
