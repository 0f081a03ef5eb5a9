/*
 * Turns event flags into the quest and story marks of m_qst_by and remembers what is new. Qst_Upd
 * copies release and clear flags into marks, and the first change it finds leaves its index in a
 * news field until a getter takes it. Qst_GetReward works on the flags through Qst_IsRewardDue,
 * then sets the reward mark and flag, so that a quest is not due twice.
 */
#include <algorithm>

#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "savedata/SaveDataManager.h"

namespace {

// The state moves from NEW_NEVER to NEW_ON once; after NEW_SEEN, later marks do not make the entry
// new again.
enum { NEW_NEVER = 0, NEW_ON = 1, NEW_SEEN = 2 };

/// Stores a piece of news, unless an earlier one has not been read yet.
void Tell(int& _news, int _p) {
    // With quests 3 and 7 released in one update, 3 is the one reported; 7 still shows through
    // Qst_IsNew.
    if (_news == -1) _news = _p;
}

}  // namespace

void SaveDataManager::Qst_Initialize() {
    m_qst_new_release_p = m_qet_new_clear_p = m_story_new_release_p = -1;
    m_qst_by = {};
}

// Bounded by QST_LENGTH as well, so a longer table cannot lead the loops past the marks.
int SaveDataManager::Qst_GetLen() { return std::min(QST_LENGTH, LoadDataManager::Instance()->Qst_GetLength()); }
int SaveDataManager::Story_GetLen() { return std::min(QST_LENGTH, LoadDataManager::Instance()->Story_GetLength()); }

void SaveDataManager::Qst_Upd() {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    for (int p = 0; p < Qst_GetLen(); ++p) {
        if (!Qst_IsRelease(p) && IsFlg(load_m->Qst_GetReleaseFlg(p))) {
            Qst_SetReleaseEnable(p, true);
            Tell(m_qst_new_release_p, p);
        }
        // Quests without a clear flag have 0 here. They are left out, because IsFlg counts flag 0
        // as set.
        const int clear_flg = load_m->Qst_GetClearFlg(p);
        if (!Qst_IsClear(p) && clear_flg != 0 && IsFlg(clear_flg)) {
            Qet_SetClearEnable(p, true);
            Tell(m_qet_new_clear_p, p);
        }
    }
    for (int p = 0; p < Story_GetLen(); ++p) {
        // For stories the new mark doubles as the release mark: anything but NEW_NEVER means
        // released already.
        if (m_qst_by[p][QST_BY_STROY_NEW] != NEW_NEVER || !IsFlg(load_m->Story_GetFlg(p))) continue;
        m_qst_by[p][QST_BY_STROY_NEW] = NEW_ON;
        Tell(m_story_new_release_p, p);
    }
}

bool SaveDataManager::Qst_IsRelease(int _p) const { return m_qst_by[_p][QST_BY_RELEASE] == 1; }
bool SaveDataManager::Qst_IsClear(int _p) const { return m_qst_by[_p][QST_BY_CLEAR] == 1; }
bool SaveDataManager::Qst_IsReward(int _p) const { return m_qst_by[_p][QST_BY_REWARD] == 1; }
bool SaveDataManager::Qst_IsNew(int _p) const { return m_qst_by[_p][QST_BY_NEW] == NEW_ON; }
bool SaveDataManager::Story_IsNew(int _p) const { return m_qst_by[_p][QST_BY_STROY_NEW] == NEW_ON; }
void SaveDataManager::Qst_NewOff(int _p) { m_qst_by[_p][QST_BY_NEW] = NEW_SEEN; }
void SaveDataManager::Story_NewOff(int _p) { m_qst_by[_p][QST_BY_STROY_NEW] = NEW_SEEN; }

