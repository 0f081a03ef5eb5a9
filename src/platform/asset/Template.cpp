/*
 * Turns authored XML into live objects and inspects the result. ReadTemplate parses a file and
 * FromElement keeps it as a tree of nodes, which Make and MakeScene read without changing it. Both
 * hand the nodes to a TemplateMaker, whose Build must have run for the whole tree before Fill,
 * because a field may refer to an object that is built later. NameAssets walks the nodes to list
 * the assets they name, while FindEmpty walks finished components to list unbound references.
 */
#include "platform/asset/Template.h"

#include "platform/asset/FieldFiller.h"
#include "platform/asset/Settings.h"
#include "platform/asset/TemplateNode.h"
#include "platform/object/World.h"

namespace {

/// Builds all objects and components first, then fills their fields, so that references find everything.
class TemplateMaker {
public:
    // Works from the parent down: the object, its components, then its children. Fields and
    // positions are only noted here and are applied by Fill.
    Object& Build(const Template::Node& node, Object* parent) {
        Object& made = Object::Create(node.Name, parent);
        // One object can be the root of several scopes, for example when the root of a file is
        // itself a use of a fragment.
        for (int scope : node.RootOf) RootOf(scope) = &made;
        if (node.Persist) made.Persist();
        made.Tag = node.Tag;
        made.RenderLayer = node.RenderLayer;
        made.Place.SetScale({node.Scale.x, node.Scale.y, 1});
        made.Place.SetAngle(node.Angle);
        made.SetActive(node.Active);
        for (const Template::Node::Part& part : node.Parts) {
            Component* component = made.Add(*part.Known);
            component->SetEnabled(part.Enabled);
            // This keeps a pointer into the node, so the template's tree must stay alive and
            // unchanged until Fill is done.
            m_parts.push_back({component, &part.Fields});
        }
        if (node.Pos) m_placed.push_back({&made, *node.Pos});
        for (const Template::Node& child : node.Children) Build(child, &made);
        return made;
    }

    void AddTop(Object& top) { m_tops.push_back(&top); }

    void Fill() {
        // The filler passes the scope along with the path, so the same path can lead to different
        // objects in two uses of one fragment.
        const FieldFiller::FindObject find = [this](std::string_view path, int scope) { return Find(path, scope); };
        for (const auto& [component, element] : m_parts) {
            const ClassFields& fields = component->KnownClass().Fields();
            FieldFiller filler(*component, find);
            filler.Fill(fields, component, *element);
            filler.BindByName(fields, component, *element);
        }
        // Positions come after the fields of all components, so an authored position is the last
        // one written here.
        for (const auto& [object, pos] : m_placed) object->Place.SetLocal(pos);
    }

private:
    // Returns the slot itself, so that Build can assign to it. A scope without a root yields a
    // null slot, and the reference holds only until the table grows again.
    Object*& RootOf(int scope) {
        if (m_roots.size() <= static_cast<size_t>(scope)) m_roots.resize(static_cast<size_t>(scope) + 1);
        return m_roots[static_cast<size_t>(scope)];
    }

    // Resolves a path from the root of its scope. Without a root, "A/B/C" is split at the first
    // slash: the first top object named "A" is asked for its child "B/C". For "A" alone, the rest
    // is an empty path.
    Object* Find(std::string_view path, int scope) {
        Object* root = RootOf(scope);
        if (path == ".") return root;
        if (root) return root->Child(path);
        const size_t end = std::min(path.find('/'), path.size());  // in a scene a path begins with a top object
        for (Object* top : m_tops) {
            if (top->Name == path.substr(0, end)) return top->Child(path.substr(std::min(end + 1, path.size())));
        }
        return nullptr;
    }

