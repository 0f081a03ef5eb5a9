#pragma once

#include "platform/object/Component.h"

/// Makes its object survive scene changes.
class DontDestroyObject : public Component {
protected:
    void OnCreate() override { Owner().Persist(); }
};
