/*
 * Builds the program's data from the source tree: checks the sources, copies plain files, runs the
 * registered compilers, packs the groups into bundles and writes the project file with their
 * hashes and sizes. Work is split into steps that m_built skips while their versions stay the
 * same. Mistakes gather in m_mistakes, and most stages carry on after one so that a run reports
 * many. A step that fails is not claimed, so it runs again next time and Finish deletes what it
 * made before. The contents are checked last, on a build without mistakes.
 */
#include "gamedata/DataBuild.h"

#include <algorithm>
#include <fstream>
#include <pugixml.hpp>
#include <sstream>

#include "gamedata/Compiler.h"
#include "gamedata/DataCheck.h"
#include "gamedata/PngSize.h"
#include "gamedata/ZipFile.h"
#include "platform/asset/ContentHash.h"
#include "platform/draw/Texture.h"
#include "platform/object/Utf.h"

namespace fs = std::filesystem;

namespace {

constexpr int LARGEST_PICTURE = 2048;
constexpr char PROJECT[] = "project.xml", GROUPS[] = "groups";
constexpr const char* FONTS[] = {"BIZUDPGothic-Regular.ttf", "BIZUDPGothic-Bold.ttf"};

// Covers paths as well as versions, so adding, renaming or deleting a file changes the result. The
// line breaks keep neighbouring parts apart: "ab" and "c" would otherwise hash like "a" and "bc".
// The order of the files counts too.
std::string VersionOf(const std::vector<SourceTree::File>& files) {
    ContentHash hash;
    for (const SourceTree::File& file : files) {
        const std::string line = file.Path + "\n" + file.Version + "\n";
        hash.Add({reinterpret_cast<const uint8_t*>(line.data()), line.size()});
    }
    return hash.Text();
}

// Uses size and modification time, so the file needn't be read; a file that is saved again
// unchanged counts as new.
std::string VersionOf(const fs::path& file) {
    return std::to_string(fs::file_size(file)) + " " +
           std::to_string(fs::last_write_time(file).time_since_epoch().count());
}

std::vector<uint8_t> ReadFile(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Changes ASCII letters alone, 'A' (65) to 'a' (97), and so leaves the bytes of multi-byte UTF-8
// characters whole.
std::string Lower(std::string text) {
    std::ranges::transform(text, text.begin(),
                           [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; });
    return text;
}

/// Returns the kind of a file for finding address clashes. All sound formats are one kind.
std::string KindOf(const fs::path& file) {
    const std::string extension = Lower(file.extension());
    return extension == ".wav" ? ".ogg" : extension;
}

/// Returns the first line that contains `wanted`, for messages about XML that was read without line numbers.
int LineOf(const std::string& text, const std::string& wanted) {
    // If the text is not found, find gives npos, and min turns that into the end of the text: the
    // result is then the number of the last line.
    return static_cast<int>(std::count(
               text.begin(), text.begin() + static_cast<ptrdiff_t>(std::min(text.find(wanted), text.size())), '\n')) +
           1;
}

}  // namespace

// /proc/self/exe is the running program on Linux. Its version is part of the versions of the
// compilers and of the final check, so a rebuilt tool repeats those, but not the copies and
// bundles.
DataBuild::DataBuild(const Options& options)
    : m_options(options), m_source(options.Source), m_built(options.Out), m_tool_version(VersionOf("/proc/self/exe")) {}

std::vector<std::string> DataBuild::Run() {
    CheckEncodings();
    if (!m_mistakes.empty()) return m_mistakes;  // whatever needs such a file would complain too
    CheckNames();
    CheckPictures();
    CheckTileSets();
    Copy("builtin", "data/");
    Copy("templates", "data/templates/");
    Copy("shaders", "data/shaders/");
    CopyFonts();
    Compile();
    WriteProject();
    m_built.Finish();  // before the check, which must not find what was deleted since the last build
    if (m_mistakes.empty()) CheckContents();
    return m_mistakes;
}

/// Some editors and spreadsheets save in an encoding of their own unless they are told otherwise. Texts in the groups
/// are licences, which stay as they came.
void DataBuild::CheckEncodings() {
    for (const SourceTree::File& file : m_source.Files()) {
        const bool is_text = file.Path.ends_with(".txt") || file.Path.ends_with(".tsv");
        if (!is_text || file.Path.starts_with(GROUPS)) continue;
        const std::vector<uint8_t> bytes = m_source.Read(file.Path);
        std::istringstream text(std::string(bytes.begin(), bytes.end()));
        int number = 1;
        for (std::string line; std::getline(text, line); ++number) {
            // The search for a zero byte is needed because UTF-16 can pass as UTF-8: "A" is stored
            // as 41 00, which is valid. Reporting stops at the file's first bad line.
            if (Utf16(line) && line.find('\0') == line.npos) continue;
            m_mistakes.push_back(SourceTree::Shown(file.Path) + ":" + std::to_string(number) +
                                 ": the file is not saved as UTF-8; choose this encoding when you save it");
            break;
        }
    }
}

void DataBuild::CheckNames() {
    std::map<std::string, std::string> known;  // folders too
    for (const SourceTree::File& file : m_source.Files()) {
        // Climbs from the file through its folders: "maps/Town/a.png", "maps/Town", "maps". The
        // first spelling seen is kept as the right one, so a file in "maps/town" is reported later
        // even if its own name is unique.
        for (fs::path path = file.Path; !path.empty(); path = path.parent_path()) {
            const std::string& first = known.emplace(Lower(path), path).first->second;
            if (first == path) continue;
            m_mistakes.push_back(SourceTree::Shown(file.Path) + ":1: differs from data/" + first + " only in case");
        }
    }
}

void DataBuild::CheckPictures() {
    for (const SourceTree::File& file : m_source.Files()) {
        if (KindOf(file.Path) != ".png") continue;
        std::ifstream in(m_source.On(file.Path), std::ios::binary);
        // Zeroed, so that a file shorter than the head leaves zeros instead of stray bytes.
        // Reading the head alone keeps this cheap enough to repeat for every picture in each run.
        char head[PngSize::HEAD_BYTES] = {};
        in.read(head, sizeof head);
        const auto [width, height] = PngSize({head, sizeof head});
        if (width > 0 && height > 0 && std::max(width, height) <= LARGEST_PICTURE) continue;
        m_mistakes.push_back(SourceTree::Shown(file.Path) + ":1: " +
                             (width == 0 ? "the file is no PNG picture, whatever its name says"
                                         : "a picture of " + std::to_string(width) + " x " + std::to_string(height) +
                                               " pixels; at most " + std::to_string(LARGEST_PICTURE) + " a side"));
    }
}

/// Reads the pictures of tile sets; CheckContents reads all others. It takes long, so each is read once.
void DataBuild::CheckTileSets() {
    for (const SourceTree::File& file : m_source.In("maps")) {
        if (!file.Path.ends_with(".png") || m_built.IsBuilt(file.Path, file.Version)) continue;
        if (Texture::FromPng(m_source.Read(file.Path))) {
            // Recorded without outputs, just to remember that this version could be read. An
            // unreadable picture is not recorded, so it is reported again in the next run.
            m_built.Add(file.Path, file.Version, {});
        } else {
            m_mistakes.push_back(SourceTree::Shown(file.Path) + ":1: the picture can't be read");
        }
    }
}

void DataBuild::Copy(std::string_view folder, const std::string& to) {
    for (const SourceTree::File& file : m_source.In(folder)) {
        if (m_built.IsBuilt(file.Path, file.Version)) continue;
        // The folder's name and its slash are cut off: "shaders/a.txt" loses 8 characters and
        // becomes "data/shaders/a.txt".
        m_built.Add(file.Path, file.Version, {{to + file.Path.substr(folder.size() + 1), m_source.Read(file.Path)}});
    }
}

void DataBuild::CopyFonts() {
    // Without a fonts folder the font steps stay unclaimed, so Finish deletes fonts that an
    // earlier run copied.
    if (m_options.Fonts.empty()) return;
    for (const char* name : FONTS) CopyFontFile(m_options.Fonts / name, name);
    CopyFontFile(m_options.FontLicence, "LICENCE.txt");
}

// The name serves as both the step and the output file, whatever the source file is called; the
// licence depends on this.
void DataBuild::CopyFontFile(const fs::path& file, const std::string& name) {
    if (!fs::exists(file)) {
        m_mistakes.push_back(file.string() + ":1: the font's " + name + " is missing");
    } else if (!m_built.IsBuilt(name, VersionOf(file))) {
        m_built.Add(name, VersionOf(file), {{"data/Font/" + name, ReadFile(file)}});
    }
}

void DataBuild::Compile() {
    for (const Compiler& compiler : Compiler::All()) {
        std::string version = m_tool_version;
        // The tool's version comes first, then one hash for each folder, so a change in a single
        // file of a listed folder runs the compiler again.
        for (const std::string& folder : compiler.Folders) version += " " + VersionOf(m_source.In(folder));
        const std::string step(compiler.Name);
        if (m_built.IsBuilt(step, version)) continue;
        Compilation work;
        for (const std::string& folder : compiler.Folders) work.Read(folder, m_source.ReadAll(folder));
        compiler.Run(work);
        m_mistakes.insert(m_mistakes.end(), work.Errors().begin(), work.Errors().end());
        // Output made despite errors is dropped here, which lets compilers go on after an error
        // without leaving half-right files.
        if (!work.Errors().empty()) continue;
        BuiltFiles::Outputs outputs;
        for (const auto& [path, bytes] : work.Written()) outputs["data/" + path] = bytes;
        m_built.Add(step, version, outputs);
    }
}

void DataBuild::WriteProject() {
    const std::vector<uint8_t> bytes = m_source.Read(PROJECT);
    const std::string text(bytes.begin(), bytes.end());
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(bytes.data(), bytes.size());
    if (!result) {
        m_mistakes.push_back(SourceTree::Shown(PROJECT) + ":1: " + result.description());
        return;
    }
    // Starts with all folders of groups; the loop strikes out those that the project names, and
    // what remains has no group.
    std::vector<std::string> folders = m_source.FoldersIn(GROUPS);
    // Shared by all groups, because addresses must be unique across them and not just within one.
    std::map<std::string, std::string> addresses;
    for (pugi::xml_node group : document.document_element().children("group")) {
        const std::string label = group.attribute("label").value(), prefix = group.attribute("prefix").value();
        std::erase(folders, label);
        CheckAddresses(label, group.attribute("plain").as_bool(), addresses);
        const std::string pack = Pack(label, prefix);
        // Takes the hash back out of the file name, which also works for a bundle that was not
        // packed anew: with prefix "a_", "server/a_12ab.bundle" has the stem "a_12ab" and gives
        // "12ab".
        group.append_attribute("hash") = fs::path(pack).stem().string().substr(prefix.size()).c_str();
        group.append_attribute("bytes") = static_cast<unsigned long long>(fs::file_size(m_built.On(pack)));
    }
    for (const std::string& folder : folders) {
        m_mistakes.push_back(SourceTree::Shown(PROJECT) + ":" + std::to_string(LineOf(text, "<group")) +
                             ": no group has the label of data/groups/" + folder);
    }
    std::ostringstream out;
    document.save(out);
    const std::string whole = out.str();
    // Made in each run without asking IsBuilt, as it depends on the bundles too. Add leaves the
    // file untouched if its bytes are the same.
    m_built.Add(PROJECT, "", {{"data/project.xml", {whole.begin(), whole.end()}}});
}

// Used for both the address check and the packing, so the two agree on what belongs to a group.
// Changing a file left out here doesn't make a new bundle.
std::vector<SourceTree::File> DataBuild::PackedFiles(const std::string& label) const {
    std::vector<SourceTree::File> files = m_source.In(std::string(GROUPS) + "/" + label);
    std::erase_if(files, [](const SourceTree::File& f) { return f.Path.ends_with(".md") || f.Path.ends_with(".mid"); });
    return files;
}

void DataBuild::CheckAddresses(const std::string& label, bool plain, std::map<std::string, std::string>& known) {
    for (const SourceTree::File& file : PackedFiles(label)) {
        const fs::path path = file.Path;
        if (path.parent_path().filename() != label) {
            m_mistakes.push_back(SourceTree::Shown(file.Path) +
                                 ":1: a group has no folders, since addresses name none");
            continue;
        }
        // In a group "Icons", "sword.png" gets the address "Icons_sword", or "sword" if the group
        // is plain. The kind is added to the key, so a picture and a sound may share an address.
        // Files named "sprites" may repeat.
        const std::string address = (plain ? "" : label + "_") + path.stem().string();
        const std::string& first = known.emplace(address + KindOf(path), file.Path).first->second;
        if (first == file.Path || path.stem() == "sprites") continue;
        m_mistakes.push_back(SourceTree::Shown(file.Path) + ":1: the address " + address + " is taken by " +
                             SourceTree::Shown(first));
    }
}

std::string DataBuild::Pack(const std::string& label, const std::string& prefix) {
    const std::string folder = std::string(GROUPS) + "/" + label;
    const std::vector<SourceTree::File> files = PackedFiles(label);
    // The prefix is part of the version because it is part of the bundle's name.
    const std::string version = prefix + " " + VersionOf(files);
    if (!m_built.IsBuilt(folder, version)) {
        ZipFile zip;
        for (const SourceTree::File& file : files)
            zip.Add(file.Path.substr(folder.size() + 1), m_source.Read(file.Path));
        const std::vector<uint8_t> bytes = zip.Finish();
        ContentHash hash;
        hash.Add(bytes);
        // Named after its contents, so changed contents give a new name; Finish then removes the
        // old bundle.
        m_built.Add(folder, version, {{"server/" + prefix + hash.Text() + ".bundle", bytes}});
    }
    // Both ways here leave the step in m_now with exactly one file, which FilesOf and front() rely
    // on.
    return m_built.FilesOf(folder).front();
}

void DataBuild::CheckContents() {
    const std::string version = m_tool_version + " " + VersionOf(m_source.Files());
    // Replacing m_mistakes loses nothing, since Run gets here only while it is empty.
    if (!m_built.IsBuilt("check", version)) m_mistakes = DataCheck(m_source, m_built.On("data")).Mistakes();
    if (!m_mistakes.empty()) return;
    m_built.Add("check", version, {});
    // Run's first Finish wrote the record before this step was claimed. Without a second one, the
    // check would be repeated in the next run.
    m_built.Finish();
}
