/*
 * Fills and searches a table kept as one flat array of ints, a schema's width of cells per row. A
 * text cell holds an index into a separate list of texts, whose entry 0 has to be the empty one.
 * Read and Resize both go through Clear, which sets up that entry, so one of them must run before
 * texts are set by hand. Read takes the cells from the script in the order of the schema, while
 * AddRow and Set build rows by column name.
 */
#include "masterdata/MasterTable.h"

#include <algorithm>
#include <numeric>

#include "event/EventManager.h"
#include "platform/device/Log.h"

namespace {

constexpr int ROWS_END = -1, FLOOR_ROWS_END = -9999;
constexpr int SHORT_BYTES = 2, INT_BYTES = 4;

// The cast restores the sign: 65535 becomes -1, so the end markers can match.
int ReadShort(EventManager& evt_m) { return static_cast<int16_t>(evt_m.ReadEvent(SHORT_BYTES)); }

/// Returns the indices 0 to n - 1, highest value first; equal ones keep their order.
std::vector<int> OrderByValue(int n, auto value_of) {
    std::vector<int> order(static_cast<size_t>(n));
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, std::greater(), value_of);
    return order;
}

}  // namespace

int MasterTable::Int(int row, MasterColumn column, int n) const {
    // A row or repetition out of range gives 0. Otherwise, with width 10, First 2 and Step 3,
    // repetition 2 of row 1 is cell 10 + 2 + 6 = 18.
    if (row < 0 || row >= m_length || n < 0 || n >= column.Count) return 0;
    return m_cells[static_cast<size_t>(row * m_schema->Width + column.First + n * column.Step)];
}

const std::u16string& MasterTable::Text(int row, MasterColumn column, int n) const {
    static const std::u16string EMPTY;
    // The list has no entry 0 until the first Clear. The returned reference may dangle once texts
    // are added or cleared.
    return m_texts.empty() ? EMPTY : m_texts[static_cast<size_t>(Int(row, column, n))];
}

int MasterTable::CountRows(MasterColumn column, int value) const {
    int count = 0;
    for (int row = 0; row < m_length; ++row) count += Int(row, column) == value;
    return count;
}

int MasterTable::FindRow(MasterColumn column, int value, int n) const {
    for (int row = 0; row < m_length; ++row) {
        // Only a matching row lowers n, so n = 1 skips the first match and returns the second.
        if (Int(row, column) == value && n-- == 0) return row;
    }
    return -1;
}

void MasterTable::Clear(int rows) {
    m_length = rows;
    m_cells.assign(static_cast<size_t>(rows * m_schema->Width), 0);
    m_texts.assign(1, u"");
}

void MasterTable::Read(EventManager& evt_m) {
    using enum eMasterForm;
    const eMasterForm form = m_schema->Form;
    const bool has_count = form != Single;
    const int count = has_count ? std::max(0, ReadShort(evt_m)) : 1;
    // A List grows row by row until its end marker, so its count doesn't size the table.
    Clear(form == List ? 0 : count);

    const bool is_counted = form == Cnt || form == Block || form == Single;
    const bool has_front = form == Idx || form == Marked || form == FloorMarked;
    // The marker is compared with a row's first short, so rows of the two floor forms may begin
    // with -1.
    const int end = form == Floor || form == FloorMarked ? FLOOR_ROWS_END : ROWS_END;
    int dropped = 0;
    for (int next = 0; is_counted ? next < count : true; ++next) {
        if (evt_m.IsReadEnd()) {
            Log::Line("master data: " + std::string(m_schema->File) + " ends too early");
            // Rows read so far stay, and those sized by the count but not reached hold zeros.
            return;
        }
        int row = next, first = 0;
        if (!is_counted) {
            first = ReadShort(evt_m);
            if (first == end) break;
        }
        // Here the leading short is a key: with FirstKey 1, key 3 fills row 2. Other forms fill
        // rows in the order they arrive.
        if (form == Idx) row = first - m_schema->FirstKey;
        if (form == List) {
            m_cells.resize(m_cells.size() + static_cast<size_t>(m_schema->Width));
            ++m_length;
        }
        // Without a front value, the short tested for the end marker was already cell 0 and must
        // not be read again.
        const bool is_first_read = !is_counted && !has_front;
        dropped += !ReadRow(evt_m, row, is_first_read ? &first : nullptr);
    }
    // One more short follows the rows of this form; reading it moves the script past the table.
    if (form == Cnt) ReadShort(evt_m);
    if (dropped > 0) {
        Log::Line("master data: " + std::string(m_schema->File) + " has rows outside its count");
    }
}

