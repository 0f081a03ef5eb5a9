/*
 * Serves the master data of maps: their names and texts, music, effects, icons, lights and menu
 * backgrounds. The getters for single cells take a row, so a map id or a resource name is first
 * turned into one. The name ROGUE_LIKE_RES is special and leads to the map id held in the save
 * data. Flags and the current rider decide which music and which text row apply, and the music
 * methods pass that choice on to AudioManager.
 */
#include "app/audio/AudioManager.h"
#include "app/audio/BgmNames.h"
#include "app/base/ConstantName.h"
#include "app/base/Util.h"
#include "app/cache/UserCacheManager.h"
#include "app/locale/LocaleManager.h"
#include "app/locale/LocaleTextNames.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/MasterSchemas.h"
#include "savedata/SaveDataManager.h"

using namespace MasterSchemas;

namespace {

constexpr int TRACKS_NOTHING = 2;
constexpr float TEN_THOUSANDTHS = 10000;
constexpr float MUSIC_FADE_TIME = 0.3f;

}  // namespace

int LoadDataManager::Map_GetLength() const { return At(MAP_DATA["id"]).Length(); }
int LoadDataManager::Map_GetID(int _p) const { return Int(_p, MAP_DATA["id"]); }

int LoadDataManager::Map_GetIDFromRes(std::u16string_view _res_name) const {
    if (_res_name == UserCacheManager::ROGUE_LIKE_RES) return SaveDataManager::Instance()->Rogue_GetMapID();
    const int row = Map_GetIndexFromRes(_res_name);
    // Returns -1 for a name that no map has, rather than reading the id of a negative row.
    return row < 0 ? -1 : Map_GetID(row);
}

int LoadDataManager::Map_GetIndexFromID(int _id) const { return At(MAP_DATA["id"]).FindRow(MAP_DATA["id"], _id); }

int LoadDataManager::Map_GetIndexFromRes(std::u16string_view _res_name) const {
    if (_res_name == UserCacheManager::ROGUE_LIKE_RES) {
        const int row = Map_GetIndexFromID(SaveDataManager::Instance()->Rogue_GetMapID());
        // If the saved id has no row, the name goes through the plain search below like any other.
        if (row >= 0) return row;
    }
    for (int row = 0; row < Map_GetLength(); ++row) {
        if (Map_GetResName(row) == _res_name) return row;
    }
    return -1;
}

const std::u16string& LoadDataManager::Map_GetResName(int _p) const { return Text(_p, MAP_DATA["resource"]); }
const std::u16string& LoadDataManager::Map_GetResNameFromID(int _id) const {
    return Map_GetResName(Map_GetIndexFromID(_id));
}

std::u16string LoadDataManager::Map_GetName(int _p) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    const std::u16string& name = Text(_p, MAP_DATA["name"]);
    // The level is added whatever row was asked for, as the test looks only at the save data.
    if (!save_m.Rogue_IsEnable()) return name;
    // The name goes in first, then the level. With a format of 【名前】-【番号】, the name Cave and level
    // 3, the steps give Cave-【番号】 and then Cave-3.
    const std::u16string& format = LocaleTextNames::GetLocaleText(LocaleTextNames::MAP_NAME_ROGUE_FORMAT_ID);
    return Util::ReplaceText(Util::ReplaceText(format, u"【名前】", name), u"【番号】",
                             Util::ToText(save_m.Rogue_GetLevel()));
}

auto LoadDataManager::Map_GetType(int _p) const -> eMap_Type { return Enum<eMap_Type>(_p, MAP_DATA["kind"]); }
int LoadDataManager::Map_GetTrsrManageID(int _p) const { return Int(_p, MAP_DATA["treasure"]); }
int LoadDataManager::Map_GetMenuID(int _p) const { return Int(_p, MAP_DATA["menu"]); }
bool LoadDataManager::Map_IsTagSkip(int _p1, int _p2) const {
    // The row checks come first, so two maps that were not found never count as sharing a banner.
    return _p1 >= 0 && _p2 >= 0 && Int(_p1, MAP_DATA["banner"]) == Int(_p2, MAP_DATA["banner"]);
}

