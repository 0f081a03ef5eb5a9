/*
 * Keeps a pool of sprite effects and drives them by handle. Create, or Load once its template has
 * arrived, wraps an object with a SpriteAnimPlayer in an EffectViewCtrl stored in m_views and
 * returns the handle that later calls pass back together with an eCtrl. Those calls look up the
 * view and, if it has ended or belongs to another eCtrl, do nothing or return a default. In the
 * other direction, the player's callbacks report the end of the animation and its data keys, which
 * UserData turns into sounds or battle actions. OnLateStep moves the effects that follow
 * something.
 */
#include "effects/SpriteEffectManager.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/AssetAddress_Porting.h"
#include "app/base/Util_Extension.h"
#include "battle/scene/IBattleScene.h"
#include "effects/Effect_ObjectLayerEntry.h"
#include "platform/asset/Template.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/interface/UIRect.h"
#include "platform/object/Clock.h"
#include "platform/spriteanim/SpriteAnimPlayer.h"

COMPONENT(SpriteEffectManager)

// The pool

EffectViewCtrl* SpriteEffectManager::Find(int _p) const {
    const auto found = std::ranges::find(m_views, _p, [](const auto& view) { return view->Handle(); });
    // A finished effect keeps its entry until it is reused or cleared, so a matching handle alone
    // is not enough.
    return found != m_views.end() && (*found)->IsLiving() ? found->get() : nullptr;
}

EffectViewCtrl* SpriteEffectManager::Resolve(int _p, eCtrl _ctrl) const {
    EffectViewCtrl* view = Find(_p);
    // The eCtrl acts as a second key, so a handle used with the wrong one finds nothing.
    return view && view->IsCtrlEqual(_ctrl) ? view : nullptr;
}

std::vector<EffectViewCtrl*> SpriteEffectManager::ResolveAll(eCtrl _ctrl) const {
    // These point to the views themselves, so they stay valid when m_views grows, but not when an
    // entry is cleared or reused.
    std::vector<EffectViewCtrl*> found;
    for (const auto& view : m_views) {
        if (view->IsLiving() && view->IsCtrlEqual(_ctrl)) found.push_back(view.get());
    }
    return found;
}

int SpriteEffectManager::FreeHandle() const {
    // Takes the lowest number not in use: with 0, 1 and 3 in m_views it returns 2. Since numbers
    // come back, a handle kept after its effect has ended may later mean another effect.
    int handle = 0;
    const auto is_taken = [&handle](const auto& view) { return view->Handle() == handle; };
    while (std::ranges::any_of(m_views, is_taken)) ++handle;
    return handle;
}

void SpriteEffectManager::ResCreate(Component& _owner, Callback _callback, eCtrl _ctrl, std::string_view _name,
                                    const EffectOptions& _options) {
    Load(GetLoadPath(_name), _owner, std::move(_callback), _ctrl, _options);
}

void SpriteEffectManager::ResCreate_Eny(Component& _owner, Callback _callback, eCtrl _ctrl, std::string_view _name,
                                        const EffectOptions& _options) {
    Load(GetLoadPath_Eny(_name), _owner, std::move(_callback), _ctrl, _options);
}

void SpriteEffectManager::Load(const std::string& _address, Component& _owner, Callback _callback, eCtrl _ctrl,
                               const EffectOptions& _options) {
    // Noted before loading, because a parent destroyed meanwhile leaves an empty Ref that looks
    // the same as no parent.
    const bool has_parent(_options.Parent);
    AssetAddress_Porting::LoadAsset<Template>(_address).Then(
        _owner, [=, manager = Ref<SpriteEffectManager>(this)](const std::shared_ptr<Template>& loaded) {
            // The callback gets -1 if loading failed, the manager is gone or the requested parent
            // was destroyed meanwhile. Without the last test the effect would appear without its
            // parent.
            const bool may_stand = loaded && manager && (!has_parent || _options.Parent);
            // Kept under its eCtrl so that DataClear for that eCtrl can let it go.
            if (may_stand) manager->m_loaded.emplace(_ctrl, loaded);
            const int handle = may_stand ? manager->Create(_ctrl, loaded->Make(), _options) : -1;
            if (_callback) _callback(handle);
        });
}

