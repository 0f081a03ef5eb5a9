/*
 * Expands a template file into one element tree without uses, then converts it to nodes. Parse
 * numbers the file as scope 0, and Expand and ExpandUse call each other down the tree, giving each
 * fragment that is read a scope number of its own. Lay then merges what the use says over the
 * fragment's content. The scope numbers stay on attributes and root elements through the merge, so
 * that a path is later resolved where it was written. ToNode comes last and reports unknown
 * attributes and components.
 */
#include "platform/asset/Project.h"
#include "platform/asset/TemplateNode.h"

namespace {

constexpr std::string_view FRAGMENTS = "templates/";
constexpr int MOST_REPEATS = 1000;

// Rectangle values go back into text because component fields are filled from text. {0.5, 1}
// becomes "0.500000 1.000000".
std::string Write(Vec2 v) { return std::to_string(v.x) + " " + std::to_string(v.y); }

// False when either name is no known class.
bool IsSubclass(std::string_view name, std::string_view base_name) {
    const Class *known = Class::Find(name), *base = Class::Find(base_name);
    return known && base && known->IsKindOf(*base);
}

/// Returns the index of the child of `element` that `laid` changes, or the size of `taken` when it is a new one.
size_t FindPartner(const XmlElement& element, const XmlElement& laid, const std::vector<bool>& taken) {
    // Finds the first child that is still free and fits. Of two equal components in a use, the
    // second therefore changes the second one of the fragment.
    const auto first = [&](const auto& fits) {
        size_t i = 0;
        while (i < taken.size() && (taken[i] || !fits(element.Children[i]))) ++i;
        return i;
    };
    // An exact match goes before a related class, and objects must also agree in their name
    // attribute.
    const size_t same = first([&](const XmlElement& own) {
        return own.Name == laid.Name && (own.Name != "object" || own.Get("name") == laid.Get("name"));
    });
    // Related classes are tried only below an object, where the children are components. Elsewhere
    // the children are parts of a field's value.
    if (same < taken.size() || element.Name != "object") return same;
    return first(
        [&](const XmlElement& own) { return IsSubclass(laid.Name, own.Name) || IsSubclass(own.Name, laid.Name); });
}

/// Merges `from` into `element`. Attributes and objects are matched by name, other children by order.
/// A component and its subclass merge into the subclass.
void Lay(XmlElement& element, XmlElement from) {
    // Only the more derived name replaces the other. When `from` names the base class, the element
    // keeps its subclass.
    if (element.Name != from.Name && IsSubclass(from.Name, element.Name)) element.Name = from.Name;
    // The attribute brings its own scope along, so a path written in the use is still resolved
    // from the place of the use.
    for (XmlElement::Attribute& attribute : from.Attributes) element.Set(std::move(attribute));
    if (!from.Text.empty()) element.Text = from.Text;
    element.RootOf.insert(element.RootOf.end(), from.RootOf.begin(), from.RootOf.end());
    // Sized before the merge, so children appended below are not candidates for later ones.
    std::vector<bool> taken(element.Children.size());
    for (XmlElement& child : from.Children) {
        const size_t i = FindPartner(element, child, taken);
        if (i == taken.size()) {
            element.Children.push_back(std::move(child));
        } else {
            taken[i] = true;
            Lay(element.Children[i], std::move(child));
        }
    }
}

/// Expands each `<use repeat="n">` into n uses, with "0", "1" and so on appended to its name.
std::vector<XmlElement> WriteOutRepeats(std::vector<XmlElement> elements) {
    std::vector<XmlElement> all;
    for (XmlElement& element : elements) {
        if (element.Name != "use" || !element.Find("repeat")) {
            all.push_back(std::move(element));
            continue;
        }
        const int count = element.Value("repeat", Limited<int, 1, MOST_REPEATS>(1));
        // The attribute has done its work. Left in place, it would reach ReadObject and be
        // reported as unknown.
        std::erase_if(element.Attributes, [](const XmlElement::Attribute& a) { return a.Name == "repeat"; });
        for (int i = 0; i < count; ++i) {
            // Numbers a fresh copy each time, so "slot" with a repeat of 3 gives "slot0", "slot1"
            // and "slot2", not "slot01".
            all.emplace_back(element).Set(
                {"name", std::string(element.Get("name")) + std::to_string(i), element.Source});
        }
    }
    return all;
}

/// Turns the short and the long form of a rectangle into the fields of its component.
class RectWriter {
public:
    /// Reads one attribute. Returns false if it is not a rectangle attribute.
    bool Take(const XmlElement::Attribute& attribute) {
        static constexpr std::pair<std::string_view, std::string_view> LONG_FORM[] = {
            {"anchor-min", "m_anchor_min"}, {"anchor-max", "m_anchor_max"}, {"pivot", "m_pivot"},
            {"anchored", "m_anchored"},     {"size", "m_size_delta"},
        };
        if (attribute.Name == "rect") {
            // Set before TakeShort, which copies source and scope from it. It points into the
            // element's attributes, so these must stay in place until Finish. It also stays set
            // when the text is rejected.
            m_source = &attribute;
            if (!TakeShort(attribute.Text)) attribute.Source.Complain("'" + attribute.Text + "' is no rectangle");
            return true;
        }
        const auto found =
            std::ranges::find(LONG_FORM, attribute.Name, &std::pair<std::string_view, std::string_view>::first);
        if (found == std::end(LONG_FORM)) return false;
        m_source = &attribute;
        m_long.push_back({std::string(found->second), attribute.Text, attribute.Source, attribute.Scope});
        return true;
    }
    // Finish must not be called while this is true, since it reads the source of the last
    // attribute taken.
    bool Empty() const { return !m_source; }
    XmlElement Finish() {
        XmlElement rect;
        rect.Name = "UIRect";
        rect.Source = m_source->Source;
        rect.Attributes = std::move(m_short);
        // The long form is written last and wins whatever the order of the attributes: with
        // rect="center 0 0 100 50" and size="200 50" the size is 200 by 50.
        for (XmlElement::Attribute& attribute : m_long) rect.Set(std::move(attribute));
        return rect;
    }

private:
    void Set(std::string_view field, Vec2 value) {
        m_short.push_back({std::string(field), Write(value), m_source->Source, m_source->Scope});
    }

