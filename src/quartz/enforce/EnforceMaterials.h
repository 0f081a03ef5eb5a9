#pragma once

#include <vector>

/// The pieces that the player has picked to feed to one other, in the order of picking. All are inventory records.
class EnforceMaterials {
public:
    explicit EnforceMaterials(int _base_index = -1) : m_base_index(_base_index) {}

    /// Picks a piece or puts it back. Returns true when it has been picked, which a locked piece never is, and no piece
    /// once IsFull.
    bool Switch(int _index);
    void Clear() { m_use_list.clear(); }
    /// Puts back the pieces that have been locked since they were picked.
    void DropLocked();
    /// Uses the picked pieces up and gives their value to the base. What goes beyond its last level is lost.
    void Enforce();

    int GetBaseIndex() const { return m_base_index; }
    const std::vector<int>& GetList() const { return m_use_list; }
    /// Returns the rows of the quartz table for GetList.
    std::vector<int> GetIDs() const;
    int GetExp() const;
    /// Returns true when the picked pieces bring the base to its last level.
    bool IsFull() const;

private:
    int m_base_index;
    std::vector<int> m_use_list;
};
