#pragma once

#include <functional>
#include <vector>

#include "quartz/QuartzScreen.h"

class BtnConnector;
class ButtonDarkState;
class MenuQuartzDelta;
class PartyRow;
class QuartzBonusWindow;
class QuartzList;
class QuartzTutorial;
class UI_EquipData_Delta;

/// The quartz screen. It opens in one of two modes and keeps it: the overview of a character's sockets (Eqp_...), or
/// the list of all pieces, from which one is enforced or thrown away (Enforce_...).
class MenuQuartzController : public QuartzScreen {
public:
    /// The overview begins with the character `_chr_id`, and on its way back to the status screen tells `_func_back`
    /// whom it showed last.
    void Initialize(bool _is_proc_equip, int _chr_id, std::function<void(int)> _func_back);
    bool MainProc() override;
    void ComeBack(eMenu _prev) override;

protected:
    void OnOpen() override;

private:
    enum class eEqpProc { Tuto_Proc, Key_Proc };
    static constexpr int OPEN_OVERVIEW = 0, OPEN_LIST = 1, OPEN_ACTIONS = 100;

    static void Refuse(int _text_id);
    void OpenEnforce(int _index, std::function<void()> _func_back);

    // The overview
    void Eqp_Initialize(int _chr_id);
    void Eqp_MainProc();
    void Eqp_PadProc();
    void Eqp_KeyProc();
    void Eqp_Back();
    void Eqp_TurnChr(int _step);
    void Eqp_PressSlot(int _slot);
    void Eqp_OpenBonus();
    void Eqp_Refresh();
    void SetDelta();
    int Eqp_FindFilledSlot(int _from, int _step) const;
    void Eqp_OpenDelta(int _slot);
    void Eqp_ShowDelta(int _slot);
    void Eqp_DeltaMove(bool _next);
    void Eqp_Select_SetEnable(bool _enable);
    void Eqp_Select_Proc();
    void Eqp_Changed();
    void Eqp_Tuto_Init();
    void Eqp_Tuto_Proc();
    void Eqp_Tuto_Finish();

    // The list
    void Enforce_Register();
    void Enforce_SetList();
    void Enforce_MainProc();
    void Enforce_CanEnforce();
    void Enforce_Dispose();
    void Enforce_DisposeConfirmed();

    Ref<Object> m_eqp_root, m_enforce_root, m_chr_prev, m_chr_next, m_eqp_bonus_delta_btn;
    Ref<QuartzList> m_enforce_list;
    Ref<PartyRow> m_party;
    Ref<BtnConnector> m_eqp_quartz_connector, m_eqp_sel_root;
    std::vector<Ref<UI_EquipData_Delta>> m_sockets;
    Ref<QuartzBonusWindow> m_bonus_window;
    Ref<MenuQuartzDelta> m_eqp_delta;
    Ref<Text> m_eqp_btn_change_text;
    Ref<ButtonDarkState> m_eqp_btn_enforce;
    Ref<QuartzTutorial> m_eqp_tuto_root;
    FIELDS(m_eqp_root, m_enforce_root, m_chr_prev, m_chr_next, m_eqp_bonus_delta_btn, m_enforce_list, m_party,
           m_eqp_quartz_connector, m_eqp_sel_root, m_sockets, m_bonus_window, m_eqp_delta, m_eqp_btn_change_text,
           m_eqp_btn_enforce, m_eqp_tuto_root)

    bool m_is_proc_equip = true;
    std::function<void(int)> m_func_back;
    eEqpProc m_eqp_proc = eEqpProc::Key_Proc;
    int m_eqp_chr_id = 0;
    int m_eqp_quartz_p = 0;            // the selected socket
    int m_eqp_quartz_dt_p = 0;         // the socket that the detail popup shows
    bool m_eqp_tuto_now_proc = false;  // a stage of the tutorial has run, so the screen can't be left any more
    bool m_backkey_repeat_cancel = false;
};
