#pragma once

#include <functional>
#include <span>
#include <vector>

#include "battle/scene/BattlePart.h"

class BattleNumberCreator;
struct sTurnViewData;

/// Shows the numbers of an action hit by hit. A number is made in advance and starts at the first of two moments: when
/// its effect reaches the `Dmg` key of its hit, or when the queue reaches its command.
class BattleNumbers : public BattlePart {
public:
    /// Makes and holds the numbers of one order's `Show_Num` records and queues their starts. `_entry_base` is added to
    /// their effect entries.
    void ViewCtrl_Num_Setup(std::span<const sTurnViewData> _records, int _entry_base);
    /// Queues a wait for each number of the last set-up.
    void ViewCtrl_Num_SetWait();
    /// Starts the numbers of an effect's next hit. Its `Dmg` key calls this.
    void ViewCtrl_Num_Proc(int _eff_entry_id);
    /// Starts a number after its delay, unless its hit has started it.
    void Num_Play(int _num_p);
    BattleNumberCreator& GetNumberCtrl() const { return *m_number_ctrl; }

    Ref<BattleNumberCreator> m_number_ctrl;
    FIELDS(m_number_ctrl)

private:
    struct sNumHold {
        int m_eff_entry_id;
        int m_ctrl_p;     // the number's view
        int m_digit_cnt;  // which hit it belongs to
        int m_eff_p;      // the effect of a critical hit, or -1
    };

    void Setup(const sTurnViewData& _record, int _eff_entry_id);
    Vec3 PlaceOf(const sTurnViewData& _record, float _range) const;
    void Hold(const sNumHold& _hold);
    void Release(const std::function<bool(const sNumHold&)>& _is_due, bool _by_hit);

    std::vector<sNumHold> m_num_dic;
    std::vector<int> m_last_setup;
};
