#pragma once

#include <string>

#include "platform/device/Bridge.h"
#include "platform/object/Component.h"

/// The user agreement and the privacy consent, which the platform shows and keeps.
class VesmorEula : public Component {
public:
    void Create();
    static std::u16string GetVersion();
    static void ShowPrivacy();
    void UpCheckOK();  ///< the player accepted the present agreement
    bool CheckUpCheck() const;
    bool CheckProcCancel() const { return !m_vesmor_eula; }

private:
    BridgeObject m_vesmor_eula;
};
