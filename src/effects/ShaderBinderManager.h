#pragma once

#include <memory>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "effects/ShaderBinderID.h"
#include "effects/ShaderBinderProperty.h"

class Material;

namespace ShaderBinder {

/// Hands out the materials of the special effects. All who ask for the same shader share one material,
/// so a value that one of them sets applies to all. For values of your own, ask for a copy.
class ShaderBinderManager : public SingletonBehaviour<ShaderBinderManager> {
public:
    /// Returns the shared material or a copy, or an empty Ref for an unknown shader. A copy lives until one of the
    /// Destroy functions removes it, even if its user is gone.
    Ref<Material> GetMaterial(int _shader_id, bool _need_copy = false, Object* _user_obj = nullptr);
    /// Destroys all materials; with `_use_skip_id`, all but those of SKIP_IDS.
    void AllMaterialDestroy(bool _use_skip_id);
    /// Destroys the copies whose user or material is gone.
    void MonitoringMaterialDestroy(bool _use_skip_id);

protected:
    void OnCreate() override;

private:
    struct cMat {
        int m_shader_id;
        bool m_origin;  // the shared one
        Ref<Material> m_mat;
        Ref<Object> m_user_obj;  // whom a copy was made for
    };
    static constexpr int SKIP_IDS[] = {ShaderBinderID::NoiseBlur_Vertical};
    static bool MayDestroy(const cMat& _entry, bool _use_skip_id);
    Ref<Material> GetOrigin(int _shader_id);

    std::shared_ptr<ShaderBinderProperty> m_property;
    std::vector<cMat> m_mat_list;
};

}  // namespace ShaderBinder
