#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class ButtonArrowSetting;
class ILinkChildAnim;

/// Keeps a screen's arrow buttons swinging outward and back, each towards the side of its pivot. A button pauses during
/// its press animation and rejoins where it left, so it never jumps.
class LinkChildAnim : public Component {
public:
    std::shared_ptr<ButtonArrowSetting> AnimData;
    bool m_use_tgt = false;  ///< move m_tgts instead of the descendants
    std::vector<Ref<Object>> m_tgts;
    FIELDS(AnimData, m_use_tgt)
    OPTIONAL(m_tgts)

    /// Collects the buttons again; their current positions become their resting positions.
    void ResetRequest();
    void SkipProcEnableSetup(bool _enable) { m_skip_proc = _enable; }

protected:
    void OnStart() override { ResetRequest(); }
    void OnStep() override;

private:
    struct Element {
        Ref<ILinkChildAnim> One;
        Vec2 Rest, Direction;
        bool IsOut = false, OutPhase = false;  // paused, and the phase in which it paused
        float Value = 0;                       // its latest fraction of the swing
    };
    std::vector<ILinkChildAnim*> FindElements() const;
    void Move(Element& _element, bool _phase, float _value) const;

    std::vector<Element> m_elements;
    double m_temp_time = 0;  // the end of this phase
    bool m_is_push = true;   // outward
    bool m_skip_proc = false;
};
