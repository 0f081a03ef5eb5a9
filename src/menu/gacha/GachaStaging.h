#pragma once

#include <array>

#include "menu/gacha/GachaDraw.h"
#include "menu/gacha/GachaEffect.h"
#include "platform/object/Component.h"

class ItemDetail;
class RankStars;
class Text;
class UI_EquipData;

/// Shows the prizes of a draw one after the other, each after the effect of its rank. A tap or the confirm key goes on,
/// and back skips the rest. The draw is stored already, so skipping loses nothing.
/// Only touches outside the interface count as taps: while this runs, nothing but buttons may take the pointer.
class GachaStaging : public Component {
public:
    /// Starts loading the effects.
    void Gacha_Initialize();
    void Begin(const sGachaDraw& _draw);
    bool IsEnable() const { return m_is_enable; }
    /// Runs the input of one frame. Returns true in the frame in which the staging ends.
    bool GachaDrawProc(ItemDetail& _detail, const Ref<Object>& _back_btn);

protected:
    void OnDestroy() override { StopEffects(); }

private:
    static constexpr std::array<int, 3> EFF_GACHA_PROC_IDS = {410, 411, 412};

    Task Gacha_Proc();
    Task ShowPrize(int _entry);
    void Gacha_ProcAfter();
    void StopEffects();

    Ref<Object> m_shade, m_eff_space, m_prize_root;
    Ref<UI_EquipData> m_delta;
    Ref<RankStars> m_stars;
    Ref<Text> m_rank_name;
    FIELDS(m_shade, m_eff_space, m_prize_root, m_delta, m_stars, m_rank_name)

    std::array<GachaEffect, EFF_GACHA_PROC_IDS.size()> m_effects;
    sGachaDraw m_draw;
    TaskRef m_routine;
    int m_gacha_proc_p = -1;  // the prize that is shown
    bool m_gacha_next_ok = false;
    bool m_is_enable = false;
};