    // Reads an anchor name and then the numbers. "fill" may stand without numbers, while the other
    // anchors need them. Nothing is written when it returns false.
    bool TakeShort(std::string_view text) {
        text = Trim(text);
        const size_t end = std::min(text.find(' '), text.size());
        const std::string_view anchor = text.substr(0, end);
        const std::string_view numbers = Trim(text.substr(end));
        Vec4 n;
        if (!numbers.empty() && !ParseField(numbers, n)) return false;
        if (anchor == "fill") {
            Set("m_anchor_min", {0, 0});
            Set("m_anchor_max", {1, 1});
            Set("m_pivot", {0.5f, 0.5f});
            // The numbers are margins, and y points up. "fill 10 20 30 40" gives the position
            // (-10, 10) and the size delta (-40, -60).
            Set("m_anchored", {(n.x - n.z) / 2, (n.w - n.y) / 2});  // left, top, right, bottom
            Set("m_size_delta", {-n.x - n.z, -n.y - n.w});
            return true;
        }
        const auto at = Anchor(anchor);
        if (!at || numbers.empty()) return false;
        // Both anchors and the pivot share one point: "top-left 5 -5 100 50" puts all three at (0,
        // 1), with the position (5, -5) and the size (100, 50).
        for (const char* field : {"m_anchor_min", "m_anchor_max", "m_pivot"}) Set(field, *at);
        Set("m_anchored", {n.x, n.y});
        Set("m_size_delta", {n.z, n.w});
        return true;
    }

    static std::optional<Vec2> Anchor(std::string_view name) {
        static constexpr std::pair<std::string_view, Vec2> ANCHORS[] = {
            {"center", {0.5f, 0.5f}}, {"top", {0.5f, 1}},      {"bottom", {0.5f, 0}},
            {"left", {0, 0.5f}},      {"right", {1, 0.5f}},    {"top-left", {0, 1}},
            {"top-right", {1, 1}},    {"bottom-left", {0, 0}}, {"bottom-right", {1, 0}},
        };
        for (const auto& [known, place] : ANCHORS) {
            if (known == name) return place;
        }
        return std::nullopt;
    }

