#pragma once

#include <functional>

#include "menu/MenuBaseController.h"

class BtnConnector;
class ItemDetail;
class MenuTabs;
class ShopItemPages;
class ShopQuantity;
class ShopScroll;

/// The shop that a script opens over the field: first the choice between buying and selling, then the goods, then the
/// quantity. Gold and bag change at once, and the game is saved when the shop closes after a deal.
/// The field calls InputProc each frame, and stands still while IsEnable is true.
class ShopUIController : public MenuBaseController {
public:
    /// `_func_map_ui_enable` shows or hides the field's interface. `_func_achv_update` is called at closing when the
    /// player has bought something for the first time.
    void Initialize(std::function<void(bool)> _func_map_ui_enable, std::function<void()> _func_achv_update);
    void ProcStart(MapScene& _map, int _shop_index);
    /// Runs one frame. Returns false when the shop is closed.
    bool InputProc();
    bool IsEnable() const { return m_enable; }
    void Release();

private:
    enum class eShopKind { Buy, Sell };
    enum class eProc { Select, List };

    void SetEnable(bool _enable);
    void ChangeProc(eProc _proc);
    bool IsBuy() const { return m_kind == eShopKind::Buy; }
    void Money_Update();
    void Select_InputProc();

    void List_InitTab();
    void List_SetList(int _place = 0);
    void List_SetDelta();
    void List_InputProc();
    void List_GotoCheckProc();
    int GetRefusalTextID() const;
    int GetConfirmSound() const;
    void ShowDetail();
    void Quartz_DeltaMove(bool _next);
    void Trade(int _cnt);

    Ref<BtnConnector> m_sel_btn_connector;
    Ref<Object> m_list_root, m_confirm_btn;
    Ref<MenuTabs> m_tabs;
    Ref<ShopScroll> m_scroll;
    Ref<ShopItemPages> m_pages;
    Ref<ShopQuantity> m_check;
    Ref<ItemDetail> m_detail;
    Ref<Text> m_money_price_value, m_money_have_value, m_confirm_text;
    FIELDS(m_sel_btn_connector, m_list_root, m_confirm_btn, m_tabs, m_scroll, m_pages, m_check, m_detail,
           m_money_price_value, m_money_have_value, m_confirm_text)

    std::function<void(bool)> m_func_map_ui_enable;
    std::function<void()> m_func_achv_update;
    eShopKind m_kind = eShopKind::Buy;
    eProc m_proc = eProc::Select;
    int m_shop_index = -1;
    bool m_enable = false;
    bool m_using_buy_sell = false, m_update_achv = false;  // since the shop opened
};
