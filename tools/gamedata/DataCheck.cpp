/*
 * Loads the pictures, sounds and XML files of the source data with the program's own readers and
 * turns what they log into a list of errors. The constructor fills global registries such as
 * Assets, Project and Shader, and the destructor empties them, so two of these objects must not be
 * alive at once. For each file, Mistakes() clears the log, reads the file and traces the logged
 * lines back to their source. Checks made here add what the readers let pass, such as names that
 * are looked up late, cells that are cut off and answers too long for their button.
 */
#include "gamedata/DataCheck.h"

#include <SDL_log.h>

#include <algorithm>
#include <set>

#include "app/audio/SeNames.h"
#include "app/locale/LocaleFontNames.h"
#include "app/locale/LocaleTextNames.h"
#include "event/window/SelectController.h"
#include "gamedata/ScriptSources.h"
#include "platform/asset/Project.h"
#include "platform/asset/Settings.h"
#include "platform/asset/Template.h"
#include "platform/device/Log.h"
#include "platform/draw/DrawEntry.h"
#include "platform/draw/Shader.h"
#include "platform/draw/Sprite.h"
#include "platform/interface/Text.h"
#include "platform/object/Utf.h"
#include "platform/object/World.h"
#include "platform/sound/Clip.h"

namespace {

/// Folders of data/ whose files keep their form, and where their paths begin in the program.
constexpr std::pair<std::string_view, std::string_view> FOLDERS[] = {
    {"builtin/", ""}, {"groups/", ""}, {"templates/", "templates/"}};

// A number passes if SeNames accepts it or a clip with its file name is found in Audio_SE/. Text
// that is no number fails.
bool IsSound(std::string_view text) {
    int sound = 0;
    return ParseField(text, sound) &&
           (SeNames::CheckRes(sound) || Assets::FindAny(KeyOf<Clip>(), "Audio_SE/" + SeNames::GetFileName(sound)));
}
bool IsLayer(std::string_view name) { return DrawEntry::LayerId(name) >= 0; }

// For these ids -1 means none.
bool IsTextID(std::string_view text) {
    int id = 0;
    // Only the Japanese text decides whether an id exists; a text missing in another language
    // isn't noticed here.
    return ParseField(text, id) && (id == -1 || !LocaleTextNames::GetLocaleText(id, eLocaleLanguage::JP).empty());
}
bool IsColorID(std::string_view text) {
    int id = 0;
    return ParseField(text, id) && id >= -1 && id <= LocaleFontNames::QUARTZ_NODE_COLOR_ID;
}

/// Returns in how many directions a sheet of that layout shows its character, or 0 for an unknown one.
int FacingsOf(std::string_view layout) { return layout == "4_dir" ? 4 : layout == "8_dir" ? 8 : 0; }

/// Fields that are read as plain text or numbers, and whose names the program looks up only when it needs them.
constexpr struct {
    std::string_view Element;  // empty for any
    std::string_view Field, What;
    // Gets one name of the field's list at a time.
    bool (*Exists)(std::string_view name);
} LATE_NAMES[] = {
    {"ShaderBinderProperty", "shaders", "shader", [](std::string_view name) { return Shader::Find(name) != nullptr; }},
    {"Canvas", "camera", "camera", [](std::string_view name) { return name == "main"; }},
    {"TileMap", "GroundLayer", "layer", IsLayer},
    {"TileMap", "OverlayLayer", "layer", IsLayer},
    {"", "text_id", "text", IsTextID},
    {"", "textID", "text", IsTextID},
    {"", "locale_text_id", "text", IsTextID},
    {"", "font_color_id", "colour", IsColorID},
    {"xmlanim", "layout", "layout", [](std::string_view name) { return FacingsOf(name) > 0; }},
    {"sprite", "filter", "filter", [](std::string_view name) { return name == "point"; }},
};

/// `written` is an attribute of the element or a child of it; either can set a field.
void CheckLateName(const XmlElement& element, const auto& written) {
    // A leading m_ doesn't count, so "m_text_id" and "text_id" are both compared as "text_id".
    const std::string_view field = std::string_view(written.Name).substr(written.Name.starts_with("m_") ? 2 : 0);
    for (const auto& use : LATE_NAMES) {
        if ((!use.Element.empty() && element.Name != use.Element) || !SameName(field, use.Field)) continue;
        for (const std::string_view name : SplitList(written.Text)) {
            if (use.Exists(name)) continue;
            written.Source.Complain("there is no " + std::string(use.What) + " '" + std::string(name) + "'");
        }
    }
}

/// Logs the names in an element and its children that the program's readers accept unseen, and that lead nowhere.
void CheckLateNames(const XmlElement& element) {
    constexpr std::string_view SOUND_KEY = "1";  // among the data keys of an effect
    if (element.Name == "data" && element.Get("int") == SOUND_KEY && !IsSound(element.Get("text"))) {
        element.Source.Complain("there is no sound '" + std::string(element.Get("text")) + "'");
    }
    for (const XmlElement::Attribute& attribute : element.Attributes) CheckLateName(element, attribute);
    // A child is looked at twice: first as a possible field of this element, then as an element
    // with fields of its own.
    for (const XmlElement& child : element.Children) {
        CheckLateName(element, child);
        CheckLateNames(child);
    }
}

/// "Effects_Enemy/" of "Effects_Enemy/enemy_bat_Control".
std::string FolderOf(const std::string& path) { return path.substr(0, path.rfind('/') + 1); }

/// A picture looks for its entry in the list of its folder, so an entry with a wrong name would never be noticed.
void CheckPictureList(const XmlElement& list, const std::string& path) {
    for (const XmlElement& entry : list.Children) {
        const std::string name(entry.Get("name"));
        // The name is relative to the folder of the list: in the list "Effects_Enemy/list", the
        // entry "bat" needs "Effects_Enemy/bat.png".
        if (Assets::Bytes(FolderOf(path) + name + ".png")) continue;
        entry.Source.Complain("there is no picture '" + name + "'");
    }
}

constexpr int LARGEST_CELL = 2048;

/// Returns false after telling what is wrong. The program drops a cell that is cut off, and counts the actions of a
/// layout.
bool FitsItsSheet(const XmlElement& root, const std::string& path) {
    const std::string_view sheet = root.Get("sheet");
    // The sheet is named relative to this file and with its extension: "c.png" in the file "a/b"
    // gives "a/c". For a path without a slash the folder is empty, since npos + 1 is 0.
    const std::string shown = FolderOf(path) + std::string(sheet.substr(0, sheet.rfind('.')));
    // A sheet elsewhere is fine by itself. It is an error only if a picture with this file's own
    // name exists too.
    if (shown != path && Assets::Bytes(path + ".png")) {
        root.Source.Complain("the sheet is " + std::string(sheet) + ", so nobody sees the picture beside this file");
        return false;
    }
    const auto picture = Assets::Get<Texture>(shown);
    const Vec2 cell = root.Value("cell", Limited<Vec2, 1, LARGEST_CELL>());
    // A side below 1 would become the divisor 0 in the cast, so it is tested first. With cells 32
    // wide, a sheet of 96 pixels leaves 0 and fits, while one of 100 leaves 4 and is cut.
    const auto is_cut = [](int pixels, float side) { return side >= 1 && pixels % static_cast<int>(side) != 0; };
    // Without a picture there is nothing to measure, and the check goes on to the actions.
    if (picture && (is_cut(picture->Width(), cell.x) || is_cut(picture->Height(), cell.y))) {
        root.Source.Complain("the sheet of " + std::to_string(picture->Width()) + " x " +
                             std::to_string(picture->Height()) + " pixels holds no whole number of cells");
        return false;
    }
    const auto actions = std::ranges::count(root.Children, "action", &XmlElement::Name);
    // "4_dir" needs at least 8 actions and "8_dir" at least 16. An unknown layout has 0 facings,
    // so no count is too small for it; CheckLateNames() reports that name.
    if (const int facings = FacingsOf(root.Get("layout")); actions < 2 * facings) {
        root.Source.Complain("this layout begins with " + std::to_string(facings) + " actions of standing and " +
                             std::to_string(facings) + " of walking");
        return false;
    }
    return true;
}

}  // namespace

