#include "battle/scene/picture/BattleLabels.h"

#include <algorithm>

#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/panel/Btl_Log.h"
#include "battle/scene/picture/ActionViewController.h"
#include "battle/scene/picture/BattleCamera.h"
#include "battle/scene/picture/TakeFree.h"
#include "platform/asset/Template.h"
#include "platform/draw/Camera.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(BattleLabels)

namespace {

constexpr float ACTION_VIEW_DISTANCE_Y = 133, LEFT_MARGIN = 30;
/// The height of the order gauge, which would cover a label.
constexpr float TOP_MARGIN = 180;

}  // namespace

int BattleLabels::ActView_GetCreateArrP() {
    const int p = TakeFree(
        m_act_view_objs, [](const auto& label) { return !label->IsPlaying(); },
        [this] { return Tuning().m_actionViewPrefab->Make(m_action_view_space.Get()).Get<ActionViewController>(); });
    m_act_view_objs[p]->RequestPlaying();
    return p;
}

Vec3 BattleLabels::ActView_Initialize(int _p, Vec3 _pos, eBtl_ActView _e, int _val, int _val2) {
    ActionViewController& label = *m_act_view_objs[_p];
    label.Setup(_e, _val, _val2);
    label.Owner().Place.SetWorld(_pos);
    const Rect view = Btl().Camera().GetCamera().ViewInWorld(), bar = label.m_bar->Get<UIRect>()->InWorld();
    if (bar.Right() > view.Right()) {
        _pos.x -= bar.Right() - view.Right();
    } else if (bar.x < view.x + LEFT_MARGIN) {
        _pos.x += view.x + LEFT_MARGIN - bar.x;
    }
    _pos.y -= std::max(bar.Top() + ACTION_VIEW_DISTANCE_Y - (view.Top() - TOP_MARGIN), 0.0f);
    return _pos;
}

void BattleLabels::ActView_Proc(int _p, float _rate, Vec3 _pos) {
    ActionViewController& label = *m_act_view_objs[_p];
    label.SetAlpha(Tuning().m_actionViewAlphaCurve.At(_rate));
    label.Owner().Place.SetWorld(_pos + Vec3(0, Tuning().m_actionViewMoveCurve.At(_rate) * ACTION_VIEW_DISTANCE_Y));
}

void BattleLabels::ActView_Finish(int _p) { m_act_view_objs[_p]->RequestFinish(); }

void BattleLabels::Log_Add(const sLogEntry& _entry) { Btl().Log().Register(_entry); }
void BattleLabels::Log_ProcStart() { Btl().Log().ProcStart(); }