// The first match wins: Ruro's own music if the caller wants riders considered, then the music of
// flag1, that of flag2, and the plain one. A map where both flags hold therefore plays music1.
int LoadDataManager::Map_GetBGM(int _p, bool _use_rider) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    if (_use_rider && save_m.User_IsRiderEnable() && save_m.User_GetRiderType() == eRider::Ruro) {
        return ConstantName::BGM_RURO;
    }
    // A flag of 0 stands for no condition and must not select its music, whatever CheckFlg says of
    // 0.
    const auto holds = [&](MasterColumn flag) { return Int(_p, flag) != 0 && CheckFlg(Int(_p, flag)); };
    if (holds(MAP_DATA["flag1"])) return Int(_p, MAP_DATA["music1"]);
    if (holds(MAP_DATA["flag2"])) return Int(_p, MAP_DATA["music2"]);
    return Int(_p, MAP_DATA["music"]);
}

void LoadDataManager::Map_PlayBGM(int _p, bool _se_play) const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    // Without an active rider, the stored rider type is ignored and None is passed.
    Map_PlayBGM(_p, save_m.User_IsRiderEnable() ? save_m.User_GetRiderType() : eRider::None, _se_play);
}

void LoadDataManager::Map_PlayBGM(int _p, eRider _rider, bool _se_play) const {
    AudioManager& audio_m = *AudioManager::Instance();
    // Ends a loop that is still running, since the paths below may start no new one.
    audio_m.SE_StopLoop();
    // Ruro replaces the map's music and starts its loop even when _se_play is false, so the row is
    // not read at all.
    if (_rider == eRider::Ruro) {
        audio_m.BGM_Play(BgmNames::GetFileName(ConstantName::BGM_RURO));
        audio_m.SE_PlayLoop(ConstantName::SE_RURO);
        return;
    }
    if (_rider == eRider::Didoze && _se_play) audio_m.SE_PlayLoop(ConstantName::SE_DIDOZE);
    // Passes false because the _rider argument has already been dealt with. With true, a Ruro in
    // the save data would override a caller that passed another rider.
    const int music = Map_GetBGM(_p, false);
    if (music < 0) {
        audio_m.BGM_Stop();
    } else {
        audio_m.BGM_Play(BgmNames::GetFileName(music));
    }
}

void LoadDataManager::Map_StopBGM() const {
    const SaveDataManager& save_m = *SaveDataManager::Instance();
    AudioManager& audio_m = *AudioManager::Instance();
    // The comparison uses the row in UserCacheManager, so that row must already be the one whose
    // music should go on.
    const int music = Map_GetBGM(UserCacheManager::m_map_data_p, true);
    // Fades only when the playing music differs from what that map wants, so shared music runs on
    // without a break.
    if (music < 0 || audio_m.BGM_GetPlayingName() != BgmNames::GetFileName(music)) {
        audio_m.BGM_FadeOut(true, MUSIC_FADE_TIME);
    }
    // Ruro's loop is left alone here; the next call of Map_PlayBGM stops it.
    if (save_m.User_IsRiderEnable() && save_m.User_GetRiderType() != eRider::Ruro) audio_m.SE_StopLoop();
}

int LoadDataManager::MapText_GetIndex(int _map_id) const {
    // FindRow gives a negative row for an unknown map, and max turns that into row 0, whose text
    // then stands in.
    return std::max(0, At(MAP_TEXT["map"]).FindRow(MAP_TEXT["map"], _map_id));
}

// Finds the first row that belongs to the map and whose flag passes the test. Where several rows
// of a map pass, the order of the table decides, so a row with a narrower condition must stand
// before a general one. Callers supply only the test, and get -1 when nothing fits.
template <class Test>
int LoadDataManager::MapText_Find(int _map_id, Test holds) const {
    for (int row = 0; row < At(MAP_TEXT["map"]).Length(); ++row) {
        if (Int(row, MAP_TEXT["map"]) == _map_id && holds(Int(row, MAP_TEXT["flag"]))) return row;
    }
    return -1;
}

int LoadDataManager::MapText_GetIndex(int _map_id, std::span<const int> _flgs) const {
    return std::max(0, MapText_Find(_map_id, [&](int flag) { return Util::CheckFlg(flag, _flgs); }));
}

int LoadDataManager::MapText_FindRes(std::u16string_view _res) const {
    return MapText_Find(Map_GetIDFromRes(_res), [](int flag) { return CheckFlg(flag); });
}

