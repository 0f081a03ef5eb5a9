#pragma once

#include <vector>

#include "platform/object/Component.h"

class DirectionalLayoutGroupCustom;
class JpnLineBreaker;
class Text;
class UIRect;

/// The panel of the map menu that names and describes the place, and lists what its enemies can drop.
class MapDetails : public Component {
public:
    void Setup(int _map_id);
    /// Returns the items that a map's encounters can drop, each once, in the order of the table.
    static std::vector<int> GetDrops(int _map_id);

private:
    void StackParts();
    void ListDrops(std::vector<int> _items);

    Ref<Text> m_delta_name, m_delta_sub_name;
    Ref<JpnLineBreaker> m_delta_flavor;
    Ref<UIRect> m_drops;
    Ref<DirectionalLayoutGroupCustom> m_delta_drop_layout;
    Ref<Object> m_delta_drop_template;  // inactive, to be copied
    FIELDS(m_delta_name, m_delta_sub_name, m_delta_flavor, m_drops, m_delta_drop_layout, m_delta_drop_template)
};
