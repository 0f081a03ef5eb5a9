#pragma once

#include "platform/object/Field.h"

/// Base of what a manager or a scene reads from data/: an XML file with one element, named after the class.
/// SETTINGS(Class) in the class's source file makes it known.
class Settings : public Authored {
public:
    std::string Name;
};

class SettingsClass {
public:
    using MakeFunction = std::shared_ptr<Settings> (*)();
    static bool Register(std::string_view name, ClassKey key, MakeFunction make, const ClassFields& (*fields)(),
                         void* (*whole)(Settings&));
};

#define SETTINGS(Class)                                                                              \
    [[maybe_unused]] static const bool COMPONENT_JOIN(s_settings_, __LINE__) = SettingsClass::Register( \
        #Class, KeyOf<Class>(), []() -> std::shared_ptr<Settings> { return std::make_shared<Class>(); }, \
        [] () -> const ClassFields& { return FieldsOf<Class>(); },                                   \
        [](Settings& settings) -> void* { return static_cast<Class*>(&settings); });