int LoadDataManager::MapText_GetIndexFromRes(std::u16string_view _res) const {
    // Falls back to row 0, while the getters of the name and flavor by resource pass on the -1 of
    // MapText_FindRes.
    return std::max(0, MapText_FindRes(_res));
}
const std::u16string& LoadDataManager::MapText_GetName(int _p) const { return Text(_p, MAP_TEXT["name"]); }
const std::u16string& LoadDataManager::MapText_GetSubName(int _p) const { return Text(_p, MAP_TEXT["sub_name"]); }
std::u16string LoadDataManager::MapText_GetFullName(int _p) const {
    const std::u16string& sub_name = MapText_GetSubName(_p);
    return sub_name.empty() ? MapText_GetName(_p) : MapText_GetName(_p) + u"・" + sub_name;
}
std::u16string LoadDataManager::MapText_GetFlavor(int _p) const {
    return Util::ConvLineBreak(Text(_p, MAP_TEXT["flavor"]));
}
auto LoadDataManager::MapText_GetElem(int _p) const -> eElem { return Enum<eElem>(_p, MAP_TEXT["element"]); }
std::u16string LoadDataManager::MapText_GetNameFromRes(std::u16string_view _res) const {
    return MapText_GetName(MapText_FindRes(_res));
}
std::u16string LoadDataManager::MapText_GetFlavorFromRes(std::u16string_view _res) const {
    return MapText_GetFlavor(MapText_FindRes(_res));
}
auto LoadDataManager::MapText_GetElem(std::u16string_view _res) const -> eElem {
    const int row = MapText_FindRes(_res);
    // Tests the row first, so that a missing text means no element.
    return row < 0 ? eElem::None : MapText_GetElem(row);
}

const std::u16string& LoadDataManager::MapEff_GetEff(int _p) const { return Text(_p, MAP_EFF["effect"]); }
int LoadDataManager::MapEff_GetAct(int _p) const { return Int(_p, MAP_EFF["action"]); }
auto LoadDataManager::MapEff_GetPlace(int _p) const -> eMapEff_Place {
    return Enum<eMapEff_Place>(_p, MAP_EFF["place"]);
}
int LoadDataManager::MapEff_GetLayerType(int _p) const { return Int(_p, MAP_EFF["layer"]); }
int LoadDataManager::MapEff_GetOrder(int _p) const { return Int(_p, MAP_EFF["order"]); }
bool LoadDataManager::MapEff_IsTraking(int _p) const { return Int(_p, MAP_EFF["tracking"]) != TRACKS_NOTHING; }
int LoadDataManager::MapEff_GetTraking(int _p) const {
    const int tracking = Int(_p, MAP_EFF["tracking"]);
    // Only 0 and 1 are passed on; the number for no tracking and everything else give -1.
    return tracking >= 0 && tracking < TRACKS_NOTHING ? tracking : -1;
}
Vec3 LoadDataManager::MapEff_GePos(int _p) const {
    return {Hundredths(_p, MAP_EFF["x"]), Hundredths(_p, MAP_EFF["y"]), 1};
}
// The column holds ten-thousandths, so 12500 becomes 1.25.
Vec3 LoadDataManager::MapEff_GetScale(int _p) const {
    // One column serves for both axes.
    const float scale = static_cast<float>(Int(_p, MAP_EFF["scale_x"])) / TEN_THOUSANDTHS;
    return {scale, scale, 1};
}
bool LoadDataManager::MapEff_IsLoop(int _p) const { return Bool(_p, MAP_EFF["loop"]); }
bool LoadDataManager::MapEff_IsReStart(int _p) const { return Bool(_p, MAP_EFF["restart"]); }
bool LoadDataManager::MapEff_IsLayerEntry(int _p) const { return Bool(_p, MAP_EFF["depth"]); }
bool LoadDataManager::MapEff_IsMinimap(int _p) const { return Bool(_p, MAP_EFF["minimap"]); }

