/*
 * Fills the skill panel from the master data and puts next to the numbers what bonuses add to
 * them. Outside a battle the bonuses are looked up in the save data and the quartz tables, in a
 * battle the fighter is asked for them. Both ways hand Fill a callback that returns the sum for a
 * kind and type, so the code that writes the texts doesn't depend on the source. The raise that
 * SetPower works out is used twice, in the power field and in the description.
 */
#include "menu/skill/SkillDelta.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/rules/Chr_Aly.h"
#include "battle/rules/eBuf_Ext.h"
#include "battle/rules/ePsv_Flg_Ext.h"
#include "battle/rules/eSklEff_Ext.h"
#include "battle/rules/eSkl_Range_Ext.h"
#include "battle/rules/eSkl_Type_Ext.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "masterdata/eItemEff_Ext.h"
#include "menu/common/MenuTexts.h"
#include "menu/common/OptionalParts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "quartz/QuartzSockets.h"
#include "savedata/SaveDataManager.h"

COMPONENT(SkillDelta)

using namespace LocaleTextNames;
using Util::ReplaceText;
using Util::ToText;
using Util_Game::eItemEff;

namespace {

constexpr std::u16string_view REPLACE_POW = u"【置換：威力】", REPLACE_ABS_HIT = u"【置換：攻撃】";
// The inner 【値】 stands for the number of an effect and is filled in before the marker is searched
// for in the text.
constexpr std::u16string_view REPLACE_SUB_RATE = u"【置換：サブ確率【値】】",
                              REPLACE_BUF_TURN = u"【置換：ターン数【値】】";
constexpr char16_t COLOR_RED[] = u"#f2443a";
// The numbering of the markers rests on this: with two slots, the effects of the second skill in a
// chain start at 3.
constexpr int EFFECT_SLOTS = 2;
constexpr int TURN_MARK = 100;                                    // the tables add it to some numbers of turns
constexpr int TURN_ALL = 0, TURN_HARMFUL = -1, TURN_HELPFUL = 1;  // types of Skl_Buf_Turn_Add

const LoadDataManager& Data() { return *LoadDataManager::Instance(); }
const SaveDataManager& Save() { return *SaveDataManager::Instance(); }

/// Returns what the levels of the quartz that grants the skill have added.
int GetQuartzEnforceBonusEff(const SkillDelta::sMenuSkill& _skill, eItemEff _eff, int _type) {
    // A held quartz is found through its inventory record, otherwise _quartz_id counts. With
    // neither, id is -1 and the result 0.
    const bool is_held = _skill._quartz_p >= 0;
    const int id = is_held ? Save().Item_GetID(eItem_Type::Quartz, _skill._quartz_p) : _skill._quartz_id;
    const int grow = id < 0 ? -1 : Data().Quartz_GetItemGrow(id);
    if (grow < 0) return 0;
    // The saved level is read only for a held quartz while _lv is -1. Any other _lv replaces it,
    // even if the quartz is held.
    const int level =
        _skill._lv == -1 && is_held ? Save().Item_GetLevel(eItem_Type::Quartz, _skill._quartz_p) : _skill._lv;
    if (_eff != eItemEff::Skl_Absolute_Hit)
        return Data().ItemGrow_GetItemEff(grow, TableLayout::StepToLevel(level), _eff, _type);
    // An absolute hit is a yes or no, so the steps from 0 up to and including that of the level
    // are searched, and the first one that has it gives 1.
    for (int step = 0; step <= TableLayout::StepToLevel(level); ++step) {
        if (Data().ItemGrow_GetItemEff(grow, step) == _eff) return 1;
    }
    return 0;
}

/// Returns the skill and its follow-up skills, each of them once.
std::vector<int> GetDeriveChain(int _skl_id) {
    std::vector<int> chain;
    // Ends at a negative id or at one that is in the chain already, so follow-ups that lead back
    // to an earlier skill can't loop forever: 5, 8, 5 gives {5, 8}.
    for (int id = _skl_id; id >= 0 && std::ranges::find(chain, id) == chain.end(); id = Data().Skl_GetDeriveID(id)) {
        chain.push_back(id);
    }
    return chain;
}

// Two kinds of effect name their buff in the effect's values, A_Buf_Rnd in value 0 and
// A_Change_Buf_Buf in value 1. For the others it follows from the effect type.
bool IsHarmfulBuf(int _skl_id, int _slot) {
    using Util_Game::eBuf, Util_Game::eSkl_Eff;
    const eSkl_Eff type = Data().Skl_Eff_GetType(_skl_id, _slot);
    eBuf buf = eSklEff_Ext::GetBufType(type);
    if (type == eSkl_Eff::A_Buf_Rnd) buf = static_cast<eBuf>(Data().Skl_Eff_GetVal(_skl_id, _slot, 0));
    if (type == eSkl_Eff::A_Change_Buf_Buf) buf = static_cast<eBuf>(Data().Skl_Eff_GetVal(_skl_id, _slot, 1));
    return eBuf_Ext::IsMinus(buf);
}

// The word is red only where a bonus turns a normal attack into a sure one. A skill that can't be
// dodged anyway is tested first and keeps the plain word, whatever the bonus.
std::u16string GetAttackWord(int _skl_id, bool _has_bonus) {
    const std::u16string& sure = GetLocaleText(SKL_ATK_TYPE_ABS_ID);
    if (Data().Skl_IsDodgeDisable(_skl_id)) return sure;
    if (_has_bonus) return u"<color=" + std::u16string(COLOR_RED) + u">" + sure + u"</color>";
    return GetLocaleText(SKL_ATK_TYPE_NORMAL_ID);
}

}  // namespace

