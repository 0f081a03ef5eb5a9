#include "app/services/VesmorOtoiawase.h"

#include "app/base/ConstantName.h"
#include "platform/device/Bridge.h"

void VesmorOtoiawase::Otoiawase() {
    Bridge::CallStatic("game.vesmor.sendmail.SendMail", "otoiawase",
                       {Bridge::Activity(), std::u16string(ConstantName::APP_ID), std::u16string()});
}
