#pragma once

#include <vector>

class BattleRules;
enum class eEnemyDrop : int;

/// What a victory brings. It draws nothing.
/// `Collect` puts gold, points and drops into the save data at once. The experience waits for `GrantExp`, so that the
/// result screen can count it up from the saved levels.
class BattleRewards {
public:
    struct sDrop {
        int m_item_id, m_cnt;
        bool operator==(const sDrop&) const = default;
    };
    /// The experience of one ally that fought.
    struct sShare {
        int m_chr_id, m_exp;
    };
    struct sLearned {
        int m_chr_id, m_skl_id;
    };
    /// A level, and the experience that has been gained within it.
    struct sProgress {
        int m_level = 1, m_exp = 0;
    };

    /// Returns where a character would stand with so much more experience than it has saved.
    static sProgress GetProgress(int _chr_id, int _add_exp);

    /// `_encnt_list_p` is the row of the area, or -1; `_encnt_tbl_p` that of the encounter.
    void Collect(const BattleRules& _btl, int _encnt_list_p, int _encnt_tbl_p);
    /// Returns the skills that the new levels are going to teach, by character id.
    std::vector<sLearned> GetLearned() const;
    /// Writes experience and levels, and learns those skills.
    void GrantExp() const;

    int m_gold = 0, m_billPoint = 0;
    /// By ally slot.
    std::vector<sShare> m_exps;
    /// In the order of each item's first drop, with those that didn't fit into the bag.
    std::vector<sDrop> m_drops;
    bool m_is_bag_full = false;

private:
    void Item_EnemyDrop(int _eny_id, int _add_rate);
    void Item_DungeonDrop(int _encnt_list_p, int _add_rate);
    void AddDrop(eEnemyDrop _result, sDrop _drop);
    void GoldProc(const BattleRules& _btl, int _gold, int _encnt_tbl_p);
    void BillPoint_Proc();
    void ExpProc(const BattleRules& _btl, int _exp, int _encnt_tbl_p);
};
