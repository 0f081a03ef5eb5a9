/*
 * Runs the skill window of the acting ally and passes a confirmed skill on to target selection.
 * Open shows the window and Skl_MainProc runs its list frame by frame. A confirmed skill and the
 * list's own back callback both close it through Func_Back.
 */
#include "battle/scene/command/Btl_Skl.h"

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "battle/rules/Chr_Aly.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/command/BattleTargets.h"
#include "battle/scene/command/Btl_Cmd.h"
#include "battle/scene/panel/BattlePanels.h"
#include "menu/skill/SkillUIController.h"

COMPONENT(Btl_Skl)

void Btl_Skl::Initialize() {
    SetEnable(false);
    m_skl_ui->Initialize([this](bool hide_back_btn) { Func_Back(hide_back_btn); }, true);
}

/// The buff icons of the allies and the command menu would reach into the window.
void Btl_Skl::SetEnable(bool _enable) {
    m_canvas->SetActive(_enable);
    Btl().Panels().Aly_SetBufActive(!_enable);
    Btl().Cmd().ResetCmd(_enable ? Btl_Cmd::eCmd_Reset::Hide : Btl_Cmd::eCmd_Reset::Pos_Origin);
}

void Btl_Skl::Open(bool _new_create) {
    SetEnable(true);
    m_skl_ui->SetEnableState();
    if (_new_create) m_skl_ui->Setup(Btl(), Btl().GetAly(Btl().m_act_order.m_chr_p));
}

void Btl_Skl::Skl_MainProc() {
    if (!m_skl_ui->MainProc(Btl().GetBackBtn())) return;
    const int id = m_skl_ui->m_ret_list_p, group = m_skl_ui->m_ret_grp_p;
    // A negative id means that there is no skill to use, and it is sorted out before the rules are
    // asked. An unusable skill leaves the window open.
    if (id < 0 || BattleRules::Skl_IsCanUse(Btl(), Btl().Actor(), id, group) != eBtl_SklCant::None) return;

    AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    Remember(id, group);
    Btl().Targets().TgtSel_Open(Btl_Cmd::CMD_SKL, id);
    // Closes the window but keeps the back button on, since target selection follows.
    Func_Back(false);
}

void Btl_Skl::Remember(int _skl_id, int _skl_grp) {
    m_skl_id = _skl_id;
    m_skl_grp = _skl_grp;
}

void Btl_Skl::Func_Back(bool _hide_back_btn) {
    SetEnable(false);
    Btl().SetBackBtnEnable(!_hide_back_btn);
}
