#pragma once

#include <string>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "event/talk/HukidashiController.h"

class Canvas;
class Quillpen;
class Sprite;
class Template;
class UIRect;

/// The speech balloons of a conversation: one for each speaker, and one typer for the newest message.
/// The talk is open from its first message until its last balloon has shrunk.
class HukidashiManager : public SingletonBehaviour<HukidashiManager> {
public:
    using eSceneType = HukidashiLine::eSceneType;

    /// Shows a line in the balloon of its speaker.
    void ResisterInList(HukidashiLine _line);
    /// Ends the typing. With `_clear` the talk ends too, and every balloon shrinks.
    void TextAnalysisEnd(bool _clear);
    /// Closes the talk immediately, leaving nothing for the next scene.
    void RemoveForciblyAll();
    /// Shows or hides a speaker's balloon, or with -1 all of them.
    void ChangeAllListShowState(int _target_id, bool _show);

    void RequestNextMessage();
    void SetFastMode(bool _enable);
    bool CheckNowWaiting() const;
    /// Returns true while a balloon lies over a part of this place in the world.
    bool Covers(const Rect& _place) const;

    bool m_list_resistering = false;  ///< the talk is open
    bool m_now_analyzing = false;     ///< a message is laid out or typed

    Ref<Canvas> m_self_canvas;
    Ref<Quillpen> m_Quillpen;
    Ref<UIRect> m_view_guide;  ///< its anchors bound a balloon that has no speaker
    std::shared_ptr<Template> m_template;
    std::vector<std::shared_ptr<Sprite>> m_window_sprites, m_corner_sprites;
    FIELDS(m_self_canvas, m_Quillpen, m_view_guide, m_template, m_window_sprites, m_corner_sprites)

protected:
    void OnCreate() override;
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Last; }

private:
    HukidashiController& BalloonOf(int _target_id);
    void StartTyping(HukidashiController& _balloon, const std::u16string& _mes);

    std::vector<Ref<HukidashiController>> m_list;
    TaskRef m_resister_task;
    bool m_all_process_finish_checker = false;
};
