#pragma once

#include <vector>

#include "platform/object/Component.h"

class UIRect;

/// Keeps panels inside the part of the screen that no notch and no rounded corner covers. They fill their canvas.
class SetCanvasBounds : public Component {
public:
    std::vector<Ref<UIRect>> m_TargetPanels;
    void ApplySafeArea(const Rect& _area);
    FIELDS(m_TargetPanels)

protected:
    void OnCreate() override;
    struct sFit {
        bool m_x = true, m_y = true;
        float m_rateX = 1;     // how much of the cut at the sides stays clear
        bool m_scale = false;  // the panels also shrink by what the height loses
    };
    virtual sFit Fit() const { return {}; }
};

class SetCanvasBounds_OnlyX : public SetCanvasBounds {
    sFit Fit() const override { return {.m_y = false}; }
};
class SetCanvasBounds_OnlyY : public SetCanvasBounds {
    sFit Fit() const override { return {.m_x = false}; }
};
class SetCanvasBounds_RateX : public SetCanvasBounds {
public:
    float m_rateX = 1;
    FIELDS(m_rateX)

private:
    sFit Fit() const override { return {.m_rateX = m_rateX}; }
};
class SetCanvasBounds_ScallY : public SetCanvasBounds {
    sFit Fit() const override { return {.m_scale = true}; }
};