// Where the bonuses come from

SkillDelta::sMenuSkill SkillDelta::GetChrSkill(int _chr_id, int _skl_id, int _skl_grp) {
    // The list numbers quartz groups from SKL_KIND_QUARTZ upwards, one for each socket, so the
    // remainder gives the socket back: SKL_KIND_QUARTZ + 2 is socket 2.
    const bool is_quartz = _skl_id >= 0 && _skl_grp < Chr_Aly::SKL_KIND_CHR;
    const int socket = _skl_grp % Chr_Aly::SKL_KIND_QUARTZ;
    return {._chr_id = _chr_id,
            ._quartz_p = is_quartz ? QuartzSockets::Get(_chr_id, socket) : -1,
            ._skl_id = _skl_id,
            ._skl_grp = _skl_grp,
            ._bonus_list = QuartzSockets::GetBonuses(_chr_id)};
}

int SkillDelta::GetBonus(const sMenuSkill& _skill, eItemEff _eff, int _type) {
    // This relies on the order of eItemEff: the kinds for elements and ranges must stay between
    // these two. For them the quartz that grants the skill adds nothing, and only the set bonuses
    // and the status quartz count.
    const bool needs_elem_or_range = _eff >= eItemEff::Skl_Power_Up_Elem && _eff <= eItemEff::Skl_Power_Up_Range_Rate;
    int sum = needs_elem_or_range ? 0 : GetQuartzEnforceBonusEff(_skill, _eff, _type);
    // The part of the granting quartz is kept even when the rest is left out.
    if (_skill._skip_sts_quartz) return sum;
    for (const int bonus : _skill._bonus_list) sum += Data().QuartzBonus_GetItemEff(bonus, _eff, _type);
    return sum + Save().Chr_StatusQuartz_GetEffVal(_skill._chr_id, _eff, _type);
}

// Fill uses the callback only until it returns, so a reference to _skill is enough, even for the
// temporary that SetupWeapon passes.
void SkillDelta::Setup(const sMenuSkill& _skill) {
    Fill(_skill, [&](eItemEff eff, int type) { return GetBonus(_skill, eff, type); });
}

// No quartz is named and the other sources are skipped, so GetBonus gives 0 for every kind. A
// weapon without a skill empties the panel, and its name isn't shown either.
void SkillDelta::SetupWeapon(int _wpn_id) {
    Setup({._skl_id = Data().Wpn_GetSkl(_wpn_id),
           ._skl_grp = Chr_Aly::SKL_KIND_NORMAL,
           ._skip_sts_quartz = true,
           ._overwrite_name = Data().Item_GetName(eItem_Type::Wpn, _wpn_id)});
}

