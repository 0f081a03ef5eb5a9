#pragma once

#include "platform/object/Component.h"

/// Makes the graphic on the same object blink for as long as this component exists.
class ImageFlashEntry : public Component {
public:
    int EntryFlashKind = 0;  ///< an eFlashType
    FIELDS(EntryFlashKind)

protected:
    void OnStart() override;
    void OnDestroy() override;
};
