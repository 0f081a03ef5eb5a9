#pragma once

#include <vector>

#include "app/base/Util_Game.h"

/// The effects of a status quartz at one level, summed by effect and sub type, in the order in which they first occur.
class QuartzEffectSum {
public:
    enum class eGrowth {
        RaisesBase,  ///< levels count only for the effects that the quartz has from the start
        ListsAll,    ///< every effect that any level adds has an entry, reached or not
    };
    struct sEntry {
        Util_Game::sItemEff m_key;
        int m_base = 0, m_growth = 0;
        int GetTotal() const { return m_base + m_growth; }
    };

    QuartzEffectSum(int _id, int _level, eGrowth _growth);
    const std::vector<sEntry>& GetEntries() const { return m_entries; }

private:
    /// Returns null for no effect, and for one that has no entry and may not get one.
    sEntry* Find(Util_Game::eItemEff _eff, int _type, bool _may_add);

    eGrowth m_growth;
    std::vector<sEntry> m_entries;
};
