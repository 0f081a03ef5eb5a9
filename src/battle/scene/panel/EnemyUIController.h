#pragma once

#include "battle/scene/panel/CharaUIController.h"

class UIRect;

/// The panel of an enemy. It stands on the enemy's cursor, and its plate with name and gauge below the enemy's feet.
class EnemyUIController : public CharaUIController {
public:
    /// Returns where the body of the enemy stands, in the space of the enemies' picture root.
    Vec2 GetEnyEffGuide() const;
    /// Moves plate and buffs sideways to where they cover nobody, when there are so many enemies. A boss gets more
    /// room.
    void Arrange(int _eny_cnt);
    /// Blinks the quest mark for so many seconds.
    void QstStaging(float _time);
    /// Gives the blinking so many more seconds.
    void QstStopStaging(float _time) { QstStaging(_time); }

    Ref<Image> m_quest_icon;
    Ref<UIRect> m_plate;
    float m_plate_aside = 0, m_buff_aside = 0;
    Vec2 m_boss_buff_pos, m_boss_cursor_size;
    FIELDS(m_quest_icon, m_plate, m_plate_aside, m_buff_aside, m_boss_buff_pos, m_boss_cursor_size)

private:
    Task QstStaging_Async(float _time);

    TaskRef m_quest_task;
};
