/*
 * Keeps the leader, the followers, the NPCs and the root objects of the field, and runs them frame
 * by frame. SetMainPlayerMoveDirection stores the input, and DoUpdate uses it to move the leader,
 * then moves the NPCs, and then gives events, warps and encounters their turn as long as the
 * player is free. One table of roots serves creating, hiding and destroying them. The settings
 * come from SelfData, which OnCreate has to take before a template, a speed or a root is asked
 * for.
 */
#include "field/chara/CharacterManager.h"

#include "app/base/AssetObjectList.h"
#include "effects/SpriteEffectManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManagerObject.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/party/SubPlayerController.h"
#include "field/map/MapScene.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "savedata/SaveDataManager.h"

COMPONENT(CharacterManager)
SETTINGS(CharacterManagerObject)

void CharacterManager::OnCreate() {
    // An instance that fails the check takes no settings and sets nothing up.
    if (!CheckInstance()) return;
    SelfData = AssetObjectList::Take<CharacterManagerObject>();
    Player_Initialize();
}

// Only forgets the leader and the followers; it destroys none of their objects.
void CharacterManager::Player_Initialize() {
    m_main_ctrl = nullptr;
    m_sub_ctrls.Clear();
    m_player_move_vector = {};
    m_player_dash_enable = m_player_can_check = m_player_moving = false;
}

MapScene* CharacterManager::GetMapScene() { return MapScene::Current(); }

// Settings

bool CharacterManager::IsMoveDirectionEight() const { return SelfData->m_is_move_dir_eight; }
const Template& CharacterManager::GetWarpTemplate() const { return *SelfData->m_obj_warp; }
const Template& CharacterManager::GetTrsrData() const { return *SelfData->m_obj_trsr; }
const Template& CharacterManager::Encnt_GetTemplate() const { return *SelfData->m_obj_encnt; }
const Template& CharacterManager::GetTemplate_NpcXml() const { return *SelfData->m_obj_npc_xml; }
const Template& CharacterManager::GetTemplate_NpcEffect() const { return *SelfData->m_obj_npc_eff; }
const Template& CharacterManager::GetEventTemplate() const { return *SelfData->m_obj_evt; }
const Template& CharacterManager::GetImgEffChild() const { return *SelfData->m_obj_img_eff; }

float CharacterManager::CalcDashMove(float _spd) const {
    // With a rate of 1.5, a speed of 2 becomes 3 while dashing and stays 2 otherwise.
    return m_player_dash_enable ? _spd * SelfData->m_dash_speed_rate : _spd;
}

int CharacterManager::GetChrAnimSpdUseDash() const {
    return m_player_dash_enable ? SelfData->m_dash_anim_speed : SelfData->m_def_anim_speed;
}

// The roots

const std::array<CharacterManager::sRoot, 7>& CharacterManager::Roots() {
    using Authored = CharacterManagerObject;
    // Pairs the member that holds a root with the setting it is made from. A new row is enough for
    // creating, hiding and destroying the root, but a list that goes with it has to be cleared in
    // AllDestroyRootObject as well.
    static constexpr std::array<sRoot, 7> ROOTS = {{
        {&CharacterManager::m_warp_root, &Authored::m_root_warp},
        {&CharacterManager::m_trsr_root, &Authored::m_root_trsr},
        {&CharacterManager::m_img_eff_root, &Authored::m_root_img_eff},
        {&CharacterManager::m_encnt_root, &Authored::m_root_encnt},
        {&CharacterManager::m_npc_root, &Authored::m_root_npc},
        {&CharacterManager::m_evt_root, &Authored::m_root_evt},
        {&CharacterManager::m_eff_root, &Authored::m_root_eff},
    }};
    return ROOTS;
}

Object& CharacterManager::CreateRootObject(Object* _root, const Template& _template) {
    // A root that exists is used again and made active, so repeated calls make no second one and
    // bring back what RequestAllCreateSpaceDisable has hidden.
    Object& root = _root ? *_root : _template.Make();
    root.Persist();
    root.SetActive(true);
    return root;
}

void CharacterManager::AllCreateRootObject(bool _player_include) {
    if (_player_include) Player_SetObjectsActive(true);
    for (const auto& [place, source] : Roots())
        this->*place = CreateRootObject((this->*place).Get(), *((*SelfData).*source));
}

void CharacterManager::RequestAllCreateSpaceDisable(bool _player_include) {
    if (_player_include) Player_SetObjectsActive(false);
    for (const sRoot& root : Roots()) {
        if (this->*root.Place) (this->*root.Place)->SetActive(false);
    }
}

void CharacterManager::Player_SetObjectsActive(bool _active) {
    if (m_main_ctrl) m_main_ctrl->Owner().SetActive(_active);
    const Object* follower = SubPlayer_GetTransform(0);
    // Switches the parent of the first follower, not the follower itself, so whatever else hangs
    // under that parent goes with it.
    if (follower && follower->Parent()) follower->Parent()->SetActive(_active);
}

