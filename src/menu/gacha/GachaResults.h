#pragma once

#include <vector>

#include "menu/common/ClosingPanel.h"

class BtnConnector;
class ItemDetail;
class MenuGacha_ResultNode;
class Text;
class UI_EquipData;
struct sGachaDraw;

/// The popup that sums up a draw: equal prizes share a cell, and a press on a cell describes its item.
class GachaResults : public ClosingPanel {
public:
    void Open(const sGachaDraw& _draw);
    /// Runs the input of one frame. Returns true in the frame in which the player closes the results.
    bool ResultProc(ItemDetail& _detail);

private:
    void Result_SetList(const sGachaDraw& _draw);
    void Delta_InputProc(ItemDetail& _detail);

    std::vector<Ref<MenuGacha_ResultNode>> m_nodes;  // one for each prize of the largest draw
    Ref<BtnConnector> m_btn_connecter;
    Ref<Object> m_auto_sell_root, m_item_root, m_item_back_btn;
    Ref<Text> m_auto_sell;
    Ref<UI_EquipData> m_delta;
    FIELDS(m_nodes, m_btn_connecter, m_auto_sell_root, m_item_root, m_item_back_btn, m_auto_sell, m_delta)

    int m_result_item_p = -1;  // the global id of the item that is described
};
