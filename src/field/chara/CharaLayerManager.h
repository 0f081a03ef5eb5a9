#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "field/chara/CharaEnums.h"

class MeshRenderer;
class TileMap;

/// Draws what stands lower on the map in front of what stands higher: characters, chests and effects enter their
/// renderers here, and each frame puts them in order by their place.
class CharaLayerManager : public SingletonBehaviour<CharaLayerManager> {
public:
    using eLayerType = ::eLayerType;
    struct sLayer {
        eLayerType m_type = eLayerType::Default;
        int m_order = 0;     ///< on the layers above and below the characters, which are not sorted
        int m_priority = 0;  ///< sorted as if it stood so many hundredths of a cell lower
    };
    /// False for a layer that is not sorted: then the order is set once, and nothing is kept.
    bool EntryList(Object& _obj, const sLayer& _s_layer, MeshRenderer* _renderer);
    void RemoveList(const Object& _obj);

protected:
    void OnLateStep() override;
    int LateOrder() const override { return 40; }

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
constexpr bool CheckFixCoordinate(eLayerType _type) { return _type != eLayerType::Default; }  ///< is not sorted

}  // namespace eLayerTypeExtension
