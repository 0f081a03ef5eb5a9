#pragma once

#include <string_view>

#include "platform/asset/Assets.h"

/// Loads assets of the downloadable groups by address.
class AssetAddress_Porting {
public:
    template <class T>
    static AssetLoad<T> LoadAsset(std::string_view _key) {
        return Assets::Load<T>(_key);
    }
};
