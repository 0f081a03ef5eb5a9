/*
 * Reads the tables used on the field: prize boxes, warp points, escape, NPC looks, tips, tile sets
 * and picture effects. Prizes are the exception to reading cells on demand: FillBoxes groups them
 * by box into m_gacha_list, and the Gacha getters read from there, so it has to run first. What is
 * available at the moment is decided by event flags, together with cached map state for escaping
 * and the save data for prize boxes.
 */
#include <algorithm>

#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleFontNames.h"
#include "event/EventManager.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "masterdata/PickWeighted.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

// Rebuilds the list from nothing, so it can be called again. Rows may come in any box order and
// keep their table order within a box.
void LoadDataManager::FillBoxes(const MasterTable& table) {
    m_gacha_list.clear();
    for (int row = 0; row < table.Length(); ++row) {
        // A negative box number is counted as box 0, since it could not serve as an index.
        const auto box = static_cast<size_t>(std::max(0, Int(row, GACHA["box"])));
        // Grows the list up to the box just met. Rows for boxes 0 and 2 alone leave box 1 as an
        // empty list.
        if (box >= m_gacha_list.size()) m_gacha_list.resize(box + 1);
        m_gacha_list[box].push_back({Int(row, GACHA["number"]), Int(row, GACHA["item"]), Int(row, GACHA["count"]),
                                     Int(row, GACHA["stock"]), Int(row, GACHA["rank"])});
    }
}

// The reference is valid until FillBoxes runs again. An unknown box gives an empty list, which has
// to be static to outlive the call.
auto LoadDataManager::Gacha_GetTable_List(int _tbl_id) const -> const std::vector<sGacha>& {
    static const std::vector<sGacha> NONE;
    // A negative id becomes a huge number, so the one comparison below covers both ends.
    const auto box = static_cast<size_t>(_tbl_id);
    return box < m_gacha_list.size() ? m_gacha_list[box] : NONE;
}

auto LoadDataManager::Gacha_Get(int _tbl_id, int _p) const -> const sGacha& {
    // Stands for a missing prize: -1 for its ids, and a count, stock and rank of 0.
    static constexpr sGacha NONE = {-1, -1, 0, 0, 0};
    const std::vector<sGacha>& box = Gacha_GetTable_List(_tbl_id);
    return static_cast<size_t>(_p) < box.size() ? box[static_cast<size_t>(_p)] : NONE;
}

int LoadDataManager::Gacha_GetItem_ID(int _tbl_id, int _p) const { return Gacha_Get(_tbl_id, _p).Item; }
int LoadDataManager::Gacha_GetCnt(int _tbl_id, int _p) const { return Gacha_Get(_tbl_id, _p).Count; }
int LoadDataManager::Gacha_GetStock(int _tbl_id, int _p) const { return Gacha_Get(_tbl_id, _p).Stock; }
int LoadDataManager::Gacha_GetItem_Rank(int _tbl_id, int _p) const { return Gacha_Get(_tbl_id, _p).Rank; }

// Sums the stock as the table states it; prizes already drawn are not subtracted.
int LoadDataManager::Gacha_GetStock(int _tbl_id) const {
    int stock = 0;
    for (const sGacha& prize : Gacha_GetTable_List(_tbl_id)) stock += prize.Stock;
    return stock;
}

int LoadDataManager::Gacha_GetRankStock(int _tbl_id, int _rank) const {
    int stock = 0;
    for (const sGacha& prize : Gacha_GetTable_List(_tbl_id)) stock += prize.Rank == _rank ? prize.Stock : 0;
    return stock;
}

int LoadDataManager::GachaTbl_GetLength() const { return At(GACHA_TBL["id"]).Length(); }
bool LoadDataManager::GachaTbl_CanReAppearance(int _p) const { return Bool(_p, GACHA_TBL["again"]); }
bool LoadDataManager::GachaTbl_CheckFlag(int _p) const { return CheckFlg(Int(_p, GACHA_TBL["flag"])); }

// Each eligible table weighs 1, so all have the same chance. A table that has appeared before
// takes part only if it may return, and _same_skip also excludes the current one.
int LoadDataManager::GachaTbl_GetRandomTbl(bool _same_skip, int _now_tbl) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    return PickWeighted(GachaTbl_GetLength(), [&](int id) {
        const bool is_new = save_m.GachaTbl_GetAppearance(id) <= 0 || GachaTbl_CanReAppearance(id);
        return is_new && GachaTbl_CheckFlag(id) && !(_same_skip && id == _now_tbl);
    });
}

int LoadDataManager::Warp_GetLength() const { return At(WARP["flag"]).Length(); }
int LoadDataManager::Warp_GetAlbum(int _p) const { return Int(_p, WARP["order"]); }
// The sign of the stored flag is dropped, so everything that checks or sets a warp flag should get
// it from here.
int LoadDataManager::Warp_GetFlg(int _p) const { return std::abs(Int(_p, WARP["flag"])); }
int LoadDataManager::Warp_GetMap(int _p) const { return Int(_p, WARP["map"]); }
int LoadDataManager::Warp_GetLocale(int _p) const { return Int(_p, WARP["location"]); }
int LoadDataManager::Warp_GetIcon(int _p) const { return Int(_p, WARP["icon"]); }
const std::u16string& LoadDataManager::Warp_GetText(int _p) const { return Text(_p, WARP["name"]); }

