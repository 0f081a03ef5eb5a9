/*
 * Applies SETTINGS to the asset that holds one template reference.
 */
#include "app/cache/LoadTemplateOnly.h"

SETTINGS(LoadTemplateOnly)
