#include "battle/scene/panel/EnemyUIController.h"

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "battle/rules/BattleRules.h"
#include "battle/rules/Chr_Root.h"
#include "masterdata/LoadDataManager.h"
#include "platform/interface/Image.h"
#include "platform/object/Clock.h"

COMPONENT(EnemyUIController)

namespace {

constexpr Vec2 BODY_OFFSET{50, -40};  // from the cursor, before the offsets of the enemy table
constexpr float QUEST_BLINK_SPEED = 1.5f;

}  // namespace

Vec2 EnemyUIController::GetEnyEffGuide() const {
    const LoadDataManager& data = *LoadDataManager::Instance();
    const int id = Chr().m_self_id;
    return Cursor().Place.Local().xy() + BODY_OFFSET + Vec2{data.Eny_GetCorPosX(id), data.Eny_GetCorPosY(id)};
}

void EnemyUIController::Arrange(int _eny_cnt) {
    UIRect& buffs = *m_buff_space->Get<UIRect>();
    if (_eny_cnt == BattleRules::ENY_MAX) {
        // Among five, the next enemy of the same column stands directly below. The plates of the left column then reach
        // up to the right one, which has the even slots.
        Util_Extension::AddAnchoredPositionX(*m_plate, m_plate_aside);
        if (Chr().m_chr_p % 2 == 0) Util_Extension::SetAnchoredPositionX(buffs, m_buff_aside);
    }
    if (!LoadDataManager::Instance()->Eny_IsBoss(Chr().m_self_id)) return;
    buffs.SetAnchored(m_boss_buff_pos);
    // The cursor grows upwards: a boss stands on the same ground.
    UIRect& cursor = *Cursor().Get<UIRect>();
    m_effect_size = m_boss_cursor_size.y / cursor.Size().y;
    cursor.SetPivot({cursor.Pivot().x, cursor.Pivot().y / m_effect_size});
    cursor.SetSizeDelta(m_boss_cursor_size);
}

void EnemyUIController::QstStaging(float _time) {
    m_quest_task.Stop();
    Start(m_quest_task, QstStaging_Async(_time));
}

Task EnemyUIController::QstStaging_Async(float _time) {
    m_quest_icon->Owner().SetActive(true);
    for (const Ramp blink(Clock::Now(), _time); !blink.Done(Clock::Now());) {
        Util_Extension::SetAlpha(*m_quest_icon,
                                 Util::Pingpong(static_cast<float>(Clock::Now()) * QUEST_BLINK_SPEED, 1));
        co_yield -1;
    }
    m_quest_icon->Owner().SetActive(false);
}
