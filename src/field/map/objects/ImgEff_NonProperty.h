#pragma once

#include "field/map/objects/IImgEffController.h"

/// An image effect whose shader needs no values.
class ImgEff_NonProperty : public IImgEffController {};
