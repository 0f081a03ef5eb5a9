#pragma once

#include <vector>

#include "menu/MenuBaseController.h"
#include "menu/gacha/GachaDraw.h"

class BtnConnector;
class ClosingPanel;
class GachaBackground;
class GachaBoxList;
class GachaResults;
class GachaStaging;
class ItemDetail;
class MenuGacha_TopNode;
class ScrollRectCustom;

/// The box gacha: points buy prizes from a box with a finite stock, which the player may refill for free.
/// A draw is written to the save files before anything of it is shown; when that fails, it is taken back.
class MenuGachaController : public MenuBaseController {
public:
    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    struct sOffer {
        int m_cnt, m_price;
    };
    enum class eBtn { Draw_Max, Draw_Once, Box_Reset, Box_List, Desc };
    static constexpr sOffer OFFER_ONCE = {1, 100}, OFFER_MAX = {11, 1000};
    static constexpr int BTN_GRP_PROC = 1;

    void BillPoint_Update();
    void Node_Update();
    bool Draw_InputProc();
    void Main_InputProc();
    void Press(eBtn _btn);

    void Gacha_Check(sOffer _offer);
    void Gacha_Draw(sOffer _offer);
    void Result_FuncBack();
    void BoxReset_Check();
    void BoxReset();
    void Desc_Open();
    bool Desc_InputProc();

    Ref<BtnConnector> m_hk_main;
    std::vector<Ref<MenuGacha_TopNode>> m_top_rarity_nodes;  // the highest rank first
    Ref<Text> m_point_name, m_point_value, m_price_once, m_price_max, m_desc_btn_text, m_desc_title, m_desc_text;
    Ref<Object> m_body;
    Ref<ClosingPanel> m_desc;
    Ref<ScrollRectCustom> m_desc_scroll;
    Ref<GachaBackground> m_background;
    Ref<GachaBoxList> m_box_list;
    Ref<GachaStaging> m_staging;
    Ref<GachaResults> m_results;
    Ref<ItemDetail> m_detail;
    FIELDS(m_hk_main, m_top_rarity_nodes, m_point_name, m_point_value, m_price_once, m_price_max, m_desc_btn_text,
           m_desc_title, m_desc_text, m_body, m_desc, m_desc_scroll, m_background, m_box_list, m_staging, m_results,
           m_detail)

    sGachaDraw m_draw;
};
