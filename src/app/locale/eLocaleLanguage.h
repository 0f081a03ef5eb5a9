#pragma once

#include <string_view>

#include "platform/object/FieldText.h"

enum class eLocaleLanguage { JP = 0, EN = 1, CN = 2, TW = 3, Max = 4 };
ENUM(eLocaleLanguage, JP, EN, CN, TW)

namespace eLocaleLanguageExtension {

/// Returns the language's name for the settings screen; empty for an invalid value.
std::u16string_view GetLanguageName(eLocaleLanguage _language);
/// Returns the suffix of the language's string files; that of English for an invalid value.
std::string_view GetEventName(eLocaleLanguage _language);
/// Returns the device's code for the language; empty for an invalid value.
std::string_view GetAndroidLanguage(eLocaleLanguage _language);

}  // namespace eLocaleLanguageExtension
