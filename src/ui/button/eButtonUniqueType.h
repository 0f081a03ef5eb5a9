#pragma once

#include "platform/object/FieldText.h"

/// Names of buttons. They carry no behaviour; the screen that reads one decides what it means.
enum class eButtonUniqueType {
#define BUTTON(name, number) name = number,
#include "ui/button/eButtonUniqueType.inc"
#undef BUTTON
};

inline std::span<const EnumEntry> EnumEntries(eButtonUniqueType) {
    static constexpr EnumEntry ENTRIES[] = {
#define BUTTON(name, number) {#name, number},
#include "ui/button/eButtonUniqueType.inc"
#undef BUTTON
    };
    return ENTRIES;
}
