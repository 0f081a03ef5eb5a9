/*
 * Sets up the world, the mounted data and the shared managers for effect tests, and runs frames by
 * hand so that a test decides how much time passes.
 */
#pragma once

#include <gtest/gtest.h>

#include "TestFolder.h"
#include "app/base/AssetObjectList.h"
#include "field/chara/CharacterManager.h"
#include "platform/asset/Assets.h"
#include "platform/draw/Shader.h"
#include "platform/object/Clock.h"
#include "platform/object/World.h"

/// The game's authored settings, for managers that are tested without a picture.
class EffectFixture : public testing::Test {
protected:
    // The folders are mounted before anything is loaded from them. A failed assertion here keeps
    // the test body from running.
    void SetUp() override {
        ASSERT_TRUE(Assets::Mount(SourceFolder() / "data"));
        ASSERT_TRUE(Assets::Mount(SourceFolder() / "data/builtin"));
        ASSERT_TRUE(Shader::AddAll());
        Object& list = Object::Create("settings");
        list.Tag = "AssetObjectList";
        list.Add<AssetObjectList>().RequestLoad();
        list.Add<CharacterManager>();
    }
    // The world ends first, while its objects can still reach their assets.
    void TearDown() override {
        World::End();
        Assets::Close();
        Material::DestroyAll();
    }

    // The clock moves first, so the whole frame sees the new time, and destruction comes last.
    // With the default of zero seconds a frame still finishes loads and starts new objects.
    static void Step(float seconds = 0, int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            Clock::Advance(seconds);
            Assets::RunLoads(true);
            World::RunStarts();
            World::RunSteps();
            World::RunTasks();
            World::RunLateSteps();
            World::RunDestruction();
        }
    }
};
