#pragma once

#include "platform/object/Component.h"

namespace UIHide_Guide_Space {

/// Shows a key's icon beside its button only while the player has key guides turned on.
class UIHide_Guide : public Component {
public:
    void Show() { Owner().Place.SetScale(1); }
    void Hide() { Owner().Place.SetScale(0); }

protected:
    void OnCreate() override;
};

}  // namespace UIHide_Guide_Space
