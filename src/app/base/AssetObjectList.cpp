/*
 * Fills the list from the settings folder; an empty result leaves it unchanged.
 */
#include "app/base/AssetObjectList.h"

#include "platform/asset/Assets.h"
#include "platform/asset/Settings.h"

COMPONENT(AssetObjectList)

void AssetObjectList::RequestLoad() {
    auto found = Assets::Folder<Settings>("AssetObjects");
    if (!found.empty()) m_list = std::move(found);
}
