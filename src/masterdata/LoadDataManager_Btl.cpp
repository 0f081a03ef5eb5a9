/*
 * Looks up battle events, backgrounds, log lines and effect settings in the master tables. Events,
 * backgrounds and log lines are first searched for by key to get a row, and that row is then used
 * to read the other columns. Effect getters take the row number directly. A negative row stands
 * for no match, and several getters turn it into a default.
 */
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"

using namespace MasterSchemas;

namespace {

// Colour of a log line that has no matching row.
constexpr Color WHITE = {1, 1, 1, 1};
constexpr int ANCHORS = 9;  // three rows of three, from the upper left

}  // namespace

const std::u16string& LoadDataManager::BtlEvt_GetEvt(int _id) const {
    return Text(At(BTL_EVT["id"]).FindRow(BTL_EVT["id"], _id), BTL_EVT["script"]);
}

// Converts a background id to its row. The callers below treat a negative result as not found.
int LoadDataManager::BtlBg_GetArrP(int _id) const { return At(BTL_BG["id"]).FindRow(BTL_BG["id"], _id); }
int LoadDataManager::BtlBG_GetImg(int _id, bool _is_bg) const {
    return Int(BtlBg_GetArrP(_id), BTL_BG["layer.picture"], _is_bg ? 0 : 1);
}

// Gives -1 both for an unknown background and for a layer whose flag is not set. The row is tested
// first, so the flag is read only for a found row.
int LoadDataManager::BtlBG_GetEff(int _id, bool _is_bg) const {
    const int row = BtlBg_GetArrP(_id), layer = _is_bg ? 0 : 1;
    if (row < 0 || !CheckFlg(Int(row, BTL_BG["layer.flag"], layer))) return -1;
    return Int(row, BTL_BG["layer.effect"], layer);
}

Vec2 LoadDataManager::BtlBG_GetEffPos(int _id, bool _is_bg) const {
    const int row = BtlBg_GetArrP(_id);
    const int anchor = Int(row, BTL_BG["layer.anchor"], _is_bg ? 0 : 1);
    if (row < 0 || anchor < 0 || anchor >= ANCHORS) return {};
    // Column and row of the anchor become 0, 0.5 or 1, with y counted upwards. Anchor 5 gives x =
    // 2 / 2 = 1 and y = 1 - 1 / 2 = 0.5. The division by 3 must stay in integers to yield the row.
    return {static_cast<float>(anchor % 3) / 2, 1 - static_cast<float>(anchor / 3) / 2};
}

// Buff lines are found by type alone and ignore _val. For actions the first fitting row wins, so
// table order matters when several fit.
int LoadDataManager::BtlLog_Find(bool _is_act, int _type, int _val) const {
    if (!_is_act) return At(BTL_LOG_BUF["buff"]).FindRow(BTL_LOG_BUF["buff"], _type);
    const MasterTable& table = At(BTL_LOG_ACT["action"]);
    for (int row = 0; row < table.Length(); ++row) {
        const int sign = Int(row, BTL_LOG_ACT["sign"]);
        // Zero fits any sign. A value of -5 accepts rows with a negative or zero sign, so a row
        // with sign 0 serves both directions.
        const bool fits = _val == 0 || (_val < 0 ? sign <= 0 : sign >= 0);
        if (Int(row, BTL_LOG_ACT["action"]) == _type && fits) return row;
    }
    return -1;
}

// _tim selects the text of a buff line only, and _is_quick matters for actions only.
const std::u16string& LoadDataManager::BtlLog_GetText(bool _is_act, int _type, int _tim, int _val,
                                                      bool _is_quick) const {
    const int row = BtlLog_Find(_is_act, _type, _val);
    if (!_is_act) return Text(row, BTL_LOG_BUF["text"], _tim);
    return Text(row, _is_quick ? BTL_LOG_ACT["quick"] : BTL_LOG_ACT["text"]);
}

Color LoadDataManager::BtlLog_GetTextColor(bool _is_act, int _type, int _val) const {
    const int row = BtlLog_Find(_is_act, _type, _val);
    return row < 0 ? WHITE : GetColor(row, _is_act ? BTL_LOG_ACT["red"] : BTL_LOG_BUF["red"]);
}

// Row 0 is passed on as -1, so its own address is never looked up.
const std::u16string& LoadDataManager::Eff_GetPrefabName(int _p) const {
    return Text(_p == 0 ? -1 : _p, EFFECT["address"]);
}
int LoadDataManager::Eff_GetAction(int _p) const { return Int(_p, EFFECT["action"]); }
float LoadDataManager::Eff_GetSpeed(int _p) const { return Hundredths(_p, EFFECT["speed"]); }
float LoadDataManager::Eff_GetScaleMap(int _p) const { return Hundredths(_p, EFFECT["field_scale"]) / 100; }
float LoadDataManager::Eff_GetScaleBtl(int _p) const { return Hundredths(_p, EFFECT["battle_scale"]) * 4; }
// Uses the battle scale on all axes, with its factor of 4 already included.
Vec3 LoadDataManager::Eff_GetScaleBtlVec(int _p) const {
    const float scale = Eff_GetScaleBtl(_p);
    return {scale, scale, scale};
}
bool LoadDataManager::Eff_IsLoop(int _p) const { return Bool(_p, EFFECT["loop"]); }
bool LoadDataManager::Eff_IsViewPosY(int _p) const { return Bool(_p, EFFECT["depth"]); }
bool LoadDataManager::Eff_IsAspectCorrect(int _p) const { return Bool(_p, EFFECT["aspect"]); }
bool LoadDataManager::Eff_IsMinimap(int _p) const { return Bool(_p, EFFECT["minimap"]); }
int LoadDataManager::Eff_GetLayerType(int _p) const { return Int(_p, EFFECT["layer"]); }
int LoadDataManager::Eff_GetOrder(int _p) const { return Int(_p, EFFECT["order"]); }
