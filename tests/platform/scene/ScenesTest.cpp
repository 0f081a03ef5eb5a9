/*
 * Checks how scenes are opened, loaded step by step and unloaded, and which objects go with them.
 * Small scenes come from a data folder made in memory, each with one object that traces its hooks.
 * A load or unload waits for Allow and is then carried out by later frames, while Open acts at
 * once. What was made before the first scene persists, and what is made in code afterwards belongs
 * to a scene.
 */
#include "platform/scene/Scenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/asset/DataFolder.h"
#include "platform/asset/Template.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::vector<std::string> s_trace;

class SceneTraced : public Component {
protected:
    void OnCreate() override { Say("create"); }
    void OnStart() override { Say("start"); }
    void OnDestroy() override { Say("destroy"); }
    void Say(const char* hook) { s_trace.push_back(Owner().Name + " " + hook); }
};
COMPONENT(SceneTraced)

constexpr const char* ONE_OBJECT = "<scene><object name='{}'><SceneTraced/></object></scene>";
std::string SceneOf(std::string_view name) {
    std::string text = ONE_OBJECT;
    return text.replace(text.find("{}"), 2, name);
}

void Frame() {
    // Loads come before the starts, so the objects of a scene created in this frame also start in
    // it.
    Scenes::RunLoads(true);
    World::RunStarts();
    World::RunSteps();
    World::RunTasks();
    World::RunLateSteps();
    World::RunDestruction();
}

class ScenesTest : public testing::Test {
protected:
    void SetUp() override { s_trace.clear(); }
    void TearDown() override {
        World::End();
        Scenes::Clear();
    }
    // A member, so it outlives TearDown and the scene files are there while the world ends.
    const DataFolder m_data{{"Logo.xml", SceneOf("logo")}, {"Load.xml", SceneOf("load")}, {"Map.xml", SceneOf("map")}};
};

TEST_F(ScenesTest, ASingleSceneReplacesAllOthersBeforeItIsCreated) {
    Object& manager = Object::Create("manager");
    manager.Add<SceneTraced>();
    Frame();
    ASSERT_TRUE(Scenes::Open("Logo"));
    Scenes::Load("Load", SceneMode::Additive).Allow();
    Frame();
    // The first frame starts the logo, and the second creates and starts the added scene.
    Frame();
    EXPECT_THAT(s_trace, ElementsAre("manager create", "manager start", "logo create", "logo start", "load create",
                                     "load start"));
    const Ref<Object> made_in_code = Object::Create("popup");
    s_trace.clear();

    SceneLoad map = Scenes::Load("Map", SceneMode::Single);
    for (int i = 0; i < 5; ++i) Frame();
    // A load that is not allowed waits at 0.9 however many frames pass, and the old scenes stay
    // untouched.
    EXPECT_FLOAT_EQ(map.Progress(), 0.9f);
    EXPECT_THAT(s_trace, IsEmpty());
    map.Allow();
    EXPECT_THAT(s_trace, IsEmpty());
    Frame();
    EXPECT_TRUE(map.Done());
    EXPECT_FALSE(made_in_code);
    // The scene added last goes first, and both are gone before the new one is created. The
    // manager, older than any scene, is not destroyed.
    EXPECT_THAT(s_trace, ElementsAre("load destroy", "logo destroy", "map create", "map start"));
}

TEST_F(ScenesTest, WhatWasTakenOutOfPersistentHandsOutlivesTheScene) {
    Object& keeper = Object::Create("keeper");
    Scenes::Open("Logo");
    Object& tree = Object::Create("tree");
    const Ref<Object> leaf = Object::Create("leaf", &tree);
    tree.SetParent(&keeper, Keep::World);
    // The leaf was made while the logo scene was open, but it leaves from under a persistent
    // object and so persists too.
    leaf->SetParent(nullptr, Keep::World);
    Scenes::Open("Map");
    EXPECT_TRUE(leaf);
}

TEST_F(ScenesTest, UnloadingUncoversTheSceneBelow) {
    Scenes::Open("Logo");
    Scenes::Load("Load", SceneMode::Additive).Allow();
    Frame();
    Frame();
    s_trace.clear();
    SceneLoad unload = Scenes::Unload("Load");
    unload.Allow();
    Frame();
    EXPECT_THAT(s_trace, IsEmpty());
    Frame();
    EXPECT_TRUE(unload.Done());
    EXPECT_THAT(s_trace, ElementsAre("load destroy"));
    // The object of the scene below must be found again.
    EXPECT_TRUE(Object::FindFirst<SceneTraced>());
}

TEST_F(ScenesTest, AnUnknownSceneChangesNothing) {
    Scenes::Open("Logo");
    SceneLoad none = Scenes::Load("Nowhere", SceneMode::Single);
    EXPECT_EQ(none.Progress(), 0);
    none.Allow();
    Frame();
    // A failed load also reaches 1, so code that waits for the progress does not wait forever.
    EXPECT_EQ(none.Progress(), 1);
    Frame();
    EXPECT_THAT(s_trace, ElementsAre("logo create", "logo start"));
    EXPECT_THAT(Log::Lines(), ElementsAre("no scene at Nowhere"));
}

}  // namespace
