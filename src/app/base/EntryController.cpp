/*
 * Needs only the COMPONENT line, since the class just holds data.
 */
#include "app/base/EntryController.h"

COMPONENT(EntryController)
