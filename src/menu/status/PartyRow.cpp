/*
 * Spreads the battle members over a fixed row of nodes and lets a connector move the frame. Select
 * searches the ids that Setup stored.
 */
#include "menu/status/PartyRow.h"

#include <algorithm>

#include "menu/status/MenuStatus_ChrNode.h"
#include "savedata/BattleMembers.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(PartyRow)

void PartyRow::Setup() {
    const std::vector<int> members = GetBattleMembers();
    // With three members and four nodes, the last node gets -1.
    for (size_t i = 0; i < m_chr_nodes.size(); ++i) m_chr_nodes[i]->Setup(i < members.size() ? members[i] : -1);
    m_self_connector->Initialize();
}

bool PartyRow::Select(int _chr_id) {
    const auto node = std::ranges::find(m_chr_nodes, _chr_id, &MenuStatus_ChrNode::GetChrID);
    // Empty nodes hold -1 too, so without the sign check a search for -1 would find one.
    const bool is_found = _chr_id >= 0 && node != m_chr_nodes.end();
    m_self_connector->Initialize(is_found ? static_cast<int>(node - m_chr_nodes.begin()) : -1);
    return is_found;
}

void PartyRow::KeyProc() { m_self_connector->KeyProc(); }

void PartyRow::SetCursorEnable(bool _enable) { m_self_connector->SetCursorEnable(_enable); }
