/*
 * Builds, moves, activates, copies and destroys the objects of the tree. Structural changes go
 * through Attach and Detach, which keep the sibling lists, tree versions and the cached numbering
 * in step. Component hooks are started through WorldState, with RunHooks walking the tree.
 * Destruction has two phases: EndTree runs the last hooks while the tree still stands, then
 * BuryTree empties the references and queues the memory.
 */
#include "platform/object/Object.h"

#include <algorithm>

#include "platform/object/WorldState.h"

namespace {

/// Iterates by index, because hooks may add or remove components and children.
template <class T, class F>
void EachByIndex(const std::vector<T*>& list, F call) {
    for (size_t i = 0; i < list.size(); ++i) call(*list[i]);
}

}  // namespace

/// Runs hooks over components and children. If a hook changes the tree, the walk may have skipped one, so it repeats.
template <class OnComponent, class OnChild>
void Object::RunHooks(OnComponent on_component, OnChild on_child) {
    // Starting one below the version forces at least one walk, even at 0, where the unsigned value
    // wraps. The version is noted before the callbacks, so a change during the walk causes
    // another, and a callback may get the same component twice.
    for (uint32_t walked = m_tree_version - 1; walked != m_tree_version;) {
        walked = m_tree_version;
        EachByIndex(m_components, on_component);
        EachByIndex(m_children, on_child);
    }
}

// Where checks are compiled out this just returns false, so callers must handle the refusal.
bool Object::MayGrow() const {
    Rule::Check(!m_buried, "something was added to a destroyed object", Name.c_str());
    return !m_buried;
}

Object::Object(std::string_view name, Object* parent, int scene) : Name(name), Place(*this), m_scene(scene) {
    Attach(parent);
    // The object's own flag starts as true, so the parent alone decides.
    m_active_in_scene = !parent || parent->m_active_in_scene;
}

Object::~Object() {
    // Children are not deleted here, because BuryTree queues each of them separately.
    for (Component* c : m_components) delete c;
}

Object& Object::Create(std::string_view name, Object* parent) {
    WorldState& w = WorldState::Now();
    Object& made = *new Object(name, parent, w.Scenes.empty() ? 0 : w.Scenes.back());
    // The caller is promised a reference, so under a buried parent the object is still made, then
    // destroyed at once.
    if (parent && !parent->MayGrow()) made.DestroyNow();
    if (w.OpenAssembly) w.OpenAssembly->m_tops.push_back(made);
    return made;
}

Ref<Object> Object::FindTag(std::string_view tag) {
    const auto find = [&](const auto& self, const std::vector<Object*>& among) -> Object* {
        for (Object* o : among) {
            // Skipping an inactive object skips everything below it too. An object is tested
            // before its children.
            if (!o->m_active) continue;
            if (o->Tag == tag) return o;
            if (Object* below = self(self, o->m_children)) return below;
        }
        return nullptr;
    };
    return find(find, World::TopObjects());
}

Component* Object::Add(Class& known) {
    Component* c = known.Make();
    if (!c) return nullptr;
    c->m_owner = this;
    m_components.push_back(c);
    if (!MayGrow()) {
        // The component stays in the list, so the destructor frees it and the returned pointer is
        // usable until then, but it counts as gone and is not woken.
        c->m_life = Component::eLife::Gone;
        c->EndReferences();
        return c;
    }
    TreeChanged();
    WorldState& w = WorldState::Now();
    if (auto* placer = dynamic_cast<Placer*>(c)) {
        // The world position is read before the placer takes over and set again afterwards, so the
        // object stays where it was.
        const Vec3 world = Place.World();
        Place.SetPlacer(placer);
        if (!w.OpenAssembly) Place.SetWorld(world);  // a template sets the position itself
    }
    if (w.OpenAssembly) {
        w.OpenAssembly->m_tops.push_back(*this);
    } else {
        w.Wake(*c);
    }
    return c;
}

Object* Object::Child(std::string_view path) const {
    const Object* at = this;
    while (at && !path.empty()) {
        const size_t end = std::min(path.find('/'), path.size());
        const std::string_view name = path.substr(0, end);
        path.remove_prefix(std::min(end + 1, path.size()));
        // The first child with the name wins, and the search does not go back to try a namesake.
        // "window/text" looks up "window", then "text" among its children.
        const auto found = std::ranges::find_if(at->m_children, [&](const Object* o) { return o->Name == name; });
        at = found == at->m_children.end() ? nullptr : *found;
    }
    return const_cast<Object*>(at);
}