    std::vector<std::pair<Component*, const XmlElement*>> m_parts;
    std::vector<std::pair<Object*, Vec3>> m_placed;
    std::vector<Object*> m_roots, m_tops;
};

void NameAssets(const ClassFields& fields, const XmlElement& from, std::vector<std::pair<ClassKey, std::string>>& out);

// Adds a pair for a non-empty asset text and splits a list into its pieces, so a list of three
// assets gives three pairs. Text of other forms adds nothing.
void NameAssets(const FieldType& type, std::string_view text, std::vector<std::pair<ClassKey, std::string>>& out) {
    if (type.Form == FieldType::eForm::Asset && !text.empty()) out.emplace_back(type.Target, text);
    if (type.Form != FieldType::eForm::List) return;
    for (const std::string_view piece : SplitList(text)) NameAssets(type.Entry(), piece, out);
}

void NameAssets(const ClassFields& fields, const XmlElement& from, std::vector<std::pair<ClassKey, std::string>>& out) {
    for (const XmlElement::Attribute& attribute : from.Attributes) {
        if (const Field* field = fields.Find(attribute.Name)) NameAssets(*field->Type, attribute.Text, out);
    }
    for (const XmlElement& child : from.Children) {
        const Field* field = fields.Find(child.Name);
        if (!field) continue;
        // Each child element of a list field is one entry, so the entry's type counts here and not
        // that of the list.
        const FieldType& type = field->Type->Form == FieldType::eForm::List ? field->Type->Entry() : *field->Type;
        if (type.Form == FieldType::eForm::Record) {
            NameAssets(type.Inner(), child, out);
        } else {
            NameAssets(type, child.Text, out);
        }
    }
}

// Collects from this node and then from those below. An asset named twice is listed twice.
void NameAssets(const Template::Node& node, std::vector<std::pair<ClassKey, std::string>>& out) {
    for (const Template::Node::Part& part : node.Parts) NameAssets(part.Known->Fields(), part.Fields, out);
    for (const Template::Node& child : node.Children) NameAssets(child, out);
}

// `in` is the start of the component or record that the fields are located in, so it must match
// `fields`. The names grow on the way down, as in "Class.Field[2].Inner". List entries are entered
// when they are records.
void FindEmpty(const ClassFields& fields, void* in, const std::string& where, std::vector<std::string>& out) {
    for (const Field& field : fields.List) {
        const std::string name = where + "." + std::string(field.Name);
        void* place = field.In(in);
        const FieldType& type = *field.Type;
        if (type.Form == FieldType::eForm::Reference && !field.Optional && !*static_cast<RefBase*>(place))
            out.push_back(name);
        if (type.Form == FieldType::eForm::Record) FindEmpty(type.Inner(), place, name, out);
        if (type.Form != FieldType::eForm::List || type.Entry().Form != FieldType::eForm::Record) continue;
        for (size_t i = 0; i < type.Count(place); ++i) {
            FindEmpty(type.Entry().Inner(), type.At(place, i), name + "[" + std::to_string(i) + "]", out);
        }
    }
}

std::shared_ptr<Template> ReadTemplate(const AssetBytes& bytes, const std::string& path) {
    XmlElement root = XmlElement::Read(bytes, path);
    // A nameless root means that the file could not be read, which XmlElement::Read has already
    // logged.
    if (root.Name.empty()) return nullptr;
    if (root.Name == "spriteanim") {
        XmlElement player, object;
        player.Name = "SpriteAnimPlayer";
        player.Source = object.Source = root.Source;
        // The animation file becomes an object with a player, and the player's Anim attribute
        // names this same file.
        player.Attributes.push_back({"Anim", path, root.Source});
        object.Name = "object";
        object.Children.push_back(std::move(player));
        root = std::move(object);
    }
    return Template::FromElement(std::move(root), Assets::NameOf(path));
}
ASSET_KIND(Template, "xml", ReadTemplate)
ASSET_ROOT(Template, "object")
ASSET_ROOT(Template, "use")
ASSET_ROOT(Template, "scene")
ASSET_ROOT(Template, "spriteanim")

}  // namespace

std::shared_ptr<Template> Template::FromElement(XmlElement root, std::string name) {
    // The ASSET_ROOT lines above decide which root names count as a template.
    if (Assets::KindOf(root.Name) != KeyOf<Template>()) {
        root.Source.Complain("a template begins with an object, not with " + root.Name);
        return nullptr;
    }
    auto made = std::make_shared<Template>();
    auto node = std::make_shared<Node>(TemplateParser().Parse(std::move(root)));
    // An unnamed root object takes the name of the template.
    if (node->Name.empty()) node->Name = name;
    made->Name = std::move(name);
    made->m_root = std::move(node);
    if (!made->m_root->IsScene) made->HoldAssets();  // a scene's load reads them over several frames
    return made;
}

void Template::HoldAssets() {
    for (const auto& [kind, path] : NamedAssets()) {
        // Templates and settings may name this template in turn.
        if (kind == KeyOf<Template>() || kind == KeyOf<Settings>() || SettingsClass::Find(kind)) continue;
        std::shared_ptr<void> asset = Assets::FindAny(kind, path);
        // Compares the loaded assets rather than their paths, so one that is named repeatedly is
        // held once.
        if (std::ranges::find(m_assets, asset) == m_assets.end()) m_assets.push_back(std::move(asset));
    }
}

Object& Template::Make(Object* parent) const {
    // The assembly is opened before the first object exists and finished after the last field and
    // position are set. Keep this order, as hooks that run earlier would meet unbound references.
    Assembly assembly;
    TemplateMaker maker;
    Object& made = maker.Build(*m_root, parent);
    maker.Fill();
    made.Place.Changed();
    assembly.Finish();
    return made;
}

void Template::MakeScene() const {
    if (!m_root->IsScene) {
        Make();
        return;
    }
    Assembly assembly;
    TemplateMaker maker;
    // The scene element itself does not become an object, so scope 0 has no root and Find falls
    // back to the top objects. They must therefore be added before Fill.
    for (const Node& top : m_root->Children) maker.AddTop(maker.Build(top, nullptr));
    maker.Fill();
    assembly.Finish();
}

std::vector<std::pair<ClassKey, std::string>> Template::NamedAssets() const {
    std::vector<std::pair<ClassKey, std::string>> found;
    NameAssets(*m_root, found);
    return found;
}

// Lists the object's own components first and then, by recursion, those of its children.
std::vector<std::string> Template::EmptyReferences(const Object& made) {
    std::vector<std::string> empty;
    for (Component* c : made.Components()) {
        FindEmpty(c->KnownClass().Fields(), c, made.Path() + " " + std::string(c->KnownClass().Name()), empty);
    }
    for (int i = 0; i < made.ChildCount(); ++i) {
        const std::vector<std::string> below = EmptyReferences(*made.ChildAt(i));
        empty.insert(empty.end(), below.begin(), below.end());
    }
    return empty;
}
