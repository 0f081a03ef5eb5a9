#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class BtnSort;
class Sprite;
class Template;

/// The key buttons of the sort panel. It stands beside the layout that arranges them.
class SortNodeGroup : public Component {
public:
    static constexpr int BTN_GRP_UNIQUE = 10000;

    /// Makes a button for each caption, with its place as the select index, and links them for the cursor.
    void Setup(const std::vector<int>& _caption_ids, BtnConnector& _cursor);
    void Release();
    bool IsBuilt() const { return !m_btns.empty(); }
    /// Darkens all buttons but this one.
    void BtnSwitch(int _key);
    void BtnSwitchSprite(bool _is_asc);

private:
    void LinkCursor(BtnConnector& _cursor, int _columns) const;

    std::shared_ptr<Template> m_node_prefab;
    std::vector<std::shared_ptr<Sprite>> m_order_sprites;  // ascending, descending
    FIELDS(m_node_prefab, m_order_sprites)
    std::vector<Ref<BtnSort>> m_btns;
};
