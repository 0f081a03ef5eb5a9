/*
 * Places the map's effects and, once a frame, fades, pauses or restarts them through the effect
 * pool. Eff_MainProc first settles which rectangle effects are wanted and runs their fades, then
 * goes through the list again to drive playback. The records in m_effs hold the fade state, while
 * the pool holds the objects, reached by handle. After a battle or a change of target, positions
 * and tracking are written anew from those records and the effect table.
 */
#include "app/base/LayerName.h"
#include "effects/SpriteEffectManager.h"
#include "field/chara/CharacterManager.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/draw/Camera.h"
#include "platform/object/Clock.h"
#include "savedata/SaveDataManager.h"

namespace {

using sEffData = CharacterManager::sEffData;
constexpr eEffectCtrl GROUP = eEffectCtrl::Map;

SpriteEffectManager& Pool() { return *SpriteEffectManager::Instance(); }

bool HasRect(const sEffData& _data) { return _data.m_ctrl_p != -1 && _data.m_rect_enable; }

// Reads the tracking from the effect table rather than from the pool, so that it can be restored
// after Eff_ChangeTrakingTgt has set another.
eEffectTraking AuthoredTraking(const sEffData& _data) {
    return static_cast<eEffectTraking>(LoadDataManager::Instance()->MapEff_GetTraking(_data.m_id));
}

// A handle without an object in the pool is passed over. An object on the Default_Minimap layer
// also makes the map scene, if it is in front, update its minimap.
void SetShown(const sEffData& _data, bool _shown) {
    Object* object = Pool().GetEffectObject(_data.m_ctrl_p, GROUP);
    if (!object) return;
    object->SetActive(_shown);
    MapScene* field = CharacterManager::GetMapScene();
    if (field && object->RenderLayer == LayerName::Default_Minimap) field->Minimap_SetNeedUpd();
}

/// A fade that turns back goes on from the opacity that it has reached.
void Eff_SetFad(sEffData& _data, bool _fad_in) {
    _data.m_rect_fad_in = _fad_in;
    _data.m_rect_fad_out = !_fad_in;
    const float time = LoadDataManager::Instance()->MapEffList_GetFadTime(_data.m_arr_p);
    const float alpha = Pool().GetAlpha(_data.m_ctrl_p, GROUP);
    // Backdates the start so that the ramp already stands at the present opacity. With a time of 2
    // s and an alpha of 0.25, a fade in began 0.5 s ago and has 1.5 s left; a fade out began 1.5 s
    // ago and has 0.5 s left.
    _data.m_rect_fad_time_s = Clock::Now() - time * (_fad_in ? alpha : 1 - alpha);
    _data.m_rect_fad_time_e = _data.m_rect_fad_time_s + time;
}

void RunFade(sEffData& _data) {
    if (!_data.m_rect_fad_in && !_data.m_rect_fad_out) return;
    const Ramp fade(_data.m_rect_fad_time_s, static_cast<float>(_data.m_rect_fad_time_e - _data.m_rect_fad_time_s));
    const float rate = fade.Rate(Clock::Now());
    Pool().SetAlpha(_data.m_ctrl_p, GROUP, _data.m_rect_fad_in ? rate : 1 - rate);
    if (!fade.Done(Clock::Now())) return;
    if (_data.m_rect_fad_out) {
        // Playing stays true during a fade out and ends only here, so the object remains switched
        // on until the fade is done.
        _data.m_rect_playing = false;
        SetShown(_data, false);
    }
    _data.m_rect_fad_in = _data.m_rect_fad_out = false;
}

/// Starts the fade that leads there, unless it is there or on its way.
void FadeTowards(sEffData& _data, bool _shown) {
    // An effect that is fading out still plays but no longer counts as wanted, so a leader who
    // steps back in turns the fade round.
    const bool is_wanted_now = _data.m_rect_playing && !_data.m_rect_fad_out;
    if (_shown == is_wanted_now) return;
    if (!std::exchange(_data.m_rect_playing, true)) SetShown(_data, true);
    Eff_SetFad(_data, _shown);
}

}  // namespace

void CharacterManager::Eff_Entry(const sEffData& _data) {
    if (std::ranges::find(m_effs, _data) == m_effs.end()) m_effs.push_back(_data);
}

void CharacterManager::Eff_Remove(const sEffData& _data) { std::erase(m_effs, _data); }

