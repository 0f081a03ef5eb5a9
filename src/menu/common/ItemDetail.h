#pragma once

#include <functional>

#include "platform/object/Component.h"

class ClosingPanel;
class MapScene;
class SkillDelta;
enum class eItem_Type : int;

/// Opens what the detail button of an item panel leads to: a popup with a weapon's skill, or the field's popup for a
/// quartz (fragment menu/ItemDetail).
class ItemDetail : public Component {
public:
    static constexpr int ORDER_DEFAULT = 10;
    static constexpr int ORDER_ABOVE_EFFECTS = 300;  ///< for screens that draw effects over their canvas

    /// The state of the quartz to show; as it stands, that of a new piece.
    struct sQuartz {
        int m_level = 1, m_exp = 0;
        int m_group = 0;

        /// Returns the state of the piece in an inventory record, or that of a new piece for -1.
        static sQuartz OfRecord(int _record, int _group = 0);
    };

    /// `_order` is the drawing order of the quartz popup. With `_func_page` that popup has arrows, which call it with
    /// true for the next piece and false for the previous one.
    void Initialize(Ref<MapScene> _map, int _order = ORDER_DEFAULT, std::function<void(bool)> _func_page = {});
    /// Replaces `_func_page` from the next opening on; an empty function takes the arrows away.
    void SetPaging(std::function<void(bool)> _func_page) { m_func_page = std::move(_func_page); }
    /// Takes a master row. Does nothing for kinds that have no details. While the quartz popup is open, shows another
    /// piece in it.
    void ShowItemDetail(eItem_Type _type, int _id, const sQuartz& _quartz);
    void ShowItemDetail(eItem_Type _type, int _id) { ShowItemDetail(_type, _id, sQuartz()); }
    /// Runs one frame. Returns true when a popup took the frame, and the screen must then skip its own input.
    bool MainProc();

private:
    Ref<ClosingPanel> m_skl_delta_root;
    Ref<SkillDelta> m_skl_delta_ctrl;
    FIELDS(m_skl_delta_root, m_skl_delta_ctrl)

    Ref<MapScene> m_map;
    int m_order = ORDER_DEFAULT;
    std::function<void(bool)> m_func_page;
};
