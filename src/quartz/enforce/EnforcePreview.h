#pragma once

#include <vector>

#include "platform/object/Component.h"

class BtnConnector;
class EnforceMaterials;
class MenuQuartzEnforce_Delta;
class QuartzIcons;
class Text;

/// The last look before enforcing: the base, the materials page by page, and the base before and after.
class EnforcePreview : public Component {
public:
    /// Shows the base and its materials. The panel must be active.
    void Setup(const EnforceMaterials& _materials);
    /// Turns the pad's keys into presses and scrolling.
    void KeyProc();
    /// Shows the next or previous materials, going round the ends.
    void TurnPage(int _step);

    // For the tutorial, which lifts them above its dark layer
    void LiftPanels(bool _lift);
    void LiftButton(bool _lift);

private:
    int GetPageCount() const;

    Ref<QuartzIcons> m_base_icons;
    Ref<Text> m_base_type, m_base_name, m_mat_exp;
    std::vector<Ref<QuartzIcons>> m_mat_icons;
    Ref<Object> m_arrow_left, m_arrow_right;
    Ref<MenuQuartzEnforce_Delta> m_before, m_after;
    Ref<BtnConnector> m_btn_root;
    FIELDS(m_base_icons, m_base_type, m_base_name, m_mat_exp, m_mat_icons, m_arrow_left, m_arrow_right, m_before,
           m_after, m_btn_root)

    std::vector<int> m_mat_ids;  // rows of the quartz table
    int m_page = 0;
};
