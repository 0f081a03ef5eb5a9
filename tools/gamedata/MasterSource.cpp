/*
 * Turns the tab-separated files of the master data into rows of numbers, guided by the schemas.
 * ReadAll makes one empty table for each schema and hands each .tsv file to Read, which splits it
 * into lines; ReadLine then takes a line as the name of a block, as a header or as a row,
 * depending on the lines before it. Mistakes in a line are thrown and caught in Read, so reading
 * goes on with the next line. Only a file without mistakes gets its gaps filled. The tables point
 * to the source files, which must therefore outlive them.
 */
#include "gamedata/MasterSource.h"

#include <algorithm>
#include <span>
#include <stdexcept>

#include "gamedata/ScriptText.h"
#include "gamedata/SourceText.h"
#include "masterdata/MasterSchemas.h"
#include "platform/object/Utf.h"

namespace {

constexpr std::string_view FILE_END = ".tsv";

// Types without a case of their own, such as the 'h' that ReadRow uses for row numbers, get the
// range of 16 bits. Texts, type 'S', are handled in ReadCell before this is asked.
NumberForm FormOf(char type) {
    switch (type) {
        case 'i':
            return {1, INT32_MIN, INT32_MAX};
        case 'B':
            return {1, 0, 1};
        case 'F':
            return {100, INT16_MIN, INT16_MAX};
        case 'M':
            return {10000, INT16_MIN, INT16_MAX};
        case 'T':
            return {25, INT16_MIN, INT16_MAX};
        default:
            return {1, INT16_MIN, INT16_MAX};
    }
}

// Finds the column that a cell belongs to and sets n to its repetition, counted from 0. With First
// 4, Step 3 and Count 2, the cell 7 gives n = 1.
const MasterSchema::Column& ColumnOf(const MasterSchema& schema, int cell, int& n) {
    for (const MasterSchema::Column& column :
         std::span(schema.Columns).first(static_cast<size_t>(schema.ColumnCount))) {
        for (n = 0; n < column.Count; ++n) {
            if (column.First + n * column.Step == cell) return column;
        }
    }
    // A mistake in a schema, not in a table. Read catches only runtime_error, so this isn't
    // reported as a mistake of the line.
    throw std::logic_error("a cell without a column");
}

/// Returns true if the program finds the table's rows by their position.
bool StandInOrder(const MasterSchema& schema) { return schema.Form != eMasterForm::Idx; }

/// Returns true for tables in which a row of defaults is harmless. Elsewhere it would be listed, picked or walked into.
bool MayHaveGaps(const MasterSchema& schema) { return schema.File == "CHARA_SKL" || schema.File == "MENU_BG"; }

/// Returns true for what a spreadsheet makes of a table that is saved in another format: GROW.ods, GROW.txt or
/// GROW.tsv.csv. Backups are none, since programs make them unasked.
bool IsInOtherFormat(const MasterSource& table, std::string_view file) {
    constexpr std::string_view KNOWN_ENDS[] = {FILE_END, "~", ".bak", ".orig"};
    // The dot keeps a table from claiming the files of another whose name only begins the same:
    // GROW_ENEMY.ods doesn't belong to GROW.
    return file.starts_with(std::string(table.Schema->File) + ".") &&
           std::ranges::none_of(KNOWN_ENDS, [&](std::string_view end) { return file.ends_with(end); });
}

/// Returns true if a line ends inside a quoted cell, which is how a spreadsheet writes a line break.
bool EndsInsideACell(std::string_view line) {
    // A closed cell has an even number of quotation marks, as those inside are doubled: "say
    // ""hi""" has six. An odd number means that the closing one is on a later line.
    const std::string_view last = line.substr(line.rfind('\t') + 1);
    return last.starts_with('"') && std::ranges::count(last, '"') % 2 == 1;
}

/// Throws for a text of a row that would run over its frame. Those of items are the narrowest.
void CheckRoom(const MasterSchema& schema, std::string_view column, const std::string& text) {
    const bool is_item = schema.Find("chest") != nullptr;
    // 0 means that the column isn't checked. A name has one line and a flavor text two.
    const int width = column == "name" ? (is_item ? 11 : 16) : is_item && column == "flavor" ? 20 : 0;
    if (width == 0) return;
    const int lines = column == "name" ? 1 : 2;
    const size_t bar = std::min(text.find('|'), text.size());
    // Both languages must fit on their own. Without a bar the second part is empty and needs no
    // line.
    for (const std::string& shown : {text.substr(0, bar), text.substr(std::min(bar + 1, text.size()))}) {
        const std::u16string whole = *Utf16(shown);
        int needed = 0;
        for (size_t from = 0; from <= whole.size();) {
            const size_t end = std::min(whole.find(u"%r", from), whole.size());
            // Rounds up, since a part that is too wide goes on in the next line. At a width of 20,
            // parts of 25 and 10 need 2 + 1 = 3 lines, one more than a flavor text has.
            needed += (WidthOf(std::u16string_view(whole).substr(from, end - from)) + width - 1) / width;
            // Skips the two characters of %r. After the last part this lies beyond the end and
            // stops the loop.
            from = end + 2;
        }
        if (needed <= lines) continue;
        Fail("there is room for " + std::to_string(width * lines) + " Japanese characters or " +
             std::to_string(2 * width * lines) + " Latin letters: " + shown);
    }
}

}  // namespace

