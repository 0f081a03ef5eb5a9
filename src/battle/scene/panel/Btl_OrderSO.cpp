/*
 * Picks an enemy's face by comparing names.
 */
#include "battle/scene/panel/Btl_OrderSO.h"

#include "platform/draw/Sprite.h"

SETTINGS(Btl_OrderSO)

std::shared_ptr<Sprite> Btl_OrderSO::GetSpriteFromName(std::string _name) const {
    constexpr std::string_view CONTROL = "_Control";
    // Each "_Control" is cut out before the search, so "Wolf_Control" looks for "Wolf". The first
    // match in list order wins.
    for (size_t at; (at = _name.find(CONTROL)) != std::string::npos;) _name.erase(at, CONTROL.size());
    for (const auto& face : m_enemy_parts) {
        if (face && face->Name.find(_name) != std::string::npos) return face;  // a damaged picture leaves a gap
    }
    return m_enemy_util_sprite;
}
