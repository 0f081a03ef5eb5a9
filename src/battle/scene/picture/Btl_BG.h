#pragma once

#include <array>

#include "battle/scene/BattlePart.h"
#include "platform/asset/Assets.h"

class Image;
class Template;

/// The background of a battle: a back and a front layer, each a picture with a looping effect, and a colour filter
/// over both. A picture or effect that is missing is left out.
class Btl_BG : public BattlePart {
public:
    /// Starts to load a row of the background table.
    void BG_Load(int _bg_id);
    /// Returns false while something loads. Then shows the pictures, starts the effects and returns true.
    bool BG_LoadWait();
    /// Moves the picture along when both sides close up in a narrow window: its pivot keeps its place between them.
    void SetSideScale(float _scale);

    void Set_Eff_Alpha(float _alpha);
    /// Takes any tint off the pictures and effects.
    void DarkOff();
    void SetFilterColor(bool _enable, Color _color);
    /// Switches the filter in the battle's dark colour.
    void SetFilterDark(bool _enable, float _alpha);
    /// Returns a transparent colour while the filter is off.
    Color GetFilterColor() const;

    int m_bg_id = -1;
    Ref<Image> m_bg_img_back, m_bg_img_front, m_filter;
    Ref<Object> m_bg_eff_back_root, m_bg_eff_front_root;
    FIELDS(m_bg_img_back, m_bg_img_front, m_filter, m_bg_eff_back_root, m_bg_eff_front_root)

private:
    struct sLayer {
        AssetLoad<Template> m_load;
        int m_eff = -1;
    };
    Image& GetImage(bool _is_front) const { return _is_front ? *m_bg_img_front : *m_bg_img_back; }
    void ShowLayer(bool _is_front);

    std::array<sLayer, 2> m_layers;  // the back one first
};
