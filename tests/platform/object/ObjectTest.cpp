/*
 * Checks the life of objects and components: the order of their hooks, copies, places in the tree,
 * tasks, references and events. Traced components write each hook with their owner's name into
 * s_trace, and the tests compare that list. Frame runs the phases of the world by hand, so a test
 * decides how much time passes. Several tests change the tree from inside a hook, where a walk
 * over it could skip an object or meet it twice. Every test ends the world, so nothing it made
 * reaches the next.
 */
#include "platform/object/Component.h"

#include <gtest/gtest.h>

#include "platform/object/Clock.h"

namespace {

std::vector<std::string> s_trace;

// Destruction comes last, so an object marked by Destroy still takes part in the rest of the
// frame.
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
    // Cleared before a test rather than after it, since ending the world in TearDown runs hooks
    // that write here too.
    void SetUp() override { s_trace.clear(); }
    void TearDown() override { World::End(); }
};

TEST_F(ObjectTest, HooksOfATreeWithAnInactiveBranch) {
    using Lines = std::vector<std::string>;
    Ref<Object> top;
    {
        // No hook runs while this scope is open. At its end the active objects are created in tree
        // order, and the inactive branch waits until it is first switched on.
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
    // Destroy only marks the object; the reference turns empty in the destruction phase of the
    // next frame.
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
    // The parent is switched off while the children are added, so their creation hooks run
    // together in one walk when it is switched on. The first child then moves behind the others:
    // the order a, b, c becomes b, c, a. A walk by index would go on with c and leave b without
    // its hook.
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
        // True from the second step on, so the changes happen once.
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
    // The parent steps before its children, so neither of them gets to its own step: one is gone
    // and the other is off. The new object is created and enabled at once, but its start waits for
    // the next frame because the starts of this one have already run.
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
    // The two references form a ring. In the copy each must point at the copied partner and not
    // back into the first tree.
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
    // Moving a root takes its children along, so the child now comes before the other root too.
    EXPECT_LT(below_b.PlaceInTree(), a.PlaceInTree());
    below_b.SetParent(&a, Keep::World);
    EXPECT_LT(a.PlaceInTree(), below_b.PlaceInTree());
}

// Counts before it yields, so the first step is taken as soon as the task starts, and a count of 0
// ends without yielding.
Task Count(int frames, int* steps) {
    for (int i = 0; i < frames; ++i) {
        ++*steps;
        co_yield -1;
    }
}

// When the first count ends, the second begins in the same frame, so no frame is lost between
// them.
Task Twice(int frames, int* steps) {
    co_await Count(frames, steps);
    co_await Count(frames, steps);
}

Task StopItself(TaskRef* handle, int* steps) {
    co_yield -1;
    // Stopping does not cut the coroutine off here: the line after it still runs, and the yield
    // that follows is the last.
    handle->Stop();
    ++*steps;
    co_yield -1;
    ++*steps;
}

TEST_F(ObjectTest, ATaskThatStopsItselfRunsOnToItsNextYield) {
    int steps = 0;
    TaskRef task;
    // The handle is passed to Start, not taken from its result, because the task itself holds a
    // pointer to it.
    Object::Create("owner").Add<Traced>().Start(task, StopItself(&task, &steps));
    Frame();
    EXPECT_TRUE(task);
    Frame();
    EXPECT_FALSE(task);
    Frame();
    EXPECT_EQ(steps, 1);
}

// Twice(2) makes four steps. The first is taken in Start, and the frame right after it adds none.
// The next two frames bring the count to 3, a fourth brings it to 4, and the fifth ends the task.
// Switching the owner off does not hold it up, but destroying the owner ends it.
TEST_F(ObjectTest, TasksStepOnceAFrameAndEndWithTheirOwner) {
    Traced& owner = Object::Create("owner").Add<Traced>();
    int steps = 0;
    // A task that ends within Start gives an empty handle.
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
        // Each holder keeps a task whose coroutine belongs to the next one, so the first holds
        // work of the second and the second holds work of the third. Ending the world must still
        // destroy all three.
        if (last) last->Held = holder.Work();
        last = &holder;
    }
    World::End();
    EXPECT_EQ(Holder::s_living, 0);
}

/// Does something to the tree in its last hooks.
class LastWord : public Traced {
public:
    // Run after the hook has been written to the trace, so the entry is there even if the deed
    // destroys this component.
    std::function<void(Object&)> AtDisable, AtDestroy;

protected:
    void OnDisable() override {
        Traced::OnDisable();
        if (AtDisable) AtDisable(Owner());
    }
    void OnDestroy() override {
        Traced::OnDestroy();
        if (AtDestroy) AtDestroy(Owner());
    }
};

