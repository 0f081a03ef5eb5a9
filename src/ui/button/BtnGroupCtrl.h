#pragma once

#include <vector>

#include "platform/object/Component.h"

/// Makes a group of the buttons below it, or of chosen ones: pushing one pulls the others back.
class BtnGroupCtrl : public Component {
public:
    bool m_use_tgt = false;  ///< only the chosen ones
    std::vector<Ref<Object>> m_tgts;

    void ReRegister();  ///< after the group has changed
    void AddTarget(Object& _tgt) { m_tgts.emplace_back(_tgt); }
    void ClearTarget() { m_tgts.clear(); }
    FIELDS(m_use_tgt)
    OPTIONAL(m_tgts)

protected:
    void OnCreate() override { ReRegister(); }  // for a screen that pushes one at once
    void OnStart() override { ReRegister(); }   // with those that were made or switched on since
};
