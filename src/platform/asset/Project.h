#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// What data/project.xml gives names to: everything that the layer looks up by name and the game decides.
class Project {
public:
    struct Group {
        std::string Label;
        std::string Prefix;  ///< its file is named after this and the content's hash
        std::string Hash;    ///< empty when the data build found nothing for it
        uint64_t Bytes = 0;
        bool Plain = false;   ///< addresses are file names without the label
        bool Stream = false;  ///< its clips are played from their files, not decoded at once
    };

    /// From the mounted tree. Without the file nothing has a name, and every tag is allowed.
    static void Read();
    static void Clear();

    static const std::string& FirstScene();
    static const std::vector<std::string>& SortingLayers();   ///< from back to front
    static int PictureLine();                                 ///< how many of them lie below the line
    static int RenderLayer(std::string_view name_or_number);  ///< -1 when there is none
    static bool HasTag(std::string_view tag);
    static const std::vector<Group>& Groups();
    static const Group* FindGroup(std::string_view label);  ///< or null
};
