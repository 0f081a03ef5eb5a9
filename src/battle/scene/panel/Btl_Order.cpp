/*
 * Makes the faces of the order gauge and carries the combatants' state over to them. `Node_Renew`
 * sets picture and HP and then places the face, while `Node_Move` alone follows the action
 * counter. Faces are appended in `Initialize` and found by slot, so each side has to be visited in
 * slot order.
 */
#include "battle/scene/panel/Btl_Order.h"

#include "battle/scene/BattleScene.h"
#include "battle/scene/panel/Btl_OrderSO.h"
#include "battle/scene/panel/Btl_Order_node.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"

COMPONENT(Btl_Order)

void Btl_Order::Initialize() {
    Btl().ForEachChr([this](const Chr_Root& chr) {
        Object& face = chr.m_is_aly ? m_chr_prefab->Make(m_chr_parent.Get()) : m_eny_prefab->Make(m_eny_parent.Get());
        m_nodes[chr.m_is_aly].emplace_back(face.Get<Btl_Order_node>());
        // The face must be in the list by now, because `Node_Renew` looks it up by slot.
        Node_Renew(chr.m_is_aly, chr.m_chr_p);
    });
}

void Btl_Order::Node_Renew(bool _is_aly, int _p) {
    const Chr_Root& chr = Btl().GetChr(_is_aly, _p);
    const int id = chr.m_self_id;
    const Btl_OrderSO& faces = *m_mine_data;
    if (_is_aly) {
        // An id past the end of the list gets the generic face: with 8 pictures, ids 0 to 7 have
        // their own and 8 does not.
        GetNode(true, _p).SetUp(
            chr, id < std::ssize(faces.m_aly_sprite) ? faces.m_aly_sprite[id] : faces.m_enemy_util_sprite);
    } else {
        GetNode(false, _p).SetUp(chr, faces.GetSpriteFromName(Utf8(LoadDataManager::Instance()->Eny_GetEff(id))));
    }
    Node_Move(_is_aly, _p);
}

void Btl_Order::Node_MoveAll() {
    Btl().ForEachChr([this](const Chr_Root& chr) {
        // The faces of the dead are left where they are.
        if (chr.m_is_alive) Node_Move(chr.m_is_aly, chr.m_chr_p);
    });
}

void Btl_Order::Node_Move(bool _is_aly, int _p) {
    const Chr_Root& chr = Btl().GetChr(_is_aly, _p);
    // The counter of whoever has been given a turn leaps ahead. Its face runs there as soon as the next one acts.
    if (!chr.CanReact()) GetNode(_is_aly, _p).Move(chr.m_acter_proc_counter);
}

void Btl_Order::Node_SetAlpha(bool _is_aly, int _p, float _alpha) { GetNode(_is_aly, _p).SetAlpha(_alpha); }
void Btl_Order::Node_SetHP(bool _is_aly, int _p, float _rate) { GetNode(_is_aly, _p).Update_HP(_rate); }
