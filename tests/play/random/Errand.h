#pragma once

#include <optional>

#include "play/Game.h"

class Dice;
class Hands;

/// A walk to a person, chest, trigger or exit of the present map, which is examined at the end. Aimless steps alone
/// would hardly ever reach one.
class Errand {
public:
    /// Picks a goal, near ones more often than far ones. The field must be free.
    void Begin(Dice& dice);
    bool IsUnderWay() const { return m_goal.has_value(); }
    /// Gives the next input of the walk, and returns the frames to wait for its effect. The field must be free.
    int Continue(Hands& hands, Dice& dice);

private:
    std::vector<Cell> FindRoute() const;
    int Examine(Hands& hands);

    std::optional<Cell> m_goal;
    std::u16string m_map;
    int m_inputs_left = 0;
};
