#pragma once

#include "platform/object/Component.h"

class BtnConnector;
class ItemDetail;
class MapScene;
class RawImage;
class Text;
class UI_EquipData;
enum class eItem_Type : int;
enum class eTrsr : int;

/// The window that shows an item or a passive skill which the player has just got. A script opens it on the quick view,
/// from which a button leads to the detail view; the pickup log opens the detail view alone. It is open while its
/// object is active.
class Map_Item : public Component {
public:
    void Initialize(MapScene& _map);
    /// Several of a kind have their number behind the name. `text` stands below it in the quick view.
    void Register(eTrsr trsr, int id, bool delta_only, int count, const std::u16string& text);
    /// Runs one frame of input. Returns false while the window is closed.
    bool Proc();
    bool IsEnable() const { return Owner().IsActive(); }

private:
    void SwitchUI(bool _quick);
    /// Returns whether the detail view is the field's quartz popup, which takes the place of the item panel.
    bool ShowsQuartz() const;
    void InputProc();
    void GoBack();

    Ref<Object> m_back_btn, m_quick_space, m_quick_delta_btn, m_delta_space;
    Ref<RawImage> m_quick_icon;
    Ref<Text> m_quick_name, m_quick_text;
    Ref<BtnConnector> m_quick_hk;
    Ref<UI_EquipData> m_delta_equ;
    Ref<ItemDetail> m_item_detail;
    FIELDS(m_back_btn, m_quick_space, m_quick_delta_btn, m_delta_space, m_quick_icon, m_quick_name, m_quick_text,
           m_quick_hk, m_delta_equ, m_item_detail)

    Ref<MapScene> m_map;
    eItem_Type m_item_type{};
    int m_item_id = -1;  // the row within its kind
    bool m_delta_only = false, m_delta_enable = false;
    bool m_backkey_repeat_cancel = false;
};
