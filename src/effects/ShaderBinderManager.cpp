/*
 * Creates materials from shaders on demand and keeps them in m_mat_list. GetMaterial finds or
 * makes the shared original of a shader and, if asked, adds a copy of it for one user. The two
 * Destroy functions remove entries, and once an original is removed the next request builds a new
 * one.
 */
#include "effects/ShaderBinderManager.h"

#include <algorithm>

#include "app/base/AssetObjectList.h"
#include "platform/draw/Material.h"

namespace ShaderBinder {

COMPONENT(ShaderBinderManager)

void ShaderBinderManager::OnCreate() {
    if (CheckInstance()) m_property = AssetObjectList::Take<ShaderBinderProperty>();
}

Ref<Material> ShaderBinderManager::GetMaterial(int _shader_id, bool _need_copy, Object* _user_obj) {
    const Ref<Material> origin = GetOrigin(_shader_id);
    if (!origin || !_need_copy) return origin;
    return m_mat_list.emplace_back(cMat{_shader_id, false, origin->Copy(), _user_obj}).m_mat;
}

Ref<Material> ShaderBinderManager::GetOrigin(int _shader_id) {
    const auto found =
        std::ranges::find_if(m_mat_list, [&](const cMat& m) { return m.m_origin && m.m_shader_id == _shader_id; });
    if (found != m_mat_list.end()) return found->m_mat;
    const Ref<Material> made = Material::Create(m_property->GetShader(_shader_id));
    // A failed creation is not stored, so the next request tries again.
    if (made) m_mat_list.push_back({_shader_id, true, made, nullptr});
    return made;
}

bool ShaderBinderManager::MayDestroy(const cMat& _entry, bool _use_skip_id) {
    // An entry without a material may go even if its id is to be skipped, as nothing is left to
    // keep.
    return !_entry.m_mat || !_use_skip_id || std::ranges::find(SKIP_IDS, _entry.m_shader_id) == std::end(SKIP_IDS);
}

void ShaderBinderManager::AllMaterialDestroy(bool _use_skip_id) {
    std::erase_if(m_mat_list, [_use_skip_id](const cMat& entry) {
        if (!MayDestroy(entry, _use_skip_id)) return false;
        if (entry.m_mat) entry.m_mat->Destroy();
        return true;
    });
}

void ShaderBinderManager::MonitoringMaterialDestroy(bool _use_skip_id) {
    std::erase_if(m_mat_list, [_use_skip_id](const cMat& entry) {
        // Originals stay. A copy made without a user counts as unused, so it goes at the next call
        // unless its id is skipped.
        const bool unused = !entry.m_origin && (!entry.m_user_obj || !entry.m_mat);
        if (!unused || !MayDestroy(entry, _use_skip_id)) return false;
        if (entry.m_mat) entry.m_mat->Destroy();
        return true;
    });
}

}  // namespace ShaderBinder
