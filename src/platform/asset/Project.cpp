/*
 * Keeps the names from project.xml in one static record that Read replaces as a whole and the
 * other methods query. Read needs the data to be mounted first, and Assets finds group addresses
 * through Groups, so it must run before those loads. References and pointers handed out lead into
 * this record, so don't keep them across Read or Clear.
 */
#include "platform/asset/Project.h"

#include "platform/asset/XmlElement.h"

namespace {

constexpr int RENDER_LAYERS = 32;

struct Names {
    std::string FirstScene, SecondStart;
    std::vector<std::string> SortingLayers, Tags;
    std::vector<std::pair<std::string, int>> RenderLayers;
    std::vector<Project::Group> Groups;
    int PictureLine = 0;
};
Names s_names;

// The values fill Group by position, so their order must match its members.
Project::Group ReadGroup(const XmlElement& e) {
    return {std::string(e.Get("label")), std::string(e.Get("prefix")),
            std::string(e.Get("hash")),  static_cast<uint64_t>(e.Value<int64_t>("bytes")),
            e.Value("plain", false),     e.Value("stream", false)};
}

}  // namespace

void Project::Clear() { s_names = {}; }

void Project::Read() {
    // Done before the file is looked for, so names of an earlier project do not survive if it is
    // missing.
    Clear();
    const auto bytes = Assets::Bytes("project.xml");
    if (!bytes) return;
    const XmlElement root = XmlElement::Read(*bytes, "project");
    s_names.FirstScene = root.Get("first-scene");
    s_names.SecondStart = root.Get("second-start");
    for (const XmlElement& e : root.Children) {
        const std::string name(e.Get("name"));
        if (e.Name == "tag") {
            s_names.Tags.push_back(name);
        } else if (e.Name == "layer") {
            s_names.SortingLayers.push_back(name);
        } else if (e.Name == "picture-line") {
            // Counts the layers listed so far, so the order in the file matters: two layers, this
            // element and one more layer give 2. Without the element it stays 0.
            s_names.PictureLine = static_cast<int>(s_names.SortingLayers.size());
        } else if (e.Name == "render-layer") {
            s_names.RenderLayers.emplace_back(name, e.Value("number", 0));
        } else if (e.Name == "group") {
            s_names.Groups.push_back(ReadGroup(e));
        } else {
            e.Source.Complain("a project has no " + e.Name);
        }
    }
}

const std::string& Project::FirstScene() { return s_names.FirstScene; }
const std::string& Project::SecondStart() { return s_names.SecondStart; }
const std::vector<std::string>& Project::SortingLayers() { return s_names.SortingLayers; }
int Project::PictureLine() { return s_names.PictureLine; }
const std::vector<Project::Group>& Project::Groups() { return s_names.Groups; }

int Project::RenderLayer(std::string_view name_or_number) {
    // Names are tried before numbers. If no layer is called "5", that text gives 5, while "32" is
    // out of range and gives -1.
    for (const auto& [name, number] : s_names.RenderLayers) {
        if (SameName(name, name_or_number)) return number;
    }
    int number = -1;
    return ParseField(name_or_number, number) && number >= 0 && number < RENDER_LAYERS ? number : -1;
}

bool Project::HasTag(std::string_view tag) {
    // A project file without tag elements allows all tags, just as a missing file does.
    return s_names.Tags.empty() || std::ranges::find(s_names.Tags, tag) != s_names.Tags.end();
}

const Project::Group* Project::FindGroup(std::string_view label) {
    const auto found = std::ranges::find(s_names.Groups, label, &Group::Label);
    return found == s_names.Groups.end() ? nullptr : &*found;
}
