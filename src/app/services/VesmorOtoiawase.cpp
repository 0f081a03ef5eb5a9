/*
 * Passes the support mail request to the system through Bridge, with the activity, the app's id
 * and an empty last text.
 */
#include "app/services/VesmorOtoiawase.h"

#include "app/base/ConstantName.h"
#include "platform/device/Bridge.h"

namespace {
constexpr char MAIL[] = "game.vesmor.sendmail.SendMail";
}

bool VesmorOtoiawase::CanWrite() { return Bridge::AsBool(Bridge::CallStatic(MAIL, "canWrite")); }

void VesmorOtoiawase::Otoiawase() {
    Bridge::CallStatic(MAIL, "otoiawase", {Bridge::Activity(), std::u16string(ConstantName::APP_ID), std::u16string()});
}
