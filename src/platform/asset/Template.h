#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/asset/XmlElement.h"
#include "platform/object/Object.h"

/// A tree of objects with their components, authored in XML.
class Template {
public:
    /// On return all references are bound and the creation hooks have run. Keeps the authored local place.
    Object& Make(Object* parent = nullptr) const;
    /// The top objects of a scene, in one go: the children of its root element. They belong to the scene that was
    /// begun last.
    void MakeScene() const;
    std::string Name;

    static std::shared_ptr<Template> FromElement(XmlElement root, std::string name);
    /// All assets that its components name, to be read before it is made.
    std::vector<std::pair<ClassKey, std::string>> NamedAssets() const;
    /// The reference fields that are empty though nothing marks them as optional: "object/path Class.Field" each.
    static std::vector<std::string> EmptyReferences(const Object& made);

    struct Node;

private:
    void HoldAssets();

    std::shared_ptr<const Node> m_root;
    std::vector<std::shared_ptr<void>> m_assets;  // its pictures and sounds, so that Make decodes nothing
};
