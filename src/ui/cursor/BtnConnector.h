#pragma once

#include <string>
#include <vector>

#include "app/audio/SeNames.h"
#include "platform/object/Component.h"

class Button;
class CanvasGroup;
class Graphic;
class UIRect;

/// Moves a cursor between a screen's buttons by pad or keyboard. Directions follow links to the next usable button, and
/// confirm presses it. Call Initialize once the buttons are in place, then KeyProc each frame.
/// A template gives a grid of button names, rows from top to bottom: grid="attack skill, item item, - back". A name in
/// several cells is one large button; "-" is a gap. If a button has a child "guide", the cursor goes there, and its
/// arrow takes the guide's scale: "-1 1" turns it round, for a button that has room only on its right. Slots are
/// numbered in order of first appearance, and the cursor starts on the first. For other links, list the slots in the
/// template or register them in code.
class BtnConnector : public Component {
public:
    enum class eKeyDir { Up, Down, Left, Right, None };
    enum class eAttach { A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z };
    friend ENUM(eAttach, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z);
    enum class eCursorAnim { None, Pingpong_X, Pingpong_Y, Pingpong_Alpha };
    friend ENUM(eCursorAnim, None, Pingpong_X, Pingpong_Y, Pingpong_Alpha);
    static constexpr eAttach ATTACH_INIT = eAttach::A;

    struct BtnRegister {
        Ref<Button> m_btn;
        eAttach m_attach = ATTACH_INIT;  ///< a block of buttons that the cursor enters at its nearest usable one
        int m_id = -1;                   ///< the id that links refer to
        int m_move_u = -1, m_move_d = -1, m_move_l = -1, m_move_r = -1;
        bool m_use_guide = false;  ///< the cursor goes to the guide, not to the button
        Ref<Object> m_guide;
        void SetMoveID(int _u, int _d, int _l, int _r);
        FIELDS(m_btn, m_attach, m_id, m_move_u, m_move_d, m_move_l, m_move_r, m_use_guide)
        OPTIONAL(m_guide)
    };
    struct CursorRegister {
        bool m_dummy_cursor = false;  ///< nothing is shown
        bool m_use_locale = false;    ///< use the other offset in English
        Ref<UIRect> m_cursor;
        Vec2 m_add_pos, m_add_pos_en;
        bool m_start_show = true;
        bool m_non_find_hk_cursor_hide = true;  ///< only shown while a controller is connected
        bool m_key_confirm = true;
        bool m_move_confirm = false;  ///< each button that the cursor reaches is pressed
        bool m_fad_show = false;
        bool m_use_android_back_key = false;  ///< the held back key presses too
        bool m_anim_enable = true;
        Ref<UIRect> m_anim_target;
        eCursorAnim m_anim_type = eCursorAnim::None;
        bool m_se_play = true;
        SeNames::eSeNames m_se_no = SeNames::SE096_CURSOR;
        void SetCursorAlpha(float _alpha);
        FIELDS(m_dummy_cursor, m_use_locale, m_add_pos, m_add_pos_en, m_start_show, m_non_find_hk_cursor_hide,
               m_key_confirm, m_move_confirm, m_fad_show, m_use_android_back_key, m_anim_enable, m_anim_type, m_se_play,
               m_se_no)
        OPTIONAL(m_cursor, m_anim_target)
    };
    struct Register {
        CursorRegister m_cursor;
        std::vector<BtnRegister> m_btns;
        int m_btn_init_id = -1;
        FIELDS(m_cursor, m_btns, m_btn_init_id)
    };

    // For screens that make their buttons themselves

    void Register_BtnLength(int _length);
    void Register_Btn(int _p, Ref<Button> _btn, eAttach _attach = ATTACH_INIT, bool _use_guide = false,
                      Ref<Object> _guide = {});
    void Register_Btn_MoveID(int _p, int _u, int _d, int _l, int _r);
    void Register_BtnRelease();

    /// Starts or restarts on a slot; -1 means the template's.
    void Initialize(int _overwrite_btn_p = -1);
    void KeyProc();
    /// Sets whether the screen wants the cursor to be visible.
    void SetCursorEnable(bool _enable, bool _is_external = true);
    /// Moves the cursor to the first usable button found from slot `_p`.
    void CursorRefresh(int _p, bool _self_check, bool _initialize);
    void CursorSetPosition(int _p);
    void SetCursorAlpha(float _alpha);

    Ref<UIRect> GetCursorRect() const { return m_self.m_cursor.m_cursor; }
    /// Returns the cursor's slot, or -1.
    int GetCursorP() const { return m_cursor_p; }
    /// Returns the direction handled in this frame.
    eKeyDir GetKeyDir() const { return m_key_dir_hold; }
    /// Returns true if a key pressed the cursor's button in this frame.
    bool GetKeyConfirm() const { return m_key_confirm; }
    Vec3 GetBtnPosition(int _p) const;

    bool CheckCanUsedBtn(int _p) const;
    int SearchCanUsedBtn(int _p, eKeyDir _dir, bool _self_check) const;

    Register m_self;
    std::string m_grid;
    FIELDS(m_self, m_grid)

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    void ReadGrid();
    int GetBtnMoveID(int _p, eKeyDir _dir) const;
    int GetBtnP_ToID(int _id) const;
    int GetBtnMoveP_ToDir(int _p, eKeyDir _dir) const { return GetBtnP_ToID(GetBtnMoveID(_p, _dir)); }
    bool IsSlot(int _p) const { return _p >= 0 && _p < static_cast<int>(m_self.m_btns.size()); }
    struct sWalk {
        int m_usable = -1, m_first = -1;
    };
    sWalk WalkGroup(int _from, eKeyDir _dir) const;
    int NextCandidate(int _candidate, int _p, eKeyDir _dir) const;

    static eKeyDir ReadDirection();
    bool MoveCursor(eKeyDir _dir);
    void ClickCursorBtn();
    void ShowCursor(bool _show);
    void SetFadeInitialize();
    void StepAnim();

    static constexpr int CURSOR_POS_UPDATE_CNT = 5, CURSOR_FADE_CNT = 7;
    bool m_initialized = false;
    int m_cursor_p = -1;
    bool m_cursor_waits = false;      // no button was usable yet, as while a screen fades in
    int m_cursor_pos_update_cnt = 0;  // frames in which the cursor is placed again, while layouts settle
    bool m_cursor_enable = true, m_cursor_external_enable = true;
    Ref<Graphic> m_cursor_img;  // while it fades in
    int m_fad_cnt = 0;
    eKeyDir m_key_dir_hold = eKeyDir::None;
    bool m_key_confirm = false;
};
