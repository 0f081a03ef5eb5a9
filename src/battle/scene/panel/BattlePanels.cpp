/*
 * Builds the combatants' panels and the enemies' cursors from templates, and sets place, alpha and
 * text on the interface objects. Both sides go through `AddPanel`, which ties a panel to its
 * combatant and to the cursor of the same slot, so that cursor has to exist first. The later
 * lookups index by side and slot without a check, so they work only after the panels of that side
 * have been created.
 */
#include "battle/scene/panel/BattlePanels.h"

#include <algorithm>

#include "app/base/Util_Extension.h"
#include "battle/scene/BattleScene.h"
#include "battle/scene/BattleSceneObject.h"
#include "battle/scene/panel/EnemyUIController.h"
#include "battle/scene/panel/PlayerUIController.h"
#include "battle/scene/picture/BattleEffects.h"
#include "battle/scene/picture/BattleLabels.h"
#include "platform/asset/Template.h"
#include "platform/interface/CanvasGroup.h"
#include "ui/layout/DirectionalLayoutGroupCustom.h"

COMPONENT(BattlePanels)

namespace {

constexpr float HEADER_MES_MIN_W = 800, HEADER_MES_ADD_W = 300;

/// Numbers the object by its slot, so that a path can name it.
Object& MakeForSlot(const Template& _template, Object& _parent, int _p) {
    Object& made = _template.Make(&_parent);
    made.Name += "_" + std::to_string(_p);
    return made;
}

}  // namespace

Object& BattlePanels::AddPanel(bool _is_aly, int _p) {
    Object& made = _is_aly ? MakeForSlot(*Tuning().m_aly_ui_prefab, m_aly_ui_root->Owner(), _p)
                           : MakeForSlot(*Tuning().m_eny_ui_prefab, *m_eny_ui_root, _p);
    // The bool serves as the index: false is 0, the enemies, and true is 1. Panels are appended,
    // so slots must be added in rising order from 0 for `GetChrUI` to find them.
    m_uis[_is_aly]
        .emplace_back(made.Get<CharaUIController>())
        ->Initialize(Btl().GetChr(_is_aly, _p), GetCursor(_is_aly, _p));
    return made;
}

void BattlePanels::Aly_CreateUI() {
    const int cnt = Btl().GetChrCnt(true);
    // Counts over the cursors and not over the allies, so that spare ones are hidden: with 5
    // cursors and 3 allies, slots 3 and 4 are switched off and get no panel. Each cursor needs its
    // order guide.
    for (int p = 0; p < std::ssize(m_aly_cursors); ++p) {
        m_aly_cursors[p]->SetActive(p < cnt);
        Aly_SetOrderGuide(p, false);
        if (p < cnt) AddPanel(true, p);
    }
    m_aly_ui_root->Get<DirectionalLayoutGroupCustom>()->RunLayout();
    AlyUI_SetShift(1);
}

void BattlePanels::Eny_CreateUI() {
    const int cnt = Btl().GetChrCnt(false);
    for (int p = 0; p < cnt; ++p) {
        const Vec2 pos = BattleEffects::Eny_CalcEffPosition(cnt, p);
        // The cursor goes into the list before `AddPanel` runs, because that looks it up by slot.
        m_eny_cursors.emplace_back(MakeForSlot(*Tuning().m_eny_cursor_prefab, *m_eny_cursor_root, p))
            ->Place.SetLocal(pos);
        AddPanel(false, p).Place.SetLocal(pos);
        Eny_GetUI(p).Arrange(cnt);
    }
    m_eny_ui_root->SetLast();
}

void BattlePanels::SetSideScale(float _scale) {
    for (const auto& root : {m_sides, Btl().Labels().m_action_view_space}) root->Place.SetScale(_scale);
}

PlayerUIController& BattlePanels::Aly_GetUI(int _p) const {
    // The cast is unchecked and relies on the ally prefab carrying a `PlayerUIController`.
    return static_cast<PlayerUIController&>(GetChrUI(true, _p));
}

EnemyUIController& BattlePanels::Eny_GetUI(int _p) const {
    return static_cast<EnemyUIController&>(GetChrUI(false, _p));
}

void BattlePanels::Aly_SetOrderGuide(int _p, bool _enable) { m_aly_order_guide[_p]->SetActive(_enable); }

void BattlePanels::Aly_SetBufActive(bool _enable) {
    for (const auto& panel : GetSide(true)) panel->Buf_SetActive(_enable);
}

float BattlePanels::AlyUI_GetAlpha() const { return m_aly_cvs_gp->Alpha(); }
void BattlePanels::AlyUI_SetAlpha(float _alpha) { m_aly_cvs_gp->SetAlpha(_alpha); }
float BattlePanels::Eny_GetAlpha() const { return m_eny_cvs_gp->Alpha(); }
void BattlePanels::Eny_SetAlpha(float _alpha) { m_eny_cvs_gp->SetAlpha(_alpha); }

void BattlePanels::AlyUI_SetShift(float _rate) {
    Util_Extension::SetAnchoredPositionX(*m_aly_ui_root, m_aly_ui_root->Size().x * _rate);
}

void BattlePanels::HeaderMes_SetEnable(bool _enable) { m_header_mes_group->Owner().SetActive(_enable); }
bool BattlePanels::HeaderMes_CheckEnable() const { return m_header_mes_group->Owner().IsActive(); }
void BattlePanels::HeaderMes_SetAlpha(float _alpha) { m_header_mes_group->SetAlpha(_alpha); }

void BattlePanels::HeaderMes_Register(std::u16string_view _text, bool _alpha_reset) {
    m_header_mes_text->Set(_text);
    // A text 400 wide needs 700 and gets the minimum of 800, while one of 600 gets 900.
    const float width = std::max(HEADER_MES_MIN_W, m_header_mes_text->PreferredWidth() + HEADER_MES_ADD_W);
    Util_Extension::SetSizeDeltaW(*m_header_mes_group->Get<UIRect>(), width);
    if (_alpha_reset) HeaderMes_SetAlpha(0);
}
