/*
 * Reserves, places and animates the labels that rise over a combatant, and passes log calls on to
 * the battle log. A label goes through reserve, initialize, proceed and finish under one index,
 * which `m_act_view_objs` and `m_bars` share. Each resting place is chosen against the bars
 * already in `m_bars`, so the order in which labels are initialized affects where they end up.
 * Finishing a label clears its bar and gives its room back.
 */
#include "battle/scene/picture/BattleLabels.h"

#include <algorithm>
#include <limits>

#include "battle/rules/BattleEnums.h"
#include "battle/rules/Chr_Root.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/command/AutoLabel.h"
#include "battle/scene/command/BattleCommands.h"
#include "battle/scene/panel/BattlePanels.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/panel/CharaUIController.h"
#include "battle/scene/picture/ActionViewController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/TakeFree.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "platform/interface/UIRect.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(BattleLabels)

namespace {

// The rise is taken off in `ActView_Initialize` and added back in `ActView_Proc`, so both have to
// use the same value.
constexpr float ACTION_VIEW_DISTANCE_Y = 133, LEFT_MARGIN = 30;
/// The heights of the order gauge and of the allies' panels, which would cover a label.
constexpr float TOP_MARGIN = 180, BOTTOM_MARGIN = 190;
constexpr float BESIDE_BODY = 24, OVER_HEAD = 24, BETWEEN_LABELS = 8;
/// Where a label beside a body stands, as a share of the body's height. Higher it would touch the next ally's feet.
constexpr float BESIDE_HEIGHT = 0.4f;
/// What two things may overlap before one of them covers the other.
constexpr float TOLERANCE = 10;

// Each side of the common area loses the tolerance first: 30 by 15 counts as 20 * 5 = 100, while
// 30 by 10 counts as 0.
float AreaOfOverlap(const Rect& a, const Rect& b) {
    const Vec2 common = a.Intersect(b).Size();
    return std::max(common.x - TOLERANCE, 0.0f) * std::max(common.y - TOLERANCE, 0.0f);
}

/// Returns how far an ally steps towards the enemies for the action that a label names.
float StepOf(const Chr_Root& _chr, eBtl_ActView _e) {
    using enum eBtl_ActView;
    const LoadDataManager& data = *LoadDataManager::Instance();
    const bool is_action = _e == AtkNormal_Eqp || _e == AtkNormal_Skl || _e == Skl;
    // Enemies and all other kinds of label get 0, which leaves the place beside the body
    // unshifted.
    return is_action && _chr.m_is_aly && data.Chr_NeedEffMove(_chr.m_self_id) ? data.Chr_GetEffMovePos(_chr.m_self_id)
                                                                              : 0;
}

}  // namespace

int BattleLabels::ActView_GetCreateArrP() {
    const int p = TakeFree(
        m_act_view_objs, [](const auto& label) { return !label->IsPlaying(); },
        [this] { return Tuning().m_actionViewPrefab->Make(m_action_view_space.Get()).Get<ActionViewController>(); });
    // Marks the label as taken, or the next call could hand out the same index before this one is
    // shown.
    m_act_view_objs[p]->RequestPlaying();
    // Keeps one bar per label. A new label starts with an empty bar, which covers nothing.
    m_bars.resize(m_act_view_objs.size());
    return p;
}

Vec3 BattleLabels::ActView_Initialize(int _p, const Chr_Root& _chr, eBtl_ActView _e, int _val, int _val2) {
    ActionViewController& label = *m_act_view_objs[_p];
    label.Setup(_e, _val, _val2);
    // `FindPlace` works with rectangles in the world, so the step is scaled like the space that
    // holds the labels.
    const float step = StepOf(_chr, _e) * m_action_view_space->Place.Scale().x;
    m_bars[_p] = FindPlace(label.m_bar->Get<UIRect>()->InWorld().Size(), _chr, step);
    // The start lies one full rise below the resting place, which the label reaches when the move
    // curve gives 1.
    return m_bars[_p].Center() - Vec2{0, ACTION_VIEW_DISTANCE_Y};
}

