#pragma once

#include <memory>
#include <span>
#include <vector>

#include "platform/object/Clock.h"
#include "platform/object/Component.h"

class BattleNumberCreaterObject;
class BattleNumberRoot;
class Sprite;

/// The pool of the numbers that pop up in battle, each a row of glyphs. A number is made hidden and waits to be played.
/// Its index goes to a later number once it has ended.
class BattleNumberCreator : public Component {
public:
    static constexpr int MOTION_KIND_DEFAULT = 0, MOTION_KIND_MISS = 1, MOTION_KIND_CR = 2, MOTION_KIND_BIG = 3,
                         MOTION_KIND_SP = 4;
    /// Values that show a word: the first and the second of the pictures.
    static constexpr int NUMBER_KIND_MISS = -999, NUMBER_KIND_CR = -998;

    struct sNumber {
        std::span<const std::shared_ptr<Sprite>> m_sprites;  ///< the digits, and a plus that a gain begins with
        int m_val = 0;                                       ///< shown without its sign
        int m_motion_type = MOTION_KIND_DEFAULT;
        Vec3 m_pos = {};  ///< in the world
        float m_delay = 0;
        float m_btl_spd = 1;
        Vec2 m_add_pos = {};
        bool m_is_reverse = false;  ///< the leftmost glyph starts first, not the rightmost
        int m_connect_p = -1;       ///< another number that fades with this one
    };

    /// Returns the index of the new number.
    int Create(const sNumber& _number);
    /// Returns how wide the number's glyphs are together.
    float WidthOf(const sNumber& _number) const;
    /// Starts a waiting number; with `_skip_wait` all its glyphs at once.
    void PlayWaitingAnim(int _p, bool _skip_wait);
    void PlayWaitingAllAnim();
    int GetMotionP(int _p) const { return m_view_list[_p].m_motion_type; }
    bool IsPlayEnd() const;
    bool IsPlayEnd_AtArrP(int _p) const { return m_view_list[_p].m_state == eState::Free; }
    /// Returns the pictures of a value, from right to left.
    static std::vector<int> DivisionNumber(int _val);

    std::shared_ptr<BattleNumberCreaterObject> SelfData;
    FIELDS(SelfData)

protected:
    void OnStep() override;

private:
    enum class eState { Free, Waiting, Playing, Resting, Hiding };
    struct NumberViewCtrl {
        Ref<Object> m_view_obj;
        eState m_state = eState::Free;
        int m_motion_type = 0, m_connect_finish_p = -1;
        float m_delay = 0, m_btl_spd = 1;
        Ramp m_hide = {};
        std::vector<Ref<BattleNumberRoot>> m_root_list = {};  // in the order in which they start; only grows
        size_t m_digit_cnt = 0;

        auto Digits() const { return std::span(m_root_list).first(m_digit_cnt); }
    };

    static std::vector<int> GlyphsOf(const sNumber& _number);
    void Play(NumberViewCtrl& _view);
    void HideProc(NumberViewCtrl& _view, float _rate);
    static void SetState(NumberViewCtrl& _view, eState _state);

    std::vector<NumberViewCtrl> m_view_list;
};
