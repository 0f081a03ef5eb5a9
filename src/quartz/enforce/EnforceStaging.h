#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "platform/object/Component.h"

class QuartzIcons;
class Template;
class UIRect;

/// The animation of an enforce: the materials spiral into the base, which shrinks and bursts. It changes no data.
/// Its own object stays active, so that it can clear its icons away after its panel is hidden.
class EnforceStaging : public Component {
public:
    /// Takes rows of the quartz table. `_func_end` runs exactly once, when the animation is over or has been skipped.
    void Play(int _base_id, std::vector<int> _mat_ids, std::function<void()> _func_end);
    /// Lets Circle and Cross press the skip button, and reads the latch.
    void KeyProc();
    /// Hides the panel, and destroys the icons over the next frames.
    void Hide();

private:
    static constexpr size_t ENFORCE_MAT_LIMIT = 40;

    Task Enforce_Staging(std::vector<int> _mat_ids);
    Task Orbit();
    Task ScaleBase(float _from, float _to, float _seconds);
    Task Enforce_DestroyMaterial();
    void Finish();

    Ref<Object> m_panel, m_anim_root, m_mat_root, m_base_root, m_glow, m_skip_btn;
    Ref<QuartzIcons> m_base_icons;
    Ref<UIRect> m_mat_start;
    std::shared_ptr<Template> m_mat_prefab;
    FIELDS(m_panel, m_anim_root, m_mat_root, m_base_root, m_glow, m_skip_btn, m_base_icons, m_mat_start, m_mat_prefab)

    std::vector<Ref<QuartzIcons>> m_enforce_mat_list;
    std::function<void()> m_func_end;  // empty once it has run
    TaskRef m_staging, m_removal;
};
