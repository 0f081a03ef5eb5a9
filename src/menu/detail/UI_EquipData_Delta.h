#pragma once

#include "menu/detail/eEqp.h"
#include "platform/object/Component.h"

class JpnLineBreaker;
class RawImage;
class Text;
enum class eItem_Type : int;

/// A card of the item panel: name, kind, icon, count and description. As it is, it serves materials and passive skills;
/// subclasses add what is particular to their kind. A template may leave out any part.
///
/// Without an item it has the empty look ("なし"), or with m_show_dummy_data that of an empty gear slot ("未装備").
class UI_EquipData_Delta : public Component {
public:
    eEqp m_eqp_type = eEqp::None;  ///< the kind that this card shows
    bool m_show_dummy_data = false;

    void Setup(int _id, bool _is_sav_index, bool _same_skip, bool _cnt_view_left);
    virtual void Update_Delta(int /*_level*/) {}
    bool IsEmptyData() const { return m_is_empty; }
    Object* GetInfoSpace() const { return m_info_space.Get(); }
    Object* GetDeltaBtn() const { return m_delta_btn.Get(); }

protected:
    /// Fills the card for m_item_id. A subclass calls its base first.
    virtual void Set_Unique_Delta(bool _cnt_view_left);
    virtual void Set_Unique_Delta_Empty();
    virtual void Set_DummyData();
    eItem_Type GetItemType() const;

    Ref<Object> m_empty_root, m_delta_root, m_have_root, m_info_space, m_delta_btn;
    Ref<Text> m_item_type, m_name, m_have;
    Ref<RawImage> m_icon;
    Ref<JpnLineBreaker> m_flavor;
    FIELDS(m_eqp_type, m_show_dummy_data)
    OPTIONAL(m_empty_root, m_delta_root, m_have_root, m_info_space, m_delta_btn, m_item_type, m_name, m_have, m_icon,
             m_flavor)

    int m_item_id = -1;    ///< the master row, or the id that gave the empty look
    int m_sav_index = -1;  ///< the inventory record, if the caller named one

private:
    void SetPassive();
    void SetNoItem(int _name_id);

    bool m_is_filled = false;  // Setup has run
    bool m_is_empty = true;
};
