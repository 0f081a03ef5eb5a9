#pragma once

#include <vector>

#include "platform/object/Component.h"

class DirectionalLayoutGroupCustom;
class Template;
class Text;
class UIRect;

/// A titled group of bonuses in the bonus popup. It is as high as its nodes need.
class Quartz_BonusGroup : public Component {
public:
    /// Call it once, on a new group.
    void Setup(int _title_id, const std::vector<int>& _bonuses, const Template& _node_prefab);

private:
    Ref<Text> m_title;
    Ref<UIRect> m_line;
    Ref<DirectionalLayoutGroupCustom> m_content_layout;
    FIELDS(m_title, m_line, m_content_layout)
};
