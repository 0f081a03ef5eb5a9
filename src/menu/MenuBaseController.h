#pragma once

#include "platform/object/Component.h"

class Canvas;
class MapScene;
class MenuScene;
class Text;
class UIRect;
enum class eMenu : int;

/// Base class of every menu screen. It is on the screen's canvas, whose template has the back button and the title
/// (fragment menu/Frame). To run a screen, call its Initialize, then MainProc each frame; the pause menu does so
/// through Open.
class MenuBaseController : public Component {
public:
    /// Called by the pause menu once the canvas has been made.
    void Open(MenuScene& _menu);
    /// Called by the pause menu when the screen is shown again after one above it has closed.
    virtual void ComeBack(eMenu /*_prev*/) {}

    /// Sets the screen up with a title, or without one for -1.
    void Initialize(int _locale_text_id, int _locale_color_id);
    /// Sets the title, for example when the tab changes.
    void SetTopText(int _locale_text_id, int _locale_color_id);
    virtual bool MainProc() { return true; }
    /// Called when the screen is closed for good. It may run twice.
    virtual void Destroy() {}
    virtual bool IsInitFinished() const { return m_initialized; }
    /// Returns true if the screen is ready and shows this part. Event scripts wait for it.
    virtual bool IsOpened(int _type) const { return IsInitFinished() && _type == m_open_type; }
    Ref<Object> GetBackBtn();

protected:
    /// A screen of the pause menu calls its own Initialize here, with the arguments that it finds in m_menu.
    virtual void OnOpen() {}
    void OnDestroy() override { Destroy(); }
    /// Sets the title to any text, in the template's colour.
    void SetTopText(std::u16string_view _text);

    Ref<MenuScene> m_menu;  ///< null for a screen that the title or a script opened
    Ref<MapScene> m_map;    ///< likewise
    Ref<Canvas> m_self_canvas;
    Ref<Object> m_back_btn;
    int m_open_type = 0;

private:
    static constexpr float TOP_LINE_ADD_WIDTH = 200;
    Ref<UIRect> m_top_line;
    Ref<Text> m_top_text;
    bool m_initialized = false;
};
