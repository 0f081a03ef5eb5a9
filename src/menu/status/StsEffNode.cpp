/*
 * Computes one effect's total from the save data and a list of bonuses, then writes it beside the
 * effect's name. Setup reads the effect, its type and the name's length from the node's fields.
 */
#include "menu/status/StsEffNode.h"

#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(StsEffNode)

using Util_Game::eItemEff;

namespace {

constexpr std::pair<eItemEff, eItemEff> RATE_OF[] = {
    {eItemEff::Skl_Power_Up, eItemEff::Skl_Power_Up_Rate},
    {eItemEff::Skl_Power_Up_Elem, eItemEff::Skl_Power_Up_Elem_Rate},
    {eItemEff::Skl_Power_Up_Range, eItemEff::Skl_Power_Up_Range_Rate},
    {eItemEff::Skl_Heal_Power_Up, eItemEff::Skl_Heal_Power_Up_Rate},
};

}  // namespace

void StsEffNode::Setup(int _chr_id, std::span<const int> _bonus_list) {
    const auto total_text = [&](eItemEff eff, bool is_rate) {
        int total = SaveDataManager::Instance()->ItemEff_GetEqpVal(_chr_id, eff, m_eff_type, nullptr, true);
        // Bonuses add to the gear's value before the zero check, so +5 and -5 end as a plain zero.
        for (const int bonus : _bonus_list)
            total += LoadDataManager::Instance()->QuartzBonus_GetItemEff(bonus, eff, m_eff_type);
        return total != 0 ? MenuTexts::Signed(total, is_rate) : is_rate ? u"0%" : u"0";
    };
    std::u16string text = total_text(m_eff, eItemEff_Ext::EffectTypeIsRate(m_eff));
    // Only a flat effect listed here gets a second part. A flat total of 10 without a rate reads
    // "+10/0%".
    for (const auto& [flat, rate] : RATE_OF) {
        if (flat == m_eff) text += u"/" + total_text(rate, true);
    }
    m_name->Set(Util_Game::sItemEff{m_eff, m_eff_type}.GetName(m_name_short));
    m_value->Set(text);
}
