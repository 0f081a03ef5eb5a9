#pragma once

#include "platform/object/Component.h"

/// Lets the picture on the same object blink as long as it lives.
class ImageFlashEntry : public Component {
public:
    int EntryFlashKind = 0;  ///< an eFlashType
    FIELDS(EntryFlashKind)

protected:
    void OnStart() override;
    void OnDestroy() override;
};
