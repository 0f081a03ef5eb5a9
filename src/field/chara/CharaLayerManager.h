#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "field/chara/CharaEnums.h"

class MeshRenderer;
class TileMap;

/// Sorts the field by depth, so that what is lower on the map is drawn in front. Characters, chests and effects
/// register their renderers here, and they are ordered by position each frame.
class CharaLayerManager : public SingletonBehaviour<CharaLayerManager> {
public:
    using eLayerType = ::eLayerType;
    struct sLayer {
        eLayerType m_type = eLayerType::Default;
        int m_order = 0;     ///< on the layers above and below the characters, which are not sorted
        int m_priority = 0;  ///< sorted as if it were this many hundredths of a cell lower
    };
    /// Registers a renderer. Returns false for a layer that is not sorted; its order is then set once and it is not
    /// kept.
    bool EntryList(Object& _obj, const sLayer& _s_layer, MeshRenderer* _renderer);
    void RemoveList(const Object& _obj);

protected:
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::DepthSorting; }

private:
    const TileMap* CurrentMap();
    struct Entry {
        Ref<Object> Place;
        sLayer Layer;
        Ref<MeshRenderer> Renderer;
    };
    std::vector<Entry> m_entries;
    Ref<TileMap> m_map;
};

/// The sorting layers of the three kinds.
namespace eLayerTypeExtension {

int GetSortingLayerID(eLayerType _type);
/// Returns true for a layer that is not sorted by depth.
constexpr bool CheckFixCoordinate(eLayerType _type) { return _type != eLayerType::Default; }

}  // namespace eLayerTypeExtension
