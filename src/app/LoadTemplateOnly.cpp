/*
 * Holds the SETTINGS entry for LoadTemplateOnly, with no logic beside it.
 */
#include "app/LoadTemplateOnly.h"

SETTINGS(LoadTemplateOnly)
