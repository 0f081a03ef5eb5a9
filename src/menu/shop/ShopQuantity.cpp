/*
 * Asks how many pieces to trade. Open takes over the item's price and works out the highest count;
 * from then on InputProc turns button events into new counts, and SetCount keeps them in range and
 * refreshes the total. The deal itself is left to the caller, who gets the count in the frame of
 * the confirmation.
 */
#include "menu/shop/ShopQuantity.h"

#include <algorithm>

#include "app/base/Util.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/MenuTexts.h"
#include "menu/detail/ItemUIDataView.h"
#include "platform/interface/RawImage.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(ShopQuantity)

using namespace LocaleTextNames;
using Key = GamePadController::Key;

namespace {

// A quartz record is sold as one piece, other goods up to the number left. For a purchase the
// tightest of three bounds counts: with a limit of 99, 95 owned, 1000 gold, a price of 300 and
// free space for 10, it is min(4, 3, 10) = 3.
int GetMaxCount(const sShopItem& _item, bool _is_buy) {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const eItem_Type type = _item.m_type;
    if (!_is_buy) return _item.m_record >= 0 ? 1 : save_m.Item_GetLeft(type, _item.m_row);
    const int below_limit =
        LoadDataManager::Instance()->Item_GetLimit(type, _item.m_row) - save_m.Item_GetCnt(type, _item.m_row);
    // The test avoids a division by zero; such an item gets 0 here, which Open raises to 1.
    const int affordable = _item.m_price > 0 ? save_m.User_GetGold() / _item.m_price : 0;
    return std::min(
        {below_limit, affordable, save_m.Item_CalcFreeSpace(type, LoadDataManager::Item_GetID(type, _item.m_row))});
}

void ShowStepButton(const Ref<Object>& _btn, bool _show) {
    // A finger may still be holding it.
    if (!_show) UIManager::RequestBtnUp(_btn);
    _btn->SetActive(_show);
}

}  // namespace

void ShopQuantity::Open(const sShopItem& _item, bool _is_buy) {
    SetEnable(true);
    ItemUIDataView::SetIcon(*m_icon, _item.m_type, _item.m_row);
    m_name->Set(LoadDataManager::Instance()->Item_GetName(_item.m_type, _item.m_row));
    m_question->Set(GetLocaleText(_is_buy ? SHOP_MSG_CHECK_BUY_ID : SHOP_MSG_CHECK_SELL_ID));
    m_yes_text->Set(GetLocaleText(_is_buy ? SHOP_BTN_BUY_ID : SHOP_BTN_SELL_ID));
    m_money_value->Set(MenuTexts::Gold(SaveDataManager::Instance()->User_GetGold()));
    m_price = _item.m_price;
    // At least 1, since std::clamp in SetCount needs a valid range. SetCount uses the price as
    // well, so both are set before it.
    m_check_max = std::max(1, GetMaxCount(_item, _is_buy));
    SetCount(1);
    UIManager::RequestBtnUp(m_plus);
    GamePadController::StopRepeatingDirections();
    m_btns->Initialize();
}

int ShopQuantity::InputProc() {
    using enum eButtonUniqueType;
    // The pad clicks the same buttons as a finger, so both arrive as the events read below.
    if (GamePadController::PUSH_UP()) UIManager::RequestBtnClick(m_plus);
    if (GamePadController::PUSH_DOWN()) UIManager::RequestBtnClick(m_minus);
    PadShortcuts({{Key::Cross, m_back_btn}});
    m_btns->KeyProc();

    const eButtonUniqueType uniq = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    if (uniq == Menu_Common_Minus_1) SetCount(m_check_cnt - 1);
    if (uniq == Menu_Common_Plus_1) SetCount(m_check_cnt + 1);
    if (uniq == Menu_Back || uniq == Menu_Common_No || uniq == Menu_Common_Yes) SetEnable(false);
    // The count is at least 1, so 0 can stand for no confirmation.
    return uniq == Menu_Common_Yes ? m_check_cnt : 0;
}

void ShopQuantity::SetCount(int _cnt) {
    m_check_cnt = std::clamp(_cnt, 1, m_check_max);
    ShowStepButton(m_minus, m_check_cnt > 1);
    ShowStepButton(m_plus, m_check_cnt < m_check_max);
    m_count->Set(u"x" + Util::ToText(m_check_cnt));
    m_price_value->Set(MenuTexts::Gold(m_price * m_check_cnt));
}
