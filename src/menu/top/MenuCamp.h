#pragma once

#include <memory>
#include <vector>

#include "platform/object/Component.h"

class Image;
class Material;

/// The camp behind the top menu: the picture of the place, tent, fire and the party, lit by the place's two lights.
/// The picture stands on a canvas of its own, so it stays behind the other screens; the figures go with the top menu.
class MenuCamp : public Component {
public:
    /// Builds the scene for the present place and party.
    void BG_Setup();
    void BG_Release();

private:
    /// The actions of the camp's frame animation.
    enum class eXml_Anim { Fire, Tent, Chara_0, Chara_1, Chara_2, Chara_3, Chara_4 };

    std::shared_ptr<Material> CreateLight(bool _is_bg) const;
    void AddFigure(Object& _parent, eXml_Anim _anim);

    Ref<Object> m_bg_canvas;
    Ref<Image> m_bg;
    Ref<Object> m_bg_tent, m_bg_fire, m_bg_sub_chara;
    std::vector<Ref<Object>> m_bg_main_chara;  // by character id
    float m_light_y = 0;                       // above the middle of the screen, in interface units
    FIELDS(m_bg_canvas, m_bg, m_bg_tent, m_bg_fire, m_bg_sub_chara, m_bg_main_chara, m_light_y)

    std::shared_ptr<Material> m_light_bg, m_light_chip;
    std::vector<Ref<Object>> m_figures;
};
