/*
 * Looks up a shader name by index; a negative or too large id gives an empty string.
 */
#include "effects/ShaderBinderProperty.h"

namespace ShaderBinder {

SETTINGS(ShaderBinderProperty)

std::string ShaderBinderProperty::GetShader(int _shader_id) const {
    const bool known = _shader_id >= 0 && _shader_id < static_cast<int>(m_shaders.size());
    return known ? m_shaders[static_cast<size_t>(_shader_id)] : std::string();
}

}  // namespace ShaderBinder
