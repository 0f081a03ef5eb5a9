/*
 * Builds one group of filter buttons from the options that QuartzFilter lists, and hands them back
 * in the same rows as the grid shows, so that the caller can link the cursor by row.
 */
#include "quartz/filter/FilterNodeGroup.h"

#include "platform/asset/Template.h"
#include "ui/button/BtnSortChecker.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(FilterNodeGroup)

std::vector<std::vector<Ref<BtnSortChecker>>> FilterNodeGroup::Setup(int _kind, QuartzFilter::eGroup _group,
                                                                     const Template& _node_prefab) {
    const int group = static_cast<int>(_group);
    // "All" has bit 0 to itself, because GetBit moves the options up by one: the option with the
    // value 0 has bit 1.
    m_all->Setup(QuartzFilter::GetTitle(_group), NODE_BTN_GROUP + group, QuartzFilter::BIT_ALL, _kind, group);
    std::vector<std::vector<Ref<BtnSortChecker>>> rows = {{m_all}};
    int count = 0;
    for (const int value : QuartzFilter::GetOptions(_group)) {
        Object& node = _node_prefab.Make(&m_child_layout->Owner());
        node.Name = std::to_string(value);
        BtnSortChecker& btn = *node.Get<BtnSortChecker>();
        btn.Setup(QuartzFilter::GetCaption(_group, value), NODE_BTN_GROUP + group, QuartzFilter::GetBit(value), _kind,
                  group);
        // A row begins at each multiple of the column count: 7 options in 3 columns give rows of
        // 3, 3 and 1 after the "all" row.
        if (count++ % m_child_layout->m_constraint_count == 0) rows.emplace_back();
        rows.back().emplace_back(btn);
    }
    m_child_layout->RunLayout();
    Get<DirectionalLayoutGroupCustom>()->RunLayout();
    return rows;
}
