/*
 * Compares the names and short phrases made from enum values with the exact Japanese wording, one
 * table row per call. Values without a text, such as None, must give an empty string.
 */
#include "battle/rules/BattleFixture.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/eBuf_Ext_Ext.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "battle/rules/eSkl_Type_Ext.h"

TEST_F(BattleFixture, Texts) {
    // For GetFlgStsPlus() the second argument picks the word: 1 gives the one for more and 0 the
    // one for less, while Dmg_Cut has neither. GetString() puts its number into the sentence for
    // Skl_Use_Cnt but returns nothing for Always.
    const std::pair<std::u16string, std::u16string> CASES[] = {
        {eBuf_Ext::GetName(eBuf::Buf_Atk), u"攻撃強化"},
        {eBuf_Ext::GetName(eBuf::Bad_Heal_Block), u"回復阻止"},
        {eBuf_Ext::GetName(eBuf::None), u""},
        {eBuf_Ext::GetHelpText(eBuf::None), u""},
        {eBuf_Ext_Ext::GetName(Util_Game::eBuf_Ext::Minus_Bad), u"異常効果"},
        {eBuf_Ext_Ext::GetName(Util_Game::eBuf_Ext::Stop), u""},
        {eSklEff_Ext::GetFlgStsName(eFlgSts::Dmg_Cut), u"ダメージ軽減"},
        {eSklEff_Ext::GetFlgStsName(eFlgSts::Rst_Poison), u"毒耐性"},
        {eSklEff_Ext::GetFlgStsPlus(eFlgSts::CR_AT, 1), u"増加"},
        {eSklEff_Ext::GetFlgStsPlus(eFlgSts::Rst_Debuf, 0), u"減少"},
        {eSklEff_Ext::GetFlgStsPlus(eFlgSts::Dmg_Cut, 1), u""},
        {eSkl_Range_Ext::GetName(eSkl_Range::Eny_All, eLocaleLanguage::JP), u"敵全体"},
        {eSkl_Range_Ext::GetName(eSkl_Range::Aly_Rnd, eLocaleLanguage::JP), u"味方ランダム"},
        {eSkl_Range_Ext::GetName(eSkl_Range::Self, eLocaleLanguage::JP), u"自身"},
        {eSkl_Type_Ext::GetName(eSkl_Type::Jam), u"妨害"},
        {ePsv_Flg_Ext::GetString(ePsv_Flg::Skl_Use_Cnt, 2), u"1戦闘2回使用可能。"},
        {ePsv_Flg_Ext::GetString(ePsv_Flg::Always, 2), u""},
    };
    for (const auto& [text, expected] : CASES) EXPECT_EQ(text, expected);
    // Only the number is looked for, so the rest of the help text may be reworded.
    EXPECT_NE(eBuf_Ext::GetHelpText(eBuf::Buf_Atk).find(u"30"), std::u16string::npos);
}
