#pragma once

#include "platform/object/Component.h"

class Canvas;
class Text;
class UIRect;

/// Base of every menu screen. It stands on the screen's canvas, whose template has the back button and the title.
/// Whoever opens a screen calls its Initialize, then MainProc each frame.
class MenuBaseController : public Component {
public:
    void Initialize(int _locale_text_id, int _locale_color_id);  ///< without a title for -1
    /// Also for a title that changes with a tab.
    void SetTopText(int _locale_text_id, int _locale_color_id);
    virtual bool MainProc() { return true; }
    /// When the screen is left for good. May run twice.
    virtual void Destroy() {}
    virtual bool IsInitFinished() const { return m_initialized; }
    /// Whether it shows its part of this number, which event scripts wait for.
    virtual bool IsOpened(int _type) const { return IsInitFinished() && _type == m_open_type; }
    Ref<Object> GetBackBtn();

protected:
    void OnDestroy() override { Destroy(); }

    Ref<Canvas> m_self_canvas;
    Ref<Object> m_back_btn;
    int m_open_type = 0;

private:
    static constexpr float TOP_LINE_ADD_WIDTH = 200;
    Ref<UIRect> m_top_line;
    Ref<Text> m_top_text;
    bool m_initialized = false;
};
