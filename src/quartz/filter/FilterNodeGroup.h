#pragma once

#include <vector>

#include "platform/object/Component.h"
#include "quartz/filter/QuartzFilter.h"

class BtnSortChecker;
class DirectionalLayoutGroupCustom;
class Template;

/// One group of the filter panel: its "all" button, and its options in rows below it.
class FilterNodeGroup : public Component {
public:
    /// Makes the options, all switched on. Returns the buttons row by row, beginning with "all" alone.
    std::vector<std::vector<Ref<BtnSortChecker>>> Setup(int _kind, QuartzFilter::eGroup _group,
                                                        const Template& _node_prefab);

private:
    static constexpr int NODE_BTN_GROUP = 1000;

    Ref<BtnSortChecker> m_all;
    Ref<DirectionalLayoutGroupCustom> m_child_layout;
    FIELDS(m_all, m_child_layout)
};
