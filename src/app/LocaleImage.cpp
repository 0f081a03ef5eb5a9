/*
 * Holds the COMPONENT entries for LocaleImage and LocaleUIInterface, without further logic.
 */
#include "app/LocaleImage.h"

COMPONENT(LocaleImage)
COMPONENT(LocaleUIInterface)
