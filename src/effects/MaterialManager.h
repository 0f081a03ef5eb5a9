#pragma once

#include "app/base/SingletonBehaviour.h"
#include "effects/MaterialManagerObject.h"
#include "effects/MaterialName.h"

/// Hands out the fixed materials of portraits and frame animations, by MaterialName. Copy one before changing it.
class MaterialManager : public SingletonBehaviour<MaterialManager> {
public:
    Ref<Material> GetMaterial(int _id) const;

protected:
    void OnCreate() override;

private:
    std::shared_ptr<MaterialManagerObject> m_data;
};
