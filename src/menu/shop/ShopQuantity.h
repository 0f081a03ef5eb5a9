#pragma once

#include "menu/common/ClosingPanel.h"
#include "menu/shop/ShopItem.h"

class BtnConnector;
class RawImage;
class Text;

/// The window in which the player chooses how many pieces to buy or sell. It changes nothing itself.
class ShopQuantity : public ClosingPanel {
public:
    void Open(const sShopItem& _item, bool _is_buy);
    /// Runs one frame of the open window. Returns the number of pieces in the frame in which the player agrees, else 0.
    /// The window closes on either answer.
    int InputProc();

private:
    void SetCount(int _cnt);

    Ref<RawImage> m_icon;
    Ref<Text> m_name, m_question, m_count, m_price_value, m_money_value, m_yes_text;
    Ref<Object> m_minus, m_plus;
    Ref<BtnConnector> m_btns;
    FIELDS(m_icon, m_name, m_question, m_count, m_price_value, m_money_value, m_yes_text, m_minus, m_plus, m_btns)

    int m_price = 0;
    int m_check_cnt = 1, m_check_max = 1;
};
