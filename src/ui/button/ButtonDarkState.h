#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class ButtonDarkStateSetting;
class Graphic;

/// Darkens and disables a button with everything below it. It restores the colours that it found at the first change.
class ButtonDarkState : public Component {
public:
    enum class eState { Def, Dark };
    std::shared_ptr<ButtonDarkStateSetting> SelfData;  ///< if null, the default darkness is used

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
