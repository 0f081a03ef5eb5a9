/*
 * Checks how drawing orders follow from the height at which objects stand. Objects enter a
 * MeshRenderer through EntryList, and Step then lets the manager write orders that grow from the
 * top of the map to its bottom. Entries for layers below or above the characters keep the order
 * they were given. Nothing is sorted without a tile map, so a test calls MakeMap at the point
 * where sorting shall begin.
 */
#include "field/chara/CharaLayerManager.h"

#include "effects/EffectFixture.h"
#include "effects/Effect_ObjectLayerEntry.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/tilemap/TileMap.h"

namespace {

class CharaLayerManagerTest : public EffectFixture {
protected:
    void SetUp() override {
        EffectFixture::SetUp();
        DrawEntry::SetLayers({"Map/Under", "Default", "Map/Overlay"}, 3);
        m_layers = Object::Create("manager").Add<CharaLayerManager>();
    }
    static void MakeMap(int height) {
        Object& object = Object::Create("map");
        object.Tag = "Map/FieldTileMap";
        auto tiles = std::make_shared<TileSet>(std::make_shared<Texture>(24, 24, std::vector<uint8_t>()), 1, 1);
        object.Add<TileMap>().Load(tiles, TileMapData{1, height, {}}, 1);
    }
    static MeshRenderer& At(float y) {
        Object& object = Object::Create("somebody");
        object.Place.SetWorld({0, y});
        return object.Add<MeshRenderer>();
    }
    Ref<CharaLayerManager> m_layers;
};

TEST_F(CharaLayerManagerTest, LowerOnesStandInFront) {
    MeshRenderer &top = At(0), &middle = At(-1.2f), &shifted = At(-1.2f), &gone = At(-1);
    EXPECT_TRUE(m_layers->EntryList(top.Owner(), {}, &top));
    EXPECT_TRUE(m_layers->EntryList(middle.Owner(), {}, &middle));
    // Answers true but does not replace the first entry: middle goes on being sorted below, though
    // this call names Ground.
    EXPECT_TRUE(m_layers->EntryList(middle.Owner(), {eLayerType::Ground}, &middle)) << "entered already";
    EXPECT_TRUE(m_layers->EntryList(shifted.Owner(), {eLayerType::Default, 0, 50}, &shifted));
    EXPECT_TRUE(m_layers->EntryList(gone.Owner(), {}, &gone));
    top.SetOrder(5);
    Step();
    EXPECT_EQ(top.Order(), 5) << "without a map orders stay";
    MakeMap(10);
    gone.Owner().DestroyNow();
    Step();
    // With ten rows y 0 gives -30000 and y -1.2 gives 0; the offset of 50 then adds 3000.
    EXPECT_EQ(top.Order(), -30000);
    EXPECT_NEAR(middle.Order(), 0, 1);
    EXPECT_NEAR(shifted.Order(), 3000, 1);
    m_layers->RemoveList(middle.Owner());
    middle.Owner().Place.SetWorld({0, -2.4f});
    Step();
    // Removal leaves the last order as it was; an entry still listed would have got a far higher
    // one at -2.4.
    EXPECT_NEAR(middle.Order(), 0, 1);
}

TEST_F(CharaLayerManagerTest, LayersAboveAndBelowAreNotSorted) {
    MeshRenderer &under = At(-1), &effect = At(-1);
    EXPECT_FALSE(m_layers->EntryList(under.Owner(), {eLayerType::Ground, -100}, &under));
    EXPECT_EQ(DrawEntry::LayerName(under.Layer()), "Map/Under");
    MakeMap(10);
    Step();
    EXPECT_EQ(under.Order(), -100);

    auto& entry = effect.Owner().Add<Effect_ObjectLayerEntry>();
    entry.EntryList(eLayerType::Overlay, 7, 0, effect);
    EXPECT_EQ(effect.Order(), 7);
    entry.EntryList(eLayerType::Default, 0, 0, effect);
    Step();
    EXPECT_LT(effect.Order(), 0);
    effect.Owner().DestroyNow();
    Step();
}

}  // namespace
