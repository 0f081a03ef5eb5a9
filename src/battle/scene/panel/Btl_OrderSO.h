#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/asset/Settings.h"

class Sprite;

/// The faces of the order gauge.
class Btl_OrderSO : public Settings {
public:
    /// Returns the first enemy face whose name contains that of a body, or the generic face.
    std::shared_ptr<Sprite> GetSpriteFromName(std::string _name) const;

    std::vector<std::shared_ptr<Sprite>> m_aly_sprite;  ///< by character id
    std::shared_ptr<Sprite> m_enemy_util_sprite;
    std::vector<std::shared_ptr<Sprite>> m_enemy_parts;
    FIELDS(m_aly_sprite, m_enemy_util_sprite, m_enemy_parts)
};
