#pragma once

#include <functional>
#include <optional>

#include "platform/object/Component.h"
#include "quartz/list/QuartzRows.h"

class BtnConnector;
class MapScene;
class MenuQuartzScroll;
class Text;
enum class eButtonUniqueType;

/// A grid of quartz with its sort and filter buttons (fragment quartz/Grid). It does what the three list screens have
/// in common: it orders the cells as the field's panels say, leads the pad, and pages the detail popup through the
/// cells.
class QuartzList : public Component {
public:
    using Action = std::function<void()>;

    /// Makes this the list that the sort and filter panels report to.
    void Initialize(Ref<MapScene> _map, Action _func_sort, Action _func_filter);
    /// Reads the inventory and shows its pieces from the top, in the sort panel's order unless one is given.
    void SetList(const QuartzRows::sOptions& _options, std::optional<QuartzRows::sOrder> _order = {});
    MenuQuartzScroll& Scroll() const { return *m_scroll; }

    /// What the player did in one frame.
    struct sInput {
        eButtonUniqueType m_uniq;
        int m_pressed = -1;  ///< the record whose cell was tapped or confirmed; a move of the cursor doesn't count
        int m_detail = -1;   ///< the record whose details were asked for, by a long press or a key
    };
    /// For a screen with a row of buttons: runs the pad and reads both latches. Square asks for the details of
    /// `_extra_index`.
    sInput ListHardKeyProc(const Ref<Object>& _back_btn, int _extra_index);
    /// Takes the pad cursor off the row of buttons.
    void FocusList();
    /// Lets L1 press the filter button and R1 the sort button.
    void PanelKeyProc();
    /// Opens the sort or filter panel if this is the identity of its button. Returns true if it was.
    bool OpenPanel(eButtonUniqueType _uniq);

    /// Opens the detail popup for a record. It has arrows if the list has that piece and another one. `_func_list` runs
    /// when the popup closes after a lock was touched.
    void Setup_QuartzDelta(int _index, Action _func_list, int _order);

private:
    bool GridKeyProc();
    void ButtonRowKeyProc();
    void SwitchFocus(bool _is_on_list);
    void ShowFocus();
    void ShowPiece(int _index);
    void PageDelta(bool _next);

    Ref<MenuQuartzScroll> m_scroll;
    Ref<Object> m_sort_btn, m_filter_btn;
    Ref<BtnConnector> m_btn_hk;
    Ref<Text> m_have_cnt;
    FIELDS(m_scroll, m_sort_btn, m_filter_btn)
    OPTIONAL(m_btn_hk, m_have_cnt)

    Ref<MapScene> m_map;
    bool m_grid_proc = true;  // the pad cursor is on the cells, not on the row of buttons
    int m_delta_order = 0;
};
