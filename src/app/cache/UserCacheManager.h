#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "app/cache/CachedAsset.h"
#include "field/chara/CharaEnums.h"
#include "field/map/data/FieldTileMapObject.h"
#include "masterdata/MasterEnums.h"
#include "platform/object/Types.h"

class CacheManagerObject;
class LoadTemplateOnly;
class PostEffectLight;
class Sprite;
class Template;
class Texture;
enum class eRider : int;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}
namespace Use_Tools_MapTool {
class MapDataObject;
class MapDataNPCTemplate;
}  // namespace Use_Tools_MapTool
namespace Util_Game {
enum class eBuf;
enum class eElem;
}  // namespace Util_Game

/// Holds the values that field, menu and battle pass to each other, and the assets that they share.
/// The values are static and keep their contents until they are written again.
/// Most assets have three functions: IsNeedLoad, Load and a getter, which returns null until the asset is loaded.
class UserCacheManager : public SingletonBehaviour<UserCacheManager> {
public:
    // The current map

    static inline std::u16string m_map_name;  ///< ROGUE_LIKE_RES on a dungeon floor
    static inline int m_map_id = 0, m_map_data_p = 0;
    static inline eMap_Type m_map_type = eMap_Type::Town;
    static inline bool m_escapeUse = false;  ///< the escape command's destination follows
    static inline std::u16string m_escapeMapName;
    static inline int m_escapeLocationIndex = -1;
    static void SetMapData(const std::u16string& _name, bool _escape_use, const std::u16string& _escape_map_name,
                           int _escape_location_index);

    // From the field to a battle and back

    static inline Vec3 m_playerPrevPosition;
    static inline ePlayDir m_playerPrevDirection = ePlayDir::Down;
    static inline int m_encnt_list_p = 0;  ///< area row, -1 for a battle of a script or chest
    static inline int m_encnt_tbl_p = 0;   ///< encounter row, -1 for none
    static inline std::array<int, 5> m_encnt_eny_ids = {-1, -1, -1, -1, -1};
    static inline bool m_encnt_eny_id_use = false;  ///< the next battle has the same enemies
    static inline bool m_encnt_rogue_boss = false;
    bool m_now_encnt_proc = false;  ///< the field is changing to a battle; not static, so that it ends with the program
    static void SetEncntTbl(int _list_p, int _tbl_p, bool _rogue_boss);

    // The field's darkness

    static inline bool m_light_enable = false;
    static inline Ref<PostEffectLight> m_light_post;
    static void Light_ShadowRegister(Object& _root);
    static void Light_SetShadowEnable(Object& _root, bool _enable);

    /// Releases the maps and menu screens. Everything else stays until it is replaced.
    void AllRelease();

    // Maps

    static constexpr const char16_t* ROGUE_LIKE_RES = u"R_ローグライク";
    static constexpr const char* MAP_DATA_PATH = "MapData/";
    std::shared_ptr<Use_Tools_MapTool::MapDataObject> GetMap() const { return m_map_data; }
    /// Returns a map's data, or null for an unknown map. The dungeon's name gives the run's current floor, or with
    /// `_rogue_next` the next one; any other name ends the run.
    std::shared_ptr<Use_Tools_MapTool::MapDataObject> GetMapData(const std::u16string& _name, bool _rogue_next);
    bool m_rogue_like_create = false;  ///< the last GetMapData began a new floor
    /// Returns the data for the field's tile map.
    FieldTileMapObject& GetMapData() { return m_tile_map_data; }
    void MapData_Release();
    std::shared_ptr<Use_Tools_MapTool::MapDataNPCTemplate> NPCTemplate_Get();
    void NPCTemplate_Release() { m_npc_template = nullptr; }

    // Menu screens

    enum class eUICanvas {
        Status = 0,
        Config = 1,
        Eqp = 2,
        Item = 3,
        Save = 4,
        Skl = 5,
        Help = 6,
        Story = 7,
        Monster = 8,
        Quartz = 9,
        Psv = 10,
        Shop = 12,
        QuartzEquip = 13,
        QuartzEnforce = 14,
        EqpEnforce = 15,
        Top = 16,
        Gacha = 17
    };
    std::shared_ptr<Template> UICanvas_Get(eUICanvas _e);
    void UICanvas_Release(int _p);
    void UICanvas_AllRelease() { m_ui_canvas = {}; }

    // Battle pictures

    void BtlBG_Load(int _num, bool _is_bg);
    bool BtlBG_IsLoading() const { return !m_btl_bg_bg.IsFinished() || !m_btl_bg_fg.IsFinished(); }
    std::shared_ptr<Sprite> BtlBG_Get(bool _is_fg) const;

    // Fixed pictures; null for an index outside their table

