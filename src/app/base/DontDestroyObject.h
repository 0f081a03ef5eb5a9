#pragma once

#include "platform/object/Component.h"

/// Its object outlives every scene.
class DontDestroyObject : public Component {
protected:
    void OnCreate() override { Owner().Persist(); }
};
