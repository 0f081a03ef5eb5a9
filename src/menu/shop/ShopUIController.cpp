/*
 * Runs the shop from opening to closing. ProcStart opens it at the choice between buying and
 * selling; after that InputProc gives each frame to one layer: a message or the detail view, the
 * choice, the list or the quantity window. The selected item drives the pages, the price and the
 * confirm sound. A confirmation passes the refusal check before the quantity window opens, and the
 * count chosen there goes to Trade, which changes bag and gold. Release closes the shop and does
 * the saving and the achievement update that the deals have left for it.
 */
#include "menu/shop/ShopUIController.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "menu/common/ItemDetail.h"
#include "menu/common/MenuMessage.h"
#include "menu/common/MenuTabs.h"
#include "menu/common/MenuTexts.h"
#include "menu/shop/ShopItemPages.h"
#include "menu/shop/ShopQuantity.h"
#include "menu/shop/ShopScroll.h"
#include "platform/interface/Text.h"
#include "platform/object/WeakCall.h"
#include "savedata/SaveDataManager.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/cursor/BtnConnector.h"
#include "ui/input/PadShortcuts.h"

COMPONENT(ShopUIController)

using namespace LocaleTextNames;
using Key = GamePadController::Key;

namespace {

// Takes the place of a text id when nothing stands against the deal.
constexpr int NO_REFUSAL = -1;

}  // namespace

// Opening and closing

void ShopUIController::Initialize(std::function<void(bool)> _func_map_ui_enable,
                                  std::function<void()> _func_achv_update) {
    MenuBaseController::Initialize(-1, -1);
    m_func_map_ui_enable = std::move(_func_map_ui_enable);
    m_func_achv_update = std::move(_func_achv_update);
    SetEnable(false);
}

void ShopUIController::ProcStart(MapScene& _map, int _shop_index) {
    m_map = _map;
    m_shop_index = _shop_index;
    CharacterManager::Instance()->Player_Stop();
    SetEnable(true);
    m_func_map_ui_enable(false);

    // A member who has joined since the menu was last open has no figure for the compare pages yet.
    UserCacheManager& cache = *UserCacheManager::Instance();
    if (cache.PartyXmls_IsNeedLoad()) cache.PartyXmls_Load();

    const std::u16string place = LoadDataManager::Instance()->Map_GetName(UserCacheManager::m_map_data_p);
    SetTopText(FillText(SHOP_TITLE_ID, {{u"【マップ】", place}}));
    Money_Update();
    // InputProc gives the list's frames to this window while it is enabled, so it has to start
    // closed.
    m_check->SetEnable(false);
    m_detail->Initialize(m_map, ItemDetail::ORDER_DEFAULT, WeakCall(this, &ShopUIController::Quartz_DeltaMove));
    ChangeProc(eProc::Select);
    m_sel_btn_connector->Initialize();
    InputProc();
}

void ShopUIController::Release() {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    SetEnable(false);
    m_func_map_ui_enable(true);
    // Each flag is cleared as it is read, so the next visit starts without deals. A visit without
    // a deal isn't saved.
    if (std::exchange(m_using_buy_sell, false)) save_m.Auto_All(true, true);
    if (!std::exchange(m_update_achv, false)) return;
    save_m.Qst_Upd();
    m_func_achv_update();
}

void ShopUIController::SetEnable(bool _enable) {
    m_enable = _enable;
    Owner().SetActive(_enable);
}

bool ShopUIController::InputProc() {
    if (!m_enable) return false;
    // An open message or detail view takes the whole frame, so the list beneath doesn't react to
    // the same press.
    if (MenuMessage::MainProc() || m_detail->MainProc()) return true;
    if (m_proc == eProc::Select) {
        Select_InputProc();
    } else if (!m_check->IsEnable()) {
        List_InputProc();
    } else if (const int cnt = m_check->InputProc(); cnt > 0) {
        Trade(cnt);
    }
    // Also true in the frame in which the back button closed the shop; the next call returns
    // false.
    return true;
}

// Shows the choice or the list, never both.
void ShopUIController::ChangeProc(eProc _proc) {
    m_proc = _proc;
    m_sel_btn_connector->Owner().SetActive(_proc == eProc::Select);
    m_list_root->SetActive(_proc == eProc::List);
}

void ShopUIController::Money_Update() {
    m_money_have_value->Set(MenuTexts::Gold(SaveDataManager::Instance()->User_GetGold()));
}

