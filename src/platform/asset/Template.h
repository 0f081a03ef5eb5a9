#pragma once

#include <memory>
#include <string>

#include "platform/object/Object.h"

/// A tree of objects with their components, authored in XML.
class Template {
public:
    /// On return all references are bound and the creation hooks have run. Keeps the authored local place.
    Object& Make(Object* parent = nullptr) const;
    /// The top objects of a scene: children of the root element. The caller owns the open scene.
    void MakeScene() const;
    std::string Name;

    struct Node;                     ///< the parsed tree
    std::shared_ptr<const Node> Root;

    /// The reference fields that are empty though nothing marks them as optional: "file: Class.Field" each.
    static std::vector<std::string> EmptyReferences(const Object& made);
};
