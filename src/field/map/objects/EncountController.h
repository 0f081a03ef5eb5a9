#pragma once

#include <array>

#include "masterdata/MasterEnums.h"
#include "platform/object/Component.h"

enum class eRider : int;

/// An area of the map in which the leader meets enemies. Each area counts the leader's steps on its own.
class EncountController : public Component {
public:
    static constexpr int ROGUE_CHECKER = 99999;  ///< in place of a table row: the one area of a dungeon floor

    /// `_ctrl_p` is the row of the table of areas. `_new_entry` is for an object that served the previous map and has
    /// to enter the list of areas again.
    void Register(int _ctrl_p, bool _new_entry);
    void StepReset();

    /// Counts one step if the area applies. Returns true when that step starts an encounter.
    bool IsEncnt(const Rect& _other_rect, eRider _rider, bool _is_step_umi);
    /// Returns true when no flag switches the area off, its kind fits the way that the party travels, and it overlaps.
    bool IsEncNeed(const Rect& _other_rect, eRider _rider, bool _is_step_umi) const;
    bool IsOverlap(const Rect& _other_rect) const;
    int GetTblNumber() const { return m_tbl_id; }
    int GetCtrlP() const { return m_ctrl_p; }

protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    static constexpr int NOT_DRAWN = -1;

    int m_ctrl_p = 0;
    int m_step = NOT_DRAWN;  // the count at which the area fires
    int m_step_cur = 0;
    int m_step_min = 0, m_step_max = 0;
    int m_tbl_id = -1;
    std::array<int, 3> m_disable_flgs = {};  // 0 is an empty slot
    Rect m_coll_rect;
    bool m_coll_all = false;
    eEncnt_Type m_tbl_type = eEncnt_Type::Riku;
};
