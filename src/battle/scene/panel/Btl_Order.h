#pragma once

#include <array>
#include <memory>
#include <vector>

#include "battle/scene/BattlePart.h"

class Btl_Order_node;
class Btl_OrderSO;
class Template;

/// The order gauge. Each combatant's face runs to the left as its action counter grows, and waits at the goal while it
/// acts.
class Btl_Order : public BattlePart {
public:
    /// Makes a face for each combatant.
    void Initialize();
    /// Places the faces of the living by their counters.
    void Node_MoveAll();
    void Node_Move(bool _is_aly, int _p);
    void Node_SetAlpha(bool _is_aly, int _p, float _alpha);
    void Node_SetHP(bool _is_aly, int _p, float _rate);
    /// Shows the face, HP and place of what the combatant is now, after it has changed its shape.
    void Node_Renew(bool _is_aly, int _p);
    Btl_Order_node& GetNode(bool _is_aly, int _p) const { return *m_nodes[_is_aly][_p]; }
    Object& GetFrame() const { return *m_frame; }

    std::shared_ptr<Btl_OrderSO> m_mine_data;
    std::shared_ptr<Template> m_chr_prefab, m_eny_prefab;
    Ref<Object> m_frame, m_chr_parent, m_eny_parent;
    FIELDS(m_mine_data, m_chr_prefab, m_eny_prefab, m_frame, m_chr_parent, m_eny_parent)

private:
    std::array<std::vector<Ref<Btl_Order_node>>, 2> m_nodes;  // the enemies first
};