// The quartz fields keep their defaults because the fighter supplies the bonuses; the character,
// skill and group are still needed for the name.
void SkillDelta::Setup(const Chr_Aly& _aly, int _skl_id, int _grp_id) {
    Fill({._chr_id = _aly.GetID(), ._skl_id = _skl_id, ._skl_grp = _grp_id},
         [&](eItemEff eff, int type) { return _aly.Sts_Get_SklEff(_grp_id, eff, type); });
}

// What the panel shows

const std::u16string& SkillDelta::GetSkillName(int _chr_id, int _skl_id, int _skl_grp) {
    if (_skl_id < 0) return GetLocaleText(UTIL_EMPTY_ID);
    // In the normal attack's group the id only tells whether there is a skill at all. The name
    // comes from the weapon, or without one from the character's default attack.
    if (_skl_grp != Chr_Aly::SKL_KIND_NORMAL) return Data().Skl_GetName(_skl_id);
    const int weapon = Save().Chr_Eqp_GetWpn(_chr_id);
    return weapon < 0 ? Data().Skl_GetName(Data().Chr_GetAtkDefID(_chr_id))
                      : Data().Item_GetName(eItem_Type::Wpn, weapon);
}

// Fill decides anew about each part that is hidden here, so the panel recovers with the next
// skill.
void SkillDelta::SetEmptyData() {
    ItemUIDataView::SetIcon(*m_icon, ItemUIDataView::eItemType::Skl, -1);
    m_type->Set(u"");
    m_name->Set(GetLocaleText(UTIL_EMPTY_ID));
    m_elem->Owner().SetActive(false);
    for (const Ref<Object>& part : {m_sp_root, m_pow_root, m_tgt_root, m_effect_root, m_use_flg_root})
        ShowPart(part, false);
}

void SkillDelta::Fill(const sMenuSkill& _skill, const Bonus& _bonus) {
    const int id = _skill._skl_id;
    if (id < 0) return SetEmptyData();
    ItemUIDataView::SetIcon(*m_icon, ItemUIDataView::eItemType::Skl, id);
    m_type->Set(eSkl_Type_Ext::GetName(Data().Skl_GetType(id)));
    m_name->Set(_skill._overwrite_name.empty() ? GetSkillName(_skill._chr_id, id, _skill._skl_grp)
                                               : _skill._overwrite_name);
    SetElem(id);
    ShowPart(m_sp_root, true);
    // The cost can't fall below zero: 5 SP with 8 taken off shows 0.
    SetPartText(m_sp, ToText(std::max(0, Data().Skl_GetSP(id) - _bonus(eItemEff::Skl_Consume_SP_Down, 0))));
    ShowPart(m_tgt_root, _skill._show_range);
    SetPartText(m_tgt, eSkl_Range_Ext::GetName(Data().Skl_GetRange(id), LocaleManager::m_now_language));
    // SetPower runs even if the power is not to be shown, since the description needs its raise.
    SetEffectText(id, SetPower(id, _bonus, _skill._show_pow), _bonus);
    SetUseFlgText(id, _skill._show_flg);
}

void SkillDelta::SetElem(int _skl_id) {
    m_elem->SetSprite(UserCacheManager::Instance()->GetElemIcon(Data().Skl_GetElem(_skl_id)));
    // The image is hidden for an element without an icon.
    m_elem->Owner().SetActive(m_elem->GetSprite() != nullptr);
}

/// Returns what the bonuses add to the power.
int SkillDelta::SetPower(int _skl_id, const Bonus& _bonus, bool _show) {
    int add = 0, rate = 0;
    if (Data().Skl_GetType(_skl_id) == eSkl_Type::ATK) {
        const int elem = static_cast<int>(Data().Skl_GetElem(_skl_id));
        // Used as the type of the range bonuses: 1 for a skill that hits all, 0 for any other.
        const int is_all = eSkl_Range_Ext::IsRangeAll(Data().Skl_GetRange(_skl_id));
        add = _bonus(eItemEff::Skl_Power_Up, 0) + _bonus(eItemEff::Skl_Power_Up_Elem, elem) +
              _bonus(eItemEff::Skl_Power_Up_Range, is_all);
        rate = _bonus(eItemEff::Skl_Power_Up_Rate, 0) + _bonus(eItemEff::Skl_Power_Up_Elem_Rate, elem) +
               _bonus(eItemEff::Skl_Power_Up_Range_Rate, is_all);
    } else if (Data().Skl_GetType(_skl_id) == eSkl_Type::Heal) {
        add = _bonus(eItemEff::Skl_Heal_Power_Up, 0);
        rate = _bonus(eItemEff::Skl_Heal_Power_Up_Rate, 0);
    }
    const int base = Data().Skl_GetVal(_skl_id, 0);
    // The rate applies to the base alone, not to the flat points, and the fraction is dropped. A
    // base of 150 with add 10 and rate 15 gives 10 + 22 = 32.
    const int raise = add + static_cast<int>(static_cast<float>(base) * static_cast<float>(rate) / 100);
    ShowPart(m_pow_root, _show);
    SetPartText(m_pow,
                ToText(base) + MenuTexts::Raise(raise) + (raise > 0 ? u" " : u"") + Data().Skl_GetViewAddText(_skl_id));
    return raise;
}

