#pragma once

#include <optional>

#include "play/Game.h"

class Dice;
class Hands;

/// A walk to a person, chest, trigger or exit of the present map, which is examined at the end. Aimless steps alone
/// would hardly ever reach one.
class Errand {
public:
    /// Picks a goal, near ones and exits more often than others. The field must be free.
    void Begin(Dice& dice);
    bool IsUnderWay() const { return m_goal.has_value(); }
    /// Gives the next input of the walk, and returns the frames to wait for its effect. The field must be free.
    int Continue(Hands& hands, Dice& dice);
    /// Returns the way to that cell or to one beside it, as Game::RouteTo does.
    static std::vector<Cell> FindRoute(Cell goal);

private:
    int Examine(Hands& hands);

    std::optional<Cell> m_goal;
    std::u16string m_map;
    int m_patience = 0;  // the inputs that are left until it gives up
    size_t m_shortest_route = 0;
};