// Only a reference to the source is kept, so the tree must outlive this object.
DataCheck::DataCheck(const SourceTree& source, const std::filesystem::path& built) : m_source(source) {
    Assets::Mount(built);
    // The label is passed along because paths keep the group's name: "groups/x/a.png" is asked for
    // as "x/a".
    for (const std::string& label : source.FoldersIn("groups")) Assets::Mount(source.On("groups/" + label), label);
    Project::Read();
    // The layers come from Project, so this must follow Project::Read(). IsLayer() depends on them
    // later.
    DrawEntry::SetLayers(Project::SortingLayers(), Project::PictureLine());
    SDL_LogSetAllPriority(SDL_LOG_PRIORITY_CRITICAL);  // the caller prints the errors
    Shader::AddAll();
}

// The priorities return to SDL's defaults, not to values the caller may have set before.
DataCheck::~DataCheck() {
    World::End();
    Assets::Close();
    Project::Clear();
    Shader::Clear();
    SDL_LogResetPriorities();
}

// Files outside the three folders, such as the scripts, are left out.
std::vector<DataCheck::Asset> DataCheck::FilesWith(std::string_view extension) const {
    std::vector<Asset> found;
    for (const SourceTree::File& file : m_source.Files()) {
        if (!file.Path.ends_with(extension)) continue;
        for (const auto& [folder, start] : FOLDERS) {
            if (!file.Path.starts_with(folder)) continue;
            // Cuts off the folder and the extension: "builtin/Prefabs/x.xml" becomes "Prefabs/x",
            // while "templates/x.xml" gets its folder back from `start` and becomes "templates/x".
            const std::string below =
                file.Path.substr(folder.size(), file.Path.size() - folder.size() - extension.size());
            found.push_back({file.Path, std::string(start) + below});
        }
    }
    return found;
}

