/*
 * Registers PostEffectUtil as a component; its behaviour is in the header.
 */
#include "effects/PostEffectUtil.h"

COMPONENT(PostEffectUtil)
