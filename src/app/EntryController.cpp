/*
 * Holds the COMPONENT entry for EntryController, with no logic beside it.
 */
#include "app/EntryController.h"

COMPONENT(EntryController)
