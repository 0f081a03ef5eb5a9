#pragma once

#include <array>
#include <span>
#include <vector>

#include "battle/rules/BattleRecords.h"
#include "battle/scene/staging/cViewData.h"

/// Turns one batch of the rules' records into commands of the staging queue. Orders follow each other, and within an
/// order the kinds do: labels, motions, effects, hits, numbers, gauges.
/// The effects that the records name have to be loaded.
class TurnViewPlayback {
public:
    /// `_eff_entry_base` is added to the batch's effect entries, so that they differ from those of earlier batches.
    TurnViewPlayback(BattleScene& _btl, std::vector<sTurnViewData> _records, int _eff_entry_base);

    void Translate();
    /// Returns how many effect entries the batch has.
    int GetEffEntryCnt() const;

private:
    using Records = std::span<const sTurnViewData>;
    using Pass = void (TurnViewPlayback::*)(const sTurnViewData&);

    void TranslateOrder(Records _order);
    Vec2 GetSideCenter(bool _is_aly) const;

    void Label(const sTurnViewData& _record);
    void Step(const sTurnViewData& _record);
    void Act(const sTurnViewData& _record);
    void StatusSign(Records _order);
    void Hit(const sTurnViewData& _record);
    void AfterHit(const sTurnViewData& _record);
    void HP(const sTurnViewData& _record);
    void SP(const sTurnViewData& _record);
    void Revival(const sTurnViewData& _record);
    void Elem(const sTurnViewData& _record);
    void Wait(const sTurnViewData& _record);
    void BlackOut(const sTurnViewData& _record);

    cViewData& Add(sViewFlow _flow);
    int BodyOf(const sTurnViewData& _record) const;
    bool IsAlive(const sTurnViewData& _record) const;

    BattleScene& m_btl;
    std::vector<sTurnViewData> m_records;
    const int m_eff_entry_base;
    const float m_spd, m_chr_spd;
    std::array<Vec2, 2> m_centers;  // of the targets, the enemies' first
};