/// Labels stand towards the middle of the field, where there is most room, or else where they cover least.
Rect BattleLabels::FindPlace(Vec2 _size, const Chr_Root& _chr, float _step) const {
    const auto body_of = [this](const Chr_Root& chr) {
        return Btl().Panels().GetChrUI(chr.m_is_aly, chr.m_chr_p).GetBody();
    };
    const Rect view = Btl().Camera().GetCamera().ViewInWorld(), body = body_of(_chr);
    // Both are centres of the bar. For a body that begins at x = 400 and a label 200 wide, left is
    // 400 - 24 - 100 = 276, so the bar ends at 376. Only the left side allows for the step,
    // because only allies have one and their inward side is the left.
    const float left = body.x - BESIDE_BODY - _step - _size.x / 2, right = body.Right() + BESIDE_BODY + _size.x / 2;
    const float inward = _chr.m_is_aly ? left : right, outward = _chr.m_is_aly ? right : left;
    const float middle = body.y + BESIDE_HEIGHT * body.height, row = _size.y + BETWEEN_LABELS;
    const float over_head = body.Top() + OVER_HEAD + _size.y / 2;

    const Rect log = Btl().Log().m_quick_log_create_space->Get<UIRect>()->InWorld();
    const Rect auto_mode = Btl().Commands().m_auto_label->Get<UIRect>()->InWorld();

    Rect best;
    float least = std::numeric_limits<float>::max();
    // The order is the order of preference: a later place wins only if it covers strictly less.
    for (Vec2 place : {Vec2{inward, middle}, Vec2{body.Center().x, over_head}, Vec2{inward, middle + row},
                       Vec2{inward, middle - row}, Vec2{outward, middle}}) {
        // The limits apply to the centre, hence the half sizes. `std::clamp` needs a lower limit
        // that is not above the upper one, so the view must have room for the label and its
        // margins.
        place.x = std::clamp(place.x, view.x + LEFT_MARGIN + _size.x / 2, view.Right() - _size.x / 2);
        place.y = std::clamp(place.y, view.y + BOTTOM_MARGIN + _size.y / 2, view.Top() - TOP_MARGIN - _size.y / 2);
        Rect bar{place.x - _size.x / 2, place.y - _size.y / 2, _size.x, _size.y};
        // Words over words can't be read.
        if (AreaOfOverlap(bar, log) > 0) bar.x = log.x - _size.x;
        // The top edge of the bar then meets the lower edge of the auto label, as its right edge
        // meets the log's left edge above.
        if (AreaOfOverlap(bar, auto_mode) > 0) bar.y = auto_mode.y - _size.y;
        float covered = 0;
        // The label's own combatant counts too; the fallen do not.
        Btl().ForEachChr([&](const Chr_Root& chr) {
            if (chr.m_is_alive) covered += AreaOfOverlap(bar, body_of(chr));
        });
        // This includes the label's own entry, which is empty as long as `ActView_Finish` ran
        // after its last use.
        for (const Rect& other : m_bars) covered += AreaOfOverlap(bar, other);
        if (covered >= least) continue;
        least = covered;
        best = bar;
    }
    return best;
}

void BattleLabels::ActView_Proc(int _p, float _rate, Vec3 _pos) {
    ActionViewController& label = *m_act_view_objs[_p];
    label.SetAlpha(Tuning().m_actionViewAlphaCurve.At(_rate));
    // `_pos` is the start from `ActView_Initialize`, not the present place, so the rise doesn't
    // add up over calls. A curve value of 0.5 lifts the label by 66.5.
    label.Owner().Place.SetWorld(_pos + Vec3(0, Tuning().m_actionViewMoveCurve.At(_rate) * ACTION_VIEW_DISTANCE_Y));
}

void BattleLabels::ActView_Finish(int _p) {
    m_act_view_objs[_p]->RequestFinish();
    // An old bar would go on pushing later labels away from a place that is free again.
    m_bars[_p] = {};
}

void BattleLabels::Log_Add(const sLogEntry& _entry) { Btl().Log().Register(_entry); }
void BattleLabels::Log_ProcStart() { Btl().Log().ProcStart(); }