void SkillDelta::SetEffectText(int _skl_id, int _pow_add, const Bonus& _bonus) {
    ShowPart(m_effect_root, true);
    if (!m_effect_text) return;
    std::u16string text = Data().Skl_GetText(_skl_id);
    text = ReplaceText(text, REPLACE_POW, ToText(Data().Skl_GetVal(_skl_id, 0)) + MenuTexts::Raise(_pow_add));
    text = ReplaceText(text, REPLACE_ABS_HIT, GetAttackWord(_skl_id, _bonus(eItemEff::Skl_Absolute_Hit, 0) > 0));

    // The markers number the effects from 1, and go on through those of the follow-up skills.
    int number = 0;
    // Builds the marker from the current number, so number must be raised before the first call
    // for a slot.
    const auto fill_in = [&](std::u16string_view marker, int val, int raise) {
        text = ReplaceText(text, ReplaceText(marker, u"【値】", ToText(number)), ToText(val) + MenuTexts::Raise(raise));
    };
    for (const int id : GetDeriveChain(_skl_id)) {
        for (int slot = 0; slot < EFFECT_SLOTS; ++slot) {
            // Empty slots are counted too, which ties a number to its place: the second slot of
            // the second skill is 4, whatever the slots before it hold.
            ++number;
            const Util_Game::eSkl_Eff type = Data().Skl_Eff_GetType(id, slot);
            const bool is_effect = type > Util_Game::eSkl_Eff::None_1;
            fill_in(REPLACE_SUB_RATE, is_effect ? Data().Skl_Eff_GetRate(id, slot) : 0,
                    _bonus(eItemEff::Skl_SubEff_Rate_Up, 0));
            if (!is_effect || eSklEff_Ext::GetEffType(type) != Util_Game::eSkl_Eff_Group::Buf) {
                // An effect that isn't a buff still gets its marker replaced, by 0, so that no raw
                // marker stays in the text.
                fill_in(REPLACE_BUF_TURN, 0, 0);
                continue;
            }
            const int turns = Data().Skl_Eff_GetTurn(id, slot);
            const int own_kind = IsHarmfulBuf(id, slot) ? TURN_HARMFUL : TURN_HELPFUL;
            // Only numbers above the mark are reduced: 103 becomes 3, while 100 stays 100. The
            // raise adds the bonus for all buffs to that for the buff's own kind, so +1 for all
            // and +2 for harmful ones make 3 on a harmful buff.
            fill_in(REPLACE_BUF_TURN, turns > TURN_MARK ? turns - TURN_MARK : turns,
                    _bonus(eItemEff::Skl_Buf_Turn_Add, TURN_ALL) + _bonus(eItemEff::Skl_Buf_Turn_Add, own_kind));
        }
    }
    m_effect_text->SetText(text);
}

void SkillDelta::SetUseFlgText(int _skl_id, bool _show) {
    const eBtl_PsvFlg flg = Data().Skl_GetUseFlg(_skl_id);
    // Flags up to Always mean that there is no condition; the text is then left as it was.
    const bool has_condition = flg > eBtl_PsvFlg::Always;
    ShowPart(m_use_flg_root, has_condition && _show);
    if (m_use_flg_text && has_condition)
        m_use_flg_text->SetText(ePsv_Flg_Ext::GetString(flg, Data().Skl_GetUseFlgVal(_skl_id)));
}