/// Writes a mark, and the event flag that goes with it unless that is 0.
void SaveDataManager::Qst_SetMark(int _id, int _column, int _flg, bool _enable) {
    m_qst_by[_id][_column] = _enable;
    if (_flg != 0) EventManager::Instance()->ms_EV_EF_SET(_flg, _enable);
    // Whichever mark is switched on first makes the quest new; switching one off leaves that state
    // alone.
    if (_enable && m_qst_by[_id][QST_BY_NEW] == NEW_NEVER) m_qst_by[_id][QST_BY_NEW] = NEW_ON;
}
// Passes 0 as the flag, because the release flag is what Qst_Upd reads, not something to write.
void SaveDataManager::Qst_SetReleaseEnable(int _id, bool _enable) { Qst_SetMark(_id, QST_BY_RELEASE, 0, _enable); }
void SaveDataManager::Qet_SetClearEnable(int _id, bool _enable) {
    Qst_SetMark(_id, QST_BY_CLEAR, LoadDataManager::Instance()->Qst_GetClearFlg(_id), _enable);
}
void SaveDataManager::Quest_SetRewardActive(int _id, bool _enable) {
    Qst_SetMark(_id, QST_BY_REWARD, LoadDataManager::Instance()->Qst_GetRewardFlg(_id), _enable);
}

int SaveDataManager::Qst_GetNewCnt(int _kind) const {
    return static_cast<int>(std::ranges::count_if(m_qst_by, [_kind](const auto& qst) {
        // Kind 0 counts quests not yet cleared, 1 cleared ones and other kinds both; rewarded
        // quests are left out in each case.
        if (qst[QST_BY_REWARD] == 1 || qst[QST_BY_NEW] != NEW_ON) return false;
        if (_kind == 0) return qst[QST_BY_CLEAR] != 1;
        return _kind != 1 || qst[QST_BY_CLEAR] != 0;
    }));
}
int SaveDataManager::Story_GetNewCnt() const {
    return static_cast<int>(
        std::ranges::count_if(m_qst_by, [](const auto& qst) { return qst[QST_BY_STROY_NEW] == NEW_ON; }));
}

int SaveDataManager::Qst_GetNewReleaseP() { return std::exchange(m_qst_new_release_p, -1); }
int SaveDataManager::Qst_GetNewClearP() { return std::exchange(m_qet_new_clear_p, -1); }
int SaveDataManager::Story_GetNewReleaseP() { return std::exchange(m_story_new_release_p, -1); }

bool SaveDataManager::Qst_IsRewardDue(int _id) const {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    const int lost_flg = load_m->Qst_GetDisableFlg(_id);
    const bool is_lost = lost_flg != 0 && IsFlg(lost_flg);
    // A quest without a reward flag counts as rewarded.
    return !is_lost && !IsFlg(load_m->Qst_GetRewardFlg(_id)) && IsFlg(load_m->Qst_GetClearFlg(_id));
}

bool SaveDataManager::Qst_CheckNewReward() const {
    for (int p = 0; p < Qst_GetLen(); ++p) {
        if (Qst_IsRewardDue(p)) return true;
    }
    return false;
}

int SaveDataManager::Qst_GetSumGold() {
    int gold;
    std::vector<int> item;
    Qst_GetReward(gold, item);
    return gold;
}

void SaveDataManager::Qst_GetReward(int& _gold, std::vector<int>& _item) {
    const LoadDataManager* load_m = LoadDataManager::Instance();
    _gold = 0;
    _item.clear();
    for (int p = 0; p < Qst_GetLen(); ++p) {
        if (!Qst_IsRewardDue(p)) continue;
        _gold += load_m->Qst_GetGold(p);
        if (load_m->Qst_GetItem(p) != -1) _item.push_back(load_m->Qst_GetItem(p));
        // Takes the quest off the due list at once. A second call no longer finds it, so the
        // caller has to hand out what this one gathered.
        Quest_SetRewardActive(p, true);
    }
}

bool SaveDataManager::Qct_CheckAllClear() const {
    for (int p = 0; p < Qst_GetLen(); ++p) {
        // Looks at the marks, not the flags, so a clear counts only once Qst_Upd or
        // Qet_SetClearEnable has recorded it.
        if (!Qst_IsClear(p)) return false;
    }
    return true;
}
