#pragma once

#include "platform/object/Component.h"

class CanvasGroup;
class RawImage;
class Text;
class UIRect;

/// The parts of the loading screen.
class LoadingCanvas : public Component {
public:
    Ref<CanvasGroup> SelfCanvasGroup;
    Ref<CanvasGroup> DetailGroup;  ///< everything but the background
    Ref<Text> LoadText;
    Ref<Object> GaugeSpace;  ///< only shown for jobs with a gauge
    Ref<UIRect> GaugeMask;   ///< as wide as the full gauge
    Ref<UIRect> GaugeFront;
    Ref<Text> GaugeText;
    Ref<RawImage> m_chip_anim;  ///< a strip of 14 frames
    FIELDS(SelfCanvasGroup, DetailGroup, LoadText, GaugeSpace, GaugeMask, GaugeFront, GaugeText, m_chip_anim)
};
