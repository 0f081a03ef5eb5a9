/*
 * Runs the data build and its checks over small source trees and compares the mistakes they
 * return, or the files they leave in the output folder, with what is expected. The settings class,
 * the component and the notes compiler defined here are registered like the program's own, so that
 * XML and sources in the test trees can make use of them. Most tests build once into a fresh
 * folder. Those about changes run the build again with the same source and output folders, since
 * what they check lies in the difference between two runs.
 */
#include "gamedata/DataBuild.h"
#include "gamedata/DataCheck.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "TestFolder.h"
#include "gamedata/Compiler.h"
#include "gamedata/PngSize.h"
#include "platform/asset/Settings.h"
#include "platform/object/Component.h"

namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

// Serves as the asset that BuildPanel refers to. The tree writes it as an element with the name of
// the class, once with a good value and once with a bad one.
class BuildSettings : public Settings {
public:
    // XML spells this field speed. Being a number, it makes the text 'quick' a mistake.
    int Speed = 0;
    FIELDS(Speed)
};
SETTINGS(BuildSettings)

class BuildPanel : public Component {
public:
    // Refers to an object by its name, under the attribute window. The template row.xml asks for
    // 'none', which no object is called.
    Ref<Object> m_window;
    // Refers to an asset by its address. XML may write the attribute as m_so or as so; the tree
    // uses both spellings, and a mistake is told with the one that was written.
    std::shared_ptr<BuildSettings> m_so;
    FIELDS(m_window, m_so)
};
COMPONENT(BuildPanel)

int s_compiled = 0;
// Counts its runs, not its files, so that a test can see whether the build called it at all. The
// counter lives as long as the program, so compare it with a value taken earlier, not with zero.
void CompileNotes(Compilation& work) {
    ++s_compiled;
    for (const SourceFile& file : work.Files("notes")) {
        // The 7 is free to choose, as an empty file has no such line. It has to come back in
        // "data/notes/empty:7: an empty note", which shows that the place a compiler gives is
        // kept.
        if (file.Text.empty()) work.Error(file, 7, "an empty note");
        // Copies the text unchanged, so notes/n ends up as data/Bin/n with as many bytes as its
        // source.
        work.Write("Bin/" + file.Name, {file.Text.begin(), file.Text.end()});
    }
}
COMPILER(CompileNotes, "notes")

constexpr const char* PROJECT = R"(<project>
  <group label="Texture" prefix="texture_"/><group label="SE" prefix="se_" plain="yes"/><group label="BGM" prefix="bgm_" plain="yes"/>
</project>)";

std::string Png(int width, int height) {
    // The 16 zero bytes after the signature leave room for the length and type of the first chunk,
    // which stay zero, and for the width and height filled in below.
    std::string head = std::string(PngSize::SIGNATURE) + std::string(16, '\0');
    for (int i = 0; i < 4; ++i) {
        // PNG stores numbers with the highest byte first. A width of 2049 becomes 0, 0, 8, 1 at
        // the places 16 to 19.
        head[static_cast<size_t>(16 + i)] = static_cast<char>(width >> (24 - 8 * i));
        head[static_cast<size_t>(20 + i)] = static_cast<char>(height >> (24 - 8 * i));
    }
    return head;
}

// Returns the paths relative to the folder and leaves out folders themselves. Contents are not
// looked at, so two equal lists only mean equal names.
std::vector<std::string> FilesBelow(const fs::path& folder) {
    std::vector<std::string> found;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file()) found.push_back(entry.path().lexically_relative(folder));
    }
    // A directory is walked in no fixed order. Sorting goes by bytes, so "Bin/n" comes before
    // "a.txt", and Japanese names come after both.
    std::ranges::sort(found);
    return found;
}

TEST(DataBuildTest, StopsAtMistakesWithTheirPlace) {
    // Each file brings one mistake, except Menu/a.txt and SE/bell.ogg, which are the first halves
    // of two clashes. Menu and menu can only stand side by side where the file system tells case
    // apart.
    const TestFolder source{{"project.xml", PROJECT},
                            {"builtin/big.png", Png(2049, 16)},
                            {"builtin/photo.png", "\xFF\xD8\xFF\xE0 and what else a JPEG begins with"},
                            {"builtin/Menu/a.txt", ""},
                            {"builtin/menu/b.txt", ""},
                            {"groups/SE/bell.ogg", ""},
                            {"groups/BGM/bell.wav", ""},
                            {"groups/Texture/more/x.png", Png(1, 1)},
                            {"groups/Other/x.txt", ""},
                            {"maps/torn.png", Png(24, 24)},
                            {"notes/empty", ""}};
    const TestFolder out;
    EXPECT_THAT(
        DataBuild({source.Root(), out.Root(), {}}).Run(),
        UnorderedElementsAre("data/builtin/big.png:1: a picture of 2049 x 16 pixels; at most 2048 a side",
                             "data/builtin/photo.png:1: the file is no PNG picture, whatever its name says",
                             "data/builtin/menu/b.txt:1: differs from data/builtin/Menu only in case",
                             "data/groups/BGM/bell.wav:1: the address bell is taken by data/groups/SE/bell.ogg",
                             "data/groups/Texture/more/x.png:1: a group has no folders, since addresses name none",
                             "data/project.xml:2: no group has the label of data/groups/Other",
                             "data/maps/torn.png:1: the picture can't be read", "data/notes/empty:7: an empty note"));
}

