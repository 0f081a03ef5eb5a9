/*
 * Builds a small made-up map project in memory, runs the CompileMaps step on it and checks either
 * the map data that comes out or the messages that stop the build. All tests but the last start
 * from the sources of Yard(). The fixture compiles them unchanged, writes the result to a test
 * folder and loads it back through Assets, so its tests see compiler and reader together. The
 * tests of mistakes spoil a fresh copy by plain text replacement and look at the error list alone,
 * so the source texts and the search strings must be edited together.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TestFolder.h"
#include "field/map/data/FieldTileMapSerializeData.h"
#include "field/map/data/MapDataNPCTemplate.h"
#include "gamedata/GroupAddresses.h"
#include "gamedata/PngSize.h"
#include "platform/asset/Assets.h"
#include "platform/device/Log.h"
#include "platform/draw/Texture.h"
#include "platform/tilemap/TileSet.h"

using namespace Use_Tools_MapTool;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

constexpr const char* SCRIPTS =
    "file ev_t\nevent INIT\n  EV_MAP_CHANGE_2 \"yard\" 7\n  EV_C_ACTIVE_ON_2 1 2\n  EV_FINISH\nevent TALK\n  "
    "EV_FINISH\n";

// With 16 columns, tile 17 is the second tile of the second row, while tile 8 opens the right half
// of the first row. The compiler numbers the two halves separately, so both ways of counting are
// covered.
constexpr const char* TILES = R"(<tileset tilewidth="24" tileheight="24" columns="16"><image source="set.png"/>
 <tile id="17"><properties><property name="coll" value="Wall"/></properties></tile>
 <tile id="8"><animation><frame tileid="8" duration="1"/><frame tileid="25" duration="1"/></animation></tile>
</tileset>)";

// Uses the same picture as the other set but describes no tile. In the yard its tiles count from
// 33 on.
constexpr const char* STEPS =
    R"(<tileset tilewidth="24" tileheight="24" columns="16"><image source="set.png"/></tileset>)";

// A map of 4 by 3 cells of 24 pixels. The tile numbers 1 to 32 belong to set.tsx, those from 33 on
// to steps.tsx, and 0 is an empty cell: 18 is tile 17 of the first set, 42 is tile 9 of the
// second. Objects are placed in pixels, so x=36 y=60 is cell (1, 2). Tests replace the first match
// of a text and some expect line numbers counted from here, such as 22 for object 3, so a new line
// shifts their results.
constexpr const char* YARD =
    R"(<map orientation="orthogonal" renderorder="right-down" width="4" height="3" tilewidth="24" tileheight="24" infinite="0">
 <properties>
  <property name="init_evt" value="ev_t INIT"/><property name="anim_speed" value="6"/>
  <property name="esc_map_name" value="yard"/><property name="esc_locat_index" value="2"/>
 </properties>
 <tileset firstgid="1" source="set.tsx"/><tileset firstgid="33" source="steps.tsx"/>
 <layer name="ground"><data encoding="csv">
1,1,1,1,
1,18,9,0,
0,0,0,26
</data></layer>
 <layer name="roofs" visible="0">
  <properties><property name="LayerType" value="Overlay"/><property name="SortingOrder" value="3"/></properties>
  <data encoding="csv">0,0,0,0,0,0,0,0,0,0,0,2</data>
 </layer>
 <layer name="steps"><data encoding="csv">0,33,41,42,0,0,0,0,0,0,0,38</data></layer>
 <objectgroup name="locations">
  <object id="1" x="36" y="60"><properties><property name="self_number" value="7"/></properties><point/></object>
  <object id="2" x="12" y="36"><properties><property name="self_number" value="2"/><property name="direction" value="Up_Left"/></properties><point/></object>
 </objectgroup>
 <objectgroup name="warps">
  <object id="3" name="door" x="48" y="0" width="48" height="24"><properties>
   <property name="goto_map_name" value="yard"/><property name="goto_locat_number" value="7"/>
   <property name="enable_flag" value="-FLG_SEEN"/><property name="icn_add" value="0 -0.5"/>
  </properties></object>
 </objectgroup>
 <objectgroup name="events">
  <object id="4" x="6" y="12" width="48" height="30"><properties>
   <property name="res_data" value="ev_t TALK"/><property name="flag_data" value="And 3 -FLG_SEEN"/>
  </properties></object>
  <object id="5" x="80" y="50"><properties><property name="res_data" value="ev_t INIT"/></properties><point/></object>
 </objectgroup>
 <objectgroup name="npcs">
  <object id="6" name="giant" x="24" y="0" width="48" height="48"><properties>
   <property name="self_id" value="1"/>
   <property name="anim.res_name" value="XmlAnim_4_man"/><property name="move.speed" value="0.4"/>
   <property name="event.res_data" value="ev_t TALK"/><property name="event.coll_rect" value="0 -1 3 1"/>
   <property name="shadow_scale" value="2 2 1"/>
  </properties></object>
  <object id="7" x="72" y="48" width="24" height="24"><properties>
   <property name="self_id" value="2"/><property name="template_id" value="9"/>
  </properties></object>
 </objectgroup>
 <objectgroup name="moves">
  <object id="8" x="0" y="24" width="72" height="48"><properties><property name="npc" type="object" value="6"/></properties></object>
  <object id="9" x="84" y="60"><properties><property name="npc" type="object" value="7"/></properties><polyline points="0,0 -48,0 -48,-24"/></object>
  <object id="10" x="84" y="36"><properties><property name="npc" type="object" value="6"/></properties><point/></object>
 </objectgroup>
</map>)";

// Object 7 of the yard refers to NPC 9 through its template_id. The scale here differs from 1 1,
// which lets a test tell whether a template passes it on.
constexpr const char* TEMPLATES = R"(<map orientation="orthogonal" width="2" height="2" tilewidth="24" tileheight="24">
 <objectgroup name="npcs"><object id="1" x="0" y="0" width="24" height="24"><properties>
  <property name="self_id" value="9"/><property name="anim.res_name" value="XmlAnim_4_man"/>
  <property name="use_anim_ctrl" value="true"/><property name="scale" value="2 2"/>
 </properties></object></objectgroup>
</map>)";

/// The sources of a build, which a test can change before it compiles the maps.
class MapSources {
public:
    // Appends without looking for an earlier file of the same name. Change finds just the first
    // one in a folder, so a name should be added once.
    void Add(const std::string& folder, const std::string& name, const std::string& text) {
        m_folders[folder].push_back({"data/" + folder + "/" + name, name, text});
    }
    // Takes the files that lie directly in the folder, in whatever order the file system gives
    // them. The iterator doesn't descend, so a nested folder needs a call of its own. Binary mode
    // keeps pictures and line ends byte for byte.
    void AddFolderOfSample(const std::string& folder) {
        for (const auto& entry : std::filesystem::directory_iterator(SourceFolder() / "data" / folder)) {
            std::ifstream file(entry.path(), std::ios::binary);
            Add(folder, entry.path().filename(), {std::istreambuf_iterator<char>(file), {}});
        }
    }
    /// Replaces the first `from` in a file.
    void Change(const std::string& name, const std::string& from, const std::string& to) {
        // Looks through each folder, so a name that two folders share is changed in both. A name
        // found nowhere changes nothing, while a `from` that the file lacks makes replace throw
        // std::out_of_range and so fails the test.
        for (auto& [folder, files] : m_folders) {
            const auto file = std::ranges::find(files, name, &SourceFile::Name);
            if (file != files.end()) file->Text.replace(file->Text.find(from), from.size(), to);
        }
    }
    // Starts a new Compilation each time, so the same sources can be compiled, changed and
    // compiled again.
    Compilation Compile() const {
        Compilation work;
        for (const auto& [folder, files] : m_folders) work.Read(folder, files);
        // Runs this one step alone, so Errors() holds no complaints from the other compilers in
        // the list.
        std::ranges::find(Compiler::All(), "CompileMaps", &Compiler::Name)->Run(work);
        return work;
    }

private:
    // The key is the path of the folder below data. Compile reads the folders in the alphabetical
    // order of this map, and the files of each in the order they were added.
    std::map<std::string, std::vector<SourceFile>> m_folders;
};

MapSources Yard() {
    std::string picture = std::string(PngSize::SIGNATURE) + std::string(16, '\0');  // the head of one of 16 x 2 tiles
    // A PNG keeps its width in the bytes 16 to 19 and its height in 20 to 23, high byte first:
    // 0x0180 is 384, or 16 tiles of 24, and 48 is 2 tiles. No pixels follow, so the picture has a
    // size but can't be drawn.
    picture[18] = 1, picture[19] = '\x80', picture[23] = 48;
    MapSources sources;
    sources.Add("scripts", "common.txt", "const FLG_SEEN 505\n");
    sources.Add("scripts", "ev_t.txt", SCRIPTS);
    // With a single action, 0 is the one valid action number of this sheet.
    sources.Add("groups/XmlAnim_4", "man.xml", "<xmlanim><action/></xmlanim>");
    sources.Add("groups/Effects", "wind.xml", "<spriteanim><action/></spriteanim>");
    sources.Add("builtin/Interface/Field", "minimap_icons.png", picture);  // 12 whole cells
    // Two sprite names allow the shadow kinds 0 and 1.
    sources.Add("builtin/Prefabs/Field", "NpcSheet.xml", "<object><NPCController shadow_sprites='a b'/></object>");
    // As a tile picture the same head holds 32 tiles, numbered 0 to 31.
    sources.Add("maps", "set.png", picture);
    sources.Add("maps", "set.tsx", TILES);
    sources.Add("maps", "steps.tsx", STEPS);
    sources.Add("maps", "yard.tmx", YARD);
    sources.Add("maps", "NpcDataTemplate.tmx", TEMPLATES);
    return sources;
}

// Holds the yard as it is read back from the compiled data. Assets is reached through static calls
// and so shared between tests, which is why each test mounts its own folder and closes it again.
class CompiledYard : public testing::Test {
protected:
    void SetUp() override {
        const Compilation made = Yard().Compile();
        ASSERT_THAT(made.Errors(), IsEmpty());
        // These writes must come before the copy below: copy_file creates no folders, so Tiles has
        // to exist by then. The copy replaces the bare PNG head, which holds no image to decode.
        for (const auto& [path, bytes] : made.Written()) m_data.Write(path, {bytes.begin(), bytes.end()});
        // Any real picture will do.
        std::filesystem::copy_file(SourceFolder() / "data/groups/Effects/wind_Control.png",
                                   m_data.Root() / "Tiles/set.png", std::filesystem::copy_options::overwrite_existing);
        ASSERT_TRUE(Assets::Mount(m_data.Root()));
        m_map = Assets::Get<MapDataObject>("MapData/yard");
        // A fatal failure in SetUp skips the test body, so the tests can use the map and its tile
        // set without checking the pointers.
        ASSERT_TRUE(m_map && m_map->m_tile_set);
        // Catches data that loads but makes the reader complain, which the pointers wouldn't show.
        ASSERT_THAT(Log::Lines(), IsEmpty());
    }
    void TearDown() override { Assets::Close(); }

    TestFolder m_data;
    std::shared_ptr<MapDataObject> m_map;
};

TEST_F(CompiledYard, TilesGetTheProgramsNumbers) {
    const FieldTileMapSerializeData& tiles = *m_map->m_tile_map;
    // Ground and roofs are the two drawn layers. The steps layer isn't among them, since it goes
    // to m_tiles_step.
    ASSERT_EQ(tiles.TileData.size(), 2u);
    // A tile in the left 8 columns becomes row * 8 + column, one in the right 8 becomes 256 + row
    // * 8 + column - 8. So 18 in the map is tile 17, at row 1 and column 1, and is stored as 9; 9
    // is tile 8, stored as 256; 26 is tile 25, stored as 256 + 8 + 1 = 265. Empty cells become -1.
    EXPECT_THAT(tiles.TileData[0].Cells(12), ElementsAre(0, 0, 0, 0, 0, 9, 256, -1, -1, -1, -1, 265));
    // Steps keep their plain number within their own set: 33, 41, 42 and 38 less 33 give 0, 8, 9
    // and 5. An empty cell becomes 4 here, not -1.
    EXPECT_THAT(tiles.m_tiles_step, ElementsAre(4, 0, 8, 9, 4, 4, 4, 4, 4, 4, 4, 5));
    EXPECT_EQ(tiles.m_anim_speed, 6);
    const TileLayer& roofs = tiles.TileData[1];
    EXPECT_EQ(std::tie(roofs.Visible, roofs.LayerType, roofs.SortingOrder),
              std::tuple(false, TileLayerType::Overlay, 3));
    // The tile set uses the same new numbers as the cells: 9 is tile 17 with its wall, and the
    // second frame of 256 is tile 25, now 265.
    EXPECT_EQ(m_map->m_tile_set->Coll(9), TileColl::Wall);
    EXPECT_EQ(m_map->m_tile_set->Frame(256, 1), 265);
    EXPECT_EQ(m_map->m_tile_set->TileHeight(), 24);
}

TEST_F(CompiledYard, PlacesComeFromWhatIsDrawn) {
    EXPECT_TRUE(m_map->m_init_evt_use && m_map->m_esc_use && !m_map->m_start_evt_use);
    // Despite its name, m_file_name holds the event INIT and not the script file ev_t.
    EXPECT_EQ(m_map->m_init_evt.m_file_name, u"INIT");
    // Number 2 comes first although the map draws number 7 before it, so an index here doesn't
    // follow the order of drawing. Its point at x=12 y=36 lies at 0.5 and 1.5 cells, rounded down
    // to (0, 1).
    const MapDataLocation& first = m_map->m_locat_datas.at(0);
    EXPECT_EQ(std::tie(first.m_self_number, first.m_pos_x, first.m_pos_y, first.m_direction),
              std::tuple(2, 0, 1, ePlayDir::Up_Left));

    const MapDataWarp& warp = m_map->m_warp_datas.at(0);
    // A warp covers whole cells: 48 and 0 pixels give column 2 and row 0, and 48 by 24 pixels give
    // 2 cells by 1.
    EXPECT_EQ(warp.m_coll_rect, (CellRect{2, 0, 2, 1}));
    // The minus before FLG_SEEN becomes the sign of its number, 505 in common.txt. The map sets no
    // icn_id, so 6 is what a warp gets by default.
    EXPECT_EQ(std::tie(warp.m_enable_flag, warp.m_icn_id, warp.m_icn_add), std::tuple(-505, 6, Vec2{0, -0.5f}));

    const MapDataEvent &area = m_map->m_evt_datas.at(0), &point = m_map->m_evt_datas.at(1);
    // An event area may lie off the grid. Its middle is at 30 / 24 = 1.25, which is 0.25 left of
    // the middle of cell 1, and its lower edge at 42 / 24 = 1.75 is 0.25 above the lower edge of
    // that cell. The size is 48 / 24 = 2 by 30 / 24 = 1.25.
    EXPECT_EQ(std::tie(area.m_pos_x, area.m_pos_y, area.m_coll_rect), std::tuple(1, 1, Rect{-0.25f, 0.25f, 2, 1.25f}));
    FlagChecker condition;
    condition.Register(FlagChecker::eCheckType::And, {3, -505});
    EXPECT_EQ(area.m_flag_data, condition);
    EXPECT_TRUE(area.m_coll_enable && area.m_flag_enable && !area.m_use_skip_flag);
    // A point has no area, so its collision stays off. 80 / 24 and 50 / 24 are rounded down to 3
    // and 2.
    EXPECT_EQ(std::tie(point.m_pos_x, point.m_pos_y, point.m_coll_enable), std::tuple(3, 2, false));
}

TEST_F(CompiledYard, NpcsGetTheirMovesTriggersAndTemplates) {
    const MapDataNPC& giant = m_map->m_npc_datas.at(0);
    EXPECT_EQ(std::tie(giant.m_pos_x, giant.m_pos_y, giant.m_coll_rect), std::tuple(-2, 1, CellRect{0, 0, 2, 2}));
    // The sub position comes from object 10, a point in the moves layer that refers to the giant:
    // 84 / 24 = 3.5 and 36 / 24 = 1.5, rounded down.
    EXPECT_EQ(std::tie(giant.m_use_sub_pos, giant.m_sub_pos_x, giant.m_sub_pos_y), std::tuple(true, 3, 1));
    // No map property may set m_enable, the compiler turns it on itself. The shadow_scale of the
    // giant clears m_shadow_default, which stays true for the walker.
    EXPECT_TRUE(giant.m_move_ctrl.m_enable && giant.m_use_event && !giant.m_shadow_default && !giant.m_use_template);
    // Object 8 starts at (0, 24) and measures 72 by 48 pixels, which makes 3 by 2 cells from row 1
    // on.
    EXPECT_THAT(giant.m_move_ctrl.m_can_move_rects, ElementsAre(CellRect{0, 1, 3, 2}));
    EXPECT_EQ(giant.m_move_ctrl.m_speed, 0.4f);
    const MapDataEvent& talk = giant.m_event_data;
    // event.coll_rect is already in cells and is taken as it stands, in place of the giant's own
    // rectangle.
    EXPECT_EQ(std::tie(talk.m_coll_enable, talk.m_coll_use_self_rect, talk.m_coll_rect),
              std::tuple(true, false, Rect{0, -1, 3, 1}));

    // A copy, so that CopyTemplateData fills in this NPC and not the one in the loaded map.
    MapDataNPC walker = m_map->m_npc_datas.at(1);
    EXPECT_TRUE(walker.m_use_template && !walker.m_use_event && walker.m_shadow_default);
    Assets::Get<MapDataNPCTemplate>("MapDataTemplate/NpcDataTemplate")->CopyTemplateData(walker, walker.m_template_id);
    EXPECT_EQ(walker.m_anim_ctrl.m_res_name, u"XmlAnim_4_man");
    EXPECT_EQ(walker.m_scale, (Vec2{1, 1})) << "the template does not lend its scale";
    EXPECT_EQ(walker.m_move_ctrl.m_move_type, eNPC_AutoMoveType::Fixed);
    // The points of the polyline are offsets from the object at (84, 60). They give (84, 60), (36,
    // 60) and (36, 36), which lie in the cells (3, 2), (1, 2) and (1, 1).
    EXPECT_THAT(walker.m_move_ctrl.m_fix_roots_x, ElementsAre(3, 1, 1));
    EXPECT_THAT(walker.m_move_ctrl.m_fix_roots_y, ElementsAre(2, 2, 1));
}

// One mistake: the first From in File becomes To, and the build must answer with Message.
struct Broken {
    std::string File, From, To, Message;
};

TEST(CompileMaps, EachMistakeStopsTheBuildWithItsPlace) {
    // The ids 100 to 130 make 31 NPCs, one more than a map may have, so the message names the last
    // of them.
    std::string bridges;
    for (int id = 100; id <= 130; ++id) {
        bridges += "<object id=\"" + std::to_string(id) + R"(" width="24" height="24"><properties>)" +
                   R"(<property name="coll_map_through" value="true"/><property name="self_id" value=")" +
                   std::to_string(id) + R"("/></properties></object>)";
    }
    const std::string twin =
        R"(<object id="50" width="24" height="24"><properties><property name="self_id" value="3"/></properties></object>)";
    const std::string npcs = R"(<objectgroup name="npcs">)";
    const Broken CASES[] = {
        {"set.tsx", "tilewidth=\"24\"", "tilewidth=\"32\"", "tilewidth must be 24"},
        {"set.tsx", "set.png", "gone.png", "no PNG file gone.png"},
        {"set.tsx", "Wall", "Rock", ":2: tile 17: 'Rock' is no value for coll"},
        {"yard.tmx", "</map>", "", "the XML breaks off"},
        {"yard.tmx", "orthogonal", "isometric", "orientation must be orthogonal"},
        {"yard.tmx", "infinite=\"0\"", "infinite=\"1\"", "infinite must be 0"},
        {"yard.tmx", "csv", "base64", "layer ground: the tile layer format must be CSV"},
        {"yard.tmx", "1,18,", "1,2147483666,", "layer ground: the tile at (1, 1) is flipped"},
        {"yard.tmx", "1,18,", "1,40,", "the tile at (1, 1) is from the wrong tile set"},
        {"yard.tmx", "0,33,", "0,5,", "layer steps: the tile at (1, 0) is from the wrong tile set"},
        {"yard.tmx", "steps.tsx", "set.tsx", "set is a second one"},
        {"yard.tmx", "\"events\"", "\"traps\"", "layer traps: this file can have no such layer"},
        {"yard.tmx", "SortingOrder", "Depth", "layer roofs: there is no property Depth"},
        {"yard.tmx", "icn_add", "icon", ":22: object 3 (door): there is no property icon"},
        {"yard.tmx", "Up_Left", "North", "object 2: 'North' is no value for direction"},
        {"yard.tmx", "3 -FLG_SEEN", "3 -FLG_GONE", "object 4: 'And 3 -FLG_GONE' is no value for flag_data"},
        {"yard.tmx", "move.speed", "move.enable", "object 6 (giant): enable is never written"},
        {"yard.tmx", "x=\"48\" y=\"0\"", "x=\"50\" y=\"0\"", "object 3 (door): the rectangle must lie on the grid"},
        {"yard.tmx", "x=\"36\"", "x=\"136\"", "object 1: it lies outside the map"},
        {"yard.tmx", "\"self_number\" value=\"7\"", "\"self_number\" value=\"2\"", "location number 2 is used twice"},
        {"yard.tmx", "x=\"36\" y=\"60\"", "x=\"90\" y=\"20\"", "object 1: the location lies inside a warp"},
        {"yard.tmx", "\"object\" value=\"7\"", "\"object\" value=\"3\"", "object 9: its property npc must point"},
        {"yard.tmx", "\"object\" value=\"7\"", "\"object\" value=\"6\"",
         "object 6 (giant): an NPC has either areas or"},
        {"yard.tmx", "map_name\" value=\"yard", "map_name\" value=\"moon", ":1: there is no map 'moon'"},
        {"yard.tmx", "locat_number\" value=\"7", "locat_number\" value=\"8", "(door): the map yard has no location 8"},
        {"yard.tmx", "ev_t INIT", "ev_t START", "there is no script START in ev_t"},
        {"yard.tmx", "ev_t TALK", "ev_u TALK", "object 4: there is no script TALK in ev_u"},
        {"yard.tmx", "XmlAnim_4_man", "XmlAnim_4_elk", "object 6 (giant): data/groups has no XmlAnim_4_elk"},
        {"yard.tmx", "XmlAnim_4_man", "Effects_wind", "object 6 (giant): Effects_wind is no character sheet"},
        {"yard.tmx", "move.speed\" value=\"0.4", "anim.action_index\" value=\"1", "XmlAnim_4_man has no action 1"},
        {"yard.tmx", "icn_add\" value=\"0 -0.5", "icn_id\" value=\"12", "object 3 (door): there is no icon 12"},
        {"yard.tmx", "shadow_scale\" value=\"2 2 1", "shadow_img_kind\" value=\"2", "(giant): there is no shadow 2"},
        {"yard.tmx", "move.speed\" value=\"0.4", "event.emo_icon\" value=\"4", "(giant): there is no icon 4"},
        {"set.tsx", "tileid=\"25", "tileid=\"32", "the tile set set has no tile 32"},
        {"yard.tmx", "value=\"9\"", "value=\"8\"", "object 7: there is no NPC template 8"},
        {"yard.tmx", npcs, npcs + bridges, "object 130: a map has at most 30 pass-through NPCs"},
        {"yard.tmx", npcs, npcs + twin + twin, "object 50: another NPC has the self_id 3"},
        {"yard.tmx", "\"self_id\" value=\"2\"", "\"scale\" value=\"1 1\"", "object 7: the NPC needs a self_id"},
        {"ev_t.txt", "\" 7", "\" 1", ":3: the map yard has no location 1"},
        {"yard.tmx", "\"self_id\" value=\"2\"", "\"self_id\" value=\"4\"", "object 7: nobody sees this NPC"},
    };
    for (const auto& [file, from, to, message] : CASES) {
        MapSources sources = Yard();
        sources.Change(file, from, to);
        // A single matcher in ElementsAre demands exactly one message, so no mistake may bring a
        // second one in its wake.
        EXPECT_THAT(sources.Compile().Errors(), ElementsAre(AllOf(HasSubstr(file), HasSubstr(message))));
    }
    MapSources sources = Yard();
    // The points stay in the map but no longer count as locations. Other messages may come along,
    // hence Contains.
    sources.Change("yard.tmx", "\"locations\"", "\"moves\"");
    EXPECT_THAT(sources.Compile().Errors(), Contains(HasSubstr("the map has no location")));
    sources = Yard();
    sources.Change("ev_t.txt", "EV_C_ACTIVE_ON_2 1 2", "EV_C_ACTIVE_ON -1");
    EXPECT_THAT(sources.Compile().Errors(), IsEmpty()) << "-1 shows everybody";
}

TEST(CompileMaps, ATileSetCanTakeTheCollisionsOfAnother) {
    // Puts the property on the third line of the text, where the errors below are expected. The
    // number of columns follows the width of the picture.
    const auto with_layout_of = [](const std::string& name, const std::string& picture = "set.png") {
        return R"(<tileset tilewidth="24" tileheight="24" columns=")" + std::string(picture == "set.png" ? "16" : "8") +
               "\">\n <properties>\n  <property name=\"layout_of\" value=\"" + name + "\"/>\n </properties>" +
               R"(<image source=")" + picture + R"("/><tile id="1"><properties><property name="coll" value="Fence"/>)" +
               "</properties></tile></tileset>";
    };
    // Adds twin.tsx with the text under test, next to other.tsx, which itself takes its layout
    // from set and so allows a chain to be tried.
    const auto compile = [&](const std::string& twin) {
        MapSources sources = Yard();
        std::string small = std::string(PngSize::SIGNATURE) + std::string(16, '\0');  // 8 x 2 tiles
        // 0xC0 is 192, or 8 tiles of 24.
        small[19] = '\xC0', small[23] = 48;
        sources.Add("maps", "small.png", small);
        sources.Add("maps", "other.tsx", with_layout_of("set"));
        sources.Add("maps", "twin.tsx", twin);
        return sources.Compile();
    };
    const Compilation made = compile(with_layout_of("set"));
    ASSERT_THAT(made.Errors(), IsEmpty());
    const std::vector<uint8_t>& bytes = made.Written().at("Tiles/twin.xml");
    // Tile 1 has the twin's own fence. The wall of tile 17 comes from set under its new number 9,
    // while the animation of tile 8 doesn't come along.
    EXPECT_THAT(std::string(bytes.begin(), bytes.end()),
                AllOf(HasSubstr(R"(<tile id="1" coll="Fence" />)"), HasSubstr(R"(<tile id="9" coll="Wall" />)"),
                      testing::Not(HasSubstr("frames"))));

    // The set that lends its layout must exist, be a different one, borrow none itself and have a
    // picture of the same size.
    const std::pair<std::string, std::string> CASES[] = {
        {with_layout_of("gone"), "data/maps has no tile set gone"},
        {with_layout_of("twin"), "a tile set can't name itself"},
        {with_layout_of("other"), "other has its layout from set"},
        {with_layout_of("set", "small.png"), "set has a picture of another size"},
    };
    for (const auto& [twin, message] : CASES)
        EXPECT_THAT(compile(twin).Errors(), ElementsAre(HasSubstr("maps/twin.tsx:3: layout_of: " + message)));
}

TEST(CompileMaps, TablesMustFitTheMaps) {
    MapSources sample;
    for (const char* folder : {"maps", "master", "scripts", ADDRESSED_FOLDERS}) sample.AddFolderOfSample(folder);
    const Broken CASES[] = {
        {"MAP_DATA.tsv", "W00_", "W01_", "there is no map 'W01_"},
        {"TILE_SET.tsv", "Tiles/deep_rock", "Tiles/mine", "there is no tile set Tiles/mine"},
        {"WARP.tsv", "\t77\t0\t", "\t77\t9\t", "has no location 9"},
        {"TREASURE.tsv", "\t1\t16\t4\t", "\t1\t16\t400\t", "the chest lies outside the map T00_"},
    };
    for (const auto& [file, from, to, message] : CASES) {
        // Works on a copy, so that no change reaches the next case.
        MapSources sources = sample;
        sources.Change(file, from, to);
        // The first line holds the names of the columns, so `:2:` is the first row of the table.
        EXPECT_THAT(sources.Compile().Errors(), ElementsAre(AllOf(HasSubstr(file + ":2:"), HasSubstr(message))));
    }
    MapSources sources = sample;
    // The opposite case: a map that no row names any more. The error then stands at the map and
    // not at the table.
    sources.Change("MAP_DATA.tsv", "T00_A_風の国_風下の里", "W00_風の国");
    EXPECT_THAT(sources.Compile().Errors(),
                ElementsAre(HasSubstr("風下の里.tmx:2: MAP_DATA has no row with the resource T00_")));
}

}  // namespace
