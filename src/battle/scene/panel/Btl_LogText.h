#pragma once

#include "battle/scene/BattlePart.h"

class Text;
class UIRect;
struct sLogEntry;

/// What a line of the log window and a caption share: a combatant's name over a text, in a rectangle that slides
/// sideways.
class Btl_LogText : public BattlePart {
public:
    float GetHeight() const;
    /// Puts its upper edge so far below that of its parent.
    void SetTop(float _top);
    bool IsMoving() const { return static_cast<bool>(m_move); }

    Ref<Text> m_name, m_text;
    FIELDS(m_name, m_text)

protected:
    /// Divided by the battle speed.
    static constexpr float MOVE_TIME = 1;

    UIRect& Place() const;
    void Write(const sLogEntry& _entry, bool _is_quick);
    /// Makes the rectangle as high as the texts need at its present width.
    void FitHeight();
    Task Slide(float _from_x, float _to_x, float _time);

    TaskRef m_move;
};