TEST(DataBuildTest, TellsAnotherEncodingOnceForEachFile) {
    // The length has to be given, since the text holds zero bytes and would otherwise end at the
    // first one. Without its first two bytes the rest is well-formed UTF-8, though full of zeros,
    // and must be reported all the same.
    const std::string utf16("\xFF\xFEx\0\n\0y\0", 8);
    const TestFolder source{{"project.xml", PROJECT},
                            {"notes/good.txt", "\uFEFF灯\r\n"},
                            {"notes/without_mark.txt", utf16.substr(2)},
                            {"notes/utf16.tsv", utf16},
                            {"notes/japanese.txt", "a\n\x93\x94\n\x93\x94"},
                            {"groups/SE/LICENCE.txt", "\xA9"}};
    const TestFolder out;
    constexpr const char* MISTAKE = ": the file is not saved as UTF-8; choose this encoding when you save it";
    // Here the order counts too: the files come sorted by path.
    EXPECT_THAT(
        DataBuild({source.Root(), out.Root(), {}}).Run(),
        ElementsAre(std::string("data/notes/japanese.txt:2") + MISTAKE, std::string("data/notes/utf16.tsv:1") + MISTAKE,
                    std::string("data/notes/without_mark.txt:1") + MISTAKE));
}

TEST(DataBuildTest, ReadsWhatWasAuthoredAsTheProgramDoes) {
    const TestFolder source{
        {"project.xml", "<project first-scene='Screens/gone'><group label='Texture' prefix='texture_'/></project>"},
        {"builtin/Screens/good.xml", "<object><BuildPanel m_so='fast'/><object name='window'/></object>"},
        {"builtin/fast.xml", "<BuildSettings speed='3'/>"},
        {"builtin/Screens/bad.xml", "<object>\n<BuildPanel so='slow'/>\n<use template='row'/></object>"},
        {"builtin/other.xml", "<BuildSettings\n speed='quick'/>"},
        {"builtin/odd.xml", "<thing/>"},
        {"templates/row.xml", "<object>\n\n<BuildPanel window='none'/></object>"},
        {"templates/Canvas_Select.xml", "<object><SelectController btn_texts='gone'/></object>"},
        {"groups/Texture/broken.xml", "<object>"},
        {"groups/Texture/broken.ogg", "OggS"},
        {"groups/Texture/cat.xml", "<spriteanim sheet='bat.png' cell='8'><action cells='0'/></spriteanim>"}};
    // Both pictures have to exist, so that the complaint about cat.xml is that it names bat.png as
    // its sheet and not that a picture is lacking.
    for (const char* picture : {"bat", "cat"}) {
        fs::copy(SourceFolder() / "data/builtin/Interface/star.png",
                 source.Root() / "groups/Texture" / (std::string(picture) + ".png"));
    }
    const TestFolder out;
    EXPECT_THAT(DataBuild({source.Root(), out.Root(), {}}).Run(),
                UnorderedElementsAre("data/builtin/Screens/bad.xml:2: there is no asset 'slow' for so",
                                     "data/project.xml:1: there is no scene 'Screens/gone'",
                                     "data/builtin/other.xml:1: 'quick' is no value for speed",
                                     "data/builtin/odd.xml:1: nothing begins with the element thing",
                                     "data/templates/row.xml:3: there is no object 'none' for window",
                                     "data/templates/Canvas_Select.xml:1: there is no object 'gone' for btn_texts",
                                     "data/templates/Canvas_Select.xml:1: the first answer has no text on its button",
                                     testing::StartsWith("data/groups/Texture/broken.xml:1: "),
                                     testing::StartsWith("data/groups/Texture/cat.xml:1: the sheet is bat.png"),
                                     "data/groups/Texture/broken.ogg:1: the sound can't be read"));
}