std::vector<std::string> DataCheck::Mistakes() {
    std::vector<std::string> mistakes;
    std::set<std::string> told;  // a fragment's mistake appears wherever it is used
    for (const char* extension : {".xml", ".png", ".ogg", ".wav"}) {
        for (const Asset& asset : FilesWith(extension)) {
            // The log must hold the lines of this file alone, because SourceOfLine() blames the
            // current asset for a line without a position.
            Log::Clear();
            Read(asset);
            for (const std::string& line : Log::Lines()) {
                // The source is found before the comparison, so a fragment's error met through two
                // templates gives the same string twice and is kept once.
                const std::string whole = SourceOfLine(line, asset);
                if (told.insert(whole).second) mistakes.push_back(whole);
            }
        }
    }
    // These already carry file and line, so they skip SourceOfLine().
    const std::vector<std::string> long_answers = LongAnswers();
    mistakes.insert(mistakes.end(), long_answers.begin(), long_answers.end());
    for (const std::string& scene : {Project::FirstScene(), Project::SecondStart()}) {
        // An empty scene name is accepted as not set.
        if (scene.empty() || Assets::Bytes(scene + ".xml")) continue;
        mistakes.push_back(SourceTree::Shown("project.xml") + ":1: there is no scene '" + scene + "'");
    }
    return mistakes;
}

// Reports through the log alone, which Mistakes() reads after each call. A file that is neither
// .png nor .xml is taken for a sound.
void DataCheck::Read(const Asset& asset) {
    if (asset.Source.ends_with(".png")) {
        if (!Assets::FindAny(KeyOf<Sprite>(), asset.Path)) Log::Line("the picture can't be read");
    } else if (!asset.Source.ends_with(".xml")) {
        if (!Assets::FindAny(KeyOf<Clip>(), asset.Path)) Log::Line("the sound can't be read");
    } else {
        // The text comes from the source tree but is read under the program's path, so that
        // SourceOfLine() can treat these messages like those of the readers.
        const XmlElement root = XmlElement::Read(m_source.Read(asset.Source), asset.Path);
        CheckLateNames(root);
        // After a complaint about the sheet the file's own reader isn't run, so further errors may
        // show up only once the sheet is corrected.
        if (root.Find("sheet") && !FitsItsSheet(root, asset.Path)) return;
        const ClassKey kind = SettingsClass::Find(root.Name) ? KeyOf<Settings>() : Assets::KindOf(root.Name);
        if (kind == KeyOf<Template>()) {
            Make(asset);
        } else if (kind == KeyOf<Sprite>()) {
            // An XML file of this kind lists pictures and is no picture itself, so its entries are
            // checked instead of loading it.
            CheckPictureList(root, asset.Path);
        } else if (kind) {
            Assets::FindAny(kind, asset.Path);
        } else if (!root.Name.empty()) {
            root.Source.Complain("nothing begins with the element " + root.Name);
        }
    }
}