// The choice between buying and selling

void ShopUIController::Select_InputProc() {
    PadShortcuts({{Key::Cross, m_back_btn}});
    m_sel_btn_connector->KeyProc();

    const eButtonUniqueType uniq = UIManager::Instance()->GetAllBtnEvt().m_uniq;
    if (uniq == eButtonUniqueType::Menu_Back) return Release();
    if (uniq != eButtonUniqueType::Shop_Buy && uniq != eButtonUniqueType::Shop_Sell) return;
    // The order matters from here on: IsBuy reads the kind, the tabs ask the scroll which goods
    // the shop has, and the list is built for the tab that is then open.
    m_kind = uniq == eButtonUniqueType::Shop_Buy ? eShopKind::Buy : eShopKind::Sell;
    m_scroll->SetShop(m_shop_index, IsBuy());
    m_confirm_text->Set(GetLocaleText(IsBuy() ? SHOP_BTN_BUY_ID : SHOP_BTN_SELL_ID));
    ChangeProc(eProc::List);
    List_InitTab();
    List_SetList();
}

// The goods. The tabs stand in the order of the inventory's kinds.

void ShopUIController::List_InitTab() {
    // A tab's number is the value of its item kind, which List_SetList casts back. Kinds without
    // goods get no tab.
    std::vector<int> tabs;
    for (int tab = 0; tab <= static_cast<int>(eItem_Type::Matl); ++tab) {
        if (m_scroll->CheckExistItem(static_cast<eItem_Type>(tab))) tabs.push_back(tab);
    }
    // With no goods at all, the weapon tab stays, so that there is still a kind for the empty
    // list.
    if (tabs.empty()) tabs.push_back(static_cast<int>(eItem_Type::Wpn));
    m_tabs->InitializeWithOnly(tabs);
}

// Rebuilds the list for the open tab and starts its details at page 0. `_place` is the entry to
// select; 0 or less leaves the selection that Register has made.
void ShopUIController::List_SetList(int _place) {
    m_scroll->Register(static_cast<eItem_Type>(m_tabs->GetTab()));
    if (_place > 0) m_scroll->Select(_place);
    m_confirm_btn->SetActive(m_scroll->GetListLength() > 0);
    // Has to come before List_SetDelta, whose SetItem draws the current page.
    m_pages->Restart();
    List_SetDelta();
}

// Brings the pages, the price and the confirm sound in line with the selection. It is also needed
// after a deal, because the new amount of gold can turn the next purchase into a refusal.
void ShopUIController::List_SetDelta() {
    const sShopItem item = m_scroll->GetSelectedItem();
    m_pages->SetItem(item);
    m_money_price_value->Set(item.m_price == sShopItem::NOT_FOR_SALE ? GetLocaleText(SHOP_BTN_CANT_SELL_ID)
                                                                     : MenuTexts::Gold(item.m_price));
    m_confirm_btn->Get<Btn_Default>()->SeName = GetConfirmSound();
}

void ShopUIController::List_InputProc() {
    m_tabs->KeyProc();
    m_tabs->SideKeyProc();
    PadShortcuts({{Key::Cross, m_back_btn},
                  {Key::Square, m_pages->GetChangeViewBtn()},
                  {Key::Triangle, m_pages->GetDeltaBtn()}});
    m_scroll->KeyProc();

    const auto [select, uniq, group] = UIManager::Instance()->GetAllBtnEvt();
    // The latch can hold a cell and a button at once. The selection follows the cursor, but only one of them acts.
    const EntryScroll::ePress press = m_scroll->Press(select, group);
    // Done before the buttons are looked at, so that a button held in the same frame acts on the
    // new selection with its price and pages already shown.
    if (press == EntryScroll::ePress::Other) List_SetDelta();
    if (uniq == eButtonUniqueType::Shop_DeltaChange) return m_pages->NextPage();
    if (uniq == eButtonUniqueType::Menu_Item_Detail) return ShowDetail();
    if (uniq == eButtonUniqueType::Menu_Common_Yes) return List_GotoCheckProc();
    if (uniq == eButtonUniqueType::Menu_Back) return ChangeProc(eProc::Select);
    if (m_tabs->Press(uniq)) return List_SetList();
    // A press on the cell that was already selected confirms it, just as the confirm button does.
    if (press != EntryScroll::ePress::Same) return;
    // The confirm button has its sound in SeName; a cell press plays the matching one here.
    AudioManager::Instance()->SE_Play(GetConfirmSound());
    List_GotoCheckProc();
}

