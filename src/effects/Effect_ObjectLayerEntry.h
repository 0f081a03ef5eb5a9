#pragma once

#include "platform/object/Component.h"

class MeshRenderer;
enum class eLayerType : int;

/// Keeps an effect among the characters that are sorted by depth, as long as it lives.
class Effect_ObjectLayerEntry : public Component {
public:
    /// Adds the effect to the depth sorting. Later calls do not change its entry.
    void EntryList(eLayerType _layer, int _order, int _priority, MeshRenderer& _renderer);

protected:
    void OnDestroy() override;

private:
    bool m_entryed = false;
};
