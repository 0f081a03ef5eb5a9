#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "platform/object/Component.h"

class DirectionalLayoutGroupCustom;
class ScrollRectCustom;
class Template;

/// The popup that lists all set bonuses: those that a change gains, those that it loses, the active ones and the rest.
/// The field owns it; the screen that opened it calls MainProc in place of reading the latch.
class Quartz_BonusController : public Component {
public:
    /// Closes the popup and forgets its callback.
    void Initialize();
    void SetEnable(bool _enable, const std::vector<int>& _active, const std::vector<int>& _new,
                   const std::vector<int>& _lost);
    /// Returns false while the popup is closed.
    bool MainProc();
    bool IsEnable() const { return Owner().IsActive(); }
    /// Closes the popup as its back button does.
    void Release();

    std::function<void()> m_func_back;  ///< runs once, when the popup closes

private:
    void Create(int _title_id, const std::vector<int>& _bonuses);

    Ref<Object> m_back_btn;
    Ref<ScrollRectCustom> m_scroll_rect;
    Ref<DirectionalLayoutGroupCustom> m_layout;
    std::shared_ptr<Template> m_group_prefab, m_node_prefab;
    FIELDS(m_back_btn, m_scroll_rect, m_layout, m_group_prefab, m_node_prefab)
};
