#pragma once

#include <memory>
#include <vector>

#include "app/base/Util_Game.h"
#include "platform/object/Component.h"

class Settings;

/// The settings that managers take while the start-up creates them. Empty before and after.
class AssetObjectList : public Component {
public:
    void RequestLoad();
    void RequestDestroy() { m_list.clear(); }
    /// The first of this class; null when there is none.
    template <class T>
    std::shared_ptr<T> GetData() const {
        for (const auto& asset : m_list) {
            if (auto found = std::dynamic_pointer_cast<T>(asset)) return found;
        }
        return nullptr;
    }
    /// For a manager that comes to life now: what was authored, or the class's own values.
    template <class T>
    static std::shared_ptr<T> Take() {
        const AssetObjectList* list = Util_Game::GetAssetObjectList();
        std::shared_ptr<T> found = list ? list->GetData<T>() : nullptr;
        return found ? found : std::make_shared<T>();
    }

private:
    std::vector<std::shared_ptr<Settings>> m_list;
};