bool MasterTable::ReadRow(EventManager& evt_m, int row, const int* first_cell) {
    // A row outside the table is still read cell by cell, or the next row would start at the wrong
    // place.
    const bool is_inside = row >= 0 && row < m_length;
    for (int cell = 0; cell < m_schema->Width; ++cell) {
        int value = 0;
        switch (m_schema->TypeAt(cell)) {
            case 'S': {
                const std::u16string& text = evt_m.ReadEvent_String();
                // An empty text needs no entry, since the cell's 0 already stands for it.
                if (!is_inside || text.empty()) break;
                value = static_cast<int>(m_texts.size());
                m_texts.push_back(text);
                break;
            }
            case 'i':
                value = evt_m.ReadEvent(INT_BYTES);
                break;
            case 'B':
                value = evt_m.GetReadEvent_Bool();
                break;
            default:
                value = cell == 0 && first_cell ? *first_cell : ReadShort(evt_m);
        }
        if (is_inside) Cell(row, cell) = value;
    }
    return is_inside;
}

void MasterTable::Resize(int rows) {
    // Starting from no rows lets AddRow write the defaults into each one.
    Clear(0);
    while (m_length < rows) AddRow();
}

int MasterTable::AddRow() {
    const int row = m_length++;
    m_cells.resize(m_cells.size() + static_cast<size_t>(m_schema->Width));
    for (int i = 0; i < m_schema->ColumnCount; ++i) {
        const MasterSchema::Column& column = m_schema->Columns[static_cast<size_t>(i)];
        // Text cells keep the 0 from resize, the empty text.
        if (column.Type == 'S') continue;
        for (int n = 0; n < column.Count; ++n) Cell(row, column.First + n * column.Step) = column.Default;
    }
    return row;
}

int MasterTable::NamedCell(std::string_view name, int n) const {
    const MasterSchema::Column* column = m_schema->Find(name);
    // Unlike Int, which answers 0, a wrong name or repetition throws here.
    if (!column || n < 0 || n >= column->Count) {
        throw std::invalid_argument(std::string(m_schema->File) + " has no column " + std::string(name));
    }
    return column->First + n * column->Step;
}

// The row isn't checked, so it must already exist.
void MasterTable::Set(int row, std::string_view column, int value, int n) { Cell(row, NamedCell(column, n)) = value; }

void MasterTable::Set(int row, std::string_view column, std::u16string_view text, int n) {
    // The size before the append is the new text's index. A text that the cell held before stays
    // in the list until Clear.
    Cell(row, NamedCell(column, n)) = static_cast<int>(m_texts.size());
    m_texts.emplace_back(text);
}

void MasterTable::SortRows(MasterColumn by) {
    const std::vector<int> old = m_cells;
    const int width = m_schema->Width;
    int row = 0;
    // The order is complete before the first row is copied, so Int still sees unsorted cells.
    // Values 3, 9, 5 give the order 1, 2, 0.
    for (int from : OrderByValue(m_length, [&](int r) { return Int(r, by); })) {
        std::copy_n(old.begin() + from * width, width, m_cells.begin() + row++ * width);
    }
}

void MasterTable::SortGroups(MasterColumn by, MasterColumn first) {
    for (int row = 0; row < m_length; ++row) {
        const auto groups = m_cells.begin() + row * m_schema->Width + first.First;
        // The step is the width of one repetition, so all its columns move together: Count 3 and
        // Step 2 sort three pairs. `first` has to be the group's first column.
        const std::vector<int> old(groups, groups + first.Count * first.Step);
        int n = 0;
        for (int from : OrderByValue(first.Count, [&](int g) { return Int(row, by, g); })) {
            std::copy_n(old.begin() + from * first.Step, first.Step, groups + n++ * first.Step);
        }
    }
}
