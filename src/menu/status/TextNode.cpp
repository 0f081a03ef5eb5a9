/*
 * Shows one status value and how it would change with other gear. Initialize stores the character,
 * the mode and the value to compare with; Sts_Update measures a gear set against that value, so it
 * must come second. The static helpers choose name, colour and arrow.
 */
#include "menu/status/TextNode.h"

#include "app/base/Util.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"

COMPONENT(TextNode)

const std::u16string& TextNode::GetStatusName(eChr_Sts _e) {
    using namespace LocaleTextNames;
    constexpr int NO_NAME = -1;
    // Indexed by eChr_Sts, so the order must match the enum. Phy has no name and shares NO_NAME
    // with values out of range.
    constexpr int NAME_IDS[] = {STS_HP_ID,    NO_NAME,       STS_ATK_ID,   STS_DEF_ID, STS_SPD_ID,    STS_CR_ID,
                                STS_CR_AT_ID, STS_SPILIT_ID, STS_DODGE_ID, STS_SP_ID,  STS_SP_CURE_ID};
    return GetLocaleText(_e >= eChr_Sts::HP && _e < eChr_Sts::None ? NAME_IDS[static_cast<int>(_e)] : NO_NAME);
}

Color TextNode::GetChangeColor(int _change) {
    using namespace LocaleFontNames;
    return GetLocaleFont_Color(_change == 0  ? UTIL_COLOR_BROWN_ID
                               : _change > 0 ? UTIL_COLOR_RED_ID
                                             : UTIL_COLOR_BLUE_ID);
}

void TextNode::SetStatusArrow(RawImage& _icon, bool _up, bool _same, bool _inverse) {
    _icon.Owner().SetActive(!_same);
    // The rectangle starts at 0 or at 0.5 and is half the image wide. A fall with _inverse gives
    // false != true, hence the left half.
    _icon.SetTexRect({_up != _inverse ? 0 : 0.5f, 0, 0.5f, 1});
}

void TextNode::Initialize(int _chr_id, bool _view_default) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    m_chr_id = _chr_id;
    m_view_default_sts = _view_default;
    const int value = save_m.Chr_Sts_GetVal(_chr_id, m_chr_sts, !_view_default);
    // The base must be of the same kind as what Sts_Update reads later: gear part against gear
    // part, or sum against sum.
    m_init = _view_default ? save_m.Chr_Sts_GetEqp_Val(_chr_id, m_chr_sts) : value;
    m_name_text->Set(GetStatusName(m_chr_sts));
    m_text_value->Set(Util::ToText(value));
    m_text_value_add->Set(_view_default ? MenuTexts::Signed(m_init) : u"");
    // Takes back the colours and the arrow that an earlier Sts_Update may have left.
    for (const Ref<Text>& text : {m_name_text, m_text_value, m_text_value_add}) text->SetColor(GetChangeColor(0));
    if (m_arrow_icon) m_arrow_icon->Owner().SetActive(false);
}

void TextNode::Sts_Update(const sEqpSet& _eqp) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    int change = 0;
    if (m_view_default_sts) {
        const int gear = save_m.Chr_Sts_GetEqp_Val(m_chr_id, m_chr_sts, _eqp);
        // Gear that gives 12 where the present gear gives 9 yields 3: the text shows the new 12,
        // and the colour is that of a rise.
        change = gear - m_init;
        m_text_value_add->Set(MenuTexts::Signed(gear));
        m_text_value_add->SetColor(GetChangeColor(change));
    } else {
        change = save_m.Chr_Sts_GetVal(m_chr_id, m_chr_sts, true, _eqp) - m_init;
        m_text_value->Set(u"");
        m_text_value->SetColor(GetChangeColor(m_color_inverse ? -change : change));
    }
    if (m_arrow_icon) SetStatusArrow(*m_arrow_icon, change > 0, change == 0, m_color_inverse);
}
