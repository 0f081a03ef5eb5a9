#pragma once

#include <span>

#include "app/base/Util_Game.h"
#include "platform/object/Component.h"

class Text;

/// A row of the effect totals: what a character's gear, quartz and set bonuses give of one effect. An effect that also
/// exists as a percentage shows both, as in "+10/+5%".
class StsEffNode : public Component {
public:
    void Setup(int _chr_id, std::span<const int> _bonus_list);

private:
    Util_Game::eItemEff m_eff = Util_Game::eItemEff::None;
    int m_eff_type = 0;
    bool m_name_short = true;
    Ref<Text> m_name, m_value;
    FIELDS(m_eff, m_eff_type, m_name_short, m_name, m_value)
};
