/*
 * Holds the COMPONENT entry for DontDestroyObject, with no logic beside it.
 */
#include "app/DontDestroyObject.h"

COMPONENT(DontDestroyObject)
