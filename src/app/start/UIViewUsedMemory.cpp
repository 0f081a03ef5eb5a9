/*
 * Measures the memory in use at intervals and keeps the formatted text.
 */
#include "app/start/UIViewUsedMemory.h"

#include "platform/device/Bridge.h"

namespace {

constexpr int PROC_INTERVAL = 5;
constexpr int32_t KB_OF_MB = 1024;

}  // namespace

COMPONENT(UIViewUsedMemory)

void UIViewUsedMemory::OnStep() {
    // Five steps return early and the sixth measures, because the old count is compared.
    if (ProcCount++ < PROC_INTERVAL) return;
    ProcCount = 0;
    const auto used =
        static_cast<int32_t>(Bridge::AsInt(Bridge::CallStatic("com.drossel.memorychecker.Main", "getUsedMemorySize")));
    MemoryText.Clear().Append(used).Append(u"KB  ").Append(used / KB_OF_MB).Append(u"MB");
}
