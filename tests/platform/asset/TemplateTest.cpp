/*
 * Builds object trees from small XML files written for each test and checks what the components in
 * them hold afterwards. TestPanel gathers many kinds of field, TestBell is what its references and
 * events reach, and TestSettings is loaded from a file of its own. A test writes its files through
 * DataFolder, gets a Template by name, calls Make, then compares the objects and the lines in Log.
 * The objects live in the shared World, which the fixture ends after each test.
 */
#include "platform/asset/Template.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "platform/asset/DataFolder.h"
#include "platform/asset/Settings.h"
#include "platform/object/Component.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

enum class eMood { Calm, Angry };
ENUM(eMood, Calm, Angry)

class IBell {
public:
    virtual ~IBell() = default;
};
COMPONENT(IBell)

class TestBell : public Component, public IBell {
public:
    int m_rings = 0;
    void Ring() { ++m_rings; }
    void RingTimes(int times) { m_rings += times; }
    CALLS(Ring, RingTimes)
};
COMPONENT(TestBell)

class TestSettings : public Settings {
public:
    float Speed = 1;
    std::vector<std::u16string> Names;
    FIELDS(Speed, Names)
};
SETTINGS(TestSettings)

class TestPanel : public Component {
public:
    struct Entry {
        Ref<Object> m_guide;
        Ref<TestBell> m_btn;
        int m_id = -1;
        FIELDS(m_guide, m_btn, m_id)
    };
    Ref<TestBell> m_back_btn;
    Ref<IBell> SelfBell;
    Ref<Transform> m_place;
    std::vector<Ref<Object>> m_cells;
    std::vector<Entry> m_entries;
    // Starts with three values so that a test can tell replacing from appending: numbers="1, 2"
    // must leave two values, not five.
    std::vector<int> m_numbers{7, 8, 9};
    std::array<Color, 2> m_colors;
    Event<int> m_on_ring;
    eMood m_mood = eMood::Calm;
    std::shared_ptr<TestSettings> m_so;
    // Neither finds an object of its name in panel.xml, but m_icon is listed as optional, so
    // EmptyReferences tells only of m_missing.
    Ref<Object> m_icon, m_missing;
    FIELDS(m_back_btn, SelfBell, m_place, m_cells, m_entries, m_numbers, m_colors, m_on_ring, m_mood, m_so, m_missing)
    OPTIONAL(m_icon)
    bool WasBoundAtCreation = false;

protected:
    // Keeps what the hook saw, since references filled in later would look the same once Make has
    // returned.
    void OnCreate() override { WasBoundAtCreation = m_back_btn && m_cells.size() == 2; }
};
COMPONENT(TestPanel)

class TemplateTest : public testing::Test {
protected:
    // The DataFolder of a test is a local and is gone by now, so the objects outlive the mounted
    // files for a moment.
    void TearDown() override { World::End(); }
};

TEST_F(TemplateTest, BindsByNameAndByPathBeforeTheCreationHooks) {
    const DataFolder data{
        {"Prefabs/panel.xml", R"(
<object name="panel" pos="1 2 3" scale="2">
  <TestPanel numbers="1, 2" m_colors="#FF0000 #00FF0080" mood="angry" m_so="speeds" m_on_ring="RingTimes, a/back_btn:Ring">
    <m_entries m_guide="a" m_btn="a/back_btn" m_id="3"/>
    <m_entries m_guide="." id="4"/>
  </TestPanel>
  <TestBell/>
  <object name="a" active="no"><object name="back_btn"><TestBell/></object></object>
  <object name="place" angle="90"/>
  <object name="cells"><object name="0"/><object name="1"/></object>
</object>)"},
        {"speeds.xml", "<TestSettings Speed='2.5'><Names>one two</Names><Names>three</Names></TestSettings>"},
    };
    Object& parent = Object::Create("parent");
    Object& made = Assets::Get<Template>("Prefabs/panel")->Make(&parent);
    EXPECT_THAT(Log::Lines(), IsEmpty());
    EXPECT_EQ(made.Place.Local(), Vec3(1, 2, 3));
    const TestPanel& panel = *made.Get<TestPanel>();
    EXPECT_TRUE(panel.WasBoundAtCreation);
    // No attribute sets m_back_btn of the panel, so it is found by the object's name alone, two
    // levels down and below an inactive object.
    EXPECT_EQ(&panel.m_back_btn->Owner(), made.Child("a/back_btn"));
    EXPECT_EQ(panel.SelfBell.Get(), made.Get<TestBell>());
    EXPECT_EQ(&panel.m_place->Owner(), made.Child("place"));
    EXPECT_THAT(panel.m_numbers, ElementsAre(1, 2));
    EXPECT_EQ(panel.m_colors[1].g, 1);
    EXPECT_EQ(panel.m_mood, eMood::Angry);
    EXPECT_EQ(panel.m_so->Speed, 2.5f);
    // Each repeated element adds one text, and the space in the first does not split it.
    EXPECT_THAT(panel.m_so->Names, ElementsAre(u"one two", u"three"));
    ASSERT_EQ(panel.m_entries.size(), 2u);
    EXPECT_EQ(panel.m_entries[0].m_btn, panel.m_back_btn);
    EXPECT_EQ(panel.m_entries[1].m_guide, &made);
    // RingTimes takes the 3, so the panel's own bell counts 3. Ring takes no argument, so the bell
    // at a/back_btn counts 1.
    panel.m_on_ring(3);
    EXPECT_EQ(made.Get<TestBell>()->m_rings, 3);
    EXPECT_EQ(panel.m_back_btn->m_rings, 1);
    // The second entry gives only a guide and an id, so its button stays empty. Such gaps are not
    // logged, as the check for an empty log above shows.
    EXPECT_THAT(Template::EmptyReferences(made),
                ElementsAre("parent/panel TestPanel.m_entries[1].m_btn", "parent/panel TestPanel.m_missing"));
}

