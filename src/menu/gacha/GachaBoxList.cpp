/*
 * Runs the popup with the box's prizes. Open fills the scroll from the present table, and
 * InputProc then turns presses into a new selection, a closed list or an opened description. The
 * scroll holds the selection, and both the side panel and the details are derived from it through
 * GetPrize.
 */
#include "menu/gacha/GachaBoxList.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/ItemDetail.h"
#include "menu/detail/UI_EquipData.h"
#include "menu/gacha/GachaPrize.h"
#include "menu/gacha/GachaScroll.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(GachaBoxList)

using Key = GamePadController::Key;

void GachaBoxList::Open() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const int tbl = save_m.Gacha_GetTbl();
    SetEnable(true);
    m_scroll->Register(tbl);
    m_total_stock->Set(MenuGachaCtrl_Ext::GetStockText(save_m.GachaList_GetTotalStock(),
                                                       LoadDataManager::Instance()->Gacha_GetStock(tbl)));
    SetDelta();
}

bool GachaBoxList::InputProc(ItemDetail& _detail) {
    if (!IsEnable()) return false;
    m_scroll->KeyProc();
    PadShortcuts({{Key::Triangle, m_delta->GetDeltaBtn()}, {Key::Cross, m_back_btn}});

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // The latch can hold a cell and a button at once; the selection must follow the cursor even then.
    if (m_scroll->Press(select, group) == EntryScroll::ePress::Other) SetDelta();
    if (uniq == eButtonUniqueType::Menu_Back) {
        // The other gacha panels use the same details, which must not go on paging through a
        // closed list.
        _detail.SetPaging({});
        SetEnable(false);
    } else if (uniq == eButtonUniqueType::Menu_Item_Detail) {
        // Paging happens in later frames, so both objects are checked again before use.
        _detail.SetPaging([self = Ref(this), detail = Ref(&_detail)](bool next) {
            if (self && detail) self->Quartz_DeltaMove(*detail, next);
        });
        ShowDetail(_detail);
    }
    return true;
}

sGachaPrize GachaBoxList::GetPrize(int _place) const {
    // A place counts cells in their sorted order, while m_index is the place in the table's own
    // list that sGachaPrize needs.
    return {m_scroll->GetTbl(), m_scroll->GetEntry(_place).m_index};
}

void GachaBoxList::SetDelta() {
    const sGachaPrize prize = GetPrize(m_scroll->GetSelectedPlace());
    m_delta->Setup(prize.m_type, prize.m_row);
}

void GachaBoxList::ShowDetail(ItemDetail& _detail) {
    const sGachaPrize prize = GetPrize(m_scroll->GetSelectedPlace());
    _detail.ShowItemDetail(prize.m_type, prize.m_row);
}

/// Skips the prizes that are no quartz, since the popup can't show them.
void GachaBoxList::Quartz_DeltaMove(ItemDetail& _detail, bool _next) {
    const int start = m_scroll->GetSelectedPlace();
    int place = start;
    do {
        // With five entries, a step on from place 4 gives 5, which wraps to 0. The walk ends at
        // the next quartz, or at the start after a full round.
        place = Util::Clamp_Loop(place + (_next ? 1 : -1), 0, m_scroll->GetListLength() - 1);
    } while (place != start && GetPrize(place).m_type != eItem_Type::Quartz);
    // No other quartz was found, so neither the sound nor the selection changes.
    if (place == start) return;
    AudioManager::Instance()->SE_Play(ConstantName::SE_DELTA);
    // ShowDetail and SetDelta read the selected place, so it has to move first.
    m_scroll->Select(place);
    ShowDetail(_detail);
    SetDelta();
}
