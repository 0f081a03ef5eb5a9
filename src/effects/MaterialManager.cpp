/*
 * Takes the material list from AssetObjectList if CheckInstance agrees, and serves it by index; an
 * index outside the list gives an empty Ref.
 */
#include "effects/MaterialManager.h"

#include "app/base/AssetObjectList.h"
#include "platform/draw/Material.h"

COMPONENT(MaterialManager)
SETTINGS(MaterialManagerObject)

void MaterialManager::OnCreate() {
    if (CheckInstance()) m_data = AssetObjectList::Take<MaterialManagerObject>();
}

Ref<Material> MaterialManager::GetMaterial(int _id) const {
    const auto& list = m_data->m_material_list;
    return _id >= 0 && _id < static_cast<int>(list.size()) ? list[static_cast<size_t>(_id)].get() : nullptr;
}
