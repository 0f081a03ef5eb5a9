#include <cstdlib>

#include "InterfaceFixture.h"
#include "platform/draw/DrawBatch.h"
#include "platform/draw/Screen.h"
#include "platform/draw/Shader.h"
#include "platform/interface/Button.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/ScrollBar.h"
#include "platform/interface/Slider.h"
#include "platform/interface/TextField.h"

#include "../draw/DrawFixture.h"
