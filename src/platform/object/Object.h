#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/object/Ref.h"
#include "platform/object/Transform.h"

class Class;
class Component;
struct CopyMap;

/// Which transform an object keeps when it gets a new parent.
enum class Keep { World, Local };

/// A node of the game's object tree. It has a transform and carries components.
class Object : public Referable {
public:
    static Object& Create(std::string_view name, Object* parent = nullptr);
    /// Finds the first active object with this tag.
    static Ref<Object> FindTag(std::string_view tag);
    /// Finds the first T on an active object, persistent or in any open scene.
    template <class T>
    static Ref<T> FindFirst();

    template <class T>
    T& Add();
    /// Adds a component of this class. Returns null if the class is abstract.
    Component* Add(Class& known);
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd();
    /// Returns the nearest T on an ancestor, or null.
    template <class T>
    T* GetAbove() const;
    /// Returns the first T on this object or an active descendant, or null.
    template <class T>
    T* GetBelow() const;
    /// Returns every T on this object and its descendants, in hierarchy order.
    template <class T>
    std::vector<T*> AllBelow(bool inactive) const;
    const std::vector<Component*>& Components() const { return m_components; }
    /// Returns a counter that grows whenever something in this tree is added, removed, reordered, enabled or disabled.
    uint32_t TreeVersion() const { return m_tree_version; }

    /// Finds a descendant, active or not, by a path such as "window/text", or returns null. "" is this object.
    Object* Child(std::string_view path) const;
    Object* Parent() const { return m_parent; }
    int ChildCount() const { return static_cast<int>(m_children.size()); }
    /// Returns null if the index is out of range.
    Object* ChildAt(int index) const;
    /// Returns true if this object is `other` or one of its descendants.
    bool IsBelow(const Object& other) const;
    /// Makes this object the last child of `parent`, or a top object if that is null.
    void SetParent(Object* parent, Keep keep);
    void SetFirst() { SetSiblingIndex(0); }
    void SetLast() { SetSiblingIndex(1 << 30); }
    void SetSiblingIndex(int index);
    /// Returns the object's index in a depth-first walk over all objects.
    int PlaceInTree() const;
    /// Returns the names from the top object down to this one, joined by "/".
    std::string Path() const;

    void SetActive(bool active);
    /// Returns the object's own flag, whatever its ancestors' are.
    bool IsActive() const { return m_active; }
    /// Returns true if this object and all its ancestors are active.
    bool IsActiveInScene() const { return m_active_in_scene; }

    /// Copies this tree with the current values of all listed fields. References within the tree point into the copy.
    Object& Copy(Object* parent, Keep keep);
    /// Makes this a top object that survives scene changes.
    void Persist();
    bool IsPersistent() const;
    /// Destroys this tree at the end of the frame.
    void Destroy();
    /// Destroys this tree immediately: its last hooks run and all Refs to it become empty.
    void DestroyNow();
    void Remove(Component& component);
    void RemoveNow(Component& component);

    std::string Name, Tag;
    int RenderLayer = 0;
    Transform Place;

private:
    friend class World;
    friend class WorldState;
    friend class Assembly;
    friend class Component;
    Object(std::string_view name, Object* parent, int scene);
    ~Object() override;

    std::vector<Object*>& Siblings() const;
    void TreeChanged();
    void Attach(Object* parent);
    void Detach();
    void RefreshActive();
    void SetActiveInScene(bool active);
    /// Calls `OnCreate` and `OnEnable` in this tree after it became active.
    void Wake();
    /// Calls `OnDisable` in this tree after it became inactive.
    void Rest();
    template <class OnComponent, class OnChild>
    void RunHooks(OnComponent on_component, OnChild on_child);
    bool MayGrow() const;
    void CopyInto(Object& copy, CopyMap& map) const;
    void CountTree(int& place);
    /// Calls `OnDisable` and `OnDestroy` in this tree.
    void EndTree();
    /// Empties all Refs to this tree and queues its memory to be freed.
    void BuryTree();

    Object* m_parent = nullptr;
    std::vector<Object*> m_children;
    std::vector<Component*> m_components;
    int m_scene;  // the scene of a top object; 0 if persistent
    uint32_t m_tree_version = 0;
    int m_place_in_tree = 0;
    bool m_active = true, m_active_in_scene = false, m_leaving = false, m_gone = false;
    bool m_buried = false;  // its last hooks have run, and its memory is freed at the end of the frame
};

#include "platform/object/Object.inl"
