#pragma once

#include "menu/MenuBaseController.h"

class BtnConnector;
class Chara_Delta;
class Equip_Delta;
class PartyRow;
class SkillUIController;
class StsEffController;
enum class eItem_Type : int;

/// The status screen: one member's values and gear. It leads to the equipment and quartz screens, and has popups for
/// the member's skills and the totals of their effects.
class MenuStatusController : public MenuBaseController {
public:
    void Initialize();
    bool MainProc() override;
    void ComeBack(eMenu) override { SetEnable(true); }
    /// Shows both panels with the present values, or hides them.
    void SetEnable(bool _enable);
    /// Goes on with the member that the quartz screen showed last.
    void Comeback_FromQuartz(int _chr_id);

protected:
    void OnOpen() override { Initialize(); }

private:
    enum class eBtn { Rst, Skill, Quartz };
    static constexpr int BTN_GRP = 20;

    void Btn_Proc(eBtn _btn);
    void Skl_SetEnable(bool _enable);
    void OpenEquip(eItem_Type _slot);
    void OpenQuartz();

    Ref<PartyRow> m_party;
    Ref<Object> m_sts_space, m_sts_rst_btn, m_skl_btn, m_eqp_quartz_btn;
    Ref<Chara_Delta> m_sts_delta;
    Ref<Equip_Delta> m_eqp_delta;
    Ref<BtnConnector> m_eqp_connector;
    Ref<StsEffController> m_sts_rst_ctrl;
    Ref<SkillUIController> m_skl_ctrl;
    FIELDS(m_party, m_sts_space, m_sts_rst_btn, m_skl_btn, m_eqp_quartz_btn, m_sts_delta, m_eqp_delta, m_eqp_connector,
           m_sts_rst_ctrl, m_skl_ctrl)

    int m_chr_p = 0;  // the id of the character shown
};
