/*
 * Holds only the component macro; the walk itself is inline in the header.
 */
#include "field/chara/party/BaseCharacterMove.h"

COMPONENT(BaseCharacterMove)
