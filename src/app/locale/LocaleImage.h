#pragma once

#include "app/locale/LocaleUIInterface.h"
#include "platform/interface/Image.h"

/// An image that is the same in every language; UpdateLocale does nothing.
class LocaleImage : public Image, public LocaleUIInterface {
public:
    void UpdateLocale() override {}
    void UpdateLocale(eLocaleLanguage) override {}

    int m_spriteID = -1;
    FIELDS(m_spriteID)
};
