#pragma once

#include "platform/asset/Assets.h"
#include "platform/object/Field.h"

/// Base of what a manager or a scene reads from data/: an XML file with one element, named after the class.
/// SETTINGS(Class) in the class's source file makes it known.
class Settings : public Authored {
public:
    std::string Name;
};

/// What is known of one class of settings.
struct SettingsClass {
    std::shared_ptr<Settings> (*Make)();
    const ClassFields& (*Fields)();
    void* (*Cast)(Settings&);  ///< null for settings of another class

    static bool Register(std::string_view name, ClassKey key, const SettingsClass& known);
    static const SettingsClass* Find(std::string_view name);
    static const SettingsClass* Find(ClassKey key);
};

#define SETTINGS(Class)                                                                                   \
    [[maybe_unused]] static const bool LINE_NAME(s_settings_) =                                           \
        SettingsClass::Register(#Class, KeyOf<Class>(),                                                   \
                                {[]() -> std::shared_ptr<Settings> { return std::make_shared<Class>(); }, \
                                 []() -> const ClassFields& { return FieldsOf<Class>(); },                \
                                 [](Settings& settings) -> void* { return dynamic_cast<Class*>(&settings); }});
