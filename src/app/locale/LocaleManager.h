#pragma once

#include <memory>

#include "app/base/SingletonBehaviour.h"
#include "app/locale/LocaleManagerObject.h"

/// Chooses the language at start-up. It does not change until the next start.
class LocaleManager : public SingletonBehaviour<LocaleManager> {
public:
    static inline eLocaleLanguage m_now_language = eLocaleLanguage::JP;  ///< the current language

    /// Picks the device's language on the first start, and the stored one later. Call it after the settings are read.
    void Initialize();
    eLocaleLanguage GetDeviceLanguage() const;
    /// Returns `_e` if that language is enabled, or else its fallback.
    eLocaleLanguage CheckCanUseLanguage(eLocaleLanguage _e) const;
    bool CheckEnable() const { return m_selfObject->m_localeEnable; }
    /// Sets the language for the next start and saves it immediately.
    void SetNextPlayLanguage(eLocaleLanguage _e);
    void SetLocaleLanguage(eLocaleLanguage _e, bool _isSave);
    void ChangeDeviceLanguage(eLocaleLanguage _e) const;

    std::shared_ptr<LocaleManagerObject> m_selfObject = std::make_shared<LocaleManagerObject>();
    FIELDS(m_selfObject)

protected:
    void OnCreate() override;
};
