#pragma once

#include <string>

#include "platform/device/Bridge.h"
#include "platform/object/Component.h"

/// The user agreement and the privacy consent. The operating system's side shows and stores them.
class VesmorEula : public Component {
public:
    void Create();
    static std::u16string GetVersion();
    /// Returns whether there is a consent to change. A desktop has none.
    static bool HasPrivacy();
    static void ShowPrivacy();
    /// Records that the player accepted the current agreement.
    void UpCheckOK();
    bool CheckUpCheck() const;
    bool CheckProcCancel() const { return !m_vesmor_eula; }

private:
    BridgeObject m_vesmor_eula;
};
