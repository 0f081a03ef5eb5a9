#pragma once

#include <memory>

#include "app/base/SingletonBehaviour.h"
#include "app/locale/LocaleManagerObject.h"

/// Decides the language once a start; it never changes before the next one.
class LocaleManager : public SingletonBehaviour<LocaleManager> {
public:
    static inline eLocaleLanguage m_now_language = eLocaleLanguage::JP;  ///< in force

    /// After the settings have been read: the device's language on the first start, later the stored one.
    void Initialize();
    eLocaleLanguage GetDeviceLanguage() const;
    /// The same, or the one that stands in for a language that is switched off.
    eLocaleLanguage CheckCanUseLanguage(eLocaleLanguage _e) const;
    bool CheckEnable() const { return m_selfObject->m_localeEnable; }
    /// For the next start; stored at once.
    void SetNextPlayLanguage(eLocaleLanguage _e);
    void SetLocaleLanguage(eLocaleLanguage _e, bool _isSave);
    void ChangeDeviceLanguage(eLocaleLanguage _e) const;

    std::shared_ptr<LocaleManagerObject> m_selfObject = std::make_shared<LocaleManagerObject>();
    FIELDS(m_selfObject)

protected:
    void OnCreate() override;
};
