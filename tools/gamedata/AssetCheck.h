#pragma once

#include <functional>

#include "gamedata/GroupAddresses.h"
#include "gamedata/IconCounts.h"
#include "gamedata/MasterSource.h"
#include "gamedata/ScriptSources.h"

/// The folders that a compiler lists in its COMPILER line to use AssetCheck.
#define ASSET_FOLDERS ADDRESSED_FOLDERS, ICON_FOLDERS, "groups/Audio_BGM", "groups/Audio_SE"

/// Follows every name and number by which a table or a script asks for a picture, sheet, effect, sound or music, and
/// the numbers by which a script asks for a row of a table. Reports those that lead nowhere.
class AssetCheck {
public:
    AssetCheck(const std::vector<MasterSource>& tables, const EventFileWriter& texts, const ScriptSources& scripts,
               Compilation& compilation)
        : m_tables(tables),
          m_texts(texts),
          m_scripts(scripts),
          m_compilation(compilation),
          m_addresses(compilation),
          m_icons(compilation) {}
    void Run() const;

private:
    using eKind = GroupAddresses::eKind;
    using Row = MasterSource::Row;
    /// Returns what is wrong with one value of a row; empty if nothing is. So do all functions named `...Problem`.
    using CellTest = std::function<std::string(const Row& row, int value)>;

    const MasterSource& Of(const MasterSchema& schema) const { return m_tables[static_cast<size_t>(schema.Table)]; }
    const Row* FindRow(const MasterSchema& schema, int key) const;

    void CheckEffects() const;
    void CheckGraphics() const;
    void CheckIcons() const;
    void CheckMusic() const;
    /// Tests every cell of a column, or of its repetitions.
    void EachCell(const MasterSchema& schema, std::string_view column, const CellTest& test) const;

    std::string OperandProblem(const ScriptCall& call, std::string_view operand, int value) const;
    std::string SlotProblem(int slot, int action) const;
    std::string RowProblem(const MasterSchema& schema, int key) const;
    std::string ItemProblem(int item) const;
    std::string EncounterProblem(int group, int number) const;
    /// Follows the name of an effect in a row's column.
    std::string EffectProblem(const MasterSchema& schema, const Row& row, std::string_view column,
                              int action = 0) const;
    /// The same, but silent about an effect that is missing as a whole: its own cell tells of that.
    std::string ActionProblem(const MasterSchema& schema, const Row& row, std::string_view column, int action) const;
    std::string PersonProblem(const Row& npc_resource, int action) const;
    std::string MusicProblem(int music) const;
    std::string SoundProblem(int sound) const;
    bool HasAudio(const std::string& folder, const std::string& name) const;

    const std::vector<MasterSource>& m_tables;
    const EventFileWriter& m_texts;
    const ScriptSources& m_scripts;
    Compilation& m_compilation;
    GroupAddresses m_addresses;
    IconCounts m_icons;
};