// Takes over `_obj`: without a SpriteAnimPlayer it is destroyed and the result is -1. Otherwise
// the first player found drives the effect, and the handle comes from a finished entry or, if
// there is none, from FreeHandle. The callbacks look the view up by the player's handle when they
// run, so they hold no pointer to a view that may be gone.
int SpriteEffectManager::Create(eCtrl _ctrl, Object& _obj, const EffectOptions& _options) {
    const std::vector<SpriteAnimPlayer*> players = _obj.AllBelow<SpriteAnimPlayer>(true);
    if (players.empty()) {
        _obj.Destroy();
        return -1;
    }
    _obj.SetParent(_options.Parent.Get(), Keep::Local);
    // Set after the parent, as this is a world position and changing the parent with Keep::Local
    // would shift the object.
    _obj.Place.SetWorld(_options.Pos);
    _obj.Place.SetScale(_options.Scale);
    if (_options.UI) _obj.GetOrAdd<UIRect>();

    SpriteAnimPlayer& player = *players.front();
    player.OnPlayEnd = [](SpriteAnimPlayer& ended) {
        EffectViewCtrl* view = Instance() ? Instance()->Find(ended.Handle) : nullptr;
        // The handle may have passed to a newer effect, so the view must still own this very
        // player; if not, the result is true, as for an unknown handle.
        return !view || view->m_player != &ended || view->PlayEnd();
    };
    player.OnData = [](SpriteAnimPlayer& from, const SpriteAnimData& data) {
        const EffectViewCtrl* view = Instance() ? Instance()->Find(from.Handle) : nullptr;
        if (view && view->m_player == &from) Instance()->UserData(*view, data);
    };

    // Reuse the entry of the finished effect with the lowest handle.
    std::unique_ptr<EffectViewCtrl>* place = nullptr;
    for (auto& view : m_views) {
        if (!view->IsLiving() && (!place || view->Handle() < (*place)->Handle())) place = &view;
    }
    // A reused entry passes on its number: with 2 and 5 finished, the new effect gets 2.
    const int handle = place ? (*place)->Handle() : FreeHandle();
    if (!place) place = &m_views.emplace_back();
    *place = std::make_unique<EffectViewCtrl>(handle, _obj, player, _ctrl, _options);
    return handle;
}

void SpriteEffectManager::DataClear(int _p, eCtrl _ctrl) {
    EffectViewCtrl* view = Resolve(_p, _ctrl);
    if (!view) return;
    view->m_obj->Destroy();
    std::erase_if(m_views, [view](const auto& one) { return one.get() == view; });
}

void SpriteEffectManager::DataClear(eCtrl _ctrl) {
    std::erase_if(m_loaded, [_ctrl](const auto& loaded) { return EffectViewCtrl::IsCtrlEqual(_ctrl, loaded.first); });
    std::erase_if(m_views, [_ctrl](const auto& view) {
        if (!view->IsCtrlEqual(_ctrl)) return false;
        // Finished effects are cleared here too, and their object may already be gone.
        if (view->m_obj) view->m_obj->Destroy();
        return true;
    });
}

// What data keys ask for

void SpriteEffectManager::UserData(const EffectViewCtrl& _view, const SpriteAnimData& _data) const {
    int value = -1;
    // Without a text the value stays -1; a text that is no number gives 0.
    if (_data.HasText && !ParseField(_data.Text, value)) value = 0;
    const auto what = _data.HasInt ? static_cast<eUser>(_data.Int) : eUser::None;
    // Sounds are handled before the battle is looked up because they do not need one.
    if (what == eUser::SE) {
        if (AudioManager* audio = AudioManager::Instance()) audio->SE_Play(value, false);
        return;
    }
    IBattleScene* const battle = IBattleScene::Current();
    if (!battle) return;
    // Damage and effect keys use the id from SetUserEntryID, and only if it was registered for the
    // same kind of key.
    const bool has_entry = _view.m_user_entry_e == what;
    switch (what) {
        case eUser::Dmg:
            if (has_entry) battle->ViewCtrl_Num_Proc(_view.m_user_entry_id);
            return;
        case eUser::Shake:
            return battle->Shake_Proc(value);
        // A text of 23 means level 2 and target kind 3. The key's position is local to the effect
        // and is turned into world space.
        case eUser::Zoom_On:
            // The text holds the level and, as its last digit, the kind of target.
            return battle->Pinchi_RequestProc(value / 10, value % 10, _view.m_obj->Place.ToWorld(Vec3(_data.Pos)));
        case eUser::Zoom_Off:
            return battle->Pinchi_RequestProc(-1, IBattleScene::PINCHI_OFF, {});
        case eUser::Effect:
            if (has_entry) battle->ViewCtrl_Eff_Play(_view.m_user_entry_id);
            return;
        default:
            return;
    }
}

