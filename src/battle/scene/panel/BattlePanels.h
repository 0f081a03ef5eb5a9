#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "battle/scene/BattlePart.h"

class CanvasGroup;
class CharaUIController;
class EnemyUIController;
class PlayerUIController;
class Text;
class UIRect;

/// The panels and cursors of all combatants, and the header message.
/// A cursor is the button that lies over a body. Its first child is the highlight, and its child "guide" is where the
/// mark of the chosen target points.
class BattlePanels : public BattlePart {
public:
    /// Makes a panel for each ally. They wait beyond the right edge for `AlyUIRoot_ShowMove`.
    void Aly_CreateUI();
    /// Makes a cursor and a panel for each enemy.
    void Eny_CreateUI();
    /// Scales both sides down to fit a narrow window, with all that is shown over them.
    void SetSideScale(float _scale);

    CharaUIController& GetChrUI(bool _is_aly, int _p) const { return *m_uis[_is_aly][_p]; }
    PlayerUIController& Aly_GetUI(int _p) const;
    EnemyUIController& Eny_GetUI(int _p) const;
    const std::vector<Ref<CharaUIController>>& GetSide(bool _is_aly) const { return m_uis[_is_aly]; }
    Object& GetCursor(bool _is_aly, int _p) const { return _is_aly ? *m_aly_cursors[_p] : *m_eny_cursors[_p]; }
    /// Shows or hides the mark over the ally whose turn it is.
    void Aly_SetOrderGuide(int _p, bool _enable);
    void Aly_SetBufActive(bool _enable);

    float AlyUI_GetAlpha() const;
    void AlyUI_SetAlpha(float _alpha);
    /// Shifts the ally panels to the right by a share of the screen: at 1 they are out of sight.
    void AlyUI_SetShift(float _rate);
    float Eny_GetAlpha() const;
    void Eny_SetAlpha(float _alpha);

    void HeaderMes_SetEnable(bool _enable);
    bool HeaderMes_CheckEnable() const;
    void HeaderMes_SetAlpha(float _alpha);
    void HeaderMes_Register(std::u16string_view _text, bool _alpha_reset);

    Ref<UIRect> m_aly_ui_root;
    Ref<Object> m_sides, m_eny_cursor_root, m_eny_ui_root;
    std::vector<Ref<Object>> m_aly_cursors, m_aly_order_guide;
    Ref<CanvasGroup> m_aly_cvs_gp, m_eny_cvs_gp, m_header_mes_group;
    Ref<Text> m_header_mes_text;
    FIELDS(m_aly_ui_root, m_sides, m_eny_cursor_root, m_eny_ui_root, m_aly_cursors, m_aly_order_guide, m_aly_cvs_gp,
           m_eny_cvs_gp, m_header_mes_group, m_header_mes_text)

private:
    Object& AddPanel(bool _is_aly, int _p);

    std::array<std::vector<Ref<CharaUIController>>, 2> m_uis;  // the enemies first
    std::vector<Ref<Object>> m_eny_cursors;
};