Object* Object::ChildAt(int index) const {
    return index < 0 || index >= ChildCount() ? nullptr : m_children[static_cast<size_t>(index)];
}

std::vector<Object*>& Object::Siblings() const { return m_parent ? m_parent->m_children : WorldState::Now().Tops; }

bool Object::IsBelow(const Object& other) const {
    for (const Object* o = this; o; o = o->m_parent) {
        if (o == &other) return true;
    }
    return false;
}

void Object::TreeChanged() {
    // Ancestors are bumped as well, so a RunHooks walk in progress at a higher level notices the
    // change.
    for (Object* o = this; o; o = o->m_parent) ++o->m_tree_version;
}

void Object::Attach(Object* parent) {
    m_parent = parent;
    Siblings().push_back(this);
    WorldState::Now().TreeCounted = false;
    if (parent) parent->TreeChanged();
}

void Object::Detach() {
    std::erase(Siblings(), this);
    // The last pass leaves the topmost ancestor's scene, so the object stays in that scene once it
    // has no parent. This needs m_parent, which is cleared only at the end.
    for (const Object* above = m_parent; above; above = above->m_parent) m_scene = above->m_scene;
    if (m_parent) m_parent->TreeChanged();
    m_parent = nullptr;
}

void Object::SetParent(Object* parent, Keep keep) {
    // Moving an object below itself would cut the tree into a loop.
    if (m_gone || (parent && (parent->IsBelow(*this) || !parent->MayGrow()))) return;
    // The world transform must be read while the old parent still applies.
    const Affine world = Place.ToWorld();
    const bool was_persistent = IsPersistent();
    Detach();
    Attach(parent);
    if (IsPersistent() != was_persistent) WorldState::Now().Unsorted = true;
    Place.Changed();
    if (Place.m_placer) Place.m_placer->ParentChanged();
    if (keep == Keep::World) Place.KeepWorld(world, world({}));
    // This comes last because it may run hooks, which should find the object in its final place.
    RefreshActive();
}

void Object::SetSiblingIndex(int index) {
    // A buried object has left its sibling list, which may be empty and leave no valid range to
    // clamp to.
    if (m_buried) return;
    auto& siblings = Siblings();
    const int place = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    if (siblings[static_cast<size_t>(place)] == this) return;
    std::erase(siblings, this);
    // The index is the final position: moving a to 2 in [a, b, c] leaves [b, c] after the erase,
    // then gives [b, c, a].
    siblings.insert(siblings.begin() + place, this);
    WorldState::Now().TreeCounted = false;
    if (m_parent) m_parent->TreeChanged();
}

int Object::PlaceInTree() const {
    WorldState& w = WorldState::Now();
    // Numbers are cached for all objects together. The first call after a change recounts
    // everything, and later ones just read.
    if (std::exchange(w.TreeCounted, true)) return m_place_in_tree;
    int place = 0;
    const auto count = [&](int scene) {
        for (Object* top : w.Tops) {
            if (top->m_scene == scene) top->CountTree(place);
        }
    };
    // Persistent objects, scene 0, are numbered first, then the scenes in their listed order.
    count(0);
    for (int scene : w.Scenes) count(scene);
    return m_place_in_tree;
}

void Object::CountTree(int& place) {
    m_place_in_tree = place++;
    for (Object* child : m_children) child->CountTree(place);
}

std::string Object::Path() const { return m_parent ? m_parent->Path() + "/" + Name : Name; }

void Object::SetActive(bool active) {
    if (m_active == active) return;
    m_active = active;
    TreeChanged();
    RefreshActive();
}

void Object::RefreshActive() {
    const bool active = m_active && (!m_parent || m_parent->m_active_in_scene);
    if (active == m_active_in_scene) return;
    // The whole subtree gets its flags before the first hook runs, so hooks see a consistent
    // state.
    SetActiveInScene(active);
    if (active) {
        Wake();
    } else {
        Rest();
    }
}

void Object::SetActiveInScene(bool active) {
    m_active_in_scene = active;
    for (Object* child : m_children) {
        // A child that is switched off itself stays inactive in the scene, with everything below
        // it.
        if (child->m_active) child->SetActiveInScene(active);
    }
}

