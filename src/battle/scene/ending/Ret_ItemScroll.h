#pragma once

#include <vector>

#include "battle/scene/ending/BattleRewards.h"
#include "ui/list/ScrollCustom.h"

/// The list of what a battle has dropped. Without drops it has one row that says so.
class Ret_ItemScroll : public ScrollCustom {
public:
    /// Builds the list anew.
    void Register(std::vector<BattleRewards::sDrop> _drops);
    int GetListLength() const override { return static_cast<int>(m_drops.size()); }

private:
    void SetNodeUnique(int _index, Object& _node) override;
    void SetNodeCreateLength(int) override { NodeCreateLengthSetup(GetListLength()); }

    std::vector<BattleRewards::sDrop> m_drops;
};
