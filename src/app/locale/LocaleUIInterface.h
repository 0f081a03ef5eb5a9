#pragma once

#include "app/locale/eLocaleLanguage.h"

/// An interface element that differs between languages.
class LocaleUIInterface {
public:
    virtual ~LocaleUIInterface() = default;
    /// Applies the current language.
    virtual void UpdateLocale() = 0;
    virtual void UpdateLocale(eLocaleLanguage _e) = 0;
};
