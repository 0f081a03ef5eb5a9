/*
 * Keeps what scenes hand to each other or share: the current map and its escape point, the chosen
 * encounter, menu templates, and downloaded backgrounds. SetMapData and SetEncntTbl only record
 * choices, while GetMapData fetches a stored map or builds a generated floor from the save's run.
 * Icons come from the shared settings taken in OnCreate, which must have run before any icon
 * getter. Menu backgrounds take two steps: MenuBG_IsNeedLoad chooses and remembers a row, then
 * MenuBG_Load loads the picture for it.
 */
#include "app/cache/UserCacheManager.h"

#include "app/base/AssetObjectList.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Game.h"
#include "app/cache/CacheManagerObject.h"
#include "app/cache/LoadTemplateOnly.h"
#include "battle/rules/eBuf_Ext.h"
#include "effects/PostEffectLight.h"
#include "field/chara/CharacterManager.h"
#include "field/map/data/FieldTileMap.h"
#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/data/MapDataObject.h"
#include "field/map/dungeon/AutoMappingController.h"
#include "field/map/objects/EncountController.h"
#include "masterdata/LoadDataManager.h"
#include "masterdata/RogueLevels.h"
#include "platform/asset/Template.h"
#include "platform/draw/Sprite.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

COMPONENT(UserCacheManager)

using Use_Tools_MapTool::MapDataNPCTemplate;
using Use_Tools_MapTool::MapDataObject;

namespace {

constexpr const char16_t *ROGUE_EVT_FILE = u"ev_RogueLike", *ROGUE_EVT_INIT = u"EV_SET",
                         *ROGUE_EVT_START = u"EV_START_EVENT";
constexpr const char* NPC_TEMPLATE = "MapDataTemplate/NpcDataTemplate";
// These are rows of the menu background table, not picture numbers. MenuBG_Load translates a row
// into its picture.
constexpr int MENU_BG_SKY = 33, MENU_BG_SEA = 31;

/// By eUICanvas; one number has no screen.
constexpr const char* UI_CANVAS[] = {"chara", "config",       "equip",          "item",          "save", "skill",
                                     "help",  "story",        "monster",        "quartz",        "psv",  "",
                                     "shop",  "quartz_equip", "quartz_enforce", "equip_enforce", "top",  "gacha"};

/// Appends a two-digit number, as in "Texture_btl_bg_05".
std::string Numbered(const char* start, int number) {
    // Negative numbers count as 0, and longer ones are not cut: 5 gives "05" and 123 gives "123".
    const std::string digits = std::to_string(std::max(number, 0));
    return start + std::string(digits.size() < 2 ? "0" : "") + digits;
}

// Returns null for an index outside the list, so callers can pass values such as eElem::None,
// which is -1.
template <class T>
std::shared_ptr<T> At(const std::vector<std::shared_ptr<T>>& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<size_t>(index)] : nullptr;
}

}  // namespace

void UserCacheManager::OnCreate() {
    if (CheckInstance()) m_self_data = AssetObjectList::Take<CacheManagerObject>();
}

void UserCacheManager::SetMapData(const std::u16string& _name, bool _escape_use, const std::u16string& _escape_map_name,
                                  int _escape_location_index) {
    const LoadDataManager& load = *LoadDataManager::Instance();
    m_map_name = _name;
    m_map_id = load.Map_GetIDFromRes(_name);
    m_map_data_p = load.Map_GetIndexFromRes(_name);
    // Uses the index stored by the line above, so the order of the two matters.
    m_map_type = load.Map_GetType(m_map_data_p);
    m_escapeUse = _escape_use;
    m_escapeMapName = _escape_map_name;
    m_escapeLocationIndex = _escape_location_index;
}

void UserCacheManager::SetEncntTbl(int _list_p, int _tbl_p, bool _rogue_boss) {
    m_encnt_list_p = _list_p;
    m_encnt_tbl_p = _tbl_p;
    m_encnt_rogue_boss = _rogue_boss;
}

// Does nothing while lighting is off or has no post effect; the same holds for
// Light_SetShadowEnable.
void UserCacheManager::Light_ShadowRegister(Object& _root) {
    if (m_light_enable && m_light_post) m_light_post->Shadow_Add(_root);
}

void UserCacheManager::Light_SetShadowEnable(Object& _root, bool _enable) {
    if (m_light_enable && m_light_post) m_light_post->Shadow_SetEnable(_root, _enable);
}

void UserCacheManager::AllRelease() {
    MapData_Release();
    NPCTemplate_Release();
    UICanvas_AllRelease();
}

// The generated floor in m_tile_map_data stays, so returning to it with the same seed does not
// generate it again.
void UserCacheManager::MapData_Release() {
    m_map_data = nullptr;
    m_map_data_name.clear();
}