void Object::Wake() {
    if (WorldState::Now().OpenAssembly) return;
    // Tested for each object, since an earlier hook may have deactivated or destroyed it.
    if (!m_active_in_scene || m_gone) return;
    RunHooks([](Component& c) { WorldState::Now().Wake(c); }, [](Object& child) { child.Wake(); });
}

void Object::Rest() {
    if (m_active_in_scene) return;
    RunHooks([](Component& c) { WorldState::Now().Rest(c); }, [](Object& child) { child.Rest(); });
}

Object& Object::Copy(Object* parent, Keep keep) {
    Assembly assembly;
    Object& copy = Create(Name, parent);
    CopyMap map;
    // All twins must exist and be in the map before fields are copied, because a field may refer
    // to an object that comes later in the tree.
    CopyInto(copy, map);
    const auto fill = [&](const auto& self, const Object& from, Object& to) -> void {
        for (size_t i = 0; i < from.m_components.size(); ++i) {
            Component& source = *from.m_components[i];
            // Pairing by index works because CopyInto adds components and children in the order of
            // the source.
            Component& target = *to.m_components[i];
            source.KnownClass().Fields().Copy(&target, &source, map);
        }
        for (size_t i = 0; i < to.m_children.size(); ++i) self(self, *from.m_children[i], *to.m_children[i]);
    };
    fill(fill, *this, copy);
    copy.Place.Changed();
    if (keep == Keep::World) copy.Place.KeepWorld(Place.ToWorld(), Place.World());
    return copy;
}

void Object::CopyInto(Object& copy, CopyMap& map) const {
    copy.Tag = Tag;
    copy.RenderLayer = RenderLayer;
    copy.Place.SetScale(Place.Scale());
    copy.Place.SetAngle(Place.Angle());
    copy.Place.SetLocal(Place.Local());
    copy.SetActive(m_active);
    // References are keyed by the identity of their target, so the object and its transform each
    // need an entry.
    map.Of[Identity()] = {&copy, nullptr};
    map.Of[Place.Identity()] = {&copy, nullptr};
    for (Component* c : m_components) {
        Component* twin = copy.Add(const_cast<Class&>(c->KnownClass()));
        twin->SetEnabled(c->IsEnabled());
        map.Of[c->Identity()] = {&copy, twin};
    }
    for (Object* child : m_children) child->CopyInto(Create(child->Name, &copy), map);
}

void Object::Persist() {
    if (m_parent) SetParent(nullptr, Keep::World);
    // Set after SetParent, because Detach overwrites m_scene with the scene of the old top object.
    m_scene = 0;
    WorldState::Now().Unsorted = true;
    WorldState::Now().TreeCounted = false;
}

bool Object::IsPersistent() const { return m_parent ? m_parent->IsPersistent() : m_scene == 0; }

void Object::Destroy() {
    // Only the first call queues the object.
    if (std::exchange(m_leaving, true)) return;
    WorldState::Now().Leaving.push_back(*this);
}

void Object::DestroyNow() {
    if (m_gone) return;
    EndTree();
    BuryTree();
}

void Object::EndTree() {
    // Set before the hooks, so that a nested DestroyNow returns at once and SetParent refuses to
    // move the object.
    m_gone = m_leaving = true;
    RunHooks([](Component& c) { WorldState::Now().End(c); }, [](Object& child) { child.EndTree(); });
}

// Each child's Detach removes it from m_children, which is what ends the loop below.
void Object::BuryTree() {
    if (std::exchange(m_buried, true)) return;  // a hook has destroyed an ancestor
    for (Component* c : m_components) {
        c->m_life = Component::eLife::Gone;
        c->EndReferences();
    }
    while (!m_children.empty()) m_children.back()->BuryTree();
    EndReferences();
    Place.EndReferences();
    Detach();
    WorldState::Now().Graves.push_back(this);
}

void Object::Remove(Component& component) { WorldState::Now().LeavingComponents.push_back(component); }

void Object::RemoveNow(Component& component) {
    // A component's last hook may ask for its removal again; that call must do nothing.
    if (component.m_life == Component::eLife::Ending || component.m_life == Component::eLife::Gone) return;
    WorldState& w = WorldState::Now();
    w.End(component);
    component.m_life = Component::eLife::Gone;
    component.EndReferences();
    std::erase(m_components, &component);
    if (dynamic_cast<Placer*>(&component) == Place.m_placer) Place.SetPlacer(nullptr);
    TreeChanged();
    // Queued, not deleted, so a component can remove itself from within its own method.
    w.ComponentGraves.push_back(&component);
}
