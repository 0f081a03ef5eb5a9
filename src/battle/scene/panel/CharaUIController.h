#pragma once

#include <vector>

#include "battle/scene/BattlePart.h"

class Button;
class CanvasGroup;
class Chr_Root;
class Image;
class Text;
namespace Util_Game {
enum class eBuf;
}

/// What the panels of allies and enemies share: name, element, HP gauge, buff icons, the cursor over the body, and the
/// places where labels, effects and numbers appear. It shows what the staging has played so far, which may lag behind
/// the combatant.
class CharaUIController : public BattlePart {
public:
    /// The least that the gauge of a living combatant shows.
    static constexpr float HP_MIN_RATE = 0.05f;
    /// Returns how full a gauge is that shows `_hp` of `_max` for this combatant.
    static float HP_GetRate(const Chr_Root& _chr, int _hp, int _max);

    virtual void Initialize(Chr_Root& _chr, Object& _cursor);
    /// Shows the combatant's present name, level and element.
    void SetName();
    void ElemIconUpd();
    void SetAlpha(float _alpha);
    bool IsHide() const;

    // HP

    /// Shows the combatant's present HP and maximum.
    void HP_Initialize();
    /// Shows `_val` on the way from `_start` to `_end`. When HP falls the gauge is at its end at once.
    void HP_SetShown(int _val, int _start, int _end);
    /// Takes over the combatant's present maximum.
    void HP_SetMax();
    int HP_GetCurVal() const { return m_hp_cur; }

    // The cursor

    /// Lets the cursor and the panel be pressed, or not.
    void SetBtnEnable(bool _enable);
    Object& GetBtn() const;
    /// Writes the cursor's id into the button latch, without a sound.
    void PushBtn(bool _skip_anim);
    /// Shows or hides the highlight.
    void SetCursorEnable(bool _enable);
    void SetCursorAlpha(float _alpha);

    // Buff icons

    /// Empties the row.
    void Buf_Initialize();
    /// Shows the combatant's present buffs.
    void Buf_Update();
    /// Shows the next page, when there are more buffs than icons.
    void Buf_SpriteProc();
    void Buf_SetActive(bool _enable);

    // Places in the world

    /// Returns the rectangle that the body fills. The cursor lies over it.
    Rect GetBody() const;
    /// Returns how much larger effects play on this body than on most.
    float GetEffectSize() const { return m_effect_size; }
    /// Returns where effects appear; with `_get_rnd` a random place nearby, for the `_cnt`th of several at once.
    virtual Vec3 GetEffectCreatePosition(bool _get_rnd = false, float _range = 1, int _cnt = 1) const;

    Ref<Button> m_btn_sts;
    Ref<CanvasGroup> m_cvs_grp;
    Ref<Text> m_name, m_level, m_hp_text;
    Ref<Image> m_elem, m_hp_gauge;
    Ref<Object> m_buff_space;  ///< each child is one place, with the children "icon" and "turn"
    FIELDS(m_btn_sts, m_cvs_grp, m_name, m_hp_gauge, m_buff_space)
    OPTIONAL(m_level, m_hp_text, m_elem)

protected:
    Chr_Root& Chr() const { return *m_sts; }
    Object& Cursor() const { return *m_cursor_root; }
    /// Returns true when one of the shown buffs keeps the combatant from acting.
    bool Buf_IsStopEnable() const;
    virtual void Buf_Upd_Ext() {}

    float m_effect_size = 1;

private:
    struct sBuf {
        Util_Game::eBuf m_type;
        int m_turn;
    };
    void Buf_SpriteUpdate();

    Chr_Root* m_sts = nullptr;  // the scene owns it, and outlives its panels
    Ref<Object> m_cursor_root;
    int m_hp_cur = 0, m_hp_max = 0;
    std::vector<sBuf> m_buf_turns;
    int m_buf_page_cnt = 0;
};
