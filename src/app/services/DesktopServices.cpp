/*
 * Answers two Bridge calls within the program itself. A toast takes its text from the last
 * argument, so that call needs at least one.
 */
#include "app/services/DesktopServices.h"

#include "platform/device/Bridge.h"
#include "platform/device/Device.h"

void DesktopServices::Register() {
    Bridge::SetAnswer("vesmor.talwick.emberlake.TW_Util", "ShowToast", [](const BridgeValues& arguments) {
        Device::Toast(Bridge::AsText(arguments.back()));
        return BridgeValue();
    });
    Bridge::SetAnswer("com.drossel.memorychecker.Main", "getUsedMemorySize",
                      [](const BridgeValues&) { return BridgeValue(int64_t{Device::UsedMemory()}); });
}
