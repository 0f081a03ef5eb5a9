#pragma once

#include <functional>
#include <vector>

#include "quartz/QuartzScreen.h"

class ClosingPanel;
class MenuQuartzDelta;
class QuartzBonusWindow;
class QuartzList;
class TutorialPages;
class UI_EquipData;
struct sListEntry;

/// The screen that chooses a piece for one socket. It compares the selected piece with the present one, and puts it in
/// from the detail popup. A piece that somebody wears changes places with the present one.
class MenuQuartzEquipController : public QuartzScreen {
public:
    /// `_func_release` runs after the socket has changed. `_prev_bonus` are the character's set bonuses until then.
    void Initialize(int _chr_id, int _slot, std::function<void()> _func_release, std::vector<int> _prev_bonus);
    bool MainProc() override;

protected:
    void OnOpen() override;

private:
    void SetList();
    void SetDelta();
    std::vector<int> GetBonusesAfter() const;
    void PadProc();
    void KeyProc();
    void ConfirmCell();
    void OpenBonus();

    void Check_NeedSwapEquip();
    bool Check_CanEquip(sListEntry _piece) const;
    void RefuseSameName();
    void AskSwap(sListEntry _piece);
    void Equip(sListEntry _piece);

    void Tuto_Init();

    Ref<QuartzList> m_list;
    Ref<QuartzBonusWindow> m_bonus_window;
    Ref<Object> m_bonus_btn, m_compare_btn, m_tuto_root;
    Ref<UI_EquipData> m_prev_data, m_after_data;
    Ref<ClosingPanel> m_skill_delta_root;
    Ref<MenuQuartzDelta> m_prev_before_delta, m_prev_after_delta;
    Ref<Canvas> m_list_cvs;
    Ref<TutorialPages> m_tuto_parts;
    FIELDS(m_list, m_bonus_window, m_bonus_btn, m_compare_btn, m_tuto_root, m_prev_data, m_after_data,
           m_skill_delta_root, m_prev_before_delta, m_prev_after_delta, m_list_cvs, m_tuto_parts)

    int m_chr_id = 0, m_slot = 0;
    int m_prev_eqp_index = -1;  // the piece that is in the socket, or -1
    std::vector<int> m_bonus_list_init;
    std::function<void()> m_func_release;
    bool m_is_tuto_proc = false;     // the tutorial has run since the screen opened
    bool m_is_tuto_balloon = false;  // its balloons are still shown
    bool m_backkey_repeat_cancel = false;
};
