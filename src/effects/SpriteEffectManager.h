#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "effects/EffectViewCtrl.h"
#include "platform/object/Types.h"

class Template;
enum class eLayerType : int;

/// Plays all sprite-animation effects of the game: in battle, on the map, on the title and in menus.
/// Creating an effect returns a handle, which is reused once the effect is gone. An effect is hidden until Play_Waiting
/// starts it. Each call names a group. For an effect of another group, or one that is gone, it does nothing and returns
/// 0, null or false.
class SpriteEffectManager : public SingletonBehaviour<SpriteEffectManager> {
public:
    using eCtrl = eEffectCtrl;
    using eTraking = eEffectTraking;
    using eUser = eEffectUser;
    using Callback = std::function<void(int _handle)>;

    /// Loads and creates a downloadable effect. The callback runs in a later frame with the handle, or with -1 if the
    /// effect is missing. If `_owner` is destroyed first, nothing is created.
    void ResCreate(Component& _owner, Callback _callback, eCtrl _ctrl, std::string_view _name, const EffectOptions&);
    void ResCreate_Eny(Component& _owner, Callback _callback, eCtrl _ctrl, std::string_view _name,
                       const EffectOptions&);
    /// Makes an existing object an effect and returns its handle. Without an animation it destroys the object and
    /// returns -1.
    int Create(eCtrl _ctrl, Object& _obj, const EffectOptions& _options);
    static std::string GetLoadPath(std::string_view _name) { return "Effects_" + std::string(_name); }
    static std::string GetLoadPath_Eny(std::string_view _name) { return "Effects_Enemy_" + std::string(_name); }
    static std::string GetLoadPath_Aly(std::string_view _name) { return "Effects_Player_battle_" + std::string(_name); }

    // Start and end

    void Play_Waiting(int _p, eCtrl _ctrl);
    void Play_Waiting(eCtrl _ctrl);
    void Play_Restart(int _p, eCtrl _ctrl);
    void Play_UpdPosition(int _p, eCtrl _ctrl, Vec3 _pos);
    /// Hides the effect and lets it play to its end.
    void RequestDestroy(int _p, eCtrl _ctrl);
    /// Returns true if the effect has finished playing or is gone.
    bool Play_EndCheck(int _p, eCtrl _ctrl) const;
    /// Returns true while the effect is still on this action.
    bool EndWaitAtAction(int _p, eCtrl _ctrl, int _action) const;
    /// Removes the effect without letting it finish.
    void DataClear(int _p, eCtrl _ctrl);
    void DataClear(eCtrl _ctrl);

    // The animation

    void SetAction(int _p, eCtrl _ctrl, int _action);
    /// Plays an action. With `_after_restore` the current action and loop setting return at its end, but not the speed.
    void SetAction(int _p, eCtrl _ctrl, int _action, float _play_speed, bool _loop, bool _after_restore);
    void SetPlaySpd(int _p, eCtrl _ctrl, float _speed);
    void SetLoop(int _p, eCtrl _ctrl, bool _loop);
    void SetAlpha(int _p, eCtrl _ctrl, float _alpha);
    void SetAlpha(eCtrl _ctrl, float _alpha);
    float GetAlpha(int _p, eCtrl _ctrl) const;
    /// Blends the effect towards this colour, as strongly as the colour's alpha says.
    void ColorOn(int _p, eCtrl _ctrl, Color _color);
    void ColorOn(eCtrl _ctrl, Color _color);
    void ColorOff(int _p, eCtrl _ctrl);
    void ColorOff(eCtrl _ctrl);
    /// Pauses the effect. With `_replay_skip` it later resumes where it stopped; otherwise it restarts.
    void PauseOn(int _p, eCtrl _ctrl, bool _replay_skip);
    void PauseOn(eCtrl _ctrl, bool _replay_skip);
    void PauseOff(int _p, eCtrl _ctrl, bool _replay_skip);
    void PauseOff(eCtrl _ctrl, bool _replay_skip);

    // Position and drawing order

    void SetPosition(int _p, eCtrl _ctrl, Vec3 _pos, bool _z_skip = false);
    /// Returns (0, 0, 1) if there is no such effect.
    Vec3 GetPosition(int _p, eCtrl _ctrl) const;
    void ShiftPosition(int _p, eCtrl _ctrl, Vec2 _shift);
    void SetAnchordPosition(int _p, eCtrl _ctrl, Vec2 _pos);
    Vec2 GetAnchordPosition(int _p, eCtrl _ctrl) const;
    /// Returns a task that moves the effect; the caller starts it.
    Task MovePosition_Async(int _p, eCtrl _ctrl, Vec2 _target, float _time);
    void SetScale(int _p, eCtrl _ctrl, float _scale);
    void MulScale(int _p, eCtrl _ctrl, Vec2 _scale);
    void OrderSet(int _p, eCtrl _ctrl, int _order);
    void OrderSet(eCtrl _ctrl, int _order);
    void SetLayer(int _p, eCtrl _ctrl, int _layer, int _order);
    void SetSortingLayer(int _p, eCtrl _ctrl, int _layer);
    void SetSortingOrder(int _p, eCtrl _ctrl, int _order);
    /// Adds the effect to the characters' depth sorting.
    void EntryLayerManager(int _p, eCtrl _ctrl, eLayerType _layer_type, int _order, int _priority);

    // Following

    void TrakingSet(int _p, eCtrl _ctrl, eTraking _type, int _npc_id = -1);
    void TrakingSet_All(eCtrl _ctrl, eTraking _type, int _npc_id = -1);
    void TrakingRelease(int _p, eCtrl _ctrl);
    void TrakingRelease(eCtrl _ctrl);
    void TrakingPauseOn(int _p, eCtrl _ctrl);
    void TrakingPauseOn(eCtrl _ctrl);
    void TrakingPauseOff(int _p, eCtrl _ctrl);
    void TrakingPauseOff(eCtrl _ctrl);
    /// Measures each effect's distance to its target again. Stops at the first effect that is not on the map.
    void Traking_ResetPosition();

    /// Sets the battle entry that the effect's data keys of this kind report to.
    void SetUserEntryID(int _p, eCtrl _ctrl, eUser _type, int _id);
    const EffectViewCtrl* GetViewList(int _p) const { return Find(_p); }
    Object* GetEffectObject(int _p, eCtrl _ctrl) const;
    Object* GetObjTransform(int _p, eCtrl _ctrl) const { return GetEffectObject(_p, _ctrl); }
    MeshRenderer* GetMeshRenderer(int _p, eCtrl _ctrl) const;
    void ChangeCtrl(int _p, eCtrl _ctrl, eCtrl _new_ctrl);

protected:
    void OnLateStep() override;
    eLate LateOrder() const override { return eLate::Effects; }

private:
    EffectViewCtrl* Find(int _p) const;
    EffectViewCtrl* Resolve(int _p, eCtrl _ctrl) const;
    std::vector<EffectViewCtrl*> ResolveAll(eCtrl _ctrl) const;
    void Load(const std::string& _address, Component& _owner, Callback _callback, eCtrl _ctrl, const EffectOptions&);
    int FreeHandle() const;
    void UserData(const EffectViewCtrl& _view, const SpriteAnimData& _data) const;

    // A group's templates stay loaded until the group is cleared, so that playing an effect again loads nothing.
    std::set<std::pair<eCtrl, std::shared_ptr<Template>>> m_loaded;
    std::vector<std::unique_ptr<EffectViewCtrl>> m_views;  // in the order in which a call for a group reaches them
};
