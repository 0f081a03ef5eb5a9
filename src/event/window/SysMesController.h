#pragma once

#include <array>
#include <string>
#include <vector>

#include "event/window/MessageOptions.h"
#include "platform/object/Component.h"

class Btn_Down;
class BtnConnector;
class Button;
class Canvas;
class CanvasGroup;
class Image;
class RawImage;
class Text;
class UIRect;
enum class eIconKind : int;

/// The game's message dialog: one or more pages of text with up to two buttons. Without buttons a tap advances it.
/// Set the options for the next message, call Register, then call InputProcess each frame until it returns true.
class SysMesController : public Component {
public:
    void Initialize();

    // For the next message only

    /// Sets the fades. A negative time means the default.
    void Fad_Register(bool _fade_in, bool _fade_out, float _in_time = -1, float _out_time = -1);
    void MultiText_Register(int _page_cnt);
    void MultiText_Register(int _page, const std::u16string& _text);
    /// Adds an item's icon with a text, above or below the message.
    void Icon_Register(int _id, eIconKind _type, const std::u16string& _text, bool _above);
    void SetEvtEnable(bool _enable) { m_next.IsEvent = _enable; }
    void SetTextAlign(eSysMesAlign _align) { m_next.Align = _align; }

    void Register(const MessageOptions& _options);

    // For the open message

    /// Handles input. Returns true in the frame in which the message closes, and whenever none is open.
    bool InputProcess();
    /// Turns to the next page, or closes and returns true.
    bool Finish(bool _run_yes, bool _run_no);
    void SetFilterEnable(bool _enable);
    void SetBtnSe(int _yes, int _no);
    bool m_hk_cross_btn_skip = false;  ///< the pad's back key presses no button

    bool IsEnable() const { return m_enable; }
    bool IsEvtEnable() const { return m_evt_enable; }
    /// Stops what is running and forgets the callbacks.
    void ResetBtnFunction();

    Ref<Canvas> m_canvas;
    Ref<CanvasGroup> m_cvs_group;
    Ref<UIRect> m_window, m_paper;
    Ref<Text> m_text;  ///< has a group of its own, for the change of pages
    Ref<Object> m_btn_space;
    std::array<Ref<Btn_Down>, 2> m_btn_anim;  ///< yes and no
    std::array<Ref<Text>, 2> m_btn_text;
    Ref<BtnConnector> m_hk;
    Ref<Image> m_tap_img;
    Ref<Button> m_back_filter;
    Ref<Object> m_back_btn;
    Ref<Text> m_icon_text;
    Ref<RawImage> m_icon_img;
    FIELDS(m_canvas, m_cvs_group, m_window, m_paper, m_text, m_btn_space, m_btn_anim, m_btn_text, m_hk, m_tap_img,
           m_back_filter, m_back_btn, m_icon_text, m_icon_img)

protected:
    void OnCreate() override { Initialize(); }
    void OnDestroy() override { ResetBtnFunction(); }

private:
    void SetupScene(bool _opens);
    void SetupIcon();
    void SetupButtons();
    void SetupPaper();
    /// A script's message on the field stands low, so that the leader and what it tells about can be seen.
    bool IsLow() const;
    void SetPlace(float _paper_height);
    void SetupText();
    void SetText(const std::u16string& _text);
    Vec2 SizeOf(const std::u16string& _text) const;
    void SetFadeEnable(bool _in, float _time);
    void SetWaitTime(float _extra);
    void SetTapWaitEnable(bool _enable);
    void StayUntilDark();
    Task CloseInTheDark();
    void TurnPage();
    bool TapProcess();
    bool ButtonProcess();
    void ClickByBackKey();

    struct Next {
        float FadeIn = 0, FadeOut = 0;
        bool IsEvent = false, HasIcon = false, IsIconAbove = true;
        eSysMesAlign Align = eSysMesAlign::Center;
        std::vector<std::u16string> Pages = {};
    };
    Next m_next, m_now;
    MessageOptions m_options;
    bool m_enable = false, m_evt_enable = false;
    bool m_is_followed = false;  // an answer has opened the next message, which takes the window over
    size_t m_page = 0;
    double m_wait_timer = 0;
    TaskRef m_task;  // a fade or a change of pages
};