// Start and end

void SpriteEffectManager::Play_Waiting(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->Play_Waiting(*this);
}
void SpriteEffectManager::Play_Waiting(eCtrl _ctrl) {
    for (auto* view : ResolveAll(_ctrl)) view->Play_Waiting(*this);
}
void SpriteEffectManager::Play_Restart(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->Play_Restart();
}
void SpriteEffectManager::Play_UpdPosition(int _p, eCtrl _ctrl, Vec3 _pos) {
    auto* view = Resolve(_p, _ctrl);
    if (!view) return;
    // Cleared so that Play_EndCheck waits for the new run.
    view->m_is_play_end = false;
    view->m_obj->Place.SetWorld(_pos);
    view->Player().Play();
}
void SpriteEffectManager::RequestDestroy(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->RequestDestroy();
}
bool SpriteEffectManager::Play_EndCheck(int _p, eCtrl _ctrl) const {
    const EffectViewCtrl* view = Find(_p);
    // A vanished effect counts as ended, so whoever waits for it is released; a living one under
    // another eCtrl counts as still playing.
    return !view || (view->IsCtrlEqual(_ctrl) && view->m_is_play_end);
}
bool SpriteEffectManager::EndWaitAtAction(int _p, eCtrl _ctrl, int _action) const {
    const auto* view = Resolve(_p, _ctrl);
    // Unlike in Play_EndCheck, a vanished effect gives false here, so a loop that waits for the
    // action needs another way out.
    return view && view->Player().Action() == _action;
}

// The animation

void SpriteEffectManager::SetAction(int _p, eCtrl _ctrl, int _action) {
    if (auto* view = Resolve(_p, _ctrl)) view->SetAction(_action);
}
void SpriteEffectManager::SetAction(int _p, eCtrl _ctrl, int _action, float _play_speed, bool _loop,
                                    bool _after_restore) {
    if (auto* view = Resolve(_p, _ctrl)) view->SetAction(_action, _play_speed, _loop, _after_restore);
}
void SpriteEffectManager::SetPlaySpd(int _p, eCtrl _ctrl, float _speed) {
    if (auto* view = Resolve(_p, _ctrl)) view->Player().SetSpeed(_speed);
}
void SpriteEffectManager::SetLoop(int _p, eCtrl _ctrl, bool _loop) {
    if (auto* view = Resolve(_p, _ctrl)) view->Player().SetLoop(_loop);
}
void SpriteEffectManager::SetAlpha(int _p, eCtrl _ctrl, float _alpha) {
    if (auto* view = Resolve(_p, _ctrl)) view->SetAlpha(_alpha);
}
void SpriteEffectManager::SetAlpha(eCtrl _ctrl, float _alpha) {
    for (auto* view : ResolveAll(_ctrl)) view->SetAlpha(_alpha);
}
float SpriteEffectManager::GetAlpha(int _p, eCtrl _ctrl) const {
    const auto* view = Resolve(_p, _ctrl);
    return view ? view->Player().Alpha() : 0;
}
void SpriteEffectManager::ColorOn(int _p, eCtrl _ctrl, Color _color) {
    if (auto* view = Resolve(_p, _ctrl)) view->Player().SetTint(_color);
}
void SpriteEffectManager::ColorOn(eCtrl _ctrl, Color _color) {
    for (auto* view : ResolveAll(_ctrl)) view->Player().SetTint(_color);
}
void SpriteEffectManager::ColorOff(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->Player().ClearTint();
}
void SpriteEffectManager::ColorOff(eCtrl _ctrl) {
    for (auto* view : ResolveAll(_ctrl)) view->Player().ClearTint();
}
void SpriteEffectManager::PauseOn(int _p, eCtrl _ctrl, bool _replay_skip) {
    if (auto* view = Resolve(_p, _ctrl)) view->PauseOn(_replay_skip);
}
void SpriteEffectManager::PauseOn(eCtrl _ctrl, bool _replay_skip) {
    for (auto* view : ResolveAll(_ctrl)) view->PauseOn(_replay_skip);
}
void SpriteEffectManager::PauseOff(int _p, eCtrl _ctrl, bool _replay_skip) {
    if (auto* view = Resolve(_p, _ctrl)) view->PauseOff(_replay_skip);
}
void SpriteEffectManager::PauseOff(eCtrl _ctrl, bool _replay_skip) {
    for (auto* view : ResolveAll(_ctrl)) view->PauseOff(_replay_skip);
}