// An ordinary map is kept until another name is asked for. A generated one gets a new
// MapDataObject on each call, though its tile map may be reused.
std::shared_ptr<MapDataObject> UserCacheManager::GetMapData(const std::u16string& _name, bool _rogue_next) {
    SaveDataManager& save = *SaveDataManager::Instance();
    m_rogue_like_create = false;
    if (_name == ROGUE_LIKE_RES) {
        // The run has to be set up first, because CreateRogueFloor reads its level, seed and tile
        // set from the save.
        m_rogue_like_create = save.Rogue_Setup(_rogue_next);
        CreateRogueFloor();
    } else {
        // Asking for an ordinary map while a run is enabled reverts the run.
        if (save.Rogue_IsEnable()) save.Rogue_Revert();
        if (!m_map_data || m_map_data_name != _name)
            m_map_data = Assets::Get<MapDataObject>(MAP_DATA_PATH + Utf8(_name));
    }
    m_map_data_name = _name;
    return m_map_data;
}

/// Generates the dungeon floor. The run stores the seed, so loading a save gives the same floor again.
void UserCacheManager::CreateRogueFloor() {
    const SaveDataManager& save = *SaveDataManager::Instance();
    const bool is_bottom = save.Rogue_GetLevel() == ROGUE_LAST_LEVEL;
    // The last level has a tile set of its own, which replaces the one stored in the run.
    const int tile_set = is_bottom ? LoadDataManager::Instance()->AM_Tile_GetBottomID() : save.Rogue_GetTileSetID();
    // A reference, so that assigning to it below also updates the kept floor.
    std::shared_ptr<FieldTileMapSerializeData>& floor = m_tile_map_data.m_auto_mapping_tile_map;
    // Only the seed is compared. A floor that differs in range, tile set or boss must therefore
    // have another seed, or the old layout is used.
    if (!floor || m_rogue_seed != save.Rogue_GetSeed()) {
        m_rogue_seed = save.Rogue_GetSeed();
        floor =
            AutoMappingController::Create(save.Rogue_GetMapRangeID(), tile_set, m_rogue_seed, save.Rogue_CheckBoss());
    }
    m_map_data = std::make_shared<MapDataObject>();
    m_map_data->m_tile_set = AutoMappingController::GetTileSet(tile_set);
    m_map_data->m_tile_map = floor;
    // A generated map has no stored data to name its events, so both are switched on here and
    // point to the fixed script labels.
    m_map_data->m_init_evt_use = m_map_data->m_start_evt_use = true;
    m_map_data->m_init_evt = {ROGUE_EVT_FILE, ROGUE_EVT_INIT};
    m_map_data->m_start_evt = {ROGUE_EVT_FILE, ROGUE_EVT_START};
}

std::shared_ptr<MapDataNPCTemplate> UserCacheManager::NPCTemplate_Get() {
    if (!m_npc_template) m_npc_template = Assets::Get<MapDataNPCTemplate>(NPC_TEMPLATE);
    return m_npc_template;
}

// Loads a screen's template on first use and keeps it: number 3 is "Prefabs/Canvas/canvas_item".
// The number without a screen and numbers past the table give null.
std::shared_ptr<Template> UserCacheManager::UICanvas_Get(eUICanvas _e) {
    const auto p = static_cast<size_t>(_e);
    if (p >= std::size(UI_CANVAS) || !*UI_CANVAS[p]) return nullptr;
    if (!m_ui_canvas[p]) {
        m_ui_canvas[p] = Assets::Get<LoadTemplateOnly>(std::string("Prefabs/Canvas/canvas_") + UI_CANVAS[p]);
    }
    return m_ui_canvas[p] ? m_ui_canvas[p]->m_obj : nullptr;
}

// Clearing the entry makes the next UICanvas_Get fetch the screen again.
void UserCacheManager::UICanvas_Release(int _p) { m_ui_canvas.at(static_cast<size_t>(_p)) = nullptr; }

// Here true means the background, whereas in BtlBG_Get true means the foreground.
void UserCacheManager::BtlBG_Load(int _num, bool _is_bg) {
    CachedAsset<Sprite>& picture = _is_bg ? m_btl_bg_bg : m_btl_bg_fg;
    const std::string address = Numbered(_is_bg ? "Texture_btl_bg_" : "Texture_btl_fg_", _num);
    // Load drops the picture it holds, so asking again for the same address must not restart it.
    if (!picture.IsWanted(address)) picture.Load(address);
}

std::shared_ptr<Sprite> UserCacheManager::BtlBG_Get(bool _is_fg) const {
    return _is_fg ? m_btl_bg_fg.Get() : m_btl_bg_bg.Get();
}