// Returns the required references left empty. Read() ignores them and calls this for what gets
// logged while the objects are made; EmptyReferences() uses the result.
std::vector<std::string> DataCheck::Make(const Asset& asset) {
    const auto tree = Assets::Get<Template>(asset.Path);
    // A template that can't be had gives an empty list, just as a complete one does.
    if (!tree) return {};
    std::vector<std::string> empty;
    {
        const Assembly asleep;  // objects destroyed before it ends never run a hook
        tree->MakeScene();
        for (Object* top : World::TopObjects()) {
            const std::vector<std::string> some = Template::EmptyReferences(*top);
            empty.insert(empty.end(), some.begin(), some.end());
            top->DestroyNow();
        }
    }
    World::RunDestruction();
    return empty;
}

// Makes the selection window once and measures every answer with the text of its first button, so
// the result follows the real font and size. Without that template no answer is checked.
std::vector<std::string> DataCheck::LongAnswers() const {
    std::vector<std::string> found;
    const auto window = Assets::Get<Template>("templates/Canvas_Select");
    if (!window) return found;
    {
        const Assembly asleep;
        Object& made = window->Make();
        const auto* choice = made.Get<SelectController>();
        // If this stays null, one error is told and the loop below skips every answer.
        const Text* button = choice && !choice->m_btn_texts.empty() ? choice->m_btn_texts.front().Get() : nullptr;
        if (!button) found.push_back("data/templates/Canvas_Select.xml:1: the first answer has no text on its button");
        // Belongs to this function alone: errors that land in it are dropped with it and don't
        // reach the result.
        Compilation work;
        work.Read("scripts", m_source.ReadAll("scripts"));
        const ScriptSources scripts(work);
        for (const auto& [file, script] : scripts.All()) {
            for (const ScriptAnswer& answer : script.Answers) {
                // The set merges equal texts, so an answer that is the same in both languages is
                // reported once.
                for (const std::string& text : std::set{answer.Japanese, answer.English}) {
                    // Height decides, not width. A text that needs exactly the height of its place
                    // still fits.
                    if (!button || button->PreferredHeight(*Utf16(text)) <= button->Place().Size().y) continue;
                    found.push_back(file->Path + ":" + std::to_string(answer.Line) +
                                    ": the answer is too long for its button: " + text);
                }
            }
        }
        made.DestroyNow();
    }
    World::RunDestruction();
    return found;
}

std::vector<std::string> DataCheck::EmptyReferences() {
    std::vector<std::string> all;
    for (const Asset& asset : FilesWith(".xml")) {
        // A fragment alone may lack what its users give it.
        if (asset.Path.starts_with("templates/")) continue;
        const XmlElement root = XmlElement::Read(m_source.Read(asset.Source), asset.Path);
        // Other kinds of files make no objects and so have no references to check.
        if (Assets::KindOf(root.Name) != KeyOf<Template>()) continue;
        for (const std::string& field : Make(asset)) all.push_back(SourceTree::Shown(asset.Source) + ": " + field);
    }
    return all;
}

// Turns the program's path at the start of a logged line into the path in data/.
// "Prefabs/x.xml:12: text" is split before ".xml:", and if builtin/Prefabs/x.xml exists, the
// result names that file and keeps ":12: text".
std::string DataCheck::SourceOfLine(const std::string& line, const Asset& asset) const {
    const size_t end = line.find(".xml:");
    if (end == line.npos) return SourceTree::Shown(asset.Source) + ":1: " + line;
    const std::string path = line.substr(0, end);
    for (const auto& [folder, start] : FOLDERS) {
        if (!path.starts_with(start)) continue;
        const std::string source = std::string(folder) + path.substr(start.size());
        // An empty `start` fits any path, so only the existing file tells builtin/ from groups/.
        // The first match in the order of FOLDERS wins.
        if (std::filesystem::exists(m_source.On(source + ".xml"))) return SourceTree::Shown(source) + line.substr(end);
    }
    return SourceTree::Shown(line);
}
