#pragma once

#include <algorithm>
#include <set>
#include <string>

#include "gamedata/Compiler.h"

/// The folders that a compiler lists in its COMPILER line to use GroupAddresses.
#define ADDRESSED_FOLDERS                                                                                    \
    "groups/Effects", "groups/Effects_Enemy", "groups/Effects_Player", "groups/Texture", "groups/XmlAnim_4", \
        "groups/XmlAnim_8", "groups/XmlAnim_Other"

/// The effects, pictures and frame animations that tables and maps may name, such as "Effects_wind_Control".
class GroupAddresses {
public:
    explicit GroupAddresses(const Compilation& compilation) {
        for (const std::string folder : {ADDRESSED_FOLDERS}) {
            const std::string group = folder.substr(folder.find('/') + 1);
            for (const SourceFile& file : compilation.Files(folder)) {
                m_known.insert(group + "_" + file.Name.substr(0, file.Name.find('.')));
            }
        }
    }
    bool Has(const std::string& address) const { return m_known.contains(address); }

private:
    std::set<std::string> m_known;
};
