/*
 * Fills an item cell with icon, name and either a count or the wearer's face. Setup sets all of
 * them anew, so a cell can be reused for another item, and SetValue or SetGray must be called
 * after it to have a lasting effect.
 */
#include "menu/common/ItemNode.h"

#include "app/locale/LocaleText.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/CellText.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/Image.h"
#include "savedata/SaveDataManager.h"

COMPONENT(ItemNode)

using namespace LocaleTextNames;

void ItemNode::Setup(eItem_Type _type, int _id, int _wearer) {
    // Neither special id is a table row, so is_item guards the lookups of both name and count.
    const bool is_none = _id < 0, is_item = !is_none && _id != ItemUIDataView::EQP_RELEASE_ID;
    ItemUIDataView::SetIcon(*m_icon, _type, _id);
    m_name->Set(is_item ? LoadDataManager::Instance()->Item_GetName(_type, _id)
                        : GetLocaleText(is_none ? UTIL_EMPTY_ID : M_EQU_RELEASE_ID));
    SetGray(is_none);

    const bool is_worn = _wearer >= 0;
    const std::shared_ptr<Sprite> face = is_worn ? UserCacheManager::Instance()->GetChrEquipFace(_wearer) : nullptr;
    m_equiper->SetSprite(face);
    m_equiper->Owner().SetActive(face != nullptr);
    // The empty text also removes the count that the cell showed before.
    SetValue(is_item && !is_worn ? MenuTexts::Count(SaveDataManager::Instance()->Item_GetLeft(_type, _id)) : u"");
}

void ItemNode::SetValue(std::u16string_view _text) { m_value->Set(_text); }

void ItemNode::SetGray(bool _is_gray) {
    SetCellTextGray(*m_name, _is_gray);
    SetCellTextGray(*m_value, _is_gray);
}
