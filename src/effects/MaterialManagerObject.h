/*
 * Settings that hold the list of materials which MaterialManager looks up by index.
 */
#pragma once

#include <memory>
#include <vector>

#include "platform/asset/Settings.h"

class Material;

class MaterialManagerObject : public Settings {
public:
    std::vector<std::shared_ptr<Material>> m_material_list;
    FIELDS(m_material_list)
};
