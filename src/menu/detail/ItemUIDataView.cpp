/*
 * Turns a kind and an id into one cell of an icon sheet. SetIcon decides whether the image is
 * visible and which master table gives the icon number, then SetIconDataAtTexture fetches the
 * sheet from the cache and cuts the cell out of it.
 */
#include "menu/detail/ItemUIDataView.h"

#include "app/base/Util_Extension.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/RawImage.h"
#include "savedata/SaveEnums.h"

namespace {

template <class To, class From>
To ConvertKind(From _kind) {
    // The cast keeps the number, so Wpn to Matl and Psv must have equal values in both enums.
    // Other kinds, such as Skl or Gold, become None.
    const bool is_shared = (_kind >= From::Wpn && _kind <= From::Matl) || _kind == From::Psv;
    return is_shared ? static_cast<To>(_kind) : To::None;
}

}  // namespace

ItemUIDataView::eItemType ItemUIDataView::GetItemType(eItem_Type _type) { return ConvertKind<eItemType>(_type); }
eItem_Type ItemUIDataView::GetSavType(eItemType _type) { return ConvertKind<eItem_Type>(_type); }

void ItemUIDataView::SetIcon(RawImage& _image, eItemType _type, int _id, int _cnt, bool _use_dark) {
    using eIconType = UserCacheManager::eIconType;
    const bool is_shown = _type != eItemType::None && _id >= 0 && _id != EQP_RELEASE_ID && _cnt > 0;
    Util_Extension::SetAlpha(_image, is_shown ? 1 : 0);
    if (!is_shown || _type > eItemType::Psv) return;

    const LoadDataManager& load_m = *LoadDataManager::Instance();
    const Color color = _use_dark ? ICON_DARK : Color();
    if (_type == eItemType::Skl) return SetIconDataAtTexture(_image, load_m.Skl_GetIcon(_id), color, eIconType::Skl);
    if (_type == eItemType::Psv) return SetIconDataAtTexture(_image, load_m.Psv_GetIcon(_id), color, eIconType::Skl);
    SetIconDataAtTexture(_image, load_m.Item_GetIcon(GetSavType(_type), _id), color,
                         _type == eItemType::Quartz ? eIconType::Quartz : eIconType::Other);
}

void ItemUIDataView::SetIconDataAtTexture(RawImage& _image, int _icon, Color _color, UserCacheManager::eIconType _set) {
    constexpr float CELL = 1.0f / EQP_ICON_LINE_LEN;
    constexpr float MARGIN = 0.001f;  // keeps the neighbouring cells from bleeding in
    const std::shared_ptr<Texture> sheet = UserCacheManager::Instance()->GetUtilIcon(_icon, _set);
    _image.SetTexture(sheet);
    // ICON_DARK brings an alpha of 1, so the colour has to be set before a missing sheet turns the
    // image invisible.
    _image.SetColor(_color);
    // Without a texture the image would be a white square.
    if (!sheet) return Util_Extension::SetAlpha(_image, 0);
    const auto column = static_cast<float>(_icon % EQP_ICON_LINE_LEN);
    const auto row = static_cast<float>(_icon % EQP_ICON_MAX_LEN / EQP_ICON_LINE_LEN);
    // Row 0 has the highest y, so the row is counted down from 1. Icon 75 gives column 3 and row
    // 1: x is 0.375, y is 1 - 0.25 + 0.001 = 0.751.
    _image.SetTexRect({column * CELL, 1 - (row + 1) * CELL + MARGIN, CELL - MARGIN, CELL - MARGIN});
}
