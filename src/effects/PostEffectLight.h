#pragma once

#include <vector>

#include "platform/object/Component.h"
#include "platform/object/Types.h"

class Material;
class SpriteRenderer;
enum class eLight_Tracking : int;

/// The lights of a dark map, up to five, and the shadows that characters cast away from them.
///
/// It works on the material that ShaderBinderManager hands out for darkness; a PostEffectUtil on the camera with the
/// same material shows it. Add a map's lights first, then its characters.
class PostEffectLight : public Component {
public:
    static constexpr size_t LIGHT_LENGTH = 5;

    /// Adds a light on a map cell, or at an offset in cells from what it follows. A sixth light is ignored.
    void Light_Add(int _id, int _x, int _y, float _range, eLight_Tracking _tracking);
    void Light_SetRange(int _id, float _range);
    void Light_ScaleRanges(float _factor);
    void Light_Reset();
    /// Sets up lamps that stand about the map and cast no shadows. The ones nearest to the first light shine, as many
    /// as there are places left; a lamp grows dim before another one takes its place.
    void Lamp_Set(std::vector<Vec2> _places, float _range);
    /// Finds new targets for lights whose leader or camera was destroyed. Until then they stay where they were.
    void Light_TrakingTargetBind();

    /// Gives a character one shadow per light. Call it again when the number of lights changes.
    void Shadow_Add(Object& _root);
    void Shadow_SetEnable(const Object& _root, bool _enable);
    /// Hides or shows all shadows.
    void Shadow_SetHide(bool _hide);
    /// Drops the entries of destroyed characters.
    void Shadow_NullDestroy();
    void Shadow_AllDestroy();

    void SetProcStop(bool _enable) { m_proc_stop = _enable; }

protected:
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Darkness; }

private:
    struct cLightData {
        int m_id;
        float m_range;
        eLight_Tracking m_tracking_type;
        Ref<Object> m_tracking_tgt;
        Vec2 m_tracking_offset;  // from what it follows
        Vec2 m_pos;              // in the world
    };
    struct cShadowData {
        Ref<Object> m_root;
        std::vector<Ref<SpriteRenderer>> m_sp{};  // one for each light
        Vec2 m_prev_pos{};
        bool m_enable = true;
        bool m_is_stale = true;  // lights may have moved while it was unseen
    };
    bool MoveLights();
    void WriteMaterial();
    float FromFirstLight(Vec2 _place) const { return (_place - m_lights.front().m_pos).Length(); }
    void SortLamps();  // the nearest to the first light come first
    float RangeOfLamp(size_t _number, size_t _places) const;
    void UpdateShadows(bool _lights_moved);
    void CastShadow(SpriteRenderer& _shadow, Vec2 _from, Vec2 _light) const;
    std::vector<Ref<SpriteRenderer>> MakeShadows(Object& _root) const;

    bool m_proc_stop = false, m_shadow_hide = false;
    Ref<Material> m_mat;
    std::vector<cLightData> m_lights;
    std::vector<Vec2> m_lamps;
    float m_lamp_range = 0;
    std::vector<cShadowData> m_shadows;
};