    std::vector<XmlElement::Attribute> m_short, m_long;
    const XmlElement::Attribute* m_source = nullptr;
};

/// Reads the attributes of an <object> into its node; the rectangle's become a component of their own.
void ReadObject(const XmlElement& element, Template::Node& node, RectWriter& rect) {
    node.Name = element.Get("name");
    node.Tag = element.Get("tag");
    node.Active = element.Value("active", true);
    node.Persist = element.Value("persist", false);
    node.Scale = element.Value("scale", Vec2{1, 1});
    node.Angle = element.Value("angle", 0.0f);
    // Without the attribute Pos stays empty, and the maker then leaves the object's position
    // alone.
    if (element.Find("pos")) node.Pos = element.Value<Vec3>("pos");
    for (const XmlElement::Attribute& attribute : element.Attributes) {
        // These are read above. Any other attribute is offered to the rectangle and reported if
        // that does not take it either.
        static constexpr std::string_view KNOWN[] = {"name", "tag", "active", "persist", "scale", "angle", "pos"};
        if (attribute.Name == "render-layer") {
            node.RenderLayer = Project::RenderLayer(attribute.Text);
            if (node.RenderLayer < 0) attribute.Source.Complain("there is no render layer '" + attribute.Text + "'");
        } else if (std::ranges::find(KNOWN, attribute.Name) == std::end(KNOWN) && !rect.Take(attribute)) {
            attribute.Source.Complain("an object has no " + attribute.Name);
        }
    }
    if (!node.Tag.empty() && !Project::HasTag(node.Tag)) element.Source.Complain("there is no tag '" + node.Tag + "'");
}

// An unknown or abstract component is logged and left out, and the rest of the object is still
// read.
void AddPart(Template::Node& node, XmlElement element) {
    Template::Node::Part part;
    part.Known = Class::Find(element.Name);
    if (!part.Known || part.Known->IsAbstract())
        return element.Source.Complain("there is no component " + element.Name);
    part.Enabled = element.Value("enabled", true);
    // `enabled` belongs to the part and is no field of the component, so it must not remain among
    // the fields.
    std::erase_if(element.Attributes, [](const XmlElement::Attribute& a) { return a.Name == "enabled"; });
    part.Fields = std::move(element);
    node.Parts.push_back(std::move(part));
}

Template::Node ToNode(XmlElement element) {
    Template::Node node;
    node.IsScene = element.Name == "scene";
    node.RootOf = std::move(element.RootOf);
    RectWriter rect;
    ReadObject(element, node, rect);
    // The rectangle becomes the first part, so the maker adds it before the components written as
    // children.
    if (!rect.Empty()) AddPart(node, rect.Finish());
    for (XmlElement& child : element.Children) {
        if (child.Name == "object") {
            node.Children.push_back(ToNode(std::move(child)));
        } else {
            AddPart(node, std::move(child));
        }
    }
    return node;
}

}  // namespace

Template::Node TemplateParser::Parse(XmlElement root) {
    XmlElement whole = root.Name == "use" ? ExpandUse(std::move(root), 0) : Expand(std::move(root), 0);
    // When the root is a use, the element is already the root of the fragment's scope and now also
    // becomes that of the file, as in {1, 0}.
    whole.RootOf.push_back(0);
    return ToNode(std::move(whole));
}

XmlElement TemplateParser::Expand(XmlElement element, int scope) {
    element.Scope = scope;
    for (XmlElement::Attribute& attribute : element.Attributes) attribute.Scope = scope;
    // Repeats are written out before the uses are expanded, so that each copy gets a scope of its
    // own.
    element.Children = WriteOutRepeats(std::move(element.Children));
    for (XmlElement& child : element.Children) {
        child = child.Name == "use" ? ExpandUse(std::move(child), scope) : Expand(std::move(child), scope);
    }
    return element;
}

XmlElement TemplateParser::ExpandUse(XmlElement use, int scope) {
    const std::string name(use.Get("template"));
    std::erase_if(use.Attributes, [](const XmlElement::Attribute& a) { return a.Name == "template"; });
    use.Name = "object";
    const std::string path = std::string(FRAGMENTS) + name;
    const auto bytes = Assets::Bytes(path + ".xml");
    // m_open holds the chain of fragments being read at this moment. A name that is already in it
    // would lead to endless recursion.
    const bool circular = std::ranges::find(m_open, name) != m_open.end();
    if (!bytes || circular) {
        use.Source.Complain(circular ? "the template '" + name + "' uses itself"
                                     : "there is no template '" + name + "'");
        // After the message the use goes on as a plain object with its own attributes and
        // children, so that errors further down are reported too.
        return Expand(std::move(use), scope);
    }
    m_open.push_back(name);
    // Taken before the fragment is read, so uses inside it get higher numbers.
    const int inner = ++m_last_scope;
    XmlElement fragment = XmlElement::Read(*bytes, path);
    fragment = fragment.Name == "use" ? ExpandUse(std::move(fragment), inner) : Expand(std::move(fragment), inner);
    fragment.RootOf.push_back(inner);
    // Closed before the use's own children are expanded. They were written outside the fragment
    // and may use the same template again without being circular.
    m_open.pop_back();
    // The fragment is the base and the use is laid over it, so the use's values win.
    Lay(fragment, Expand(std::move(use), scope));
    return fragment;
}
