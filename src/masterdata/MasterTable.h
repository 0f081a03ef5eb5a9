#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "masterdata/MasterSchema.h"

class EventManager;

/// The rows of one static table. Outside them every cell reads as 0, false or an empty text.
class MasterTable {
public:
    explicit MasterTable(const MasterSchema& schema) : m_schema(&schema) {}

    int Length() const { return m_length; }
    int Int(int row, MasterColumn column, int n = 0) const;
    bool Bool(int row, MasterColumn column, int n = 0) const { return Int(row, column, n) == 1; }
    float Hundredths(int row, MasterColumn column, int n = 0) const {
        return static_cast<float>(Int(row, column, n)) / 100;
    }
    const std::u16string& Text(int row, MasterColumn column, int n = 0) const;

    int CountRows(MasterColumn column, int value) const;
    /// Returns the n-th row with this value, counted from 0, or -1.
    int FindRow(MasterColumn column, int value, int n = 0) const;

    /// Replaces all rows with those that follow in the running script. Rows outside the table are dropped.
    void Read(EventManager& evt_m);

    // For code that fills rows itself. Columns are given by name; a group's, such as "slot.id", also by number.

    const MasterSchema& Schema() const { return *m_schema; }
    /// Replaces all rows with so many that hold their columns' defaults.
    void Resize(int rows);
    /// Adds a row of defaults and returns its number.
    int AddRow();
    void Set(int row, std::string_view column, int value, int n = 0);
    void Set(int row, std::string_view column, std::u16string_view text, int n = 0);

    /// Sorts the rows by a column, highest first; equal ones keep their order.
    void SortRows(MasterColumn by);
    /// Sorts the repetitions of a column group within each row in the same way.
    void SortGroups(MasterColumn by, MasterColumn first);

private:
    void Clear(int rows);
    /// Reads one row, whose first cell may have been read already. Returns false for a row outside the table.
    bool ReadRow(EventManager& evt_m, int row, const int* first_cell);
    int& Cell(int row, int cell) { return m_cells[static_cast<size_t>(row * m_schema->Width + cell)]; }
    int NamedCell(std::string_view column, int n) const;

    const MasterSchema* m_schema;
    int m_length = 0;
    std::vector<int> m_cells;
    std::vector<std::u16string> m_texts;  // text cells are indices into this; 0 is the empty text
};
