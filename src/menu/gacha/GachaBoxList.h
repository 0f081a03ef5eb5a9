#pragma once

#include "menu/common/ClosingPanel.h"

class GachaScroll;
class ItemDetail;
class Text;
class UI_EquipData;
struct sGachaPrize;

/// The popup that lists every prize of the present box, beside the description of the selected one.
class GachaBoxList : public ClosingPanel {
public:
    void Open();
    /// Runs one frame. Returns true when the list is open and took the frame.
    bool InputProc(ItemDetail& _detail);

private:
    sGachaPrize GetPrize(int _place) const;
    void SetDelta();
    void ShowDetail(ItemDetail& _detail);
    void Quartz_DeltaMove(ItemDetail& _detail, bool _next);

    Ref<GachaScroll> m_scroll;
    Ref<UI_EquipData> m_delta;
    Ref<Text> m_total_stock;
    FIELDS(m_scroll, m_delta, m_total_stock)
};