// Returns the whole sheet that contains the icon. The caller still has to pick the icon's place
// within it.
std::shared_ptr<Texture> UserCacheManager::GetUtilIcon(int _id, eIconType _e) const {
    const int sheet = _id / ICONS_A_SHEET;
    switch (_e) {
        case eIconType::Skl:
            return At(m_self_data->m_util_skl_icons, sheet);
        case eIconType::Quartz:
            return At(m_self_data->m_util_quartz_icons, sheet);
        case eIconType::Other:
            return At(m_self_data->m_util_other_icons, sheet);
    }
    return nullptr;
}

std::shared_ptr<Sprite> UserCacheManager::GetElemIcon(Util_Game::eElem _e) const {
    return At(m_self_data->m_elem_icons, static_cast<int>(_e));
}
std::shared_ptr<Sprite> UserCacheManager::GetElemFrame(Util_Game::eElem _e) const {
    return At(m_self_data->m_elem_frames, static_cast<int>(_e));
}
std::shared_ptr<Sprite> UserCacheManager::GetChrFace(int _id) const { return At(m_self_data->m_chr_faces, _id); }
std::shared_ptr<Sprite> UserCacheManager::GetChrEquipFace(int _id) const {
    return At(m_self_data->m_chr_equip_faces, _id);
}
std::shared_ptr<Sprite> UserCacheManager::GetBuffIcon(Util_Game::eBuf _e) const {
    // The list has its own order, so the buff's number is translated by GetIconP first.
    return At(m_self_data->m_buff_icons, eBuf_Ext::GetIconP(_e));
}
std::shared_ptr<Sprite> UserCacheManager::GetSortChecker(int _p) const { return At(m_self_data->m_sort_imgs, _p); }

// Chooses the row and also stores it, so a second call with the same result returns false. If
// nothing is chosen, the stored row and its picture stay as they are.
bool UserCacheManager::MenuBG_IsNeedLoad(eRider _rider) {
    const int row = ChooseMenuBG(_rider);
    if (row == MENU_BG_NONE) return false;
    return std::exchange(m_menu_bg_p, row) != row;
}

// The first source with an answer wins: the rider, the map's own row, the encounter area under the
// leader, and last the height of the ground.
int UserCacheManager::ChooseMenuBG(eRider _rider) const {
    if (_rider == eRider::Ruro) return MENU_BG_SKY;
    const LoadDataManager& load = *LoadDataManager::Instance();
    int row = load.Map_GetMenuID(m_map_data_p);
    if (row != MENU_BG_NONE) return row;
    const CharacterManager& chr = *CharacterManager::Instance();
    const Rect leader = chr.GetMainCollRect();
    const auto is_below = [&leader](const EncountController& area) { return area.IsOverlap(leader); };
    const EncountController* area = chr.Encnt_GetList().At(chr.Encnt_GetList().Find(is_below));
    // A leader who stands in no area gives no row, and the search goes on to the ground.
    row = area ? load.Encnt_List_GetMenuBG(area->GetCtrlP()) : MENU_BG_NONE;
    const FieldTileMap* map = FieldTileMap::Instance();
    // The ground can be tested only with a tile map and a player on it; otherwise the result so
    // far is returned.
    if (row != MENU_BG_NONE || !map || !chr.MainPlayer_GetTransform()) return row;
    const int step = map->GetStep(chr.MainPlayer_GetTransform()->Place.World().xy());
    // Steps from STEP_KAIGAN up show the sea.
    return step >= FieldTileMapSerializeData::STEP_KAIGAN ? MENU_BG_SEA : MENU_BG_NONE;
}

// Works from the row that MenuBG_IsNeedLoad stored, so that has to be called first. Without a row
// the old picture is dropped.
void UserCacheManager::MenuBG_Load() {
    if (m_menu_bg_p == MENU_BG_NONE) {
        m_menu_bg.Release();
    } else {
        m_menu_bg.Load(Numbered("Texture_menu_bg_", LoadDataManager::Instance()->MenuBG_GetImg(m_menu_bg_p)));
    }
}

void UserCacheManager::MenuBG_Release() {
    // Forgetting the row matters as much as dropping the picture: otherwise MenuBG_IsNeedLoad
    // would find the same row unchanged and nothing would load it again.
    m_menu_bg_p = MENU_BG_NONE;
    m_menu_bg.Release();
}

// Takes the address from the effect table. Unlike BtlBG_Load it does not check IsWanted, so each
// call starts the load anew.
void UserCacheManager::EncntEff_Load() {
    m_encnt_eff.Load(Utf8(LoadDataManager::Instance()->Eff_GetPrefabName(ConstantName::EFF_ENCNT)));
}