int LoadDataManager::Warp_GetUsableCnt() const {
    int count = 0;
    // CheckFlg adds 1 for each warp point whose flag is set.
    for (int p = 0; p < Warp_GetLength(); ++p) count += CheckFlg(Warp_GetFlg(p));
    return count;
}

void LoadDataManager::Warp_SetAllFlg(bool _enable) const {
    for (int p = 0; p < Warp_GetLength(); ++p) {
        // A flag of 0 means the warp point has none, so there is nothing to set.
        if (Warp_GetFlg(p) != 0) EventManager::Instance()->ms_EV_EF_SET(Warp_GetFlg(p), _enable);
    }
}

bool LoadDataManager::Warp_IsCanUse() const {
    return !CheckFlg(ConstantName::FLG_CANCEL_WARP) && Warp_GetUsableCnt() > 0;
}

// In a RogueLike map escaping is possible regardless of the cancel flag and m_escapeUse; elsewhere
// both must permit it.
bool LoadDataManager::Esc_IsCanUse() const {
    if (UserCacheManager::m_map_type == eMap_Type::RogueLike) return true;
    return UserCacheManager::m_escapeUse && !CheckFlg(ConstantName::FLG_CANCEL_ESCAPE);
}

// Searches from the last row, so that of several set flags the one furthest down supplies the
// warning. The text starts with a line break for appending to another; with no flag set it is
// empty.
std::u16string LoadDataManager::Esc_GetText() const {
    for (int p = At(ESC_WARN["flag"]).Length() - 1; p >= 0; --p) {
        if (CheckFlg(Int(p, ESC_WARN["flag"]))) {
            return u"\n" + Util::ConvColorText(Text(p, ESC_WARN["text"]), LocaleFontNames::GetLocaleFont_Color(
                                                                              LocaleFontNames::UTIL_COLOR_RED_ID));
        }
    }
    return u"";
}

int LoadDataManager::NPC_GetType(int _p) const { return Int(_p, NPC_RES["kind"]); }
Vec2 LoadDataManager::NPC_GetScale(int _p) const {
    return {Hundredths(_p, NPC_RES["scale_x"]), Hundredths(_p, NPC_RES["scale_y"])};
}
float LoadDataManager::NPC_GetPlaySpd(int _p) const { return Hundredths(_p, NPC_RES["speed"]); }
const std::u16string& LoadDataManager::NPC_GetRes(int _p) const { return Text(_p, NPC_RES["resource"]); }

const std::u16string& LoadDataManager::TIPS_GetText() const {
    // Tips whose flag is not set weigh 0 and can't be drawn.
    const int tip = PickWeighted(At(TIPS["flag"]).Length(),
                                 [&](int p) { return CheckFlg(Int(p, TIPS["flag"])) ? Int(p, TIPS["weight"]) : 0; });
    // If the draw yields no row, a negative result, the first tip is shown even though its flag
    // may not be set.
    return Text(std::max(0, tip), TIPS["text"]);
}

// The last valid row, which is -1 for an empty table.
int LoadDataManager::AM_Tile_GetBottomID() const { return At(TILE_SET["resource"]).Length() - 1; }
const std::u16string& LoadDataManager::AM_Tile_GetName(int _p) const { return Text(_p, TILE_SET["resource"]); }
int LoadDataManager::AM_Tile_GetTileLength(int _p) const { return Int(_p, TILE_SET["tiles"]); }
int LoadDataManager::AM_Tile_GetFixObjectLength(int _p) const { return Int(_p, TILE_SET["fixed"]); }
int LoadDataManager::AM_Tile_GetAnimObjectLength(int _p) const { return Int(_p, TILE_SET["animated"]); }
int LoadDataManager::AM_Tile_GetAnimSpd(int _p) const { return Int(_p, TILE_SET["speed"]); }

int LoadDataManager::ImgEff_GetCreateLength(int _map_id) const {
    return At(IMG_EFF["map"]).CountRows(IMG_EFF["map"], _map_id);
}
// _create_cnt selects one among the effects of the same map, as counted by ImgEff_GetCreateLength.
int LoadDataManager::ImgEff_GetCreateID(int _map_id, int _create_cnt) const {
    return At(IMG_EFF["map"]).FindRow(IMG_EFF["map"], _map_id, _create_cnt);
}
int LoadDataManager::ImgEff_GetShaderType(int _p) const { return Int(_p, IMG_EFF["shader"]); }
int LoadDataManager::ImgEff_GetImgID(int _p) const { return Int(_p, IMG_EFF["picture"]); }
int LoadDataManager::ImgEff_GetLayerType(int _p) const { return Int(_p, IMG_EFF["layer"]); }
int LoadDataManager::ImgEff_GetSortingOrder(int _p) const { return Int(_p, IMG_EFF["order"]); }
bool LoadDataManager::ImgEff_GetFullScreen(int _p) const { return Bool(_p, IMG_EFF["full_screen"]); }
// The table gives position and size in grid cells; the conversion turns all four into map
// coordinates together.
Rect LoadDataManager::ImgEff_GetRect(int _p) const {
    return Util_Game::ConvertGridToMapRect(
        Rect{static_cast<float>(Int(_p, IMG_EFF["x"])), static_cast<float>(Int(_p, IMG_EFF["y"])),
             static_cast<float>(Int(_p, IMG_EFF["w"])), static_cast<float>(Int(_p, IMG_EFF["h"]))});
}
