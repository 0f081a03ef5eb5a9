/*
 * Creates settings objects from XML by looking up the root element's name among the registered
 * classes. Register stores each class under its name, for ReadSettings, and under its key, for
 * Assets::FindAny.
 */
#include "platform/asset/Settings.h"

#include <map>

#include "platform/asset/FieldFiller.h"

namespace {

// The keys are views, so a name must outlive the map; SETTINGS passes a string literal.
std::map<std::string_view, SettingsClass>& ByName() {
    static std::map<std::string_view, SettingsClass> known;
    return known;
}

std::map<ClassKey, SettingsClass>& ByKey() {
    static std::map<ClassKey, SettingsClass> known;
    return known;
}

template <class Key>
const SettingsClass* FindIn(const std::map<Key, SettingsClass>& among, const Key& key) {
    const auto found = among.find(key);
    // Map nodes do not move, so the pointer stays valid when more classes are registered.
    return found == among.end() ? nullptr : &found->second;
}

std::shared_ptr<Settings> ReadSettings(const AssetBytes& bytes, const std::string& path) {
    const XmlElement root = XmlElement::Read(bytes, path);
    if (root.Name.empty()) return nullptr;
    const SettingsClass* known = SettingsClass::Find(root.Name);
    if (!known) {
        root.Source.Complain("there are no settings of class " + root.Name);
        return nullptr;
    }
    std::shared_ptr<Settings> made = known->Make();
    // Fill needs the address of the derived object, which Cast supplies. Bad fields are reported,
    // but the settings are still returned with the rest filled in.
    FieldFiller().Fill(known->Fields(), known->Cast(*made), root);
    return made;
}
ASSET_KIND(Settings, "xml", ReadSettings)

}  // namespace

bool SettingsClass::Register(std::string_view name, ClassKey key, const SettingsClass& known) {
    ByName()[name] = known;
    ByKey()[key] = known;
    return true;
}

const SettingsClass* SettingsClass::Find(std::string_view name) { return FindIn(ByName(), name); }
const SettingsClass* SettingsClass::Find(ClassKey key) { return FindIn(ByKey(), key); }