// The column must exist in the schema, as the result of Find is used unchecked; n counts the
// repetitions from 0.
int MasterSource::Cell(const Row& row, std::string_view column, int n) const {
    const MasterSchema::Column& found = *Schema->Find(column);
    return row.Cells[static_cast<size_t>(found.First + n * found.Step)];
}

std::string MasterSource::NameOf(const MasterSchema& schema, int cell) {
    int n = 0;
    const MasterSchema::Column& column = ColumnOf(schema, cell, n);
    // Only repeated columns are numbered, from 1, and in a group the number follows the group:
    // growth2.row, but ai2.
    const std::string number = column.Count > 1 ? std::to_string(n + 1) : "", name(column.Name);
    return column.Group.empty() ? name + number : std::string(column.Group) + number + "." + name;
}

MasterReader::Line MasterReader::Split(std::string_view line) {
    Line cells;
    // Files with Windows line ends keep a '\r' here, which would otherwise become part of the last
    // cell.
    if (line.ends_with('\r')) line.remove_suffix(1);
    while (true) {
        const size_t end = std::min(line.find('\t'), line.size());
        std::string cell(line.substr(0, end));
        // Spreadsheets put quotation marks around cells that hold some, and double those.
        if (cell.size() > 1 && cell.starts_with('"') && cell.ends_with('"')) {
            cell = cell.substr(1, cell.size() - 2);
            // Goes on behind the mark that stays, so that it isn't paired with the next one: four
            // marks in a row become two.
            for (size_t at = cell.find("\"\""); at != cell.npos; at = cell.find("\"\"", at + 1)) cell.erase(at, 1);
        }
        cells.push_back(std::move(cell));
        if (end == line.size()) break;
        line.remove_prefix(end + 1);
    }
    while (!cells.empty() && cells.back().empty()) cells.pop_back();
    // Empty cells at the end are gone, so a line of nothing but tabs has no cells and is skipped
    // by Read. ReadRow takes the missing ones as empty.
    return cells;
}

