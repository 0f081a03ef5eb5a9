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

/// What stays the same when an object gets another parent.
enum class Keep { World, Local };

/// A node of the tree that the game is made of. It has a place and carries components.
class Object : public Referable {
public:
    static Object& Create(std::string_view name, Object* parent = nullptr);
    static Ref<Object> FindTag(std::string_view tag);  ///< active objects only
    template <class T>
    static Ref<T> FindFirst();  ///< in any open scene or persistent object, if active

    template <class T>
    T& Add();
    Component* Add(Class& known);  ///< null for an abstract class
    template <class T>
    T* Get() const;
    template <class T>
    T& GetOrAdd();
    template <class T>
    T* GetAbove() const;  ///< from the parent upwards
    template <class T>
    T* GetBelow() const;  ///< the object itself first; active ones only
    template <class T>
    std::vector<T*> AllBelow(bool inactive) const;  ///< hierarchy order, the object itself first
    const std::vector<Component*>& Components() const { return m_components; }
    /// Grows whenever something in this tree is added, removed, moved in order or switched.
    uint32_t TreeVersion() const { return m_tree_version; }

    Object* Child(std::string_view path) const;  ///< "window/text", inactive ones too; "" is itself
    Object* Parent() const { return m_parent; }
    int ChildCount() const { return static_cast<int>(m_children.size()); }
    Object* ChildAt(int index) const;           ///< null outside
    bool IsBelow(const Object& other) const;    ///< or the same
    void SetParent(Object* parent, Keep keep);  ///< becomes the last sibling
    void SetFirst() { SetSiblingIndex(0); }
    void SetLast() { SetSiblingIndex(1 << 30); }
    void SetSiblingIndex(int index);
    int PlaceInTree() const;   ///< counts up through the whole tree, parents before their children
    std::string Path() const;  ///< names from the top

    void SetActive(bool active);
    bool IsActive() const { return m_active; }                  ///< its own switch
    bool IsActiveInScene() const { return m_active_in_scene; }  ///< its own and all parents'

    /// With the present values of all listed fields; references into the tree point into the copy.
    Object& Copy(Object* parent, Keep keep);
    void Persist();  ///< belongs to no scene from now on
    bool IsPersistent() const;
    void Destroy();     ///< at the end of the frame
    void DestroyNow();  ///< hooks and references within this call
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
    void Wake();  // hooks of what has become active
    void Rest();  // hooks of what no longer is
    template <class OnComponent, class OnChild>
    void RunHooks(OnComponent on_component, OnChild on_child);
    bool MayGrow() const;
    void CopyInto(Object& copy, CopyMap& map) const;
    void CountTree(int& place);
    void EndTree();   // hooks
    void BuryTree();  // references

    Object* m_parent = nullptr;
    std::vector<Object*> m_children;
    std::vector<Component*> m_components;
    int m_scene;  // of a top object; 0 is none
    uint32_t m_tree_version = 0;
    int m_place_in_tree = 0;
    bool m_active = true, m_active_in_scene = false, m_leaving = false, m_gone = false;
    bool m_buried = false;  // its last hooks have run, and its memory is freed at the end of the frame
};

#include "platform/object/Object.inl"
