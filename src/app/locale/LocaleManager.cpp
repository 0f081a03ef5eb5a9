/*
 * Settles the language at start-up and passes it to everything that depends on it. Initialize
 * takes the language from the device, the default setting or the save data, reduces it to Japanese
 * or English, and hands it to SetLocaleLanguage, which updates the save data, the line breaker,
 * the texts and the device side. A choice made during play goes only into the save data, where the
 * next Initialize picks it up.
 */
#include "app/locale/LocaleManager.h"

#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "platform/device/Bridge.h"
#include "platform/device/Device.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

COMPONENT(LocaleManager)
SETTINGS(LocaleManagerObject)

namespace {

constexpr const char* CLASS_NAME = "vesmor.talwick.locale_lib.LocaleManager";

// The exact test for "zh-Hant" must come before the prefix test, which would match it too and give
// CN. A language without a case of its own, such as "fr", gives EN.
eLocaleLanguage LanguageOf(std::string_view device) {
    if (device == "ja") return eLocaleLanguage::JP;
    if (device == "zh-Hant") return eLocaleLanguage::TW;
    return device.starts_with("zh") ? eLocaleLanguage::CN : eLocaleLanguage::EN;
}

}  // namespace

void LocaleManager::OnCreate() {
    if (!CheckInstance()) return;
    // Gives Text its way from an id to the wording. The language travels as a plain int and is
    // cast back here.
    Text::SetLookup(
        [](int id, int language) { return LocaleTextNames::GetShownText(id, static_cast<eLocaleLanguage>(language)); });
}

void LocaleManager::Initialize() {
    SaveDataManager& save = *SaveDataManager::Instance();
    if (save.Sys_IsLocaleInit()) {
        // Clearing the flag sends later starts to the other branch, which takes over the language
        // stored for the next play.
        save.Sys_SetLocaleInit(false);
        // Both settings must be on for the device's language to count; otherwise the default
        // language is used.
        const bool ask = m_selfObject->m_useDeviceLanguage && m_selfObject->m_initPlayUseDeviceLanguage;
        save.Sys_SetLocale(static_cast<int>(ask ? GetDeviceLanguage() : m_selfObject->m_defaultInitLanguage));
    } else {
        save.Sys_UseLocaleNextPlay();
    }
    auto language = static_cast<eLocaleLanguage>(save.Sys_GetLocale());
    if (language != eLocaleLanguage::JP) language = eLocaleLanguage::EN;  // no other one has texts
    SetLocaleLanguage(language, false);
}

eLocaleLanguage LocaleManager::GetDeviceLanguage() const { return CheckCanUseLanguage(LanguageOf(Device::Language())); }

eLocaleLanguage LocaleManager::CheckCanUseLanguage(eLocaleLanguage _e) const {
    // With localisation switched off, Japanese wins over every request. Otherwise a language that
    // is disabled, or beyond the end of the list, falls back to EN, which is returned without a
    // look at its own flag.
    if (!m_selfObject->m_localeEnable) return eLocaleLanguage::JP;
    const std::vector<bool>& enables = m_selfObject->m_languageEnables;
    const auto index = static_cast<size_t>(_e);
    return index < enables.size() && enables[index] ? _e : eLocaleLanguage::EN;
}

void LocaleManager::SetNextPlayLanguage(eLocaleLanguage _e) {
    SaveDataManager& save = *SaveDataManager::Instance();
    // m_now_language stays as it is, so the running game keeps its language.
    save.Sys_SetLocaleNextPlay(true, static_cast<int>(_e));
    save.SaveLoadProc(true, SaveDataManager::FILE_SHARE);
}

void LocaleManager::SetLocaleLanguage(eLocaleLanguage _e, bool _isSave) {
    m_now_language = CheckCanUseLanguage(_e);
    SaveDataManager& save = *SaveDataManager::Instance();
    save.Sys_SetLocale(static_cast<int>(_e));
    JpnLineBreaker::CURRENT_ENGLISH = _e == eLocaleLanguage::EN;
    Text::SetLanguage(static_cast<int>(m_now_language));
    if (_isSave) save.SaveLoadProc(true, SaveDataManager::FILE_SHARE);
    ChangeDeviceLanguage(m_now_language);
}

void LocaleManager::ChangeDeviceLanguage(eLocaleLanguage _e) const {
    if (!m_selfObject->m_useDeviceLanguage) return;
    const BridgeObject locale = Bridge::New(CLASS_NAME);
    Bridge::CallStatic(CLASS_NAME, "SetLocale", {*Utf16(eLocaleLanguageExtension::GetAndroidLanguage(_e))});
    Bridge::Release(locale);
}
