#pragma once

#include "battle/scene/panel/CharaUIController.h"

/// The panel below an enemy. It stands on the enemy's cursor.
class EnemyUIController : public CharaUIController {
public:
    /// Returns where the body of the enemy stands, in the space of the enemies' picture root.
    Vec2 GetEnyEffGuide() const;
    /// Blinks the quest mark for so many seconds.
    void QstStaging(float _time);

    Ref<Image> m_quest_icon;
    FIELDS(m_quest_icon)

private:
    Task QstStaging_Async(float _time);
};
