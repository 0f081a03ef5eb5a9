#pragma once

#include "platform/object/Component.h"

/// Keeps a full-screen picture on the camera, the leader or an NPC. Without a target it stays where it is.
class ImgEff_PlayerTraking : public Component {
public:
    void SetTarget(Ref<Object> _target) {
        m_tgt = std::move(_target);
        OnLateStep();
    }

protected:
    void OnLateStep() override {
        if (m_tgt) Owner().Place.SetWorld(m_tgt->Place.World().xy());
    }
    eLate LateOrder() const override { return eLate::Followers; }

private:
    Ref<Object> m_tgt;
};
