#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "effects/Tw_XmlAnim_Data.h"
#include "platform/object/Component.h"

class MeshRenderer;
class RawImage;
class UIMesh;

namespace Tw_XmlAnim {

/// Plays a frame animation at 20 ticks a second, in the world or on a canvas.
class Tw_XmlAnim_Ctrl : public Component {
public:
    enum class eViewType { Mesh = 0, RawImage = 10, UIMesh = 11 };
    /// Reverse never shows tick 0; Pingpong shows tick 1 twice at the lower end.
    enum class ePlayDirection { Default = 0, Reverse = 1, Pingpong = 2 };
    enum class ePlayMode { Loop = 0, Limit = 1 };
    enum class ePlayEndAfter { Hide = 0, AlphaFade = 1, Delete = 2, None = 3 };  ///< only Delete does anything

    /// Shows action 0 of the animation from its start. Set m_view_type first.
    void EntryData(std::shared_ptr<Tw_XmlAnim_Data> _data);
    void EntryData(std::shared_ptr<Tw_XmlAnim_Data> _data, float _play_scale);
    /// Switches the action. Without `_reset` the ticks continue, so a walk keeps its step when the facing changes.
    void SetAnimationNumber(int _number, bool _reset);
    int GetAnimationNumber() const { return m_anim_number; }
    void SetAnimationSpd(float _speed) { m_play_speed_scale = _speed; }
    void ResetAnimTimer();

    void SetLoopON() { m_play_mode = ePlayMode::Loop; }
    /// Stops the animation after `_repeat_count` plays and calls `_action`, which may start another play.
    void SetLoopOFF(std::function<void()> _action, bool _forget_after_call, int _repeat_count,
                    ePlayEndAfter _end_after = ePlayEndAfter::None);
    /// Returns the number of plays since the last start.
    int GetPlayCnt() const { return m_play_cnt; }
    bool IsPlayEnd() const { return m_play_end; }

    /// Shows or hides the animation, which pauses while hidden. A UIMesh keeps its last picture.
    void SetViewEnable(bool _enable);
    bool IsViewEnable() const { return m_view_enable; }
    const std::shared_ptr<Tw_XmlAnim_Data>& GetAnimData() const { return m_data; }
    /// Returns the sheet and a module's texture coordinates in it.
    std::pair<std::shared_ptr<Texture>, Rect> GetRawImageData(int _module) const;
    MeshRenderer* Mesh_GetRenderer() const { return m_renderer.Get(); }
    UIMesh* UIMesh_Get() const { return m_ui_mesh.Get(); }

    eViewType m_view_type = eViewType::Mesh;
    ePlayDirection m_play_direction = ePlayDirection::Default;
    FIELDS(m_view_type, m_play_direction)
    OPTIONAL(m_data)

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    static constexpr float FRAME_BASE_CNT = 0.05f;  // seconds of a tick
    static constexpr int PLAY_CNT_LIMIT = 10000;
    static constexpr const char* RAW_CTLR_NAME = "controll";  // the object's name in screen templates

    void SetPlayStart(int _number);
    void SetPlayEnd();
    bool IsPlayReverse() const;
    bool MoveTimer();
    bool BeginAgain();
    void Draw();
    void DrawMesh(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads);
    void DrawRawImages(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads);
    void DrawUIMesh(const std::vector<Tw_XmlAnim_Data::sQuad>& _quads);
    MeshRenderer& TakeRenderer();
    RawImage& TakeRawImage(size_t _index);
    UIMesh& TakeUIMesh();

    std::shared_ptr<Tw_XmlAnim_Data> m_data;
    int m_anim_number = 0, m_prev_anim_number = -1;  // the action now, and the one drawn last
    int m_anim_timer = 0, m_prev_anim_timer = -1;    // ticks
    bool m_play_pingpong = false;                    // on the way back
    ePlayMode m_play_mode = ePlayMode::Loop;
    int m_play_limit_count = 0;  // plays left
    float m_play_speed_scale = 1, m_frame_cnt_time = 0;
    ePlayEndAfter m_play_end_after = ePlayEndAfter::None;
    bool m_play_end = false, m_func_after_reset = false, m_view_enable = true;
    std::function<void()> m_play_end_func;
    int m_play_cnt = 0;

    Ref<MeshRenderer> m_renderer;
    Ref<UIMesh> m_ui_mesh;
    bool m_ui_mesh_authored = false;  // it came from the template and keeps its own picture
    Ref<Object> m_raw_ctrl;
    std::vector<Ref<RawImage>> m_raw_list;
};

ENUM(Tw_XmlAnim_Ctrl::eViewType, Mesh, RawImage, UIMesh)
ENUM(Tw_XmlAnim_Ctrl::ePlayDirection, Default, Reverse, Pingpong)

}  // namespace Tw_XmlAnim
