#include "platform/object/Component.h"

#include <gtest/gtest.h>

#include "platform/object/Clock.h"

namespace {

std::vector<std::string> s_trace;

void Frame() {
    World::RunStarts();
    World::RunSteps();
    World::RunTasks();
    World::RunLateSteps();
    World::RunDestruction();
}

class Traced : public Component {
public:
    std::string Label;
    Ref<Traced> Friend;
    std::vector<int> Numbers;
    FIELDS(Label, Friend, Numbers)

protected:
    void OnCreate() override { Say("create"); }
    void OnStart() override { Say("start"); }
    void OnStep() override { Say("step"); }
    void OnEnable() override { Say("enable"); }
    void OnDisable() override { Say("disable"); }
    void OnDestroy() override { Say("destroy"); }
    void Say(const char* hook) { s_trace.push_back(Owner().Name + " " + hook); }
};
COMPONENT(Traced)

class ObjectTest : public testing::Test {
protected:
    void SetUp() override { s_trace.clear(); }
    void TearDown() override { World::End(); }
};

TEST_F(ObjectTest, HooksOfATreeWithAnInactiveBranch) {
    using Lines = std::vector<std::string>;
    Ref<Object> top;
    {
        Assembly assembly;
        top = Object::Create("top");
        top->Add<Traced>();
        Object& off = Object::Create("off", top.Get());
        off.Add<Traced>();
        off.SetActive(false);
        Object::Create("on", top.Get()).Add<Traced>();
        EXPECT_TRUE(s_trace.empty());
    }
    EXPECT_EQ(s_trace, (Lines{"top create", "top enable", "on create", "on enable"}));
    s_trace.clear();
    Frame();
    EXPECT_EQ(s_trace, (Lines{"top start", "on start", "top step", "on step"}));
    s_trace.clear();
    top->Child("off")->SetActive(true);
    EXPECT_EQ(s_trace, (Lines{"off create", "off enable"}));
    s_trace.clear();
    top->Destroy();
    EXPECT_TRUE(top);
    Frame();
    EXPECT_FALSE(top);
    EXPECT_EQ(s_trace.back(), "on destroy");
}

/// Puts itself over its neighbours.
class Climber : public Traced {
protected:
    void OnCreate() override {
        Traced::OnCreate();
        Owner().SetLast();
    }
};
COMPONENT(Climber)

TEST_F(ObjectTest, HooksMayPutTheTreeIntoAnotherOrder) {
    Object& top = Object::Create("top");
    top.SetActive(false);
    Object::Create("a", &top).Add<Climber>();
    Object::Create("b", &top).Add<Traced>();
    Object::Create("c", &top).Add<Traced>();
    top.SetActive(true);
    EXPECT_EQ(std::ranges::count_if(s_trace, [](const std::string& line) { return line.ends_with("create"); }), 3);
}

/// In its first step it makes, ends and switches off others.
class Meddler : public Component {
protected:
    void OnStep() override {
        if (std::exchange(m_done, true)) return;
        Object::Create("new").Add<Traced>();
        Owner().Child("ended")->DestroyNow();
        Owner().Child("off")->SetActive(false);
    }

private:
    bool m_done = false;
};

TEST_F(ObjectTest, WhatAStepChangesCountsAtOnceAndNewThingsStepInTheNextFrame) {
    using Lines = std::vector<std::string>;
    Object& top = Object::Create("top");
    top.Add<Meddler>();
    for (const char* name : {"ended", "off"}) Object::Create(name, &top).Add<Traced>();
    s_trace.clear();
    Frame();
    EXPECT_EQ(s_trace, (Lines{"ended start", "off start", "new create", "new enable", "ended disable", "ended destroy",
                              "off disable"}));
    s_trace.clear();
    Frame();
    EXPECT_EQ(s_trace, (Lines{"new start", "new step"}));
}

TEST_F(ObjectTest, CopyMapsInnerReferences) {
    Object& top = Object::Create("top");
    Traced& a = top.Add<Traced>();
    Traced& b = Object::Create("b", &top).Add<Traced>();
    a.Friend = b;
    b.Friend = a;
    b.Numbers = {1, 2, 3};
    Object& copy = top.Copy(nullptr, Keep::World);
    EXPECT_EQ(&copy.Get<Traced>()->Friend->Owner(), copy.Child("b"));
    EXPECT_EQ(&copy.Child("b")->Get<Traced>()->Friend->Owner(), &copy);
    EXPECT_EQ(copy.Child("b")->Get<Traced>()->Numbers, b.Numbers);
}

TEST_F(ObjectTest, PlacesInTheTreeFollowEveryMove) {
    Object& a = Object::Create("a");
    Object& b = Object::Create("b");
    Object& below_b = Object::Create("below_b", &b);
    EXPECT_LT(a.PlaceInTree(), b.PlaceInTree());
    EXPECT_LT(b.PlaceInTree(), below_b.PlaceInTree());
    b.SetFirst();
    EXPECT_LT(below_b.PlaceInTree(), a.PlaceInTree());
    below_b.SetParent(&a, Keep::World);
    EXPECT_LT(a.PlaceInTree(), below_b.PlaceInTree());
}

Task Count(int frames, int* steps) {
    for (int i = 0; i < frames; ++i) {
        ++*steps;
        co_yield -1;
    }
}

Task Twice(int frames, int* steps) {
    co_await Count(frames, steps);
    co_await Count(frames, steps);
}

Task StopItself(TaskRef* handle, int* steps) {
    co_yield -1;
    handle->Stop();
    ++*steps;
    co_yield -1;
    ++*steps;
}

TEST_F(ObjectTest, ATaskThatStopsItselfRunsOnToItsNextYield) {
    int steps = 0;
    TaskRef task;
    Object::Create("owner").Add<Traced>().Start(task, StopItself(&task, &steps));
    Frame();
    EXPECT_TRUE(task);
    Frame();
    EXPECT_FALSE(task);
    Frame();
    EXPECT_EQ(steps, 1);
}

TEST_F(ObjectTest, TasksStepOnceAFrameAndEndWithTheirOwner) {
    Traced& owner = Object::Create("owner").Add<Traced>();
    int steps = 0;
    EXPECT_FALSE(owner.Start(Count(0, &steps)));
    TaskRef task = owner.Start(Twice(2, &steps));
    EXPECT_TRUE(task);
    EXPECT_EQ(steps, 1);
    Frame();
    EXPECT_EQ(steps, 1);
    Frame();
    Frame();
    EXPECT_EQ(steps, 3);
    owner.Owner().SetActive(false);
    Frame();
    EXPECT_EQ(steps, 4);
    Frame();
    EXPECT_FALSE(task);
    task = owner.Start(Count(100, &steps));
    owner.Owner().DestroyNow();
    EXPECT_FALSE(task);
}

/// Steps a task of another component by hand, as loading jobs are.
class Holder : public Component {
public:
    Holder() { ++s_living; }
    ~Holder() override { --s_living; }
    Task Work() {
        for (;;) co_yield -1;
    }
    Task Held;
    static inline int s_living = 0;
};

TEST_F(ObjectTest, TheEndFreesTheHomesOfTasksThatOthersHold) {
    Holder* last = nullptr;
    for (int i = 0; i < 3; ++i) {
        Holder& holder = Object::Create("holder").Add<Holder>();
        if (last) last->Held = holder.Work();
        last = &holder;
    }
    World::End();
    EXPECT_EQ(Holder::s_living, 0);
}

}  // namespace
