#pragma once

#include "platform/interface/TextField.h"

/// A text field whose keyboard's submit key does nothing.
class InputField_Custom : public TextField {
protected:
    void OnSubmit() override {}
};
