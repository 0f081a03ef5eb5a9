/*
 * Shows one set bonus with its name, its effects and an icon for each piece that it asks for.
 * SetUp reads the conditions from the bonus table and turns them into a flat list of icons.
 * SetIcons then places that list on the frames, in an arrangement that depends on how many icons
 * there are. A negative row gives the empty look, without icons.
 */
#include "quartz/bonus/Quartz_BonusNode.h"

#include <algorithm>

#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/eItemEff_Ext.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "quartz/QuartzIcons.h"

COMPONENT(Quartz_BonusNode)

using namespace LocaleTextNames;

namespace {

constexpr int CONDITION_LEN = 5, OPTION_LEN = 2;
// The table below has one arrangement for each number of icons up to this one, so raising it needs
// a new row.
constexpr size_t ICON_MAX_LEN = 5;
/// Where the icons stand, by their number.
constexpr Vec2 ICON_OFFSET[ICON_MAX_LEN][ICON_MAX_LEN] = {
    {{72.5f, 27.5f}},
    {{30, 27.5f}, {110, 27.5f}},
    {{30, 55}, {67.5f, 0}, {105, 55}},
    {{20, 55}, {55, 0}, {95, 55}, {130, 0}},
    {{0, 55}, {35.5f, 0}, {72.5f, 55}, {108.5f, 0}, {145, 55}},
};

std::u16string GetEffectText(int _id) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    std::u16string text;
    for (int option = 0; option < OPTION_LEN; ++option) {
        const Util_Game::eItemEff eff = load_m.QuartzBonus_GetItemEff(_id, option);
        if (eff <= Util_Game::eItemEff::None_1) continue;
        // Asks for text and not for the option's number, so a bonus with only its second option
        // gets no leading separator.
        if (!text.empty()) text += u" / ";
        text += eItemEff_Ext::GetEqpText(eff, load_m.QuartzBonus_GetVal(_id, option),
                                         load_m.QuartzBonus_GetAdd(_id, option));
    }
    return text.empty() ? GetLocaleText(UTIL_EMPTY_ID) : text;
}

}  // namespace

void Quartz_BonusNode::SetUp(int _id) {
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const bool is_bonus = _id >= 0;
    m_frame->SetEnabled(is_bonus);
    m_name->Set(is_bonus ? load_m.QuartzBonus_GetName(_id) : GetLocaleText(UTIL_EMPTY_ID));
    m_effect->Set(is_bonus ? GetEffectText(_id) : u"");

    std::vector<sIcon> icons;
    // The test of is_bonus is part of the loop's condition, so that row -1 is never looked up in
    // the table.
    for (int slot = 0; is_bonus && slot < CONDITION_LEN; ++slot) {
        const eQuartzBonus_Flag flg = load_m.QuartzBonus_GetCondition(_id, slot);
        const int value = load_m.QuartzBonus_GetSlotID(_id, slot);
        if (value < 0) continue;
        // A condition that needs 3 pieces gives three equal icons, and one that needs 0 gives
        // none.
        for (int need = load_m.QuartzBonus_GetNeedLength(_id, slot); need > 0; --need) {
            icons.push_back({flg, LoadDataManager::QuartzBonus_GetIconID(flg, value)});
        }
    }
    SetIcons(icons);
}

void Quartz_BonusNode::SetIcons(const std::vector<sIcon>& _icons) {
    // Seven icons on five frames are cut to five and take the arrangement for five.
    const size_t count = std::min({_icons.size(), m_icon_frames.size(), ICON_MAX_LEN});
    for (size_t i = 0; i < m_icon_frames.size(); ++i) {
        Image& frame = *m_icon_frames[i];
        frame.Owner().SetActive(i < count);
        if (i >= count) continue;
        const auto [flg, icon] = _icons[i];
        const bool is_elem = flg == eQuartzBonus_Flag::Elem;
        // Two icons use row 1 and stand at 30 and 110. A count of 0 never gets here, so the row
        // number cannot become negative.
        frame.Place().SetAnchored(ICON_OFFSET[count - 1][i]);
        // Only the frame's own picture is switched off for other conditions. Its object stays
        // active, because the mark is drawn by its child.
        frame.SetEnabled(is_elem);
        if (is_elem) frame.SetSprite(UserCacheManager::Instance()->GetElemFrame(static_cast<Util_Game::eElem>(icon)));
        // An element gets -1, which clears a mark left on the child by an earlier bonus.
        QuartzIcons::SetMark(*frame.Owner().Child("icon")->Get<RawImage>(), is_elem ? -1 : icon);
    }
}
