/*
 * Sets an NPC up from its record and keeps its picture, shadow, layer and minimap entry in step.
 * Register comes first: it stores the record in m_data and runs the set-up of shadow, movement,
 * picture and collision, and most of what follows relies on that. The picture is either a sheet or
 * an effect, and both are driven through m_anim_ctrl. m_shadow_enable holds whether the sheet
 * casts a shadow, and each switch of the picture combines with it. An object can be registered
 * again for another NPC, so flags, fades and list entries of the last one are cleared.
 */
#include "field/chara/npc/NPCController.h"

#include "app/base/LayerName.h"
#include "app/base/Util_Game.h"
#include "app/cache/UserCacheManager.h"
#include "effects/EffectEnums.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/graphic/Chara_Effect.h"
#include "field/chara/graphic/Chara_Xml.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/MapScene.h"
#include "field/map/data/MapDataObject.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/draw/SpriteRenderer.h"
#include "platform/object/TimedChange.h"

COMPONENT(NPCController)

using namespace Use_Tools_MapTool;

namespace {

void RedrawMinimap() {
    // Outside a map scene there is no minimap to redraw.
    if (MapScene* field = CharacterManager::GetMapScene()) field->Minimap_SetNeedUpd();
}

}  // namespace

// Life

void NPCController::OnStart() { CharacterManager::Instance()->NPC_Entry(*this); }

void NPCController::OnDestroy() {
    // At shutdown the manager may be gone before its NPCs.
    if (CharacterManager* chr = CharacterManager::Instance()) chr->NPC_Remove(*this);
    RemoveFromLayerManager();
}

void NPCController::Register(const MapDataNPC& _npc, XmlAnim _xml, std::shared_ptr<Template> _eff, bool _call_map_scene,
                             bool _evt_after_destroy) {
    // Has to come first, since the steps below and IsDrawnFromSheet read m_data.
    m_data = std::make_shared<MapDataNPC>(_npc);
    // OnStart makes the same call. Entering here lets lookups by id find the NPC at once, without
    // waiting for its start.
    CharacterManager::Instance()->NPC_Entry(*this);
    m_active = m_active_temp = true;
    m_evt_after_destroy = _evt_after_destroy;
    Owner().SetActive(true);
    StopFades();

    Owner().Place.SetWorld(Util_Game::ConvertGridToMapCoordinate(_npc.m_pos_x, _npc.m_pos_y));
    // A sheet takes the record's scale as it is, and an effect has it multiplied by
    // EFF_BASE_SCALE. With a scale of {2, 2} a sheet gets {2, 2, 1}.
    Owner().Place.SetScale({_npc.m_scale * (IsDrawnFromSheet() ? 1 : MapDataNPC::EFF_BASE_SCALE), 1});
    // Comes before Anim_Register, which switches this shadow on or off by the sheet and sets its
    // opacity.
    Shadow_Register();
    Move_Register();
    Anim_Register(std::move(_xml), _eff.get());
    Coll_Register();

    // A reused object may still be listed from its last NPC. It would be listed twice, or stay
    // listed although it is now an effect, which gets its layer in Anim_Register instead.
    RemoveFromLayerManager();
    if (IsDrawnFromSheet()) {
        m_layer_entryed = CharaLayerManager::Instance()->EntryList(
            Owner(), {_npc.m_layer_type, _npc.m_layer_order, _npc.m_layer_priority}, m_anim_ctrl->GetMeshRenderer());
    }
    UserCacheManager::Light_ShadowRegister(Owner());
    // Anim_Register made this setting before the owner was registered with the light, so it is
    // made again.
    Anim_SetLightShadowActive();

    m_layer_minimap = _npc.m_minimap_show;
    Anim_PutOnMinimapLayer();
    if (m_layer_minimap && !_call_map_scene) RedrawMinimap();
}

