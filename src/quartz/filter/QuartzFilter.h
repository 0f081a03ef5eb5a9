#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

/// Which quartz the lists show: a set of options for each of five groups. A new filter lets everything pass.
/// Bit 0 of a group is its "all" switch, and the option with the value v is bit v + 1.
class QuartzFilter {
public:
    enum class eGroup { Type, Elem, Place, Rarity, Eff };
    static constexpr int GROUP_LEN = 5;
    static constexpr int BIT_ALL = 0;
    static constexpr int GetBit(int _value) { return _value + 1; }

    QuartzFilter();
    /// Returns whether a row of the quartz table passes every group.
    bool Check(int _id) const;
    std::span<int32_t> GetBits(eGroup _group) { return m_bits[static_cast<size_t>(_group)]; }
    /// Switches "all" and every option of a group.
    void SetGroup(eGroup _group, bool _enable);

    static const std::u16string& GetTitle(eGroup _group);
    /// Returns the values of a group's options, in the order in which the panel shows them.
    static std::vector<int> GetOptions(eGroup _group);
    static std::u16string GetCaption(eGroup _group, int _value);

private:
    static constexpr int BIT_RANGE = 5;
    bool CheckGroup(eGroup _group, int _id) const;

    std::array<std::array<int32_t, BIT_RANGE>, GROUP_LEN> m_bits;
};