std::vector<MasterSource> MasterReader::ReadAll(const std::vector<SourceFile>& files) {
    std::vector<MasterSource> tables;
    // The schemas are chained from the last to the first, so the list is turned around afterwards.
    // TableCheck::Of depends on this order.
    for (const MasterSchema* schema = &MasterSchemas::LAST; schema; schema = schema->Previous) {
        tables.push_back({schema, nullptr, {}});
    }
    std::ranges::reverse(tables);
    for (const SourceFile& file : files) {
        if (file.Name.ends_with(FILE_END)) Read(file, tables);
        const auto table = std::ranges::find_if(
            tables, [&](const MasterSource& candidate) { return IsInOtherFormat(candidate, file.Name); });
        if (table == tables.end()) continue;
        m_compilation.Error(file, 1,
                            "the game reads only " + std::string(table->Schema->File).append(FILE_END) +
                                "; copy the cells there, and keep this file outside of data/master");
    }
    // After an error, a table may only seem to be missing because its file has a wrong name or
    // format, so the search for missing ones is left out.
    if (!m_compilation.Errors().empty()) return tables;
    for (const MasterSource& table : tables) {
        if (table.File) continue;
        const std::string name = std::string(table.Schema->File) + ".tsv", block(table.Schema->Block);
        m_compilation.Error({"data/master/" + name, name, ""}, 1,
                            "the table is missing" + (block.empty() ? "" : ": " + block));
    }
    return tables;
}

// Resets the state that ReadLine carries from line to line, so nothing of the previous file
// remains. One file can hold several tables, each under its name in brackets.
void MasterReader::Read(const SourceFile& file, std::vector<MasterSource>& tables) {
    m_file = &file;
    m_tables = &tables;
    m_table = nullptr;
    m_skips_rows = false;
    m_line = 0;
    if (std::ranges::none_of(tables, [this](const MasterSource& table) { return IsOfThisFile(table); })) {
        m_compilation.Error(file, 1, "the game has no table of this name; keep copies outside of data/master");
        return;
    }
    const size_t errors_before = m_compilation.Errors().size();
    std::string_view text = WithoutByteOrderMark(file.Text);
    if (!text.empty() && text.find('\t') == text.npos) {
        m_compilation.Error(file, 1, "the cells must be separated by tabs; this file was saved with another separator");
        return;
    }
    while (!text.empty()) {
        const size_t end = std::min(text.find('\n'), text.size());
        const std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        ++m_line;
        if (EndsInsideACell(line)) {
            m_compilation.Error(file, m_line, "a cell holds a line break; write %r instead");
            // The rest of the row stands on the following lines, which would only add misleading
            // errors, so the file is given up here.
            return;
        }
        try {
            if (const Line cells = Split(line); !cells.empty()) ReadLine(cells);
        } catch (const std::runtime_error& error) {
            m_compilation.Error(file, m_line, error.what());
        }
    }
    // A row with a mistake would look like a gap.
    if (m_compilation.Errors().size() > errors_before) return;
    for (MasterSource& table : tables) {
        if (table.File == &file) FillGaps(table);
    }
}

bool MasterReader::IsOfThisFile(const MasterSource& table) const {
    return std::string(table.Schema->File).append(FILE_END) == m_file->Name;
}

// A line in brackets starts a table. In a file without them, the first line opens the table with
// an empty block name and is then read as its header at once.
void MasterReader::ReadLine(const Line& cells) {
    const bool is_block = cells[0].starts_with('[');
    // After an unknown block or a wrong header, the lines are passed over until the next name in
    // brackets.
    if (m_skips_rows && !is_block) return;
    if (is_block || !m_table) {
        const std::string block = is_block ? cells[0].substr(1, cells[0].size() - 2) : "";
        const auto found = std::ranges::find_if(
            *m_tables, [&](const MasterSource& table) { return IsOfThisFile(table) && table.Schema->Block == block; });
        m_table = found == m_tables->end() ? nullptr : &*found;
        m_skips_rows = !m_table;
        if (m_skips_rows)
            Fail(is_block ? "there is no table " + cells[0] : "the name of a table in brackets is missing");
        if (m_table->File) Fail("the table stands here twice");
        m_table->File = m_file;
        m_has_columns = false;
        if (is_block) return;
    }
    if (m_has_columns) {
        ReadRow(cells);
    } else {
        m_has_columns = m_skips_rows = true;  // rows under a wrong header would only add more errors
        CheckColumns(cells);
        m_skips_rows = false;
    }
}

