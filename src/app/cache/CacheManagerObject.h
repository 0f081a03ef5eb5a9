/*
 * Declares a settings asset whose lists of pictures are filled from data and read by index or, for
 * the key guide, by key. UserCacheManager takes the asset once and hands out single pictures from
 * it. The order of each indexed list is therefore part of its meaning: moving an entry changes
 * which picture a number shows.
 */
#pragma once

#include "platform/asset/Settings.h"
#include "ui/input/GamePadController.h"

class Sprite;
class Texture;

/// The pictures that the whole game shares.
class CacheManagerObject : public Settings {
public:
    struct HardKeyGuide {
        GamePadController::Key m_key = GamePadController::Key::Cross;
        std::shared_ptr<Sprite> m_key_sprite;
        FIELDS(m_key, m_key_sprite)
    };
    std::shared_ptr<Sprite> HardKeyGuide_GetSprite(GamePadController::Key _key) const;

    std::vector<std::shared_ptr<Texture>> m_util_skl_icons, m_util_quartz_icons,
        m_util_other_icons;                                               // 8 x 8 icons each
    // eElem::None is -1 and has no entry here.
    std::vector<std::shared_ptr<Sprite>> m_elem_icons, m_elem_frames;     // by eElem
    std::vector<std::shared_ptr<Sprite>> m_chr_faces, m_chr_equip_faces;  // by character
    std::vector<std::shared_ptr<Sprite>> m_buff_icons;                    // by eBuf_Ext::GetIconP
    std::vector<std::shared_ptr<Sprite>> m_sort_imgs;                     // yellow, none, red
    // Searched by m_key, so its order matters only if a key occurs twice.
    std::vector<HardKeyGuide> m_hardkey_guideList;
    FIELDS(m_util_skl_icons, m_util_quartz_icons, m_util_other_icons, m_elem_icons, m_elem_frames, m_chr_faces,
           m_chr_equip_faces, m_buff_icons, m_sort_imgs, m_hardkey_guideList)
};