void NPCController::ReuseSetup() {
    for (const char* name : {"shadows", Chara_GraphicInterface::CHILD_NAME}) {
        // Either child may be missing. A scale left over from the last NPC would otherwise carry
        // over to the next.
        if (Object* child = Owner().Child(name)) child->Place.SetScale(1);
    }
}

/// A fade from the last map must not go on with whoever takes over this object.
void NPCController::StopFades() {
    for (TaskRef* fade : {&m_alpha_anim_task, &m_shadow_size_task, &m_shadow_alpha_task}) fade->Stop();
}

void NPCController::RemoveFromLayerManager() {
    CharaLayerManager* layers = CharaLayerManager::Instance();
    // The flag is cleared in any case, so a second call, such as the one from OnDestroy, does
    // nothing.
    if (std::exchange(m_layer_entryed, false) && layers) layers->RemoveList(Owner());
}

int NPCController::GetID() const { return m_data ? m_data->m_self_id : -1; }
bool NPCController::GetUseEventData() const { return m_data && m_data->m_use_event; }

void NPCController::SetActive(bool _enable, bool _emo_set) {
    m_active = _enable;
    Owner().SetActive(_enable);
    // On showing, the animation's timer is reset so that it doesn't carry on from the time before
    // the NPC was hidden.
    if (_enable && m_anim_ctrl) m_anim_ctrl->ResetAnimTimer_ToXml();
    if (EventController* trigger = Get<EventController>(); trigger && !_enable && _emo_set) trigger->Emo_Hide();
    if (m_layer_minimap) RedrawMinimap();
}

void NPCController::SetMinimapLayer(bool _enable) {
    m_layer_minimap = _enable;
    // A redraw is asked for only when the layer really changed, so repeated calls cost nothing.
    if (Anim_PutOnMinimapLayer()) RedrawMinimap();
}

// The picture

eNPC_AnimType NPCController::Anim_GetViewType() const {
    return m_data ? m_data->m_anim_ctrl.m_view_type : eNPC_AnimType::Xml;
}

// The record is tested as well, because Anim_GetViewType answers Xml even before Register.
bool NPCController::IsDrawnFromSheet() const { return m_data && Anim_GetViewType() == eNPC_AnimType::Xml; }

void NPCController::Anim_Register(XmlAnim _xml, const Template* _eff) {
    const MapData_NPC_Anim& anim = m_data->m_anim_ctrl;
    if (IsDrawnFromSheet()) {
        auto& sheet = Owner().GetOrAdd<Chara_Xml>();
        sheet.Initialize(_xml, anim.m_action_index, anim.m_play_speed);
        m_anim_ctrl = &sheet;
    } else {
        auto& effect = Owner().GetOrAdd<Chara_Effect>();
        effect.Initialize(_eff, eEffectCtrl::Map, anim.m_action_index, anim.m_play_speed, true);
        effect.SetLayer(m_data->m_layer_type, m_data->m_layer_order);
        m_anim_ctrl = &effect;
    }
    // An emotion of the last NPC must not bring its old sheet back over the new one.
    m_emotion.Forget();
    m_anim_ctrl->SetViewEnable(true);
    Anim_RestoreDrawPos();
    Anim_SetShadow(_xml);
    SetAlpha(1);
}

/// Returns whether the picture was on another render layer before.
bool NPCController::Anim_PutOnMinimapLayer() {
    const MeshRenderer* renderer = m_anim_ctrl ? m_anim_ctrl->GetMeshRenderer() : nullptr;
    const int layer = m_layer_minimap ? LayerName::Default_Minimap : LayerName::Default;
    // A change from Default to Default_Minimap returns true, and the same call again false.
    // Without a renderer it is false too.
    return renderer && std::exchange(renderer->Owner().RenderLayer, layer) != layer;
}

void NPCController::Anim_SetXml(XmlAnim _data) {
    if (m_anim_ctrl) m_anim_ctrl->SetAnimCtrl_ToXml(_data);
    Anim_SetShadow(_data);
}