// Position and drawing order

void SpriteEffectManager::SetPosition(int _p, eCtrl _ctrl, Vec3 _pos, bool _z_skip) {
    auto* view = Resolve(_p, _ctrl);
    if (!view) return;
    if (_z_skip) _pos.z = view->m_obj->Place.World().z;
    view->m_obj->Place.SetWorld(_pos);
}
Vec3 SpriteEffectManager::GetPosition(int _p, eCtrl _ctrl) const {
    const auto* view = Resolve(_p, _ctrl);
    // Stands for a missing effect; a caller cannot tell it from a real position there.
    return view ? view->m_obj->Place.World() : Vec3{0, 0, 1};
}
void SpriteEffectManager::ShiftPosition(int _p, eCtrl _ctrl, Vec2 _shift) {
    if (auto* view = Resolve(_p, _ctrl)) view->m_obj->Place.SetWorld(view->m_obj->Place.World() + Vec3(_shift));
}
void SpriteEffectManager::SetAnchordPosition(int _p, eCtrl _ctrl, Vec2 _pos) {
    const auto* view = Resolve(_p, _ctrl);
    // Needs a UIRect on the effect, which Create provides when _options.UI is set.
    if (UIRect* rect = view ? view->GetRect() : nullptr) rect->SetAnchored(_pos);
}
Vec2 SpriteEffectManager::GetAnchordPosition(int _p, eCtrl _ctrl) const {
    const auto* view = Resolve(_p, _ctrl);
    const UIRect* rect = view ? view->GetRect() : nullptr;
    return rect ? rect->Anchored() : Vec2{};
}
Task SpriteEffectManager::MovePosition_Async(int _p, eCtrl _ctrl, Vec2 _target, float _time) {
    // Holds the object instead of the handle, so that a reused handle cannot move another effect;
    // the loop ends when the object is destroyed.
    const Ref<Object> object = GetEffectObject(_p, _ctrl);
    if (!object) co_return;
    const Vec2 start = object->Place.World().xy();
    for (const Ramp way(Clock::Now(), _time); object; co_yield -1) {
        const float rate = way.Rate(Clock::Now());
        // Written before the end check, so the last position is set before the move finishes.
        Util_Extension::SetPositionXY(object->Place, Lerp(start, _target, {rate, rate}));
        if (way.Done(Clock::Now())) co_return;
    }
}
void SpriteEffectManager::SetScale(int _p, eCtrl _ctrl, float _scale) {
    if (auto* view = Resolve(_p, _ctrl)) view->m_obj->Place.SetScale({_scale, _scale, view->m_obj->Place.Scale().z});
}
void SpriteEffectManager::MulScale(int _p, eCtrl _ctrl, Vec2 _scale) {
    auto* view = Resolve(_p, _ctrl);
    if (!view) return;
    // Multiplies what is there, so calls build up: a scale of 2 times 1.5 gives 3, and 1.5 again
    // gives 4.5.
    const Vec3 scale = view->m_obj->Place.Scale();
    view->m_obj->Place.SetScale({scale.x * _scale.x, scale.y * _scale.y, scale.z});
}
void SpriteEffectManager::OrderSet(int _p, eCtrl _ctrl, int _order) {
    if (auto* view = Resolve(_p, _ctrl)) view->OrderSet(_order);
}
void SpriteEffectManager::OrderSet(eCtrl _ctrl, int _order) {
    for (auto* view : ResolveAll(_ctrl)) view->OrderSet(_order);
}
void SpriteEffectManager::SetLayer(int _p, eCtrl _ctrl, int _layer, int _order) {
    SetSortingLayer(_p, _ctrl, _layer);
    SetSortingOrder(_p, _ctrl, _order);
}
void SpriteEffectManager::SetSortingLayer(int _p, eCtrl _ctrl, int _layer) {
    if (MeshRenderer* renderer = GetMeshRenderer(_p, _ctrl)) renderer->SetLayer(_layer);
}
void SpriteEffectManager::SetSortingOrder(int _p, eCtrl _ctrl, int _order) {
    if (MeshRenderer* renderer = GetMeshRenderer(_p, _ctrl)) renderer->SetOrder(_order);
}
void SpriteEffectManager::EntryLayerManager(int _p, eCtrl _ctrl, eLayerType _layer_type, int _order, int _priority) {
    auto* view = Resolve(_p, _ctrl);
    if (!view) return;
    auto& entry = view->m_obj->GetOrAdd<Effect_ObjectLayerEntry>();
    entry.EntryList(_layer_type, _order, _priority, view->Player().Mesh());
}