void ShopUIController::ShowDetail() {
    const sShopItem item = m_scroll->GetSelectedItem();
    m_detail->ShowItemDetail(item.m_type, item.m_row, ItemDetail::sQuartz::OfRecord(item.m_record));
}

// The detail view calls this to turn to a neighbouring item. The selection moves in the list, the
// view is filled again from it, and the list's own details follow, so both agree when the view
// closes. The sound is left out when the selection couldn't move.
void ShopUIController::Quartz_DeltaMove(bool _next) {
    if (m_scroll->Page(_next)) AudioManager::Instance()->SE_Play(ConstantName::SE_DELTA);
    ShowDetail();
    List_SetDelta();
}

// The deal

void ShopUIController::List_GotoCheckProc() {
    const sShopItem item = m_scroll->GetSelectedItem();
    // An empty list has no row to trade.
    if (item.m_row < 0) return;
    const int refusal = GetRefusalTextID();
    if (refusal == NO_REFUSAL) return m_check->Open(item, IsBuy());

    MessageOptions message = MenuMessage::Notice(GetLocaleText(refusal));
    message._type = eSysMesScene::Field_UI_Skip;
    message._filter_touch_cancel = false;
    UIManager::Instance()->SysMes_Register(message);
}

// Finds the first reason against trading one piece, or NO_REFUSAL. Space goes before gold, so a
// player who lacks both reads about the space. Larger counts aren't tested here; the quantity
// window limits them.
int ShopUIController::GetRefusalTextID() const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const auto [type, row, record, price] = m_scroll->GetSelectedItem();
    if (IsBuy()) {
        if (!save_m.Item_IsFreeSpace(type, 1, LoadDataManager::Item_GetID(type, row))) return SHOP_MSG_NG_NO_SPACE_ID;
        return save_m.User_GetGold() < price ? SHOP_MSG_NG_GOLD_ID : NO_REFUSAL;
    }
    // Asks the master data instead of `price`, because a locked quartz also has NOT_FOR_SALE as
    // its price and would get this message instead of the one about the lock.
    if (LoadDataManager::Instance()->Item_GetSell(type, row) == sShopItem::NOT_FOR_SALE)
        return SHOP_MSG_NG_CANT_SELL_ID;
    return record >= 0 && save_m.Item_IsLock(type, record) ? SHOP_MSG_NG_LOCK_ID : NO_REFUSAL;
}

/// Answers already at the press whether the deal can be made.
int ShopUIController::GetConfirmSound() const {
    return GetRefusalTextID() == NO_REFUSAL ? ConstantName::SE_CURSOR_CONFIRM : MenuMessage::SE_REFUSED;
}

// Makes the deal and refreshes the list. `gained` is positive for a purchase and negative for a
// sale, so the same lines serve both: buying 3 at 200 adds 3 pieces and -600 gold, selling 2 at 50
// adds -2 pieces and 100 gold.
void ShopUIController::Trade(int _cnt) {
    SaveDataManager& save_m = *SaveDataManager::Instance();
    const auto [type, row, record, price] = m_scroll->GetSelectedItem();
    const int gained = IsBuy() ? _cnt : -_cnt;
    // A quartz that the player sells is a particular record, so that record is released; other
    // goods are merely counted.
    if (record >= 0) {
        save_m.Item_Release(type, record, _cnt);
    } else {
        save_m.Item_Add(type, LoadDataManager::Item_GetID(type, row), gained);
    }
    save_m.User_AddGold(-gained * price);
    // Marks the visit for the autosave in Release, so that several deals lead to a single save.
    m_using_buy_sell = true;
    // Equal rows of different kinds share a bit; saves and map tags rely on that numbering.
    if (IsBuy() && save_m.Achv_UpdateBitOn(ACHV_KIND_BIT_BUY_ITEM, row)) m_update_achv = true;

    Money_Update();
    // The sold record is no longer in the list, so it is built anew.
    if (record >= 0) return List_SetList();
    // The last free piece is gone and its row with it, so the entry above gets selected: place 4
    // leads to 3. Place 0 leads to -1, which List_SetList treats like 0.
    if (save_m.Item_GetLeft(type, row) <= 0) return List_SetList(m_scroll->GetSelectedPlace() - 1);
    // The row is still there, so the list and its selection stay; the details return to page 0.
    m_pages->Restart();
    List_SetDelta();
}
