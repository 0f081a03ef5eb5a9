#pragma once

#include <map>
#include <string>

#include "gamedata/Compiler.h"

/// The folders that a compiler lists in its COMPILER line to use GroupAddresses.
#define ADDRESSED_FOLDERS                                                                                    \
    "groups/Effects", "groups/Effects_Enemy", "groups/Effects_Player", "groups/Texture", "groups/XmlAnim_4", \
        "groups/XmlAnim_8", "groups/XmlAnim_Other"

/// The effects, pictures and frame animations that tables, scripts and maps may name, such as "Effects_wind_Control".
class GroupAddresses {
public:
    enum class eKind { Picture, Effect, Sheet };

    explicit GroupAddresses(const Compilation& compilation);
    /// Returns why the program could not show that action of the asset; empty if it can.
    std::string Problem(const std::string& address, eKind kind, int action = 0) const;

private:
    void AddXml(const std::string& address, const std::string& text);

    std::map<std::pair<std::string, eKind>, int> m_action_counts;
};
