/*
 * Hands the reduction to the camera on the same object and does nothing if there is none.
 */
#include "ui/layout/ResolutionConverter.h"

#include "platform/draw/Camera.h"

COMPONENT(ResolutionConverter)

void ResolutionConverter::SetReduction(float _rate) {
    if (Camera* const camera = Get<Camera>()) camera->SetReduction(_rate);
}

void ResolutionConverter::Remove() { Owner().Remove(*this); }
