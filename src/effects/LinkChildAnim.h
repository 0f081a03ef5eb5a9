#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class ButtonArrowSetting;
class ILinkChildAnim;

/// Moves the arrow buttons of a screen outward and back without end, each to the side where its pivot lies.
/// One that is busy with its press animation drops out and joins again where it left, so it never jumps.
class LinkChildAnim : public Component {
public:
    std::shared_ptr<ButtonArrowSetting> AnimData;
    bool m_use_tgt = false;  ///< moves m_tgts, not what stands below
    std::vector<Ref<Object>> m_tgts;
    FIELDS(AnimData, m_use_tgt)
    OPTIONAL(m_tgts)

    /// Looks for the buttons anew; where they are now becomes their place of rest.
    void ResetRequest();
    void SkipProcEnableSetup(bool _enable) { m_skip_proc = _enable; }

protected:
    void OnStart() override { ResetRequest(); }
    void OnStep() override;

private:
    struct Element {
        Ref<ILinkChildAnim> One;
        Vec2 Rest, Direction;
        bool IsOut = false, OutPhase = false;  // busy since that phase
        float Value = 0;                       // its last share of the way
    };
    std::vector<ILinkChildAnim*> FindElements() const;
    void Move(Element& _element, bool _phase, float _value) const;

    std::vector<Element> m_elements;
    double m_temp_time = 0;  // the end of this phase
    bool m_is_push = true;   // outward
    bool m_skip_proc = false;
};
