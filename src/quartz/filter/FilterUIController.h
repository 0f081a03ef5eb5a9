#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "platform/object/Component.h"
#include "quartz/filter/QuartzFilter.h"
#include "ui/button/IFilterPanel.h"

class BtnConnector;
class Button;
class DirectionalLayoutGroupCustom;
class ScrollRectCustom;
class Template;

/// The panel in which the player chooses what the quartz lists show. The field owns it, and all lists share the choice
/// until Initialize. The screen that opened it calls InputProc in place of reading the latch.
class FilterUIController : public Component, public IFilterPanel {
public:
    enum class eSort { None = -1, Quartz = 4 };  ///< the kinds of list, by the numbers of the inventory's kinds
    enum class eInputRet { None = -1, Continue, Finish };
    using Action = std::function<void()>;

    /// Closes the panel and switches every option on again.
    void Initialize();
    /// Destroys the buttons, which the next opening makes again with every option on.
    void Release();
    void SetEnable(bool _enable);
    bool IsEnable() const { return Owner().IsActive(); }
    void FuncRegister(Action _func_sort, Action _func_cancel);
    eInputRet InputProc();
    /// Returns whether a row of the quartz table is to be listed.
    bool Check_Item(int _id) const { return m_filter.Check(_id); }

    std::span<int32_t> FilterBits(int _kind, int _group) override;
    void ChildAllSet(BtnSortChecker& _btn, int _kind, int _group, bool _enable) override;
    void RootEnable(BtnSortChecker&, int, int) override {}  // "all" is only turned on by its own button
    void RootDisable(BtnSortChecker& _btn, int _kind, int _group) override;

private:
    static constexpr int UNIQUE_BTN_GROUP = 100, UNIQUE_ALL_SELECT = 1;

    void Create();
    void LinkCursor(const std::vector<std::vector<Ref<Button>>>& _rows);
    void FollowCursor(bool _scroll);
    void RefreshMarks();
    eInputRet Close(Action _func);

    Ref<Object> m_back_btn, m_other_root;
    std::vector<Ref<Button>> m_other_btns;
    Ref<ScrollRectCustom> m_scroll_rect;
    Ref<DirectionalLayoutGroupCustom> m_layout;
    std::shared_ptr<Template> m_group_prefab, m_node_prefab;
    FIELDS(m_back_btn, m_other_root, m_other_btns, m_scroll_rect, m_layout, m_group_prefab, m_node_prefab)

    QuartzFilter m_filter, m_undo;
    std::vector<Ref<BtnSortChecker>> m_checks;  // in the order of the cursor's slots, which the other buttons follow
    Action m_func_sort, m_func_cancel;
};
