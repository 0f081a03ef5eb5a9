#pragma once

#include <vector>

/// Returns the ids of the party's members who can fight, in the party's order.
std::vector<int> GetBattleMembers();
