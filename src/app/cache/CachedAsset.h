#pragma once

#include <string>

#include "platform/asset/Assets.h"

/// Holds one downloadable asset that several scenes use. A new request cancels the previous one.
/// A failed load counts as finished, so that nobody waits for a missing file.
template <class T>
class CachedAsset {
public:
    void Load(const std::string& _address) {
        Release();
        m_address = _address;
        m_load = Assets::Load<T>(_address);
    }
    void Release() {
        m_load.Release();
        m_address.clear();
    }
    bool IsWanted(const std::string& _address) const { return m_address == _address; }
    bool IsFinished() const { return m_load.Done(); }
    bool IsFinished(const std::string& _address) const { return IsFinished() && IsWanted(_address); }
    /// Returns null until the asset is loaded.
    std::shared_ptr<T> Get() const { return m_load.Result(); }

private:
    std::string m_address;
    AssetLoad<T> m_load;
};
