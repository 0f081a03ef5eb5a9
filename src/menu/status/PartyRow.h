#pragma once

#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class MenuStatus_ChrNode;

/// The row of the party's figures, with a frame around the chosen one (fragment menu/PartyRow). Left and right press
/// the next figure, which writes its character's id with the group BTN_GROUP into the latch.
class PartyRow : public Component {
public:
    static constexpr int BTN_GROUP = 10;

    /// Fills the row with the members who can fight, and puts the frame on the first.
    void Setup();
    /// Puts the frame on a character. Returns false, and puts it on the first figure, when the row doesn't have them.
    bool Select(int _chr_id);
    void KeyProc();
    void SetCursorEnable(bool _enable);

private:
    std::vector<Ref<MenuStatus_ChrNode>> m_chr_nodes;
    Ref<BtnConnector> m_self_connector;
    FIELDS(m_chr_nodes, m_self_connector)
};
