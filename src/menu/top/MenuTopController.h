#pragma once

#include <vector>

#include "menu/MenuBaseController.h"
#include "platform/object/Types.h"

class BtnConnector;
class Button;
class ButtonDarkState;
class MenuCamp;
class TopSubPanel;
class TopTutorial;

/// The first screen of the pause menu: the entries to all other screens, over the camp. It stands on a canvas of the
/// field scene and is used again at every opening, when its buttons slide in and it may offer the quartz tutorial.
class MenuTopController : public MenuBaseController {
public:
    /// What scripts can wait for with IsOpened.
    static constexpr int OPEN_ENTRIES = 0, OPEN_QUARTZ = 1, OPEN_SYSTEM = 2;

    void Initialize();
    bool MainProc() override;
    void Destroy() override;
    bool IsInitFinished() const override;

protected:
    void OnOpen() override { Initialize(); }
    void OnDestroy() override {}  // the camp goes with the scene

private:
    enum class eProc { Eff_Init, Eff_Proc, Tuto_Check_Proc, Tuto_PreProc, Tuto_Proc, Key_Proc };
    enum class eBtn_Top { Stats, Quartz, Item, Gacha, Story, System };
    enum class eBtn_System { Save, Load, Config, Album, Help };
    static constexpr int BTN_GP_TOP = 10, BTN_GP_SYSTEM = 11, BTN_GP_QUARTZ = 12;

    void UpdateNotes();
    void SetSlide(float _rate);
    void Eff_Proc();

    void Tuto_Check_Init();
    void Tuto_Init();
    void Tuto_PreProc();
    void Tuto_Proc();

    void Key_Init();
    void Key_Proc();
    void SetOpenType(int _type);
    void Back_Proc();
    void Entry_Proc(eBtn_Top _btn);
    void Option_Proc(eBtn_System _btn);
    void Eqp_Proc(int _select);
    void TellCannotUse(int _name_id) const;

    Ref<Object> m_root;
    Ref<MenuCamp> m_camp;
    Ref<Text> m_play_time, m_gold, m_billpoint;
    Ref<BtnConnector> m_top_connector;
    std::vector<Ref<UIRect>> m_menu_btns;  // each is authored where its slide begins, and slides to its parent
    float m_eff_move_duration = 0.0625f;
    Ref<TopSubPanel> m_option_space, m_eqp_space;
    Ref<Button> m_btn_quartz, m_eqp_btn_eqp;
    Ref<ButtonDarkState> m_eqp_btn_enforce;
    Ref<TopTutorial> m_tuto_root;
    FIELDS(m_root, m_camp, m_play_time, m_gold, m_billpoint, m_top_connector, m_menu_btns, m_eff_move_duration,
           m_option_space, m_eqp_space, m_btn_quartz, m_eqp_btn_eqp, m_eqp_btn_enforce, m_tuto_root)

    eProc m_proc = eProc::Eff_Init;
    std::vector<Vec2> m_init_pos;  // of m_menu_btns
    double m_eff_start_t = 0;
    int m_play_time_prev = -1, m_gold_prev = -1, m_billpoint_prev = -1;  // what the texts show
};