void CharacterManager::AllDestroyRootObject() {
    for (const sRoot& root : Roots()) {
        // Emptying the member makes the next AllCreateRootObject build a new root instead of
        // taking up the destroyed one.
        if (const Ref<Object> object = std::exchange(this->*root.Place, nullptr)) object->Destroy();
    }
    Warp_Clear();
    Trsr_Clear();
    ImgEff_Clear();
    Encnt_Clear();
    NPC_Clear();
    Evt_Clear();
    RemoveEffectsAndWinds();
}

void CharacterManager::RemoveEffectsAndWinds() {
    Eff_Clear();
    EventManager::Instance()->Map_Effect_Destroy(false);
    SpriteEffectManager::Instance()->DataClear(eEffectCtrl::Map);
    LoadDataManager::Instance()->Release();
}

// The frame

void CharacterManager::SetMainPlayerMoveDirection(Vec2 _dir, bool _is_dash) {
    m_player_move_vector = _dir;
    m_player_dash_enable = _is_dash;
}

void CharacterManager::DoUpdate(MapScene& _map, bool _stop_player, bool _stop_npc) {
    const eRider rider = SaveDataManager::Instance()->User_GetRiderType();
    // Ask again before each of them, since the one before may have taken the player. A script that has led the player
    // somewhere goes on first.
    const auto is_free = [&_map, was_led = MainPlayer_IsLed()] { return !was_led && _map.IsPlayerFree(); };
    // A pending check of what is in front lasts only if the player is free at the start of the
    // frame. It is cleared at the end, so it counts for one frame.
    m_player_front_check &= is_free();
    if (!_stop_player) MainPlayer_MovePorc(rider, is_free());
    if (!_stop_npc) NPC_MoveUpdate();

    // Until the map's first event has ended, neither Evt_MainProc nor Trsr_IsOpen is called.
    const bool may_act = _map.CheckMapFirstEventEnd();
    // An event that starts here keeps Trsr_IsOpen and the encounter check from running in the same
    // frame.
    const bool has_started = may_act && Evt_MainProc(is_free());
    if (may_act && !has_started && rider != eRider::Ruro) Trsr_IsOpen();
    if (!_stop_npc && is_free()) Warp_IsCollPlayer(_map);
    // Runs in each update, even with the player and the NPCs stopped.
    Eff_MainProc();
    if (!has_started && is_free()) Encnt_CheckEncnt(_map, rider);
    m_player_front_check = false;
}

void CharacterManager::MainPlayer_MovePorc(eRider _rider, bool _may_blow) {
    constexpr float FLYING_SPD = 0.8f;
    if (!m_main_ctrl) return;
    MainPlayerController& leader = *m_main_ctrl;
    // Has to come before the lines below, since CalcDashMove and GetChrAnimSpdUseDash go by this
    // flag. It holds until the next input overwrites it.
    if (leader.Tgt_IsEnable()) m_player_dash_enable = true;
    leader.UpdateDirectionUseDash(m_player_move_vector);
    leader.Move_OverwriteSpd(_rider == eRider::Ruro, FLYING_SPD);

    LoadDataManager& load = *LoadDataManager::Instance();
    // The wind is asked only if the player was free before the move; otherwise the leader gets a
    // zero push.
    const bool is_windy = _may_blow && load.Wind_IsProc();
    leader.Move_Update(is_windy, is_windy ? load.Wind_Proc(leader.Coll_GetRect()) : Vec2());
    // Only ever set here. A frame without movement leaves the flag as it was.
    if (leader.Move_IsEnable()) m_player_moving = true;

    // Comes after the leader's move, and the leader's own delayed functions run before those of
    // the followers.
    leader.Follow_UpdateDelayFunction();
    for (const auto& follower : m_sub_ctrls) follower->Follow_UpdateDelayFunction();
}

void CharacterManager::NPC_MoveUpdate() {
    // The neighbours are sorted once for the whole round, by the positions before anyone moves.
    m_npc_neighbours.Sort(m_npcs);
    for (const auto& npc : m_npcs) {
        const Vec2 from = npc->GetPosition();
        npc->Move_Update();
        npc->Shadow_Update();
        // A step longer than REACH is no walk but a jump to another place, which the sorting
        // doesn't cover. It is renewed at once, so that the NPCs still to come find this one where
        // it now stands.
        const bool was_put_back = (npc->GetPosition() - from).Length() > NpcNeighbours::REACH;
        if (was_put_back) m_npc_neighbours.Sort(m_npcs);
    }
    // The sorting holds only for this round, as positions may change before the next.
    m_npc_neighbours.Clear();
}
