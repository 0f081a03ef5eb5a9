#pragma once

#include <string>
#include <vector>

#include "ui/list/ScrollCustom.h"

/// The rows of the list of answers. An empty list shows one row that says so.
class ListScroll : public ScrollCustom {
public:
    /// Rebuilds the list with these titles.
    void SetTitles(std::vector<std::u16string> _titles);
    int GetFirstIndex() const override { return m_titleList.empty() ? -1 : 0; }
    int GetListLength() const override { return static_cast<int>(m_titleList.size()); }

protected:
    void SetNodeUnique(int _index, Object& _node) override;
    void SetNodeCreateLength(int _kind) override;

private:
    std::vector<std::u16string> m_titleList;
};
