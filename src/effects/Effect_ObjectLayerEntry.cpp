/*
 * Enters its owner in the character layer sorting and takes it out on destruction, remembering the
 * manager's answer so that a refused entry can be tried again and is not removed.
 */
#include "effects/Effect_ObjectLayerEntry.h"

#include "field/chara/CharaLayerManager.h"

COMPONENT(Effect_ObjectLayerEntry)

void Effect_ObjectLayerEntry::EntryList(eLayerType _layer, int _order, int _priority, MeshRenderer& _renderer) {
    CharaLayerManager* manager = CharaLayerManager::Instance();
    if (!m_entryed && manager) m_entryed = manager->EntryList(Owner(), {_layer, _order, _priority}, &_renderer);
}

void Effect_ObjectLayerEntry::OnDestroy() {
    CharaLayerManager* manager = CharaLayerManager::Instance();
    if (m_entryed && manager) manager->RemoveList(Owner());
}
