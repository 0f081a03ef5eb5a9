#pragma once

#include "field/map/objects/IImgEffController.h"

/// An image effect with a round hole around the leader or an NPC.
class ImgEff_PlayerPos : public IImgEffController {
public:
    /// Returns the hole's radius in pixels for a window of that size.
    static float GetHoleSize(Vec2 _window);

    void SetProperty() override;
    void ChangePropertyTarget_Player() override;
    void ChangePropertyTarget_NPC(int _id) override;

protected:
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Followers; }

private:
    Ref<Object> m_tgt;
};
