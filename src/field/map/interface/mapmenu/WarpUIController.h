#pragma once

#include <functional>

#include "platform/object/Component.h"

class WarpScroll;

/// The warp list of the map menu. The first press on an entry selects it, a second one asks whether to go there.
/// It is open while its object is active. The map menu runs the question's window.
class WarpUIController : public Component {
public:
    static constexpr int BTN_GP_LIST = 100;

    /// `_func_warp` gets the chosen row of the table WARP.
    void Initialize(std::function<void(int)> _func_warp, std::function<void()> _func_back);
    /// Opening builds the list anew.
    void SetEnable(bool _enable);
    /// Runs one frame of input. Returns false while the list is closed.
    bool InputProc();

private:
    void Confirm(int _warp_p);
    void Warp(int _warp_p) { m_func_warp(_warp_p); }
    void ShowCursor(bool _show);

    Ref<WarpScroll> m_scroll;
    Ref<Object> m_back_btn;
    FIELDS(m_scroll, m_back_btn)
    std::function<void(int)> m_func_warp;
    std::function<void()> m_func_back;
};
