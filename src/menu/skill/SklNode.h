#pragma once

#include <memory>
#include <vector>

#include "battle/rules/BattleEnums.h"
#include "ui/list/Btn_Scroll.h"

class Image;
class LocaleText;
class RawImage;
class Sprite;

/// A cell of the skill list: icon, name, SP cost, and a mark on skills that have a condition.
class SklNode : public Btn_Scroll {
public:
    struct sSkill {
        int m_chr_id = -1, m_skl_id = -1, m_group = -1;
        int m_sp_down = 0;  ///< what quartz take off the cost
        eBtl_SklCant m_cant = eBtl_SklCant::None;
    };
    void Setup(const sSkill& _skill);

private:
    void SetSP(const sSkill& _skill, bool _is_gray);
    void SetSpecial(const sSkill& _skill, bool _is_gray);

    Ref<RawImage> m_icon;
    Ref<LocaleText> m_name, m_sp_text, m_special_text;
    Ref<Object> m_special_root;
    Ref<Image> m_special_img;
    std::vector<std::shared_ptr<Sprite>> m_special_sprites;  // normal, greyed
    FIELDS(m_icon, m_name, m_sp_text, m_special_text, m_special_root, m_special_img, m_special_sprites)
};
