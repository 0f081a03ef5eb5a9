/*
 * Needs only the COMPONENT line, as the header holds the behaviour.
 */
#include "app/base/DontDestroyObject.h"

COMPONENT(DontDestroyObject)
