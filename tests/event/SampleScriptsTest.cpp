/*
 * Plays the sample scripts from their text files to their end, once in Japanese and once in
 * English. SetUp assembles the files into the data folder and keeps their script names in m_files.
 * For each name the test calls Play, which keeps pressing the confirm key and gathers the text on
 * the screen. A script that still runs afterwards fails, and so does Japanese text in the English
 * round.
 */
#include <fstream>

#include "app/locale/LocaleManager.h"
#include "event/RoomFixture.h"
#include "platform/object/Utf.h"

namespace {

/// The scripts of the sample game, without a field: what they ask of it is over at once.
class SampleScriptsTest : public RoomFixture {
protected:
    void SetUp() override {
        RoomFixture::SetUp();
        const std::filesystem::path folder = DrawFixture::Source() / "data/scripts";
        // The folder is listed in no particular order, so the shared constants are assembled
        // before the loop and handed to each file.
        const ScriptConstants constants = AssembleScripts(Read(folder / "common.txt")).Constants;
        for (const auto& entry : std::filesystem::directory_iterator(folder)) {
            if (entry.path().extension() != ".txt") continue;
            AssembledScripts made = AssembleScripts(Read(entry.path()), constants);
            for (const auto& [name, bytes] : made.Files) Data.Write("Bin/" + name, {bytes.begin(), bytes.end()});
            // A file without scripts is still written to the data folder, but there is nothing in
            // it to play.
            if (!made.Scripts.empty()) m_files.push_back(std::move(made));
        }
    }
    static std::string Read(const std::filesystem::path& path) {
        std::ifstream file(path, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }
    /// Everything that is to be read on the screen now.
    static std::u16string Shown() {
        std::u16string all;
        // Both objects come from the templates made in RoomFixture::SetUp and are looked up by
        // name.
        for (const std::string& top : {"HukidashiManager", "UIManager"}) {
            for (const Text* text : Elements::Find(top)->AllBelow<Text>(false)) {
                if (Elements::IsVisible(text->Owner())) all += text->Get() + u"\n";
            }
        }
        return all;
    }
    /// Wherever the script has moved the camera. Whoever walks is left to arrive.
    static void BringSpeakersIntoView() {
        const Vec2 middle = Camera::Main()->Owner().Place.World().xy();
        for (const auto& speaker : CharacterManager::Instance()->NPC_GetAllCtrl()) {
            if (!speaker->Move_IsMoving()) speaker->Move_SetPosition(middle);
        }
    }
    /// To its end, with every question answered by the same key. Answers what was read on the way.
    std::u16string Play(const std::string& file, const std::string& script, bool last_answer) {
        std::u16string read;
        // All flags go off, so a script doesn't depend on what an earlier one has set.
        Events.m_ef = {};
        Events.SetEventer(*Utf16(file), *Utf16(script));
        // A script that hangs ends the loop after 400 rounds; the caller sees it by the playing
        // count.
        for (int i = 0; i < 400 && Events.GetPlayingCnt() > 0; ++i) {
            // One frame of the axis moves the selection before the key confirms it. Otherwise the
            // answer already selected is taken.
            if (last_answer && UIManager::Instance()->Select_IsEnabled()) {
                m_input.Axes[static_cast<size_t>(Input::AxisNumber("6thAxis"))] = -1;
                Frame();
                m_input.Axes = {};
            }
            BringSpeakersIntoView();
            // Gives the text time to appear before it is read. Text that stays for several rounds
            // is gathered repeatedly, which does no harm to a search for characters.
            Frame(12);
            read += Shown();
            Push(0);
        }
        return read;
    }

    std::vector<AssembledScripts> m_files;
};

TEST_F(SampleScriptsTest, AllComeToTheirEndInBothLanguages) {
    // Kana and ideographs count, such as は or 語; punctuation such as 。 lies before both ranges and
    // doesn't.
    const auto is_japanese = [](char16_t c) { return (c >= u'ぁ' && c <= u'ヿ') || (c >= u'一' && c <= u'鿿'); };
    // Without files the loops below would pass with nothing played.
    ASSERT_GE(m_files.size(), 4u);
    for (const eLocaleLanguage language : {eLocaleLanguage::JP, eLocaleLanguage::EN}) {
        LocaleManager::m_now_language = language;
        for (const AssembledScripts& file : m_files) {
            for (const std::string& script : file.Scripts) {
                // The two rounds also differ in their answers, so both sides of a question get
                // played.
                const std::u16string read = Play(file.Name, script, language == eLocaleLanguage::EN);
                EXPECT_EQ(Events.GetPlayingCnt(), 0) << script;
                if (language == eLocaleLanguage::EN) {
                    EXPECT_TRUE(std::ranges::none_of(read, is_japanese)) << script << ": " << Utf8(read);
                }
                // Clears away a script that hung, so that it can't run on into the next.
                Events.DeleteAllEventer();
            }
        }
    }
}

}  // namespace