// Builds four times into the same folder: from nothing, after a deletion and an addition, after
// adding files that no pack takes, and after a change to a note.
TEST(DataBuildTest, BuildsAgainOnlyWhatHasChanged) {
    const TestFolder source{
        {"project.xml", PROJECT}, {"builtin/a.txt", "a"}, {"builtin/日本.txt", "b"}, {"notes/n", "n"}};
    const TestFolder out;
    const DataBuild::Options options{source.Root(), out.Root(), {}};
    ASSERT_THAT(DataBuild(options).Run(), IsEmpty());
    // Files of builtin/ lose that folder in the output, while a note appears only as what its
    // compiler wrote.
    EXPECT_THAT(FilesBelow(out.Root() / "data"), ElementsAre("Bin/n", "a.txt", "project.xml", "日本.txt"));
    const std::vector<std::string> packs = FilesBelow(out.Root() / "server");
    // Kept to show later that an unchanged file is not written again, which would renew its time.
    const auto time = fs::last_write_time(out.Root() / "data/a.txt");
    const int compiled = s_compiled;

    // The copy in the output has to go as well, or the program would still find a file that has no
    // source.
    fs::remove(source.Root() / "builtin/日本.txt");
    source.Write("groups/SE/bell.txt", "ding");
    ASSERT_THAT(DataBuild(options).Run(), IsEmpty());
    EXPECT_THAT(FilesBelow(out.Root() / "data"), ElementsAre("Bin/n", "a.txt", "project.xml"));
    EXPECT_EQ(fs::last_write_time(out.Root() / "data/a.txt"), time);
    // No note has changed, so the compiler must not have run.
    EXPECT_EQ(s_compiled, compiled);
    const std::vector<std::string> packs_now = FilesBelow(out.Root() / "server");
    EXPECT_EQ(packs_now.size(), 3u);
    // Only names are compared, so a pack with new contents must also have a new name.
    EXPECT_NE(packs_now, packs);

    for (const char* read_by_people : {"groups/SE/README.md", "groups/BGM/README.md", "groups/BGM/tune.mid"}) {
        source.Write(read_by_people, "how");
    }
    ASSERT_THAT(DataBuild(options).Run(), IsEmpty());
    EXPECT_EQ(FilesBelow(out.Root() / "server"), packs_now);

    source.Write("notes/n", "new");
    ASSERT_THAT(DataBuild(options).Run(), IsEmpty());
    // One changed note means one more run, and "new" gives the 3 bytes checked next.
    EXPECT_EQ(s_compiled, compiled + 1);
    EXPECT_EQ(fs::file_size(out.Root() / "data/Bin/n"), 3u);
}

