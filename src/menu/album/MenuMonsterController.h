#pragma once

#include "menu/MenuBaseController.h"

class ClosingPanel;
class Image;
class ItemDetail;
class JpnLineBreaker;
class MonsterPicture;
class MonsterScroll;
class RawImage;
class UI_EquipData;

/// The monster album: picture, habitat, description and drop of each monster that the party has met.
class MenuMonsterController : public MenuBaseController {
public:
    static constexpr int BTN_GP_UTIL = 0;  ///< the group of the drop's button

    void Initialize();
    bool MainProc() override;

protected:
    void OnOpen() override { Initialize(); }

private:
    void SetDelta();
    void SetDrop(int _item_id);
    void ShowDropDetail();

    Ref<MonsterScroll> m_scroll;
    Ref<MonsterPicture> m_picture;
    Ref<Object> m_empty, m_delta_root;
    Ref<Image> m_elem;
    Ref<Text> m_name, m_place;
    Ref<JpnLineBreaker> m_flavor;
    Ref<Object> m_drop_item_btn_1, m_item_empty;
    Ref<RawImage> m_icon_1;
    Ref<Text> m_name_1;
    Ref<ClosingPanel> m_item_space;
    Ref<UI_EquipData> m_equip;
    Ref<ItemDetail> m_detail;
    FIELDS(m_scroll, m_picture, m_empty, m_delta_root, m_elem, m_name, m_place, m_flavor, m_drop_item_btn_1,
           m_item_empty, m_icon_1, m_name_1, m_item_space, m_equip, m_detail)
    int m_item_id = -1;  // the global id of the shown monster's drop
};