    enum class eIconType { Skl = 0, Quartz = 1, Other = 2 };
    static constexpr int ICONS_A_SHEET = 64;
    /// Returns the sheet that holds the icon.
    std::shared_ptr<Texture> GetUtilIcon(int _id, eIconType _e) const;
    std::shared_ptr<Sprite> GetElemIcon(Util_Game::eElem _e) const;
    std::shared_ptr<Sprite> GetElemFrame(Util_Game::eElem _e) const;
    std::shared_ptr<Sprite> GetChrFace(int _id) const;
    std::shared_ptr<Sprite> GetChrEquipFace(int _id) const;
    std::shared_ptr<Sprite> GetBuffIcon(Util_Game::eBuf _e) const;
    std::shared_ptr<Sprite> GetSortChecker_Yellow() const { return GetSortChecker(0); }
    std::shared_ptr<Sprite> GetSortChecker_None() const { return GetSortChecker(1); }
    std::shared_ptr<Sprite> GetSortChecker_Red() const { return GetSortChecker(2); }
    /// Returns the shared pictures, including the icons of the controller's buttons.
    const CacheManagerObject& GetSelfData() const { return *m_self_data; }

    // Frame animations

    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;
    using XmlAnimByName = std::map<std::string, XmlAnim>;  ///< by address

    // The party's animations on the field, by rank. Only some characters have one.
    bool PartyXmls_IsNeedLoad() const;
    void PartyXmls_Load();
    XmlAnim PartyXmls_Get(int _order) const;
    XmlAnim PartyXmls_Get_AtID(int _chr_id) const;
    // The first characters' animations, for the save slots
    bool PartySaveXmls_IsNeedLoad() const;
    void PartySaveXmls_Load();
    XmlAnim PartySaveXmls_Get(int _chr_id) const;
    // Shared by the party
    bool PartyUtilXml_IsNeedLoad() const { return !m_party_util_xml.IsFinished(); }
    void PartyUtilXml_Load();
    XmlAnim PartyUtilXml_GetXml() const { return m_party_util_xml.Get(); }
    // Emotion balloons and vehicles, which the field loads by these names and registers
    bool EmoXml_IsNeedLoad() const;
    std::vector<std::string> EmoXml_GetToLoadNames() const;
    void EmoXml_Register(const XmlAnimByName& _xmls);
    XmlAnim EmoXml_GetXml(int _p) const;
    bool Rider_CheckNeedsLoad() const;
    std::vector<std::string> Rider_GetToLoadNames() const;
    void Rider_Register(const XmlAnimByName& _xmls);
    XmlAnim Rider_GetXml(eRider _e, int _p) const;
    // The party in the menu
    bool MenuXml_IsNeedLoad() const { return !m_menu_xml.IsFinished(); }
    void MenuXml_Load();
    bool MenuXml_IsLoadFinish() const { return m_menu_xml.IsFinished(); }
    XmlAnim MenuXml_Get() const { return m_menu_xml.Get(); }

    // The picture behind the menu, which depends on where the party stands

    /// Chooses the background. Returns false if it is unchanged, or if the place has none.
    bool MenuBG_IsNeedLoad(eRider _rider);
    void MenuBG_Load();
    bool MenuBG_IsFinish() const { return m_menu_bg_p == MENU_BG_NONE || m_menu_bg.IsFinished(); }
    std::shared_ptr<Sprite> MenuBG_GetSprite() const { return m_menu_bg.Get(); }
    /// Returns the background's row, or -1.
    int MenuBG_GetP() const { return m_menu_bg_p; }
    void MenuBG_Release();

    // The effect that announces an encounter

    bool EncntEff_IsNeedLoad() const { return !m_encnt_eff.IsFinished(); }
    void EncntEff_Load();
    std::shared_ptr<Template> EncntEff_GetObj() const { return m_encnt_eff.Get(); }

protected:
    void OnCreate() override;

private:
    using XmlAnimCache = CachedAsset<Tw_XmlAnim::Tw_XmlAnim_Data>;
    static constexpr int MENU_BG_NONE = -1;

    void CreateRogueFloor();
    std::shared_ptr<Sprite> GetSortChecker(int _p) const;
    int ChooseMenuBG(eRider _rider) const;

    std::shared_ptr<CacheManagerObject> m_self_data;
    std::shared_ptr<Use_Tools_MapTool::MapDataObject> m_map_data;
    std::u16string m_map_data_name;
    FieldTileMapObject m_tile_map_data;
    int m_rogue_seed = 0;  // of the floor in memory
    std::shared_ptr<Use_Tools_MapTool::MapDataNPCTemplate> m_npc_template;
    std::array<std::shared_ptr<LoadTemplateOnly>, 20> m_ui_canvas;

    CachedAsset<Sprite> m_btl_bg_bg, m_btl_bg_fg;

    std::array<XmlAnimCache, 12> m_party_xmls;
    std::array<XmlAnimCache, 4> m_save_party_xmls;
    XmlAnimCache m_party_util_xml, m_menu_xml;
    std::array<XmlAnim, 9> m_emo_xmls;
    XmlAnim m_rider_ruro;
    std::array<XmlAnim, 4> m_rider_didoze;

    CachedAsset<Sprite> m_menu_bg;
    int m_menu_bg_p = MENU_BG_NONE;
    CachedAsset<Template> m_encnt_eff;
};
