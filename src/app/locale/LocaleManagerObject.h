#pragma once

#include <vector>

#include "app/locale/eLocaleLanguage.h"
#include "platform/asset/Settings.h"

class LocaleManagerObject : public Settings {
public:
    bool m_localeEnable = true;           // false: Japanese only
    std::vector<bool> m_languageEnables;  // by eLocaleLanguage
    bool m_useDeviceLanguage = true;
    bool m_initPlayUseDeviceLanguage = true;  // on the first start; if false, the default below
    eLocaleLanguage m_defaultInitLanguage = eLocaleLanguage::JP;
    FIELDS(m_localeEnable, m_languageEnables, m_useDeviceLanguage, m_initPlayUseDeviceLanguage, m_defaultInitLanguage)
};
