#pragma once

#include <array>
#include <cstdint>
#include <string_view>

/// A column of a static table, or a row of columns that repeat: the n-th one is at First + n * Step.
struct MasterColumn {
    int Table, First, Step, Count;
    /// Returns the column that many places further on.
    constexpr MasterColumn operator+(int columns) const { return {Table, First + columns, Step, Count}; }
};
constexpr MasterColumn NO_COLUMN = {0, 0, 0, 0};  // reads as 0

/// How the rows of a table follow each other in the master file. All forms but Single begin with a count of rows.
enum class eMasterForm {
    Idx,          ///< each row starts with its number; -1 ends the table
    Seq,          ///< -1 as a row's first column ends the table
    Cnt,          ///< as many rows as the count says, then one ignored value
    Block,        ///< as many rows as the count says
    List,         ///< like Seq, but the count says nothing about the number of rows
    Marked,       ///< each row starts with an ignored value; -1 ends the table
    Floor,        ///< like Seq, but -9999 ends
    FloorMarked,  ///< like Marked, but -9999 ends
    Single,       ///< one row, without a count
};

/// Where a table comes from: its file in data/master, its block in that file, and the script that loads it.
struct MasterPlace {
    std::string_view File;
    int Opcode;
    eMasterForm Form = eMasterForm::Idx;
    int FirstKey = 0;  ///< the number of row 0
    std::string_view Block = "";
    std::string_view Script = File;
};

/// The columns of a static table in the order of the master file. The game reads its tables by it, and the table
/// compiler checks and writes them by it.
///
/// Columns are written as "name:type=default@reference*count", where everything after the name is optional.
/// "slot( id@skill rate )*4" repeats a group; its columns are slot.id and slot.rate.
///
/// Types: h 16 bits, the usual one; i 32 bits; B true or false; S a text; F a number with two decimals.
/// M and T are scales, 1 being 10000 and 25.
class MasterSchema : public MasterPlace {
public:
    struct Column {
        std::string_view Group, Name, Refers;
        char Type = 'h';
        int Default = 0;
        int First = 0, Step = 1, Count = 1;
    };
    static constexpr int COLUMN_MAX = 80, CELL_MAX = 100;

    /// `previous` links the tables in their loading order.
    constexpr MasterSchema(const MasterSchema* previous, MasterPlace place, std::string_view columns)
        : MasterPlace(place), Previous(previous), Table(previous ? previous->Table + 1 : 0) {
        Parse(columns);
    }

    /// Returns a column by "name" or "group.name". An unknown name does not compile.
    consteval MasterColumn operator[](std::string_view name) const {
        const Column* column = Find(name);
        if (!column) throw "no such column";
        return {Table, column->First, column->Step, column->Count};
    }
    constexpr const Column* Find(std::string_view name) const {
        const size_t dot = name.find('.');
        const std::string_view group = dot == name.npos ? std::string_view() : name.substr(0, dot);
        for (int i = 0; i < ColumnCount; ++i) {
            if (Columns[i].Group == group && Columns[i].Name == name.substr(dot + 1)) return &Columns[i];
        }
        return nullptr;
    }
    constexpr char TypeAt(int cell) const { return m_types[cell]; }

    const MasterSchema* Previous;
    int Table;
    int Width = 0;  ///< cells of a row
    int ColumnCount = 0;
    std::array<Column, COLUMN_MAX> Columns{};

private:
    static constexpr int Number(std::string_view text) {
        int value = 0;
        for (char c : text) {
            if (c != '-') value = value * 10 + (c - '0');
        }
        return text.starts_with('-') ? -value : value;
    }
    static constexpr std::string_view Take(std::string_view& text, std::string_view ends) {
        const size_t end = text.find_first_of(ends);
        const std::string_view taken = text.substr(0, end);
        text = end == text.npos ? std::string_view() : text.substr(end);
        return taken;
    }
    constexpr void Parse(std::string_view text) {
        std::string_view group;
        int group_column = 0;
        while (!text.empty()) {
            if (text.starts_with(' ')) {
                text.remove_prefix(1);
                continue;
            }
            std::string_view item = Take(text, " ");
            if (item.starts_with(')')) {
                Repeat(group_column, Number(item.substr(2)));
                group = {};
            } else if (item.ends_with('(')) {
                group = item.substr(0, item.size() - 1);
                group_column = ColumnCount;
            } else {
                Add(group, item);
            }
        }
    }
    constexpr void Add(std::string_view group, std::string_view item) {
        Column column;
        column.Group = group;
        column.Name = Take(item, ":=@*");
        while (!item.empty()) {
            const char what = item[0];
            item.remove_prefix(1);
            const std::string_view value = Take(item, "=@*");
            if (what == ':') column.Type = value[0];
            if (what == '=') column.Default = Number(value);
            if (what == '@') column.Refers = value;
            if (what == '*') column.Count = Number(value);
        }
        column.First = Width;
        for (int i = 0; i < column.Count; ++i) m_types[Width++] = column.Type;
        Columns[ColumnCount++] = column;
    }
    constexpr void Repeat(int first_column, int count) {
        const int start = Columns[first_column].First, step = Width - start;
        for (int i = first_column; i < ColumnCount; ++i) {
            Columns[i].Step = step;
            Columns[i].Count = count;
        }
        for (int i = 0; i < step * (count - 1); ++i, ++Width) m_types[Width] = m_types[Width - step];
    }

    std::array<char, CELL_MAX> m_types{};
};
