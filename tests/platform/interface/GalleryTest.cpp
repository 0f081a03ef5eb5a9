/*
 * Builds a whole interface from a template, draws it in a real picture and checks what that costs:
 * few draw calls, and no allocation once nothing changes. It adds an open screen, shaders and
 * mounted assets to the canvas fixture, and reads the program-wide allocation counter around a
 * frame.
 */
#include "InterfaceFixture.h"
#include "TestPicture.h"
#include "platform/Program.h"
#include "platform/asset/Template.h"
#include "platform/draw/DrawFixture.h"
#include "platform/interface/ScrollView.h"
#include "platform/interface/TextField.h"

namespace {

/// One of everything in a real picture.
class GalleryTest : public InterfaceFixture {
protected:
    void SetUp() override {
        InterfaceFixture::SetUp();
        // Needs the window size that the base fixture has just set. Assets have to be mounted
        // before the shaders and the template are looked up.
        ASSERT_TRUE(Screen::Open(Device::WindowSize(), true, "test"));
        const std::filesystem::path source = DrawFixture::Source();
        Assets::Mount(source / "data");
        Assets::Mount(source / "tests/platform/data");
        ASSERT_TRUE(Shader::AddAll());
        Screen::SetOverlay(Canvas::DrawOverlay);
        const auto gallery = Assets::Get<Template>("interface/gallery");
        ASSERT_TRUE(gallery);
        m_gallery = gallery->Make();
        EXPECT_TRUE(Template::EmptyReferences(*m_gallery).empty());
        Frame();
    }
    void TearDown() override {
        // The world ends while the screen is still open, so objects that hold graphics resources
        // go first.
        InterfaceFixture::TearDown();
        Screen::Close();
    }
    Ref<Object> m_gallery;
};

TEST_F(GalleryTest, ShowsEverythingAndRestsWithoutAllocating) {
    Screen::DrawFrame();
    EXPECT_LE(Screen::DrawCalls(), 7);
    SavePicture("interface");

    const InputFrame input;
    long allocations = 0;
    for (int i = 0; i < 3; ++i) {  // the first ones may still enlarge lists that are kept
        const long before = AllocationCount::Allocations;
        Frame(input);
        Screen::DrawFrame();
        // Overwritten in each round, not summed, so only the third one is judged.
        allocations = AllocationCount::Allocations - before;
    }
    EXPECT_EQ(allocations, 0);
}

}  // namespace
