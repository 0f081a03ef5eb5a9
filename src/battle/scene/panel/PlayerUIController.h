#pragma once

#include "battle/scene/panel/CharaUIController.h"

namespace Tw_XmlAnim {
class Tw_XmlAnim_Ctrl;
}

/// The panel of an ally at the lower edge: portrait, HP and SP. The portrait is grey while another ally has its turn,
/// and dark while this one is down.
class PlayerUIController : public CharaUIController {
public:
    void Initialize(Chr_Root& _chr, Object& _cursor) override;
    void SP_SetUI(int _sp, int _max);
    Vec3 SP_GetNumberCreatePos() const;
    /// Returns what the ally's speech balloon follows.
    Object& GetMesWindowGuide() const { return *m_mes_window_guide; }

    void ChrImgSetAlpha(float _alpha);
    /// Puts the plate at an offset from its place, or with `_end` back on it.
    void ChrImgShake(bool _end, Vec2 _offset);
    /// Brightens the plate by a rate from 0 to 1.
    void ChrImgFlash(float _rate);
    void DarkON();
    /// Ends the dark look and leaves the portrait grey.
    void DarkOFF();
    /// Both do nothing while the portrait is dark.
    void GrayON();
    void GrayOFF();
    /// Shows or hides the frame that marks whose turn it is.
    void SelectON();
    void SelectOFF();

    Vec3 GetEffectCreatePosition(bool _get_rnd = false, float _range = 1, int _cnt = 1) const override;

    Ref<Object> m_anim_root, m_order_cursor_root, m_mes_window_guide;
    Ref<Image> m_chr_img, m_sp_bar;
    Ref<Text> m_sp_text;
    float m_num_rnd_range = 150;  ///< how much further out each further number may fall
    FIELDS(m_anim_root, m_order_cursor_root, m_mes_window_guide, m_chr_img, m_sp_bar, m_sp_text, m_num_rnd_range)

protected:
    void Buf_Upd_Ext() override { ChrImgUpd(); }

private:
    void SetGray(bool _enable);
    void ChrImgUpd();
    Vec3 AboveFeet(Vec2 _offset) const;

    Ref<Tw_XmlAnim::Tw_XmlAnim_Ctrl> m_anim_ctrl;
    Vec2 m_chr_pos_init;
    bool m_dark_enable = false, m_gray_enable = false;
};
