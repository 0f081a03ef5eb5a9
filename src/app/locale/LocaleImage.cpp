/*
 * Applies COMPONENT to LocaleImage and to its interface LocaleUIInterface.
 */
#include "app/locale/LocaleImage.h"

COMPONENT(LocaleImage)
COMPONENT(LocaleUIInterface)
