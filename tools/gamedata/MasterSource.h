#pragma once

#include <string>
#include <vector>

#include "gamedata/Compiler.h"
#include "gamedata/EventFileWriter.h"
#include "gamedata/NumberText.h"
#include "masterdata/MasterSchema.h"

/// One static table as read from its source. Cells hold the values that the program reads; text cells hold text
/// numbers.
struct MasterSource {
    struct Row {
        int Line, Key;
        std::vector<int> Cells;
    };
    const MasterSchema* Schema;
    const SourceFile* File;
    std::vector<Row> Rows;  ///< in the order of their keys, unless each row carries its key in the program too

    int Cell(const Row& row, std::string_view column, int n = 0) const;
    /// Returns a cell's name as the header line has it: "sort2", "skill3.id".
    static std::string NameOf(const MasterSchema& schema, int cell);
};

/// Reads the tables of one source in data/master: cells between tabs, as spreadsheets save them.
///
/// The first line names the columns, each row begins with its number. An empty cell holds the default of its column,
/// a text both languages with a "|" between them. In a source of several tables a line with the name of the table in
/// brackets comes before the columns of each.
class MasterReader {
public:
    MasterReader(Compilation& compilation, EventFileWriter& texts, const ScriptConstants& constants)
        : m_compilation(compilation), m_texts(texts), m_constants(constants) {}
    /// Returns every table, at the index that its schema names. A missing table is a mistake.
    std::vector<MasterSource> ReadAll(const std::vector<SourceFile>& files);

private:
    using Line = std::vector<std::string>;
    static Line Split(std::string_view line);

    void Read(const SourceFile& file, std::vector<MasterSource>& tables);
    bool IsOfThisFile(const MasterSource& table) const;
    void ReadLine(const Line& cells);
    void CheckColumns(const Line& names);
    void ReadRow(const Line& cells);
    int ReadCell(const MasterSchema::Column& column, const std::string& text);
    void FillGaps(MasterSource& table);

    Compilation& m_compilation;
    EventFileWriter& m_texts;
    const ScriptConstants& m_constants;
    const SourceFile* m_file = nullptr;
    int m_line = 0;
    std::vector<MasterSource>* m_tables = nullptr;
    MasterSource* m_table = nullptr;  // whose rows follow
    bool m_has_columns = false;
    bool m_skips_rows = false;  // until the next table begins
};