void MasterReader::CheckColumns(const Line& names) {
    const MasterSchema& schema = *m_table->Schema;
    for (int cell = 0; cell < schema.Width; ++cell) {
        // The first cell of a line is the row's number, so the schema's cells start one place
        // further right. The heading of the first one isn't compared.
        const size_t place = static_cast<size_t>(cell) + 1;
        const std::string expected = MasterSource::NameOf(schema, cell);
        if (place >= names.size()) Fail("the column " + expected + " is missing");
        if (names[place] != expected) Fail("the column " + expected + " should stand where " + names[place] + " is");
    }
}

void MasterReader::ReadRow(const Line& cells) {
    const MasterSchema& schema = *m_table->Schema;
    if (cells.size() > static_cast<size_t>(schema.Width) + 1) Fail("the row has more cells than the table has columns");
    if (cells[0].empty()) Fail("the row has no number");
    // The number may be a constant's name too, since it is read like the other cells. It isn't
    // part of Cells, which start with the schema's first column.
    MasterSource::Row row = {m_line, ReadNumber(cells[0], m_constants, FormOf('h')), {}};
    std::vector<MasterSource::Row>& rows = m_table->Rows;
    if (row.Key < schema.FirstKey) Fail("the first number is " + std::to_string(schema.FirstKey));
    if (std::ranges::find(rows, row.Key, &MasterSource::Row::Key) != rows.end()) Fail("there are two rows " + cells[0]);
    for (int cell = 0; cell < schema.Width; ++cell) {
        const size_t place = static_cast<size_t>(cell) + 1;
        int n = 0;
        try {
            const MasterSchema::Column& column = ColumnOf(schema, cell, n);
            const std::string text = place < cells.size() ? cells[place] : "";
            row.Cells.push_back(ReadCell(column, text));
            // ReadCell comes first, as it refuses a text with several bars; CheckRoom can then
            // split at the only one.
            if (column.Type == 'S') CheckRoom(schema, column.Name, text);
        } catch (const std::runtime_error& error) {
            Fail(MasterSource::NameOf(schema, cell) + ": " + error.what());
        }
    }
    // Reached only if no cell failed, so the table never holds a row with some cells missing.
    rows.push_back(std::move(row));
}

int MasterReader::ReadCell(const MasterSchema::Column& column, const std::string& text) {
    if (column.Type == 'S') {
        const size_t bar = text.find('|');
        if (bar != text.rfind('|')) Fail("a text has two languages, so only one |: " + text);
        // A text without a bar is used for both languages.
        return m_texts.Text(text.substr(0, bar), bar == text.npos ? text : text.substr(bar + 1));
    }
    return text.empty() ? column.Default : ReadNumber(text, m_constants, FormOf(column.Type));
}

// Sorts the rows by number, so the file may list them in any order, and makes their numbers run on
// from FirstKey. Tables of the form Idx keep the order of the file and may have gaps.
void MasterReader::FillGaps(MasterSource& table) {
    const MasterSchema& schema = *table.Schema;
    if (!StandInOrder(schema)) return;
    std::ranges::sort(table.Rows, {}, &MasterSource::Row::Key);
    std::vector<MasterSource::Row> rows;
    int key = schema.FirstKey;
    for (MasterSource::Row& row : table.Rows) {
        for (; key < row.Key; ++key) {
            // Where gaps aren't allowed, one message names the first missing row and points to the
            // next existing one. If 2 and 3 are missing before 4, only 2 is reported.
            if (!MayHaveGaps(schema)) {
                m_compilation.Error(*table.File, row.Line, "the row " + std::to_string(key) + " is missing before");
                break;
            }
            // The first cell repeats the row's number, as the tables that may have gaps hold their
            // id there; the others get what an empty cell would give. The line is that of the next
            // row in the file.
            MasterSource::Row& gap = rows.emplace_back(row.Line, key, std::vector<int>{key});
            for (int cell = 1; cell < schema.Width; ++cell) {
                int n = 0;
                gap.Cells.push_back(ReadCell(ColumnOf(schema, cell, n), ""));
            }
        }
        key = row.Key + 1;
        rows.push_back(std::move(row));
    }
    table.Rows = std::move(rows);
}
