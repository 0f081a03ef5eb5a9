#pragma once

#include "app/locale/eLocaleLanguage.h"

/// An authored part of the interface that differs between languages.
class LocaleUIInterface {
public:
    virtual ~LocaleUIInterface() = default;
    virtual void UpdateLocale() = 0;  ///< to the language in force
    virtual void UpdateLocale(eLocaleLanguage _e) = 0;
};
