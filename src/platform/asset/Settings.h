#pragma once

#include "platform/asset/Assets.h"
#include "platform/object/Field.h"

/// Base class of settings read from data/. Each is an XML file whose one element is named after the class.
/// Register a class with SETTINGS(Class) in its source file.
class Settings : public Authored {
public:
    std::string Name;
};

/// Run-time information about one settings class.
struct SettingsClass {
    std::shared_ptr<Settings> (*Make)();
    const ClassFields& (*Fields)();
    void* (*Cast)(Settings&);  // returns null for settings of another class

    static bool Register(std::string_view name, ClassKey key, const SettingsClass& known);
    static const SettingsClass* Find(std::string_view name);
    static const SettingsClass* Find(ClassKey key);
};

#define SETTINGS(Class)                                                                                   \
    [[maybe_unused]] static const bool UNIQUE_NAME(s_settings_) =                                         \
        SettingsClass::Register(#Class, KeyOf<Class>(),                                                   \
                                {[]() -> std::shared_ptr<Settings> { return std::make_shared<Class>(); }, \
                                 []() -> const ClassFields& { return FieldsOf<Class>(); },                \
                                 [](Settings& settings) -> void* { return dynamic_cast<Class*>(&settings); }});
