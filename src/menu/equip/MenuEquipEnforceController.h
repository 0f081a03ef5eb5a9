#pragma once

#include "menu/MenuBaseController.h"

class MenuEquipEnforceScroll;
class MenuTabs;
class UI_EquipData;
enum class eItem_Type : int;

/// The upgrade screen: raises the level of a weapon or an armour for gold. No entry of the menu leads here, because the
/// save data keeps no level for these kinds; until it does, an upgrade changes nothing and costs nothing.
class MenuEquipEnforceController : public MenuBaseController {
public:
    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    eItem_Type GetItemType() const;
    void SetList();
    void SetDelta();
    void UpdateLevel(int _step);
    int GetCost() const;
    void CheckCanEnforce();
    void Enforce();

    Ref<MenuTabs> m_tabs;
    Ref<MenuEquipEnforceScroll> m_scroll;
    Ref<UI_EquipData> m_delta;
    Ref<Object> m_btn_minus, m_btn_plus, m_btn_yes;
    Ref<Text> m_level_text, m_use_gold_text, m_have_gold_text;
    FIELDS(m_tabs, m_scroll, m_delta, m_btn_minus, m_btn_plus, m_btn_yes, m_level_text, m_use_gold_text,
           m_have_gold_text)

    int m_base_level = 1, m_add_level = 0;
};
