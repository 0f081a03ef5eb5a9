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
    /// The n-th row with this value, counted from 0; -1 when there is none.
    int FindRow(MasterColumn column, int value, int n = 0) const;

    /// Replaces all rows by those that follow in the running script. What lies outside the table is dropped.
    void Read(EventManager& evt_m);

    // For those who prepare rows of their own. Columns are given by name, "slot.id" with its number.

    const MasterSchema& Schema() const { return *m_schema; }
    /// All cells of a new row hold the defaults of their columns.
    void Resize(int rows);
    void Set(int row, std::string_view column, int value, int n = 0);
    void Set(int row, std::string_view column, std::u16string_view text, int n = 0);

    /// Highest value first; equal ones keep their order.
    void SortRows(MasterColumn by);
    /// The same within each row, for the repetitions of one group of columns.
    void SortGroups(MasterColumn by, MasterColumn first);

private:
    void Clear(int rows);
    /// False for a row outside the table. The first cell may have been read already.
    bool ReadRow(EventManager& evt_m, int row, const int* first_cell);
    int& Cell(int row, int cell) { return m_cells[static_cast<size_t>(row * m_schema->Width + cell)]; }
    int NamedCell(std::string_view column, int n) const;

    const MasterSchema* m_schema;
    int m_length = 0;
    std::vector<int> m_cells;
    std::vector<std::u16string> m_texts;  // text cells hold places in here; 0 is the empty one
};
