#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"
#include "platform/object/Types.h"

class CanvasGroup;
class Image;
class Sprite;
class UIRect;

/// Shows which cell of a list is selected: a frame that glides there, follows the list while it scrolls, and plays an
/// idle animation. It goes on the parent of the cells, and the frame is that parent's sibling. Every active child
/// counts as a cell. After building the list call Reset.
class Parent_BtnScroll : public Component {
public:
    enum class eAnim { None, Pingpong_X, Pingpong_Y, Pingpong_Alpha, Roll_Img };
    friend ENUM(eAnim, None, Pingpong_X, Pingpong_Y, Pingpong_Alpha, Roll_Img);
    static constexpr float MOVE_TIME = 0.08f;

    Ref<UIRect> m_traking_tgt;  ///< the frame
    bool m_use_traking = true;
    bool m_start_traking_cancel = true;  ///< it stands still until Reset
    bool m_skip_traking = false;         ///< it jumps, and follows nothing
    bool m_scroll_enable = true;         ///< it follows the list's own scrolling
    bool m_anim_enable = true;
    eAnim m_anim = eAnim::None;
    Ref<UIRect> m_anim_tgt;
    Ref<Image> m_anim_img;
    std::vector<std::shared_ptr<Sprite>> m_anim_sprites;

    void RequestMove(UIRect& _cell, bool _skip_anim);
    /// Moves the frame to the topmost cell immediately, or hides it if there are no cells.
    void Reset();
    /// Shows or hides the frame. Screens show it while a controller is connected and an entry is selected.
    void SetTgtEnable(bool _enable);
    void SetAlpha(float _alpha);

    FIELDS(m_use_traking, m_start_traking_cancel, m_skip_traking, m_scroll_enable, m_anim_enable, m_anim)
    OPTIONAL(m_traking_tgt, m_anim_tgt, m_anim_img, m_anim_sprites)

protected:
    void OnCreate() override;
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Followers; }

private:
    void SetGuide(UIRect& _cell, float _move_time);
    void TrakingPosUpd();
    void ScrollProc();
    void ResetScrollPos();
    void AnimUpd();

    static constexpr int TRAKING_FRAME = 5;
    bool m_tgt_enable = true, m_now_traking = false, m_traking_setup = false;
    Ref<UIRect> m_tgt;            // the cell that the frame goes to
    int m_traking_frame_cnt = 0;  // placements after a jump, while the cell may still be laid out
    bool m_traking_proc = false;  // gliding
    double m_traking_time_s = 0, m_traking_time_e = 0;
    Vec3 m_traking_pos_s;
    float m_scroll_prev_y = 0;
};
