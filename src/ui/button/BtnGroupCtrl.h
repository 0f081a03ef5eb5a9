#pragma once

#include <vector>

#include "platform/object/Component.h"

/// Makes a group of the buttons below it, or of chosen ones: pushing one pulls the others back.
class BtnGroupCtrl : public Component {
public:
    bool m_use_tgt = false;  ///< only the buttons that are listed
    std::vector<Ref<Object>> m_tgts;

    /// Collects the buttons again. Call it after the group has changed.
    void ReRegister();
    void AddTarget(Object& _tgt) { m_tgts.emplace_back(_tgt); }
    void ClearTarget() { m_tgts.clear(); }
    FIELDS(m_use_tgt)
    OPTIONAL(m_tgts)

protected:
    void OnCreate() override { ReRegister(); }  // for a screen that pushes one immediately
    void OnStart() override { ReRegister(); }   // adds those created or activated since
};
