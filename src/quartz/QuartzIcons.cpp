/*
 * Fills the images that show a quartz: its icon, the frame of its element, and the marks for its
 * type and for its place, looked up by id in the master data.
 */
#include "quartz/QuartzIcons.h"

#include "app/base/Util_Extension.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/LoadDataManager_Extension.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/Image.h"
#include "platform/interface/RawImage.h"

COMPONENT(QuartzIcons)

void QuartzIcons::Setup(int _id, bool _use_dark) {
    using LoadDataManager_Extension::GetIconID;
    const LoadDataManager& load_m = *LoadDataManager::Instance();
    // Each image is optional, and one that isn't set is skipped.
    if (m_icon) ItemUIDataView::SetIcon(*m_icon, ItemUIDataView::eItemType::Quartz, _id, 1, _use_dark);
    if (m_elem_frame) m_elem_frame->SetSprite(UserCacheManager::Instance()->GetElemFrame(load_m.Quartz_GetElem(_id)));
    if (m_icon_type) SetMark(*m_icon_type, GetIconID(load_m.Quartz_GetType(_id)));
    if (m_icon_place) SetMark(*m_icon_place, GetIconID(load_m.Quartz_GetGetPlace(_id)));
}

void QuartzIcons::SetMark(RawImage& _image, int _icon) {
    // A negative icon number means there is no mark, so the image turns transparent instead of
    // keeping the previous quartz's mark.
    if (_icon < 0) return Util_Extension::SetAlpha(_image, 0);
    ItemUIDataView::SetIconDataAtTexture(_image, _icon, Color(), UserCacheManager::eIconType::Quartz);
}
