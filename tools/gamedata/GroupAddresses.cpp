/*
 * Records which pictures, effects and character sheets the group folders offer and how many
 * actions each has, then tells whether a reference to one of them leads somewhere. The constructor
 * fills the table from the file names and XML roots, and Problem() answers from it with an empty
 * string or an error text.
 */
#include "gamedata/GroupAddresses.h"

#include <climits>
#include <pugixml.hpp>

GroupAddresses::GroupAddresses(const Compilation& compilation) {
    for (const std::string folder : {ADDRESSED_FOLDERS}) {
        const std::string group = folder.substr(folder.find('/') + 1);
        for (const SourceFile& file : compilation.Files(folder)) {
            // "a.png" in the group "bat" gets the address "bat_a".
            const std::string address = group + "_" + file.Name.substr(0, file.Name.rfind('.'));
            // A picture counts as one action, so only action 0 is valid.
            if (file.Name.ends_with(".png")) m_action_counts[{address, eKind::Picture}] = 1;
            if (file.Name.ends_with(".xml")) AddXml(address, file.Text);
        }
    }
}

void GroupAddresses::AddXml(const std::string& address, const std::string& text) {
    pugi::xml_document document;
    if (!document.load_string(text.c_str())) {
        // A broken file passes for anything here, so that DataCheck gets to tell what is wrong with it.
        m_action_counts[{address, eKind::Effect}] = m_action_counts[{address, eKind::Sheet}] = INT_MAX;
        return;
    }
    const std::string_view root = document.document_element().name();
    // Counts only the direct children of the root.
    const int actions = static_cast<int>(document.select_nodes("/*/action").size());
    if (root == "xmlanim") m_action_counts[{address, eKind::Sheet}] = actions;
    if (root == "spriteanim") m_action_counts[{address, eKind::Effect}] = actions;
    if (root == "object") m_action_counts[{address, eKind::Effect}] = INT_MAX;  // its actions stand in another file
}

std::string GroupAddresses::Problem(const std::string& address, eKind kind, int action) const {
    // Indexed by eKind, so the order must follow its values.
    constexpr const char* KIND_NAMES[] = {"picture", "effect", "character sheet"};
    const auto found = m_action_counts.find({address, kind});
    if (found != m_action_counts.end()) {
        return action >= 0 && action < found->second ? "" : address + " has no action " + std::to_string(action);
    }
    // Picture must be the smallest kind: the search then lands on the first entry of this address,
    // whatever its kind, or on a later address, which the next line rules out.
    const auto other = m_action_counts.lower_bound({address, eKind::Picture});
    const bool is_other_kind = other != m_action_counts.end() && other->first.first == address;
    return is_other_kind ? address + " is no " + KIND_NAMES[static_cast<size_t>(kind)]
                         : "data/groups has no " + address;
}
