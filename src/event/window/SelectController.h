#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class Btn_Down;
class Canvas;
class CanvasGroup;
class DirectionalLayoutGroupCustom;
class RawImage;
class Text;
class Texture;
class UIRect;

/// A question with an answer on each button, and the portrait of whoever asks.
class SelectController : public Component {
public:
    /// Closes the window.
    void Initialize();
    bool IsEnabled() const { return m_enable; }
    bool IsEvtEnabled() const { return m_enable && m_now_evt; }
    /// Opens the question. `_tex_rect` is the portrait's part of `_tex`; a null texture means no portrait. Answers
    /// beyond the number of buttons are dropped.
    void Resister(bool _is_evt, const std::u16string& _ques, std::shared_ptr<Texture> _tex, const Rect& _tex_rect,
                  const std::vector<std::u16string>& _selects, bool _is_left);
    /// Returns the number of the chosen answer, or -1. Call it once a frame.
    int InputProcess();

    Ref<Canvas> m_canvas;
    Ref<CanvasGroup> m_group;
    Ref<UIRect> m_title_window, m_chr_frame;
    Ref<Text> m_title;
    Ref<RawImage> m_chr_icon;
    Ref<DirectionalLayoutGroupCustom> m_layout;
    std::vector<Ref<Btn_Down>> m_btns;
    std::vector<Ref<Text>> m_btn_texts;
    Ref<BtnConnector> m_hk;
    FIELDS(m_canvas, m_group, m_title_window, m_title, m_chr_frame, m_chr_icon, m_layout, m_btns, m_btn_texts, m_hk)

protected:
    void OnCreate() override { Initialize(); }

private:
    void SetEnabled(bool _enable);
    void SetupPortrait(std::shared_ptr<Texture> _tex, const Rect& _tex_rect);
    void SetupButtons(const std::vector<std::u16string>& _selects);
    void PlaceTitle();

    bool m_enable = false, m_now_evt = false;
    double m_wait_time = 0;
    TaskRef m_fade;
};
