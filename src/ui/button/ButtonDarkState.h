#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class ButtonDarkStateSetting;
class Graphic;

/// Darkens a button with all that is below it, and switches it off. The colours that it finds at the first change are
/// the ones that it restores.
class ButtonDarkState : public Component {
public:
    enum class eState { Def, Dark };
    std::shared_ptr<ButtonDarkStateSetting> SelfData;  ///< the usual darkness without one

    void ChangeState(eState _state, bool _skip_interactable = false);
    OPTIONAL(SelfData)

private:
    struct sTarget {
        Ref<Graphic> m_graphic;
        Color m_init_color;
    };
    std::vector<sTarget> m_targets;
    eState m_state = eState::Def;
};