Vec3 CharacterManager::Eff_GetPos(const sEffData& _data) const {
    const Vec3 offset(_data.m_pos);
    const Object* leader = MainPlayer_GetTransform();
    if (_data.m_place == eMapEff_Place::Player && leader) return offset + leader->Place.World();
    const Ref<Camera> camera = Camera::Main();
    if (_data.m_place == eMapEff_Place::Camera && camera) return offset + Vec3(camera->ViewInWorld().Center());
    return offset;
}

// The frame

void CharacterManager::Eff_MainProc() {
    if (m_effs.empty()) return;
    const bool is_low = SaveDataManager::Instance()->Sys_IsLowMode();
    if (m_eff_rect_enable) Eff_RectProc(is_low);
    for (const sEffData& data : m_effs) Eff_PlayProc(data, is_low);
}

/// Of the effects around the leader, the one with the lowest priority value shows, and those that may show with others.
void CharacterManager::Eff_RectProc(bool _is_low) {
    const LoadDataManager& table = *LoadDataManager::Instance();
    const Rect leader = GetMainCollRect();
    // In low mode no effect counts as inside, so those that are showing begin to fade out.
    const auto is_inside = [&](const sEffData& data) { return !_is_low && data.m_rect.Overlaps(leader); };
    const auto priority = [&table](const sEffData& data) { return table.MapEffList_GetPriority(data.m_arr_p); };

    const sEffData* best = nullptr;
    for (const sEffData& data : m_effs) {
        // The strict comparison lets the earlier entry win a tie: priorities 3, 1, 1 pick the
        // second effect.
        if (HasRect(data) && is_inside(data) && (!best || priority(data) < priority(*best))) best = &data;
    }
    for (sEffData& data : m_effs) {
        if (!HasRect(data)) continue;
        // Runs before FadeTowards, so an effect whose fade out ends here can be switched on again
        // in the same frame.
        RunFade(data);
        FadeTowards(data, is_inside(data) && (&data == best || table.MapEffList_IsMulti(data.m_arr_p)));
    }
}

void CharacterManager::Eff_PlayProc(const sEffData& _data, bool _is_low) const {
    const int handle = _data.m_ctrl_p;
    const EffectViewCtrl* view = Pool().GetViewList(handle);
    // Low mode leaves waiting effects unstarted and pauses the others, except during a fade out.
    if (!view || (_is_low && view->m_is_waiting)) return;
    if (view->m_is_waiting) {
        Pool().Play_Waiting(handle, GROUP);
    } else if (!_is_low) {
        Pool().PauseOff(handle, GROUP, false);
    } else if (!_data.m_rect_fad_out) {
        Pool().PauseOn(handle, GROUP, false);
    }
    if (_data.m_is_restart && Pool().Play_EndCheck(handle, GROUP))
        Pool().Play_UpdPosition(handle, GROUP, Eff_GetPos(_data));
}

// What battles and scripts ask for

void CharacterManager::Eff_BtlComeback() {
    for (const sEffData& data : m_effs) {
        Pool().SetPosition(data.m_ctrl_p, GROUP, Eff_GetPos(data));
        if (data.m_is_traking) Pool().TrakingSet(data.m_ctrl_p, GROUP, AuthoredTraking(data));
    }
}

void CharacterManager::Eff_ChangeTrakingTgt(int _npc_id) {
    const Object* npc = NPC_GetTransform(_npc_id);
    for (const sEffData& data : m_effs) {
        if (!data.m_is_traking || data.m_place != eMapEff_Place::Player) continue;
        // When no NPC is found, position and tracking both go back to the leader's.
        Pool().SetPosition(data.m_ctrl_p, GROUP, npc ? Vec3(data.m_pos) + npc->Place.World() : Eff_GetPos(data));
        Pool().TrakingSet(data.m_ctrl_p, GROUP, npc ? eEffectTraking::NPC : AuthoredTraking(data), _npc_id);
    }
}

void CharacterManager::Eff_SetAllEnable(bool _enable) {
    for (const sEffData& data : m_effs) SetShown(data, _enable);
}

// Hides every effect made from this table row; their entries stay in m_effs.
void CharacterManager::Eff_RequestStop(int _id) {
    for (const sEffData& data : m_effs) {
        if (data.m_id == _id) SetShown(data, false);
    }
}