// Following

void SpriteEffectManager::OnLateStep() {
    for (const auto& view : m_views) {
        // Effects that are not being moved drop out before the eCtrl test, so a battle effect that
        // follows nothing does not end the pass.
        if (!view->IsLiving() || view->m_is_waiting || view->m_is_pause || !view->m_traking_enable) continue;
        if (!view->IsCtrlEqual(eCtrl::Map)) return;  // skip the rest too: a battle freezes the map's effects
        view->Traking_Proc();
    }
}
void SpriteEffectManager::TrakingSet(int _p, eCtrl _ctrl, eTraking _type, int _npc_id) {
    if (auto* view = Resolve(_p, _ctrl)) view->TrakingSet(_type, _npc_id);
}
void SpriteEffectManager::TrakingSet_All(eCtrl _ctrl, eTraking _type, int _npc_id) {
    for (auto* view : ResolveAll(_ctrl)) view->TrakingSet(_type, _npc_id);
}
void SpriteEffectManager::TrakingRelease(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->TrakingRelease();
}
void SpriteEffectManager::TrakingRelease(eCtrl _ctrl) {
    for (auto* view : ResolveAll(_ctrl)) view->TrakingRelease();
}
void SpriteEffectManager::TrakingPauseOn(int _p, eCtrl _ctrl) {
    // Copies the enable flag, so that an effect which follows nothing is not marked as paused.
    if (auto* view = Resolve(_p, _ctrl)) view->m_traking_pause = view->m_traking_enable;
}
void SpriteEffectManager::TrakingPauseOn(eCtrl _ctrl) {
    for (auto* view : ResolveAll(_ctrl)) view->m_traking_pause = view->m_traking_enable;
}
void SpriteEffectManager::TrakingPauseOff(int _p, eCtrl _ctrl) {
    if (auto* view = Resolve(_p, _ctrl)) view->TrakingPauseOff();
}
void SpriteEffectManager::TrakingPauseOff(eCtrl _ctrl) {
    for (auto* view : ResolveAll(_ctrl)) view->TrakingPauseOff();
}
void SpriteEffectManager::Traking_ResetPosition() {
    for (const auto& view : m_views) {
        // The eCtrl test comes first here, so an entry of another eCtrl ends the pass even if its
        // effect has finished.
        if (!view->IsCtrlEqual(eCtrl::Map)) return;
        if (view->IsLiving()) view->Traking_KeepDistance();
    }
}

// Access

void SpriteEffectManager::SetUserEntryID(int _p, eCtrl _ctrl, eUser _type, int _id) {
    auto* view = Resolve(_p, _ctrl);
    if (!view) return;
    // One pair is kept per effect, so a new call replaces the last; UserData compares the type
    // with the key that arrives.
    view->m_user_entry_e = _type;
    view->m_user_entry_id = _id;
}
Object* SpriteEffectManager::GetEffectObject(int _p, eCtrl _ctrl) const {
    const auto* view = Resolve(_p, _ctrl);
    // The object can be destroyed later, so keep a Ref to the result across frames, as
    // MovePosition_Async does.
    return view ? view->m_obj.Get() : nullptr;
}
MeshRenderer* SpriteEffectManager::GetMeshRenderer(int _p, eCtrl _ctrl) const {
    const auto* view = Resolve(_p, _ctrl);
    // Null also reveals a failed creation, since the handle -1 matches no view.
    return view ? &view->Player().Mesh() : nullptr;
}
void SpriteEffectManager::ChangeCtrl(int _p, eCtrl _ctrl, eCtrl _new_ctrl) {
    // From now on the handle answers to the new eCtrl, while a template stored in m_loaded remains
    // under the old one.
    if (auto* view = Resolve(_p, _ctrl)) view->m_ctrl = _new_ctrl;
}
