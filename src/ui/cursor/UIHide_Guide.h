#pragma once

#include "platform/object/Component.h"

namespace UIHide_Guide_Space {

/// On the picture of a key beside its button: only seen while the player wants such guides.
class UIHide_Guide : public Component {
public:
    void Show() { Owner().Place.SetScale(1); }
    void Hide() { Owner().Place.SetScale(0); }

protected:
    void OnCreate() override;
};

}  // namespace UIHide_Guide_Space