TEST_F(ObjectTest, EveryLastHookRunsOnceWhateverAHookDoesToTheTree) {
    const std::pair<const char*, std::function<void(Object&)>> deeds[] = {
        {"goes last", [](Object& own) { own.SetLast(); }},
        {"leaves", [](Object& own) { own.SetParent(nullptr, Keep::Local); }},
        {"destroys itself", [](Object& own) { own.DestroyNow(); }},
        {"destroys its parent", [](Object& own) { own.Parent()->DestroyNow(); }},
        {"removes itself", [](Object& own) { own.RemoveNow(*own.Get<LastWord>()); }},
    };
    enum eCause { Disabled, ParentDestroyed, OwnDestroyed };
    // Five deeds with three causes make fifteen runs, each in a tree of its own.
    for (const auto& [name, deed] : deeds) {
        for (const eCause cause : {Disabled, ParentDestroyed, OwnDestroyed}) {
            SCOPED_TRACE(testing::Message() << name << ", cause " << cause);
            s_trace.clear();
            Object& top = Object::Create("top");
            LastWord& first = Object::Create("first", &top).Add<LastWord>();
            (cause == Disabled ? first.AtDisable : first.AtDestroy) = deed;
            Object::Create("second", &top).Add<Traced>();
            if (cause == Disabled) top.SetActive(false);
            if (cause == ParentDestroyed) top.DestroyNow();
            if (cause == OwnDestroyed) first.Owner().DestroyNow();
            // When only the first child is destroyed, the second stays enabled until the world
            // ends, so its disable hook is not due yet.
            if (cause != OwnDestroyed) EXPECT_EQ(std::ranges::count(s_trace, "second disable"), 1);
            World::End();
            for (const char* hook : {"first destroy", "second disable", "second destroy"}) {
                EXPECT_EQ(std::ranges::count(s_trace, hook), 1) << hook;
            }
        }
    }
}

TEST_F(ObjectTest, ALastHookMayAskForARemovalAndWakesNothing) {
    const Ref<Traced> other = Object::Create("other").Add<Traced>();
    LastWord& leaving = Object::Create("leaving").Add<LastWord>();
    // The removal is asked for while destruction is already running and must still be carried out
    // in that frame. The component added to the dying object must not be woken, so the only
    // creation in the trace is that of LastWord itself.
    leaving.AtDestroy = [&](Object& own) {
        other->Owner().Remove(*other);
        own.Add<Traced>();
    };
    leaving.Owner().Destroy();
    Frame();
    EXPECT_FALSE(other);
    Frame();
    EXPECT_EQ(std::ranges::count(s_trace, "leaving create"), 1);
}

#ifdef EMBERLAKE_CHECKS
// Each statement runs in a child process, so the stop does not end the test program.
TEST_F(ObjectTest, BrokenRulesStopWithAMessage) {
    Object& gone = Object::Create("lantern");
    const Ref<Object> empty = gone;
    gone.DestroyNow();
    EXPECT_DEATH(empty->SetLast(), "an empty Ref was used.*Object");
    EXPECT_DEATH(gone.Add<Traced>(), "added to a destroyed object: lantern");
    EXPECT_DEATH(Object::Create("child", &gone), "added to a destroyed object: lantern");
    EXPECT_DEATH(Object::Create("child").SetParent(&gone, Keep::Local), "added to a destroyed object: lantern");
}
#endif

TEST_F(ObjectTest, AnEventLetsGoOfTheListenersOfDeadOwners) {
    Event<> event;
    const auto held = std::make_shared<int>();
    Traced& owner = Object::Create("owner").Add<Traced>();
    event.Add(owner, [held] { ++*held; });
    owner.Owner().DestroyNow();
    event();
    EXPECT_EQ(*held, 0);
    // The call dropped the listener and with it the captured pointer, which leaves only the one
    // held here.
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(ObjectTest, AMirroredObjectKeepsItsScaleUnderAnotherParent) {
    // A mirrored scale can also be read as another one turned by half a circle: (-1, -1) equals
    // (1, 1) at 180 degrees. The new parent must not cause such a swap, so the angle is checked
    // along with the scale.
    for (const Vec3 scale : {Vec3{-1, 1, 1}, Vec3{1, -2, 1}, Vec3{-1, -1, 1}, Vec3{2, 1, 1}}) {
        Object& object = Object::Create("walker");
        object.Place.SetScale(scale);
        object.SetParent(&Object::Create("boat"), Keep::World);
        EXPECT_EQ(object.Place.Scale(), scale);
        EXPECT_NEAR(object.Place.Angle(), 0, 0.01f);
    }
}

}  // namespace
