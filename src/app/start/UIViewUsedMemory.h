#pragma once

#include "app/base/FastString.h"
#include "platform/object/Component.h"

/// Formats the memory in use as a text.
class UIViewUsedMemory : public Component {
public:
    std::u16string_view GetMemoryText() const { return MemoryText.View(); }

protected:
    void OnStep() override;

private:
    int ProcCount = 0;
    FastString MemoryText{64};
};
