#include "app/cache/AssetNames.h"

#include <gtest/gtest.h>

#include <pugixml.hpp>

#include "app/start/AA_SizeList.h"

namespace {

TEST(AssetNames, GiveAddressesByNumber) {
    EXPECT_EQ(Texture_Names::GetFileName(83), "Texture_title_bg");
    EXPECT_EQ(Texture_Names::GetFileName(84), "");
    EXPECT_EQ(Texture_Names::GetFileName(-1), "");
    EXPECT_EQ(EffTitle_Names::GetDataName(0), "title_Control");
    EXPECT_EQ(Eff_Names::GetFileName(168), "Effects_z_battle_temp_5_Control");
}

TEST(AssetGroups, AreThoseOfTheProject) {
    pugi::xml_document project;
    ASSERT_TRUE(project.load_file("data/project.xml"));
    size_t i = 0;
    for (const pugi::xml_node group : project.child("project").children("group")) {
        EXPECT_STREQ(group.attribute("label").value(), AA_SizeList::LABEL_LIST.at(i));
        EXPECT_STREQ(group.attribute("prefix").value(), AA_SizeList::CACHE_LIST.at(i++));
    }
    EXPECT_EQ(i, AA_SizeList::DATA_LENGTH);
}

}  // namespace
