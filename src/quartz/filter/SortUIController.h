#pragma once

#include <functional>

#include "platform/object/Component.h"
#include "quartz/filter/eSort_Quartz.h"

class SortNodeGroup;
class Text;

/// The panel in which the player chooses the key and the direction of the quartz lists. The field owns it, and all
/// lists share the choice until Initialize. A choice counts at once, and no way of closing the panel takes it back.
class SortUIController : public Component {
public:
    enum class eSort { None = -1, Quartz };  ///< the kinds of list
    enum class eReturnCode { None = -1, Proc, Undo, Done };
    using eSort_Quartz = ::eSort_Quartz;

    /// Goes back to the default key in ascending order, and forgets the callback.
    void Initialize();
    /// Closes the panel and destroys the key buttons.
    void Release();
    void SetEnable(bool _enable);
    bool IsEnable() const { return Owner().IsActive(); }
    /// `_func_sort` runs after every change.
    void FuncRegister(std::function<void()> _func_sort) { m_func_sort = std::move(_func_sort); }
    /// The screen that opened the panel calls this in place of reading the latch.
    eReturnCode MainProc();
    /// Restores the choice that the panel was opened with.
    void Undo() { m_choice = m_choice_prev; }

    eSort_Quartz GetOrder() const { return m_choice.m_key; }
    bool IsOrderAsc() const { return m_choice.m_is_asc; }

private:
    struct sChoice {
        eSort_Quartz m_key = eSort_Quartz::Default;
        bool m_is_asc = true;
    };
    void Choose(eSort_Quartz _key);
    void ShowChoice();

    Ref<Object> m_back_btn;
    Ref<SortNodeGroup> m_keys;
    Ref<Text> m_title;
    Color m_title_color_asc, m_title_color_desc;
    FIELDS(m_back_btn, m_keys, m_title, m_title_color_asc, m_title_color_desc)

    sChoice m_choice, m_choice_prev;
    std::function<void()> m_func_sort;
};
