/*
 * Shows one combatant on the order gauge. On the track, `Move` derives the place from the action
 * counter. `SetMoveToEnd` locks that and keeps the present place, from which `MoveToEnd` blends to
 * the goal, until `Reset` unlocks it.
 */
#include "battle/scene/panel/Btl_Order_node.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "battle/rules/Chr_Root.h"
#include "battle/scene/panel/CharaUIController.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Image.h"

COMPONENT(Btl_Order_node)

namespace {

constexpr Vec2 NORMAL_SIZE{64, 64}, END_SIZE{107, 107};
constexpr int END_SORTING_ORDER = 20000;

}  // namespace

UIRect& Btl_Order_node::Place() const { return *Get<UIRect>(); }

void Btl_Order_node::SetUp(const Chr_Root& _chr, std::shared_ptr<Sprite> _face) {
    m_face->SetSprite(std::move(_face));
    if (m_icon_boss) m_icon_boss->SetEnabled(_chr.m_is_boss);
    Update_HP(CharaUIController::HP_GetRate(_chr, _chr.m_hp, _chr.Sts_HP_GetMax()));
}

void Btl_Order_node::Move(float _counter, float _behind) {
    if (m_lock_move) return;
    // The cap keeps a leaping counter from carrying the face past the left end. On a track 800
    // wide, a counter at half of `ACT_PERMIT_VALUE` stands at 400 and a full one at 0.
    m_shown = std::min(_counter, Chr_Root::ACT_PERMIT_VALUE) - _behind;
    Place().SetAnchored({Place().ParentRect()->Size().x * (1 - m_shown / Chr_Root::ACT_PERMIT_VALUE), 0});
    // Whoever acts sooner is drawn over the others.
    m_self_canvas->SetOrder(static_cast<int>(_counter) + 1);
}

void Btl_Order_node::SetMoveToEnd() {
    m_lock_move = true;
    m_self_canvas->SetOrder(END_SORTING_ORDER);
    // Must be stored before the first `MoveToEnd`, which starts from here.
    m_pos_prev = Place().Anchored();
}

void Btl_Order_node::MoveToEnd(float _rate) {
    Place().SetSizeDelta(Lerp(NORMAL_SIZE, END_SIZE, {_rate, _rate}));
    Place().SetAnchored(Lerp(m_pos_prev, m_end_pos, {_rate, _rate}));
    Util_Extension::SetAlpha(*m_anchor_img, 1 - _rate);
}

void Btl_Order_node::Reset(float _counter) {
    m_lock_move = false;
    // Restores the normal size and the anchor image. It also sets the old place, so `Move` has to
    // come after it.
    MoveToEnd(0);
    Move(_counter);
}

void Btl_Order_node::Update_HP(float _rate) { m_hp_gauge->SetFill(_rate); }
void Btl_Order_node::SetAlpha(float _alpha) { m_self_cvs_group->SetAlpha(_alpha); }
