#pragma once

#include <string_view>

#include "battle/scene/BattlePart.h"

class BtnConnector;
class Text;
class UIRect;

/// The window that asks whether to run from the battle, or to surrender where the encounter forbids running.
class Btl_Escape : public BattlePart {
public:
    /// The page that is shown; `None` reports that the party got away.
    enum class eMes { None, Esc, Giveup, Esc_Scs };

    void Open();
    bool IsOpen() const { return m_cvs->IsActive(); }
    /// Runs one frame of the open window. Returns false, and does nothing, while it is closed.
    bool Proc();

    Ref<Object> m_cvs, m_check_space, m_result_space;
    Ref<UIRect> m_window;
    Ref<Text> m_text, m_check_text_yes, m_check_text_no;
    Ref<BtnConnector> m_hk_single, m_hk_double;
    FIELDS(m_cvs, m_check_space, m_result_space, m_window, m_text, m_check_text_yes, m_check_text_no, m_hk_single,
           m_hk_double)

private:
    void ShowPage(eMes _page);
    BtnConnector& Cursor() const { return m_mes_e == eMes::None ? *m_hk_single : *m_hk_double; }
    /// Sets the message and sizes the window to it.
    void SetText(std::u16string_view _text);
    /// Running always succeeds where it is offered.
    void CalcEscape() { ShowPage(eMes::None); }
    void Answer(bool _is_yes);

    eMes m_mes_e = eMes::None;
};
