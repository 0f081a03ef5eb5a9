#pragma once

#include <string_view>

#include "platform/object/FieldText.h"

enum class eLocaleLanguage { JP = 0, EN = 1, CN = 2, TW = 3, Max = 4 };
ENUM(eLocaleLanguage, JP, EN, CN, TW)

namespace eLocaleLanguageExtension {

/// As the settings screen names it; empty for no language.
std::u16string_view GetLanguageName(eLocaleLanguage _language);
/// What the names of its string files end with; English for no language.
std::string_view GetEventName(eLocaleLanguage _language);
/// As the device names it; empty for no language.
std::string_view GetAndroidLanguage(eLocaleLanguage _language);

}  // namespace eLocaleLanguageExtension
