#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// The names defined in data/project.xml: layers, tags, groups and the first scene.
class Project {
public:
    struct Group {
        std::string Label;
        std::string Prefix;  // the pack's file name is this plus the hash
        std::string Hash;    // empty if the data build found no files for the group
        uint64_t Bytes = 0;
        bool Plain = false;   ///< addresses are file names without the label
        bool Stream = false;  // its sounds are streamed instead of decoded on loading
    };

    /// Reads project.xml from the mounted data. Without that file no names are defined and every tag is allowed.
    static void Read();
    static void Clear();

    static const std::string& FirstScene();
    /// Returns the scene for a program that finds its saves in use.
    static const std::string& SecondStart();
    /// Returns the sorting layers from back to front.
    static const std::vector<std::string>& SortingLayers();
    /// Returns how many sorting layers, from the back, pass through a camera's filters.
    static int PictureLine();
    /// Returns the number of a render layer, or -1 if it is unknown.
    static int RenderLayer(std::string_view name_or_number);
    static bool HasTag(std::string_view tag);
    static const std::vector<Group>& Groups();
    /// Returns null for an unknown label.
    static const Group* FindGroup(std::string_view label);
};
