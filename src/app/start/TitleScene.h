#pragma once

#include <string>

#include "app/cache/UserCacheManager.h"
#include "app/scene/BaseScene.h"

class BtnConnector;
class Btn_Down;
class Canvas;
class CanvasGroup;
class DirectionalLayoutGroupCustom;
class Image;
class MenuBaseController;
class Sprite;
class Text;
class VesmorNews;

/// The title: its picture, music and effects, the touch prompt, and the menu through which the game is entered.
class TitleScene : public BaseScene {
public:
    enum class eLoad { Continue, New, CarryOver };
    /// Indices of the menu's buttons in m_btns. A button's selection value is its index plus one.
    enum class eBtnP { Continue, New, Load, Option, Debug };

    Ref<Image> m_bg_img;
    Ref<Object> m_eff_cvs;  ///< the effects are created below it, at these places:
    Ref<Object> m_eff_top, m_eff_center, m_eff_bottom, m_eff_right;
    Ref<Canvas> m_main_cvs;
    Ref<CanvasGroup> m_main_cvs_gp, m_touch_screen;
    Ref<Text> m_touch_screen_text;
    Ref<DirectionalLayoutGroupCustom> m_btn_layout;
    std::vector<Ref<Btn_Down>> m_btns;
    Ref<BtnConnector> m_btn_hk;
    Ref<Object> m_review_btn;
    FIELDS(m_bg_img, m_eff_cvs, m_eff_top, m_eff_center, m_eff_bottom, m_eff_right, m_main_cvs, m_main_cvs_gp,
           m_touch_screen, m_touch_screen_text, m_btn_layout, m_btns, m_btn_hk, m_review_btn)

    Task ChangeTitleScene() override;

protected:
    void OnStart() override;
    void OnDestroy() override;
    void OnPause(bool _pause) override;

private:
    Task Proc_Async();
    void EffectSetup();

    Task TouchScreen_Async();
    bool IsScreenTouched() const;

    Task MainFadeIn_Async();
    void Main_Prepare();
    /// Runs the menu for one frame. Returns false once the player has chosen to enter the game.
    bool Main_Proc();
    void Main_GotoMap(eLoad _type);

    // Dialogs, as system messages

    /// Handles the back key: closes the news if it is open, or else asks whether to quit.
    bool Back_Proc();
    void Dialog_Register(int _text_id, int _yes_id, int _no_id, std::function<void()> _func_yes);

    // The load and the options screen

    Object* Screen_Open(UserCacheManager::eUICanvas _e);
    void Screen_Close();
    void Load_Open();
    void Option_Open();

    Task Load_MapLoad_Async();
    std::u16string Load_Prepare(bool& _use_save_data);

    std::shared_ptr<Template> m_eff_obj;
    Ref<VesmorNews> m_vesmor_news;
    bool m_auto_slot_exsist = false, m_dialog_proc = false, m_goto_map = false;
    eLoad m_load_type = eLoad::Continue;
    Ref<Object> m_screen;  // the load or the options screen while it is open
    Ref<MenuBaseController> m_screen_ctrl;
};
