/*
 * Fills the details panel for one map with its names, its description and the items that its
 * encounters drop. The order in Setup matters: StackParts measures the texts that were just set,
 * and ListDrops comes last because it fits the finished list into its parent. GetDrops only reads
 * the tables and needs no panel.
 */
#include "field/map/interface/mapmenu/MapDetails.h"

#include "app/locale/LocaleTextNames.h"
#include "event/talk/JpnLineBreaker.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/TableLayout.h"
#include "menu/common/MenuTexts.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(MapDetails)

namespace {
constexpr int NO_ITEM = -1;
constexpr float BELOW_NAME = 140, BELOW_SUB_NAME = 180, SPACE_OVER_DROPS = 32;
}  // namespace

void MapDetails::Setup(int _map_id) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    // The texts are found by resource name, so the map's id is translated first.
    const int row = load.MapText_GetIndexFromRes(load.Map_GetResNameFromID(_map_id));
    m_delta_name->Set(load.MapText_GetName(row));
    const SaveDataManager& save = *SaveDataManager::Instance();
    // During a rogue run the floor takes the place of the second name from the table.
    m_delta_sub_name->Set(save.Rogue_IsEnable() ? MenuTexts::Floor(save.Rogue_GetLevel())
                                                : load.MapText_GetSubName(row));
    m_delta_flavor->SetText(load.MapText_GetFlavor(row));
    StackParts();
    ListDrops(GetDrops(_map_id));
}

/// The description moves up where no second name stands over it, and the items follow it: a long list needs the room.
void MapDetails::StackParts() {
    const Text& flavor = *m_delta_flavor->GetTextCtrl();
    const float top = m_delta_sub_name->Get().empty() ? BELOW_NAME : BELOW_SUB_NAME;
    m_delta_flavor->Get<UIRect>()->SetAnchored({0, -top});
    // With a second name and a description 100 high, the items start at 180 + 100 + 32 = 312, and
    // without the second name at 272.
    const float drops = top + flavor.PreferredHeight() + SPACE_OVER_DROPS;
    m_drops->SetOffsets(m_drops->OffsetMin(), {m_drops->OffsetMax().x, -drops});
}

std::vector<int> MapDetails::GetDrops(int _map_id) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    std::vector<int> items;
    for (int area = 0; area < load.Encnt_List_GetCreateLength(_map_id); ++area) {
        for (int slot = 0; slot < TableLayout::AREA_DROP_LEN; ++slot) {
            // Each area refers to a control row that holds the slots. Areas with the items 5, -1
            // and 5, 8 give the list 5, 8.
            const int item = load.Encnt_List_GetDropItem(load.Encnt_List_GetCtrlID(_map_id, area), slot);
            if (item != NO_ITEM && std::ranges::count(items, item) == 0) items.push_back(item);
        }
    }
    return items;
}

void MapDetails::ListDrops(std::vector<int> _items) {
    // The children have to go at once, since the loop keeps taking the first one until none is
    // left.
    Object& list = m_delta_drop_layout->Owner();
    while (list.ChildCount() > 0) list.ChildAt(0)->DestroyNow();
    // An empty list gets a single entry that carries the text for "empty", so the panel never
    // shows a bare gap.
    if (_items.empty()) _items.push_back(NO_ITEM);
    for (const int item : _items) {
        Object& entry = m_delta_drop_template->Copy(&list, Keep::Local);
        entry.SetActive(true);
        entry.Get<Text>()->Set(item == NO_ITEM ? LocaleTextNames::GetLocaleText(LocaleTextNames::UTIL_EMPTY_ID)
                                               : LoadDataManager::Instance()->Item_GetName(item));
    }
    // The layout runs now because the size of the list is read right after it.
    m_delta_drop_layout->RunLayout();
    // A long list shrinks rather than run out of the panel.
    const UIRect& rect = *list.Get<UIRect>();
    // A list 500 high in a parent of 400 is scaled to 0.8, while one of 300 keeps its scale of 1.
    list.Place.SetScale(std::min(1.0f, rect.ParentRect()->Size().y / rect.Size().y));
}
