#pragma once

#include <memory>
#include <vector>

#include "platform/asset/Settings.h"

class Sprite;
class Template;

/// The templates, pictures, times and curves of a battle. All times are divided by the battle speed, which is 3 at the
/// normal setting.
class BattleSceneObject : public Settings {
public:
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    std::shared_ptr<Template> m_aly_ui_prefab, m_eny_ui_prefab, m_eny_cursor_prefab, m_actionViewPrefab;
    /// The digits 0 to 9 of damage, healed HP and healed SP.
    Sprites m_img_num_def, m_img_num_rec_hp, m_img_num_rec_sp;
    Sprites m_img_num_other;  ///< the words "miss" and "critical"

    std::vector<float> m_zoomTimes, m_zoomValues;  ///< by zoom level
    float m_zoomOffTime = 0.5f;
    float InitZoomRate = 0.87f, InitZoomTime = 0.25f;  ///< a battle opens by zooming from this rate to 1
    Vec2 DefaultZoomCenterViewPort{0.5f, 0.5f};
    Vec2 UpZoomCenterViewPort{0.5f, 0.6f};  ///< the picture rises to here while the player commands
    float UpZoomTime = 0.2f;

    std::vector<float> m_shakeTimes, m_shakeLevels, m_shakeCurveRepeatScales;  ///< by shake level
    Curve m_shakeCurve;
    Vec2 m_aly_ui_shake_1, m_aly_ui_shake_2, m_aly_ui_shake_3;  ///< how far a portrait's plate swings, by level
    Curve PlayerUIShakeCurve;

    Curve m_actionViewAlphaCurve, m_actionViewMoveCurve;  ///< opacity and rise of a label over its life
    Color EffectDarkColor{0, 0, 0, 0.8f};
    float m_sp_gaugeProcTime = 0.2f;
    Curve m_sp_gaugeProcCurve;

    FIELDS(m_aly_ui_prefab, m_eny_ui_prefab, m_eny_cursor_prefab, m_actionViewPrefab, m_img_num_def, m_img_num_rec_hp,
           m_img_num_rec_sp, m_img_num_other, m_zoomTimes, m_zoomValues, m_zoomOffTime, InitZoomRate, InitZoomTime,
           DefaultZoomCenterViewPort, UpZoomCenterViewPort, UpZoomTime, m_shakeTimes, m_shakeLevels,
           m_shakeCurveRepeatScales, m_shakeCurve, m_aly_ui_shake_1, m_aly_ui_shake_2, m_aly_ui_shake_3,
           PlayerUIShakeCurve, m_actionViewAlphaCurve, m_actionViewMoveCurve, EffectDarkColor, m_sp_gaugeProcTime,
           m_sp_gaugeProcCurve)
};