int LoadDataManager::MapEffList_GetLength(int _id) const {
    return At(MAP_EFF_LIST["map"]).CountRows(MAP_EFF_LIST["map"], _id);
}
bool LoadDataManager::MapEffList_IsEnable(int _id) const { return MapEffList_GetLength(_id) > 0; }
// Gives the row of the map's entry number _cnt, or -1 if there is none, it has no effect or its
// flag fails. A -1 can thus come in the middle, so callers must count up to MapEffList_GetLength
// and skip it instead of stopping.
int LoadDataManager::MapEffList_GetArrP(int _id, int _cnt) const {
    const int row = At(MAP_EFF_LIST["map"]).FindRow(MAP_EFF_LIST["map"], _id, _cnt);
    // The missing row is tested first, as the other two tests read its cells.
    return row < 0 || MapEffList_GetEffID(row) < 0 || !CheckFlg(Int(row, MAP_EFF_LIST["flag"])) ? -1 : row;
}
int LoadDataManager::MapEffList_GetEffID(int _p) const { return Int(_p, MAP_EFF_LIST["effect"]); }
int LoadDataManager::MapEffList_GetPriority(int _p) const { return Int(_p, MAP_EFF_LIST["priority"]); }
float LoadDataManager::MapEffList_GetFadTime(int _p) const { return Hundredths(_p, MAP_EFF_LIST["fade"]); }
bool LoadDataManager::MapEffList_IsRect(int _p) const { return Bool(_p, MAP_EFF_LIST["rect"]); }
bool LoadDataManager::MapEffList_IsMulti(int _p) const { return Bool(_p, MAP_EFF_LIST["multi"]); }
Rect LoadDataManager::MapEffList_GetRect(int _p) const { return CellRect(_p, MAP_EFF_LIST["x"]); }

int LoadDataManager::MapIcon_GetLength() const { return At(MAP_ICON["map"]).Length(); }
auto LoadDataManager::MapIcon_Get(int _p) const -> sMapIcon {
    const bool is_english = LocaleManager::m_now_language == eLocaleLanguage::EN;
    // The position below adds half a cell to reach the middle of the cell, and negates y so that
    // higher cell numbers lie lower. Cell (3, 2) gives x = 3.5 and y = -2.5 times CELL_SIZE.
    const Vec2 cell = {static_cast<float>(Int(_p, MAP_ICON["x"])), static_cast<float>(Int(_p, MAP_ICON["y"]))};
    return {.Map = Int(_p, MAP_ICON["map"]),
            .Picture = Int(_p, MAP_ICON["picture"]),
            .Flag = MapIcon_GetFlg(_p),
            .Pos = (cell + Vec2{0.5f, 0.5f}) * Vec2{Util_Game::CELL_SIZE, -Util_Game::CELL_SIZE},
            .Label = Text(_p, MAP_ICON["label"]),
            // English uses the same y, and reads its x from the column english_y.
            .LabelOffset = {static_cast<float>(Int(_p, is_english ? MAP_ICON["english_y"] : MAP_ICON["label_x"])),
                            static_cast<float>(Int(_p, MAP_ICON["label_y"]))}};
}
int LoadDataManager::MapIcon_GetFlg(int _p) const { return Int(_p, MAP_ICON["flag"]); }

int LoadDataManager::Light_GetLength() const { return At(LIGHT["map"]).Length(); }
auto LoadDataManager::Light_Get(int _p) const -> sLight {
    return {.Map = Int(_p, LIGHT["map"]),
            .Number = Int(_p, LIGHT["id"]),
            .X = Int(_p, LIGHT["x"]),
            .Y = Int(_p, LIGHT["y"]),
            .Range = Hundredths(_p, LIGHT["range"]),
            .Tracking = Enum<eLight_Tracking>(_p, LIGHT["tracking"])};
}
bool LoadDataManager::Light_CheckEnable(int _map_id) const {
    return At(LIGHT["map"]).FindRow(LIGHT["map"], _map_id) >= 0;
}
// Takes the light's id, unlike Light_Get, which takes a row, so it has to search first.
float LoadDataManager::Light_GetRange(int _id) const {
    return Hundredths(At(LIGHT["id"]).FindRow(LIGHT["id"], _id), LIGHT["range"]);
}

int LoadDataManager::MenuBG_GetImg(int _p) const { return Int(_p, MENU_BG["picture"]); }
bool LoadDataManager::MenuBG_IsLightEnable(bool is_bg, int _p) const {
    // Index 0 is the background's set of light columns and 1 the other set; the color and power
    // getters use the same order.
    return Bool(_p, MENU_BG["light.on"], is_bg ? 0 : 1);
}
Color LoadDataManager::MenuBG_GetLightColor(bool is_bg, int _p) const {
    return GetColor(_p, MENU_BG["light.red"], is_bg ? 0 : 1);
}
int LoadDataManager::MenuBG_GetLightPower(bool is_bg, int _p) const {
    return Int(_p, MENU_BG["light.power"], is_bg ? 0 : 1);
}
