/*
 * Tells whether the party or an NPC blocks a rectangle, and passes searches, taps and display
 * changes on to the chests and screen pictures that have entered the lists. The objects do the
 * work themselves; the manager chooses whom to ask, and a chest search ends at the first that
 * reports success. A tap takes two steps: Trsr_CheckTouchEmotions gives a list position, which
 * Trsr_StartTouchEmotion then takes.
 */
#include "field/chara/CharacterManager.h"
#include "field/chara/motion/FieldGeometry.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/party/MainPlayerController.h"
#include "field/chara/party/SubPlayerController.h"
#include "field/map/objects/EncountController.h"
#include "field/map/objects/IImgEffController.h"
#include "field/map/objects/TreasureController.h"

// What stands in the way

bool CharacterManager::IsColl_Chr(const Rect& _rect, bool _self_player, int _self_id, bool _player_check,
                                  bool _npc_check, bool _skip_disable) const {
    const auto overlaps = [&](const SubPlayerController& follower) { return follower.Coll_GetRect().Overlaps(_rect); };
    // The leader may touch people as it may touch walls. It must not hold them there.
    const auto hits_leader = [&] {
        // Without a leader nothing is hit here. The empty movement tests the leader where it
        // stands.
        return m_main_ctrl && m_main_ctrl->Coll_GetTestRect(m_main_ctrl->GetPosition(), {}).Overlaps(_rect);
    };
    if (_player_check && (hits_leader() || m_sub_ctrls.Any(overlaps))) return true;
    const auto blocks = [&](const NPCController& npc) {
        // A negative id excludes nobody, so a caller that is not an NPC is tested against all of
        // them.
        const bool is_self = _self_id >= 0 && npc.GetID() == _self_id;
        return !is_self && npc.Coll_IsCollision(_rect, _self_player, _skip_disable);
    };
    // The neighbour search is filled only while NPCs walk. At other times it is empty, and the
    // whole list must be asked or no NPC would block.
    return _npc_check && (m_npc_neighbours.Empty() ? m_npcs.Any(blocks) : m_npc_neighbours.Any(_rect, blocks));
}

// Chests

void CharacterManager::Trsr_Entry(TreasureController& _ctrl) { m_trsr.Entry(_ctrl); }
void CharacterManager::Trsr_Remove(TreasureController& _ctrl) { m_trsr.Remove(_ctrl); }

void CharacterManager::Trsr_IsOpen() {
    // Cleared before the loop, so that a chest found by an earlier search does not linger when
    // this one finds none.
    m_trsr_around_alive = false;
    const Rect front = FieldGeometry::Halved(GetMainPlayerFrontCheckRect()), around = GetMainPlayerSerachAroundRect();
    for (int p = 0; p < m_trsr.Count(); ++p) {
        // The first chest that returns true ends the search, and those after it in the list are
        // not asked in this call.
        if (m_trsr.At(p)->Coll_IsSearch(front, around, *this, m_player_front_check, p)) return;
    }
}

bool CharacterManager::Trsr_IsCollision(const Rect& _rect, bool _skip_disable) const {
    return m_trsr.Any([&](const TreasureController& chest) { return chest.Coll_IsMove(_rect, _skip_disable); });
}

int CharacterManager::Trsr_CheckTouchEmotions(Vec3 _touch_pos) const {
    return m_trsr.Find([_touch_pos](const TreasureController& chest) { return chest.Emo_IsTouch(_touch_pos); });
}

void CharacterManager::Trsr_StartTouchEmotion(int _p) {
    // Needs a leader as well as a chest at that position; if either is absent, the tap has no
    // effect.
    if (m_main_ctrl && m_trsr.At(_p)) m_trsr.At(_p)->Emo_TouchFuncStart(*m_main_ctrl, false);
}

// Takes a position in the list, not an id of the chest, and does nothing when no chest is there.
void CharacterManager::Trsr_Open(int _p) {
    if (TreasureController* chest = m_trsr.At(_p)) chest->SetOpen();
}

void CharacterManager::Trsr_AllClose() {
    for (const auto& chest : m_trsr) chest->SetClose();
}

void CharacterManager::Trsr_SetAllVisual(bool _enable) {
    for (const auto& chest : m_trsr) chest->SetVisual(_enable);
}

void CharacterManager::Trsr_HideEmotion() {
    for (const auto& chest : m_trsr) chest->Emo_Hide();
}

void CharacterManager::Trsr_CreateMinimapIcon(MapScene& _map) {
    for (const auto& chest : m_trsr) chest->Minmap_Create(_map);
}

void CharacterManager::Trsr_UpdMinimapIcon(MapScene& _map) {
    for (const auto& chest : m_trsr) chest->Minmap_Upd(_map);
}

// Encounter areas

void CharacterManager::Encnt_Entry(EncountController& _ctrl) { m_encnts.Entry(_ctrl); }
void CharacterManager::Encnt_Remove(EncountController& _ctrl) { m_encnts.Remove(_ctrl); }

// Pictures that lie over the screen

void CharacterManager::ImgEff_Entry(IImgEffController& _ctrl) { m_img_effs.Entry(_ctrl); }
void CharacterManager::ImgEff_Remove(IImgEffController& _ctrl) { m_img_effs.Remove(_ctrl); }

void CharacterManager::ImgEff_TrakingChange_Player() {
    for (const auto& picture : m_img_effs) picture->ChangePropertyTarget_Player();
}

void CharacterManager::ImgEff_TrakingChange_NPC(int _id) {
    for (const auto& picture : m_img_effs) picture->ChangePropertyTarget_NPC(_id);
}

void CharacterManager::ImgEff_Comeback_Btl() {
    // Each picture registers its camera tracking again before its properties are set.
    for (const auto& picture : m_img_effs) {
        picture->TrakingRegister_Camera();
        picture->SetProperty();
    }
}

void CharacterManager::ImgEff_SetEnable(bool _enable) {
    // Switches the object that owns the picture; the controller stays in the list, so a later call
    // can bring it back.
    for (const auto& picture : m_img_effs) picture->Owner().SetActive(_enable);
}
