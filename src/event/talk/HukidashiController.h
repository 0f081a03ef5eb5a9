#pragma once

#include <functional>
#include <string>

#include "platform/object/Component.h"

class CanvasGroup;
class Image;
class RectMask;
class Text;

/// What a speech balloon is to show.
struct HukidashiLine {
    enum class eSceneType { Map, Battle };

    std::u16string m_name = {}, m_mes = {};
    int m_target_id = -1;
    Ref<Object> m_target = {};   ///< what the balloon follows; if empty, it stays at the position
    int m_anchor = 0;            ///< 0 right, 1 centre, 2 left, and 3 to 5 the same below the speaker
    bool m_stays_above = false;  ///< it comes nearer to the speaker before it turns to their other side
    Vec2 m_pos = {};
    int m_frame_type = 0;
    eSceneType m_scene = eSceneType::Map;
};

/// One speech balloon: a window with a name and a message, a tail and a mark that asks for a tap. It grows before its
/// message is typed and shrinks when the talk is over. Balloons are reused.
class HukidashiController : public Component {
public:
    enum class eFrameType { None = -1, Default = 0, MindVoice = 1, Shout = 2 };
    /// On which side of the window the speaker stands.
    enum class eAnchorX { Left, Center, Right };
    enum class eAnchorY { Top, Bottom };

    /// Sets the text sizes. Call it first, because the line is measured with them.
    void SetScene(HukidashiLine::eSceneType _scene);
    /// Shrinks the old line away, then grows to fit the new one. `_grown` is called at the end, with the message still
    /// empty.
    Task Resister(HukidashiLine _line, std::function<void()> _grown);
    void RequestStagingDown();
    void Reset();
    void ChangeShowState(bool _show);
    void UpdatePosition();
    void SetTapWaitEnable(bool _enable);
    void SetTapWaitAlpha(float _alpha);

    bool IsActive() const { return m_active; }
    bool IsShown() const { return m_active && m_show; }
    bool CheckStaging() const { return bool(m_staging_task); }
    int GetTargetID() const { return m_target_id; }
    Text& GetMessage() const { return *m_mes; }
    eAnchorX AnchorX() const { return m_anchor_x; }
    eAnchorY AnchorY() const { return m_anchor_y; }

    Ref<CanvasGroup> m_group;
    Ref<Image> m_window, m_corner, m_tap_wait;
    Ref<Text> m_name, m_mes;  ///< the message is the name's child, placed below it
    Ref<RectMask> m_mask;     ///< clips both while the balloon shrinks
    FIELDS(m_group, m_window, m_corner, m_tap_wait, m_name, m_mes, m_mask)

protected:
    void OnCreate() override;

private:
    struct Frame;
    const Frame& FrameOf() const;
    void VariousSetting(const HukidashiLine& _line);
    void SetupTexts(const HukidashiLine& _line);
    Vec2 MeasureMessage(const std::u16string& _mes);
    Vec2 WindowSize(Vec2 _mes_size) const;
    void PlaceInView(bool _stays_above);
    void PlaceWindow();
    void MoveInside();
    static Rect View();
    /// Turns the balloon towards the inside of the view. Returns true if the window has to be placed again.
    bool TurnInward(const Rect& _view, bool _is_first);
    void SetupCorner();
    Vec2 WindowPoint() const;

    void StagingStart(bool _is_up, std::function<void()> _func = {});
    Task StagingProc(std::function<void()> _func);
    void StagingAfter();
    void ShrinkShown();

    bool m_active = false, m_show = false, m_tap_wait_enable = false;
    int m_target_id = -1;
    Ref<Object> m_traking_target;
    eFrameType m_frame_type = eFrameType::None;
    eAnchorX m_anchor_x = eAnchorX::Right;
    eAnchorY m_anchor_y = eAnchorY::Top;
    float m_lowered = 0;  ///< how much nearer to the speaker than usual it stands above them
    float m_aside = 0;  ///< how far the speaker stands from the middle of a centred window, as a fraction of its width
    Vec2 m_staging_target_size;
    TaskRef m_staging_task;
    bool m_staging_up = false;
};
