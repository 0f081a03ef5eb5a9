#pragma once

#include <string>
#include <vector>

#include "platform/asset/Settings.h"

namespace ShaderBinder {

/// Which shader stands behind each ShaderBinderID.
class ShaderBinderProperty : public Settings {
public:
    std::vector<std::string> m_shaders;
    /// Empty for a number that has none.
    std::string GetShader(int _shader_id) const;
    FIELDS(m_shaders)
};

}  // namespace ShaderBinder