void NPCController::Anim_SetShadow(const XmlAnim& _data) {
    if (!_data) return;
    // Only frame 0 of the sheet decides. Without a sheet the last decision stays in force.
    m_shadow_enable = _data->GetFrameCY(0) == 0 && m_data->m_layer_type != eLayerType::Ground;
    if (m_shadow) m_shadow->SetEnabled(m_shadow_enable);
    Anim_SetLightShadowActive();
}

void NPCController::Anim_SetLightShadowActive() { UserCacheManager::Light_SetShadowEnable(Owner(), m_shadow_enable); }

void NPCController::Anim_SetViewEnable(bool _active) {
    if (m_anim_ctrl) m_anim_ctrl->SetViewEnable(_active);
    // Showing the picture does not force a shadow: with m_shadow_enable false both kinds stay off.
    // The flag itself is left alone, so hiding and showing again restores the same state.
    UserCacheManager::Light_SetShadowEnable(Owner(), _active && m_shadow_enable);
    if (m_shadow) m_shadow->SetEnabled(_active && m_shadow_enable);
}

ePlayDir NPCController::Anim_GetDirection() const { return m_anim_ctrl ? m_anim_ctrl->m_dir : ePlayDir::Down; }

void NPCController::Anim_SetDirection(Vec2 _dir, bool _need_update) {
    // Register sets m_data before Anim_Register sets m_anim_ctrl, so the first test covers both.
    if (m_anim_ctrl && !m_data->m_anim_ctrl.m_action_fix) m_anim_ctrl->SetAnimationFromDirection(_dir, _need_update);
}

void NPCController::Anim_SetAction(int _number) {
    // Applies even when the record fixes the animation, unlike Anim_SetDirection.
    if (m_anim_ctrl) m_anim_ctrl->SetAnimationNumber(_number, false);
}

void NPCController::Anim_SetPlaySpd(float _spd) {
    if (m_anim_ctrl) m_anim_ctrl->SetAnimationSpd(_spd);
}

void NPCController::Anim_DisplaceDrawPos(Vec2 _shift) {
    // The picture is tested first, so without one the flag stays down and a later shift still
    // works.
    if (m_anim_ctrl && !std::exchange(m_anim_view_shifted, true)) m_anim_ctrl->DisplaceDrawingPosition(_shift);
}

void NPCController::Anim_RestoreDrawPos() {
    if (std::exchange(m_anim_view_shifted, false)) m_anim_ctrl->RestoreDrawingPosition();
}

void NPCController::Anim_SetEmoXml(XmlAnim _data, int _anim_num, bool _loop, int _repeat_cnt) {
    // The swap goes through Anim_SetXml so that the shadow follows the emotion's sheet as well.
    m_emotion.Begin(
        m_anim_ctrl.Get(), [this](XmlAnim sheet) { Anim_SetXml(std::move(sheet)); }, std::move(_data), _anim_num, _loop,
        _repeat_cnt);
}

void NPCController::Anim_RevertPrevXml() {
    m_emotion.Revert(m_anim_ctrl.Get(), [this](XmlAnim sheet) { Anim_SetXml(std::move(sheet)); });
}

bool NPCController::Anim_IsRunning() const { return m_active && m_anim_ctrl && m_anim_ctrl->IsAnimRunning(); }

// Opacity

void NPCController::SetAlpha(float _alpha) {
    if (m_anim_ctrl) m_anim_ctrl->SetAlpha(_alpha);
    Shadow_SetAlpha(_alpha);
}

float NPCController::GetAlpha() const { return m_anim_ctrl ? m_anim_ctrl->GetAlpha() : 0; }

void NPCController::AnimAlpha_ProcStart(float _end_a, float _time) {
    // The start value is taken now, not at each step. From 1 to 0.2 the opacity is 0.6 halfway,
    // and the last call, with rate 1, lands on the end value.
    const auto set = [=, this, start = GetAlpha()](float rate) { SetAlpha(Lerp(start, _end_a, rate)); };
    Start(m_alpha_anim_task, TimedChange(_time, set));
}
