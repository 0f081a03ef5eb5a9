#include "app/cache/UserCacheManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/scene/UserSceneManager.h"
#include "app/start/TitleScene.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/AssetGroups.h"
#include "platform/draw/Sprite.h"
#include "play/Play.h"
#include "savedata/SaveDataManager.h"

namespace {

/// On the title, with some groups in the cache.
class UserCacheManagerTest : public testing::Test {
protected:
    static PlayOptions Options() {
        PlayOptions options;
        options.FirstScene = "unique/Scenes/Debug";
        return options;
    }
    void SetUp() override {
        ASSERT_TRUE(m_play.Until([] { return UserSceneManager::Instance()->GetScene<TitleScene>() != nullptr; }));
        for (const char* label : {"Texture", "XmlAnim_8"}) {
            const GroupLoad download = AssetGroups::Download(label);
            ASSERT_TRUE(m_play.Until([&] { return download.Done(); }));
            const GroupLoad mount = AssetGroups::Preload(label);
            ASSERT_TRUE(m_play.Until([&] { return mount.Done(); }));
        }
    }
    UserCacheManager& Cache() { return *UserCacheManager::Instance(); }
    Play m_play{Options()};
};

TEST_F(UserCacheManagerTest, BattlePicturesAreThoseAskedForLast) {
    EXPECT_TRUE(Cache().BtlBG_IsLoading());
    Cache().BtlBG_Load(0, true);
    Cache().BtlBG_Load(2, true);  // the first one is still on its way
    Cache().BtlBG_Load(99, false);
    EXPECT_FALSE(Cache().BtlBG_Get(false));
    ASSERT_TRUE(m_play.Until([&] { return !Cache().BtlBG_IsLoading(); }, 60));  // the missing one keeps nobody
    EXPECT_EQ(Cache().BtlBG_Get(false)->Name, "btl_bg_02");
    EXPECT_FALSE(Cache().BtlBG_Get(true));
}

TEST_F(UserCacheManagerTest, FieldAnimationsFollowTheRanksOfTheParty) {
    SaveDataManager& save = *SaveDataManager::Instance();
    save.Priv_Initialize(false);
    for (const int id : {3, 9, 1, 0}) {  // the second of them has no animation
        save.Chr_SetEntry(id, false);
        save.Party_Entry(id, false);
    }
    save.Party_Release(0, true);
    ASSERT_TRUE(Cache().PartyXmls_IsNeedLoad());
    Cache().PartyXmls_Load();
    ASSERT_TRUE(m_play.Until([&] { return !Cache().PartyXmls_IsNeedLoad(); }, 60));
    const auto name = [&](int id) {
        const UserCacheManager::XmlAnim anim = Cache().PartyXmls_Get_AtID(id);
        return anim ? anim->Name : "";
    };
    EXPECT_EQ(name(1), "chara_main_02");
    EXPECT_EQ(name(0), "chara_main_00");
    EXPECT_EQ(name(9), "");
    EXPECT_EQ(name(3), "");  // no longer in the party
}

TEST_F(UserCacheManagerTest, TheMenusPictureChangesWithThePlace) {
    LoadDataManager& load = *LoadDataManager::Instance();
    const auto need_load = [&](const char16_t* map, eRider rider = eRider::None) {
        UserCacheManager::SetMapData(map, false, u"", -1);
        return Cache().MenuBG_IsNeedLoad(rider);
    };
    EXPECT_TRUE(need_load(u"W00_風の国", eRider::Ruro));
    EXPECT_EQ(Cache().MenuBG_GetP(), 33);
    EXPECT_TRUE(need_load(u"D00_灯のほらあな"));
    EXPECT_FALSE(need_load(u"D00_灯のほらあな"));
    const int cave = Cache().MenuBG_GetP();
    EXPECT_EQ(cave, load.Map_GetMenuID(UserCacheManager::m_map_data_p));
    Cache().MenuBG_Load();
    ASSERT_TRUE(m_play.Until([&] { return Cache().MenuBG_IsFinish(); }, 60));
    EXPECT_EQ(Cache().MenuBG_GetSprite()->Name, "menu_bg_01");

    // On land, outside every encounter area, a map without a picture keeps the last one.
    load.Table("MAP_DATA").Set(UserCacheManager::m_map_data_p, "menu", -1);
    EXPECT_FALSE(need_load(u"D00_灯のほらあな"));
    EXPECT_EQ(Cache().MenuBG_GetP(), cave);
}

}  // namespace
