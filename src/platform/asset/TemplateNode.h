#pragma once

#include <optional>

#include "platform/asset/Template.h"

/// One object of a template, with all fragments expanded.
struct Template::Node {
    struct Part {
        Class* Known = nullptr;
        bool Enabled = true;
        XmlElement Fields;
    };
    std::string Name, Tag;
    bool IsScene = false, Active = true, Persist = false;
    int RenderLayer = 0;
    std::optional<Vec3> Pos;
    Vec2 Scale{1, 1};
    float Angle = 0;
    std::vector<Part> Parts;
    std::vector<Node> Children;
    std::vector<int> RootOf;  // the scopes that this is the root of
};

/// Expands the fragments of a template file and turns its elements into objects and components.
/// A scope is one file, or one use of a fragment; paths are relative to its root.
class TemplateParser {
public:
    Template::Node Parse(XmlElement root);

private:
    XmlElement Expand(XmlElement element, int scope);
    XmlElement ExpandUse(XmlElement use, int scope);

    int m_last_scope = 0;
    std::vector<std::string> m_open;  // fragments being expanded, to detect recursion
};
