/*
 * Works out how a piece would change a character's values in a given socket. The preview set of
 * quartzes goes through the save data's own calculations, which gives each value with the piece,
 * and what the piece itself adds is then taken off for the value without it. Statuses and other
 * effects go separate ways, since a status combines a flat part with a percentage of its base.
 */
#include "quartz/detail/Quartz_StatusDelta.h"

#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "quartz/QuartzEffectSum.h"
#include "quartz/QuartzPiece.h"
#include "quartz/QuartzSockets.h"
#include "quartz/detail/Quartz_StatusNode.h"
#include "savedata/ItemEffects.h"
#include "savedata/SaveDataManager.h"

COMPONENT(Quartz_StatusDelta)

namespace {

using sValues = Quartz_StatusNode::sValues;

/// What a piece adds to one status, or to one other effect.
struct sData {
    // Stays None for an effect that is no status, and Setup chooses the calculation by that.
    eChr_Sts m_sts = eChr_Sts::None;
    Util_Game::sItemEff m_eff;
    int m_fix = 0, m_rate = 0;
};

/// Returns all that the piece adds to one status. Its levels may add per cent to a flat effect, or the other way round.
sData GetStatusRow(const QuartzPiece& _piece, eChr_Sts _sts, Util_Game::eItemEff _first) {
    // The first effect serves only to name the row; the sums below cover all effects on the
    // status.
    sData row{.m_sts = _sts, .m_eff = {_first, -1}};
    ForEachItemEff(eItem_Type::Quartz, _piece.m_id, _piece.m_level, [&](Util_Game::eItemEff eff, int, int val) {
        if (eItemEff_Ext::GetStatusType(eff) != _sts) return;
        (eItemEff_Ext::EffectTypeIsRate(eff) ? row.m_rate : row.m_fix) += val;
    });
    return row;
}

/// A flat and a rate effect on the same status share a row.
std::vector<sData> GetRows(const QuartzPiece& _piece) {
    const QuartzEffectSum sum(_piece.m_id, _piece.m_level, QuartzEffectSum::eGrowth::RaisesBase);
    std::vector<sData> rows;
    for (const QuartzEffectSum::sEntry& entry : sum.GetEntries()) {
        const Util_Game::eItemEff eff = entry.m_key.m_eff;
        if (!eItemEff_Ext::IsStatus(eff)) {
            rows.push_back({.m_eff = entry.m_key, .m_fix = entry.GetTotal()});
            continue;
        }
        const eChr_Sts sts = eItemEff_Ext::GetStatusType(eff);
        // Only the last row is compared, so a shared row relies on the entries of one status
        // standing next to each other.
        if (rows.empty() || rows.back().m_sts != sts) rows.push_back(GetStatusRow(_piece, sts, eff));
    }
    return rows;
}

sValues GetStatusValues(int _chr_id, const sData& _row, QuartzSockets::Set _quartzes) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const sEqpSet eqp{.m_quartzes = &_quartzes};
    int gear = 0, unused = 0;
    const int flat = save_m.Chr_Sts_GetEqp_Add(_chr_id, _row.m_sts, false, gear, eqp);
    const int rate = save_m.Chr_Sts_GetEqp_Add(_chr_id, _row.m_sts, true, unused, eqp);
    // The first call above puts gear's part in, so this must follow it. It belongs to the base
    // that the percentage multiplies, unlike the flat sum.
    const int own = save_m.Chr_Sts_GetVal(_chr_id, _row.m_sts, false) + gear;
    // The fraction is cut once, at the end: a base of 105 with 5 per cent and 3 flat gives 5.25 +
    // 105 + 3 = 113.25, so 113.
    const auto total = [own](int percent, int add) {
        return static_cast<int>(static_cast<float>(own * percent) / 100 + static_cast<float>(own) +
                                static_cast<float>(add));
    };
    // The piece's share leaves the inputs, not the result, because the percentage depends on the
    // base.
    return {total(rate - _row.m_rate, flat - _row.m_fix), total(rate, flat), false};
}

sValues GetEffectValues(int _chr_id, const sData& _row, const QuartzSockets::Set& _quartzes) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const auto [eff, type] = _row.m_eff;
    int total = save_m.ItemEff_GetValue(eff, type) + save_m.ItemEff_GetEqpVal(_chr_id, eff, type, &_quartzes, true);
    // Bonuses come from the preview set too, so they fit the sockets as they would be.
    for (const int bonus : load_m.QuartzBonus_FindBonus(_quartzes))
        total += load_m.QuartzBonus_GetItemEff(bonus, eff, type);
    return {total - _row.m_fix, total, eItemEff_Ext::EffectTypeIsRate(eff)};
}

}  // namespace

void Quartz_StatusDelta::Setup(int _chr_id, int _slot, int _index) {
    const QuartzSockets::Set quartzes = QuartzSockets::Preview(_chr_id, _slot, _index);
    const std::vector<sData> rows = GetRows(QuartzPiece(_index));
    for (size_t i = 0; i < m_nodes.size(); ++i) {
        // Nodes without a row are hidden, and rows beyond the last node are not shown.
        m_nodes[i]->Owner().SetActive(i < rows.size());
        if (i >= rows.size()) continue;
        const sData& row = rows[i];
        m_nodes[i]->Setup(static_cast<int>(i) + 1, row.m_eff,
                          row.m_sts == eChr_Sts::None ? GetEffectValues(_chr_id, row, quartzes)
                                                      : GetStatusValues(_chr_id, row, quartzes));
    }
}
