#pragma once

#include <memory>
#include <vector>

#include "app/base/Util_Game.h"
#include "platform/object/Component.h"

class Settings;

/// Holds the managers' settings while the start-up scene creates them. It is empty before and after.
class AssetObjectList : public Component {
public:
    void RequestLoad();
    void RequestDestroy() { m_list.clear(); }
    /// Returns the first settings of this class, or null.
    template <class T>
    std::shared_ptr<T> GetData() const {
        for (const auto& asset : m_list) {
            if (auto found = std::dynamic_pointer_cast<T>(asset)) return found;
        }
        return nullptr;
    }
    /// Returns the settings for a manager that is being created: those from the list, or else the class's defaults.
    template <class T>
    static std::shared_ptr<T> Take() {
        const AssetObjectList* list = Util_Game::GetAssetObjectList();
        std::shared_ptr<T> found = list ? list->GetData<T>() : nullptr;
        return found ? found : std::make_shared<T>();
    }

private:
    std::vector<std::shared_ptr<Settings>> m_list;
};
