#pragma once

#include "menu/MenuBaseController.h"

class ItemDetail;
class ItemScroll;
class MenuTabs;
class UI_EquipData;
enum class eItem_Type : int;

/// The items screen: what the party owns, one kind to a tab. It changes nothing.
class MenuItemController : public MenuBaseController {
public:
    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    eItem_Type GetItemType() const;
    void SetList();
    void SetDelta();
    void ShowDetail();
    void Quartz_DeltaMove(bool _next);

    Ref<MenuTabs> m_tabs;
    Ref<ItemScroll> m_scroll;
    Ref<UI_EquipData> m_panel_delta;
    Ref<ItemDetail> m_detail;
    FIELDS(m_tabs, m_scroll, m_panel_delta, m_detail)
};
