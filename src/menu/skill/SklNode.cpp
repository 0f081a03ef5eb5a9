/*
 * Fills one cell of the skill list. Setup decides once whether the cell is grey, which holds for
 * an empty entry and for any reason against using the skill, and passes this on to all parts. The
 * reason then picks what turns red: the cost, the condition's mark, or both for SP_And_Flg.
 */
#include "menu/skill/SklNode.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/CellText.h"
#include "menu/detail/ItemUIDataView.h"
#include "menu/skill/SkillDelta.h"
#include "platform/interface/Image.h"

COMPONENT(SklNode)

using namespace LocaleFontNames;

void SklNode::Setup(const sSkill& _skill) {
    const bool is_gray = _skill.m_skl_id < 0 || _skill.m_cant != eBtl_SklCant::None;
    ItemUIDataView::SetIcon(*m_icon, ItemUIDataView::eItemType::Skl, _skill.m_skl_id, 1, is_gray);
    m_name->Set(SkillDelta::GetSkillName(_skill.m_chr_id, _skill.m_skl_id, _skill.m_group));
    SetCellTextGray(*m_name, is_gray);
    SetSP(_skill, is_gray);
    SetSpecial(_skill, is_gray);
}

void SklNode::SetSP(const sSkill& _skill, bool _is_gray) {
    // Must come before the colour is read back below: a cost that isn't red takes the grey or
    // normal colour set here.
    SetCellTextGray(*m_sp_text, _is_gray);
    if (_skill.m_skl_id < 0) return m_sp_text->Set(u"");
    const bool is_short = _skill.m_cant == eBtl_SklCant::SP || _skill.m_cant == eBtl_SklCant::SP_And_Flg;
    const int cost = std::max(0, LoadDataManager::Instance()->Skl_GetSP(_skill.m_skl_id) - _skill.m_sp_down);
    const Color color = is_short ? GetLocaleFont_Color(UTIL_COLOR_RED_ID) : m_sp_text->GetColor();
    m_sp_text->Set(
        FillText(LocaleTextNames::SKL_NODE_SP_ID, {{u"【置換：値】", Util::ConvColorText(Util::ToText(cost), color)}}));
}

void SklNode::SetSpecial(const sSkill& _skill, bool _is_gray) {
    m_special_root->SetActive(LoadDataManager::Instance()->Skl_GetUseFlg(_skill.m_skl_id) > eBtl_PsvFlg::Always);
    // Grey serves as the index, so the template has to supply two sprites; at() throws if the one
    // asked for is absent.
    m_special_img->SetSprite(m_special_sprites.at(_is_gray));
    if (_skill.m_cant == eBtl_SklCant::Flg || _skill.m_cant == eBtl_SklCant::SP_And_Flg) {
        SetCellTextColor(*m_special_text, UTIL_COLOR_RED_ID);
    } else {
        SetCellTextGray(*m_special_text, _is_gray);
    }
}
