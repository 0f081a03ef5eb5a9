#pragma once

#include <memory>
#include <span>

#include "platform/object/Component.h"

class BaseCharacterController;
class EmotionController;
class EventManager;
class NPCController;
class Sprite;
namespace Use_Tools_MapTool {
struct MapDataEvent;
}

/// Starts a script when its conditions hold: a place that is stepped on, a sign that is read, a person who is spoken
/// to. It stands alone or on the object of an NPC, and then moves with it.
/// It fires again as soon as its script has ended, so a script that shall play once has to set a flag that it tests.
/// Only stairs that ask first wait until the leader has stepped off.
class EventController : public Component {
public:
    /// Keeps a copy of the record; with null it never fires. The sprites are the icons for talk, question and
    /// exclamation. With `_new_entry` it enters CharacterManager at once instead of in its first frame.
    void Register(const Use_Tools_MapTool::MapDataEvent* _data, NPCController* _npc,
                  std::span<const std::shared_ptr<Sprite>> _sprites, bool _new_entry);
    /// Returns whether it may fire now. Also shows and hides the icon.
    bool IsEventer(const EventManager& _evt_m);
    void PlayEventer(EventManager& _evt_m);
    /// Tells it that it may not fire now. It then keeps in mind that a person has set it off, who may walk on.
    void Postpone();
    Rect GetCollRect() const;
    /// Returns whether it waits for somebody to stand in it, as stairs do that ask whether they shall be taken.
    bool IsStoodIn() const;
    /// Returns whether the point lies on somebody who is spoken to over a counter, or on that counter.
    bool IsAtCounter(Vec2 _pos) const;

    void Emo_Hide();
    bool Emo_IsTouch(Vec3 _pos) const;
    /// Handles a tap on the icon: starts the script, or turns the leader when it does not face the trigger yet.
    void Emo_StartTouchProc(BaseCharacterController& _player, bool _dir_only);

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    bool IsAllowed(const EventManager& _evt_m) const;
    bool IsRunningScript(const EventManager& _evt_m) const;
    bool IsColl(const EventManager& _evt_m);
    bool IsHit(const Rect& _rect) const;
    Rect GetCheckRect() const;
    void Emo_Register(std::span<const std::shared_ptr<Sprite>> _sprites);
    void Emo_SetPos();
    void Emo_Update(const EventManager& _evt_m, bool _is_hit);

    std::shared_ptr<const Use_Tools_MapTool::MapDataEvent> m_self;
    bool m_npc_absorb = false;    // it belongs to an NPC
    bool m_is_postponed = false;  // it fires as soon as it may
    bool m_has_asked = false;     // as stairs do, and the leader still stands on them
    Rect m_rect;                  // the size, and in x and y the offset from its position
    Ref<EmotionController> m_emo;
};
