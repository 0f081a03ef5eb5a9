#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/asset/XmlElement.h"
#include "platform/object/Object.h"

/// A tree of objects with their components, authored in XML.
class Template {
public:
    /// Instantiates the template at its authored local position. On return all references are bound and the creation
    /// hooks have run.
    Object& Make(Object* parent = nullptr) const;
    /// Instantiates the children of the root element together, as top objects of the scene that was begun last.
    void MakeScene() const;
    std::string Name;

    static std::shared_ptr<Template> FromElement(XmlElement root, std::string name);
    /// Returns all assets that the template's components refer to, so that they can be preloaded.
    std::vector<std::pair<ClassKey, std::string>> NamedAssets() const;
    /// Returns "object/path Class.Field" for each reference that is empty but not marked OPTIONAL.
    static std::vector<std::string> EmptyReferences(const Object& made);

    struct Node;

private:
    void HoldAssets();

    std::shared_ptr<const Node> m_root;
    std::vector<std::shared_ptr<void>> m_assets;  // keeps its textures and sounds loaded, so that Make is fast
};