TEST(DataCheckTest, MeasuresAnswersOnTheirButtons) {
    // Two lines of 14 Japanese characters fit, and so do two lines of English that breaks between its words.
    const TestFolder folder{{"scripts/a.txt", R"(file ev_a
event A
  EV_SELECT_3 "?" "いろはにほへとちりぬるをわかよたれそつねならむうゐのおく"/"Tell me about the lamp and the old lighthouse"
  EV_SELECT_3 "?" "はい"/"Yes" "いろはにほへとちりぬるをわかよたれそつねならむうゐのおくや"/"No"
  EV_SELECT_3 "?" "はい"/"Tell me about the old lighthouse and all of its many keepers"
  EV_FINISH
)"}};
    const SourceTree source(folder.Root());
    // The second folder is data/ beside the test program. It is found through the link that Linux
    // keeps to the running program, so the working directory doesn't matter.
    DataCheck check(source, fs::canonical("/proc/self/exe").parent_path() / "data");
    EXPECT_THAT(check.Mistakes(),
                ElementsAre(testing::StartsWith("data/scripts/a.txt:4: the answer is too long for its button: いろは"),
                            testing::StartsWith("data/scripts/a.txt:5: the answer is too long for its button: Tell")));
}

// Reads the game's own data/ and not a made-up tree, so a failure here can come from an edited
// template as well as from code.
TEST(DataCheckTest, TheGamesTemplatesLeaveNoNeededReferenceEmpty) {
    const SourceTree source(SourceFolder() / "data");
    DataCheck check(source, fs::canonical("/proc/self/exe").parent_path() / "data");
    EXPECT_THAT(check.EmptyReferences(), IsEmpty());
}

TEST(DataBuildTest, KnowsLayersTileSetsAndTheLimitsOfNumbers) {
    // The content of thing.xml doesn't matter, as each case overwrites it. Listing it makes the
    // folder builtin, which the copy below needs.
    const TestFolder source{{"project.xml", "<project><layer name='Map/Under'/><layer name='Default'/></project>"},
                            {"builtin/thing.xml", ""}};
    fs::copy(SourceFolder() / "data/builtin/Interface/star.png", source.Root() / "builtin/a.png");
    // Each case is the text of thing.xml and the end of the mistake expected, or null if there
    // must be none. Some ends include the line, such as ":2:". The picture is 56 pixels a side:
    // cells of 8 divide it into 7 by 7, cells of 60 don't fit, and cell 900 lies far beyond the
    // last. A textID of -1 is allowed while -2 is not.
    const std::pair<const char*, const char*> cases[] = {
        {"<object><SpriteRenderer layer='Map/Under'/><Canvas layer='Map/Under'/></object>", nullptr},
        {"<tileset picture='a.png' tile='8'/>", nullptr},
        {"<object><Canvas layer='Menuu'/></object>", "'Menuu' is no value for layer"},
        {"<object><Canvas camera='mian'/></object>", "there is no camera 'mian'"},
        {"<object><TileMap GroundLayer='Map/Under' OverlayLayer='Roof'/></object>", "there is no layer 'Roof'"},
        {"<ShaderBinderProperty shaders='Shade'/>", "there is no shader 'Shade'"},
        {"<spriteanim sheet='a.png' cell='8'><action cells='0'><data int='1' text='33'/></action></spriteanim>",
         "there is no sound '33'"},
        {"<object><LocaleText text_id='2' textID='-1' font_color_id='11'/></object>", nullptr},
        {"<object><Text text_id='9000'/></object>", ":1: there is no text '9000'"},
        {"<object><Text>\n<m_text_id>614</m_text_id></Text></object>", ":2: there is no text '614'"},  // an empty one
        {"<object><LocaleText textID='-2'/></object>", "there is no text '-2'"},
        {"<object><TutorialBalloon locale_text_id='9000'/></object>", "there is no text '9000'"},
        {"<object><LocaleText font_color_id='12'/></object>", "there is no colour '12'"},
        {"<sprites><sprite name='a' filter='point'/></sprites>", nullptr},
        {"<sprites><sprite name='b'/></sprites>", "there is no picture 'b'"},
        {"<sprites><sprite name='a' filter='pont'/></sprites>", "there is no filter 'pont'"},
        {"<xmlanim sheet='a.png' cell='8' layout='8dir'/>", "there is no layout '8dir'"},
        {"<xmlanim sheet='a.png' cell='8' layout='4_dir'><action/><action/><action/><action/></xmlanim>",
         "this layout begins with 4 actions of standing and 4 of walking"},
        {"<spriteanim sheet='a.png' cell='60'><action cells='0'/></spriteanim>",
         ":1: the sheet of 56 x 56 pixels holds no whole number of cells"},
        {"<xmlanim sheet='a.png' cell='8'><frame><sprite cell='900'/></frame></xmlanim>", "the sheet has no cell 900"},
        {"<object angle='nan'/>", "'nan' is no value for angle"},
        {"<object><Text size='100000'/></object>", "'100000' is no value for size"},
        {"<tileset picture='a.png' tile='1e20'/>", "'1e20' is no value for tile"},
        {"<spriteanim sheet='a.png' cell='8' rate='inf'/>", "'inf' is no value for rate"},
        {"<spriteanim sheet='a.png' cell='8' rate='1e30'/>", "'1e30' is no value for rate"},
        {"<spriteanim sheet='a.png' cell='8'><action hold='2000000000'/></spriteanim>", "is no value for hold"},
        {"<xmlanim sheet='a.png' cell='70000'/>", "'70000' is no value for cell"},
    };
    for (const auto& [text, mistake] : cases) {
        source.Write("builtin/thing.xml", text);
        // A new output folder for each case keeps what an earlier one built from playing a part.
        const TestFolder out;
        const std::vector<std::string> mistakes = DataBuild({source.Root(), out.Root(), {}}).Run();
        if (mistake) {
            // Other mistakes may come along with the expected one, whereas a case without a
            // mistake must bring none at all.
            EXPECT_THAT(mistakes, testing::Contains(testing::EndsWith(mistake))) << text;
        } else {
            EXPECT_THAT(mistakes, IsEmpty()) << text;
        }
    }
}

// The screen itself stays the same between the two builds, so its references must be checked again
// even though its own file has not changed.
TEST(DataBuildTest, MissesAPictureThatWasDeletedSinceTheLastBuild) {
    const TestFolder source{{"project.xml", PROJECT}, {"builtin/screen.xml", "<object><Image sprite='a'/></object>"}};
    fs::copy(SourceFolder() / "data/builtin/Interface/star.png", source.Root() / "builtin/a.png");
    const TestFolder out;
    ASSERT_THAT(DataBuild({source.Root(), out.Root(), {}}).Run(), IsEmpty());
    fs::remove(source.Root() / "builtin/a.png");
    EXPECT_THAT(DataBuild({source.Root(), out.Root(), {}}).Run(),
                ElementsAre("data/builtin/screen.xml:1: there is no asset 'a' for sprite"));
}

}  // namespace