TEST_F(TemplateTest, FragmentsAreLaidOverAndKeepTheirOwnPaths) {
    const DataFolder data{
        {"list.xml", R"(
<object name="list">
  <object name="btn"><TestBell/></object>
  <use template="cell" name="0"/>
  <use template="cell" name="1" angle="45">
    <TestPanel m_back_btn="btn" numbers="5"/>
    <object name="btn" active="no"/>
    <object name="more"/>
  </use>
</object>)"},
        {"templates/cell.xml", R"(
<object name="cell" angle="10">
  <TestPanel m_back_btn="btn" mood="1"/>
  <object name="btn"><TestBell/></object>
</object>)"},
    };
    Object& list = Assets::Get<Template>("list")->Make();
    EXPECT_THAT(Log::Lines(), IsEmpty());
    EXPECT_EQ(list.Child("0")->Place.Angle(), 10);
    EXPECT_EQ(&list.Child("0")->Get<TestPanel>()->m_back_btn->Owner(), list.Child("0/btn"));
    const Object& second = *list.Child("1");
    EXPECT_EQ(second.Place.Angle(), 45);
    // This path is written in list.xml and starts at the list, while the same word in cell.xml led
    // to the cell's own button.
    EXPECT_EQ(&second.Get<TestPanel>()->m_back_btn->Owner(), list.Child("btn"));
    // Left from the fragment, where mood="1" picks the value by its number; the panel laid over it
    // sets other fields only.
    EXPECT_EQ(second.Get<TestPanel>()->m_mood, eMood::Angry);
    EXPECT_FALSE(second.Child("btn")->IsActive());
    EXPECT_TRUE(second.Child("btn")->Get<TestBell>());
    // The btn laid over the fragment joined the one already there, so only "more" adds a child.
    EXPECT_EQ(second.ChildCount(), 2);
}

TEST_F(TemplateTest, MistakesAreToldWithFileAndLine) {
    const DataFolder data{{"bad.xml", R"(<object name="bad" colour="red">
  <TestPanel m_back_btn="nowhere"
             mood="cross"/>
  <TestPanel m_so="none" speed="3" m_on_ring="Shout"/>
  <Panell/>
  <use template="none"/>
  <object><TestPanel m_back_btn="."/></object>
</object>)"},
                          {"broken.xml", "<object>\n<oops"}};
    Assets::Get<Template>("bad")->Make();
    EXPECT_FALSE(Assets::Get<Template>("broken"));
    EXPECT_THAT(Log::Lines(),
                testing::UnorderedElementsAre(
                    "bad.xml:1: an object has no colour", "bad.xml:5: there is no component Panell",
                    "bad.xml:6: there is no template 'none'", "bad.xml:2: there is no object 'nowhere' for m_back_btn",
                    "bad.xml:2: 'cross' is no value for mood", "bad.xml:4: there is no asset 'none' for m_so",
                    "bad.xml:4: TestPanel has no field speed", "bad.xml:4: there is no operation 'Shout' for m_on_ring",
                    "bad.xml:7: '.' has no TestBell for m_back_btn", testing::StartsWith("broken.xml:2: "),
                    "no asset at broken"));
}

class LoudBell : public TestBell {
public:
    Ref<Object> m_rope;
    FIELDS(m_rope)
};
COMPONENT(LoudBell)

TEST_F(TemplateTest, RepeatedFragmentsTakeASubclass) {
    // A LoudBell laid over a fragment with a TestBell takes its place, so a cell keeps two
    // components, and the Ring written in the fragment reaches the new bell. The leading ./ starts
    // the path at the cell itself, not at the root of list.xml.
    const DataFolder data{
        {"list.xml",
         R"(<object><use template="cell" repeat="3"><LoudBell rope="./a"/></use><use template="loud" name="plain"><TestBell enabled="no"/></use></object>)"},
        {"templates/cell.xml", R"(<object><TestBell/><TestPanel on_ring="Ring"/><object name="a"/></object>)"},
        {"templates/loud.xml", "<object><LoudBell/></object>"}};
    const Object& list = Assets::Get<Template>("list")->Make();
    EXPECT_THAT(Log::Lines(), IsEmpty());
    // Three copies, named 0, 1 and 2 by their number, and the plain one.
    ASSERT_EQ(list.ChildCount(), 4);
    for (const char* name : {"0", "1", "2"}) {
        const Object& cell = *list.Child(name);
        ASSERT_EQ(cell.Components().size(), 2u);
        cell.Get<TestPanel>()->m_on_ring(1);
        EXPECT_EQ(cell.Get<LoudBell>()->m_rings, 1);
        EXPECT_EQ(cell.Get<LoudBell>()->m_rope, cell.Child("a"));
    }
    ASSERT_EQ(list.Child("plain")->Components().size(), 1u);
    EXPECT_FALSE(list.Child("plain")->Get<LoudBell>()->IsEnabled()) << "naming the base changes the subclass";
}

}  // namespace
