/*
 * Draws and drives the option bar of the battle screen. The auto and log switches are flags here;
 * a push flips one and goes through Initialize again, which sets picture and press sound from the
 * flags. Opacity, darkness and the sideways slide work on the bar without touching the flags.
 */
#include "battle/scene/command/Btl_Option.h"

#include <cmath>

#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "battle/scene/command/UI_BtlOpt.h"
#include "platform/interface/CanvasGroup.h"
#include "platform/interface/Image.h"
#include "platform/object/TimedChange.h"
#include "ui/button/Btn_Default.h"

COMPONENT(Btl_Option)
COMPONENT(UI_BtlOpt)

namespace {

constexpr float PRESSABLE_ALPHA = 0.01f;
constexpr float MOVE_X = -1000, MOVE_TIME = 0.05f;

/// Shows how a switch stands, and gives its button the sound of the next press.
void Show(UI_BtlOpt& button, const std::vector<std::shared_ptr<Sprite>>& sprites, bool is_on) {
    // The flag is the index: off takes picture 0 and on picture 1, so both lists need two entries.
    button.m_img->SetSprite(sprites[is_on]);
    button.Get<Btn_Default>()->SeName = is_on ? ConstantName::SE_AUTO_OFF : ConstantName::SE_AUTO_ON;
}

}  // namespace

void Btl_Option::Initialize() {
    Show(*m_auto, m_auto_sprites, m_auto_on);
    Show(*m_log, m_log_sprites, m_log_on);
}

void Btl_Option::SetOptAlpha(float _alpha) {
    CanvasGroup& group = m_opt_space->GetOrAdd<CanvasGroup>();
    group.SetAlpha(_alpha);
    group.Interactable = _alpha > PRESSABLE_ALPHA;
}

void Btl_Option::SetOptDarkState(ButtonDarkState::eState _state, bool _skip_log_btn) {
    for (const auto& button : {m_auto, m_escape, m_spd}) button->m_dark->ChangeState(_state);
    // A skipped log button keeps the state it had; it isn't lit.
    if (!_skip_log_btn) m_log->m_dark->ChangeState(_state);
}

void Btl_Option::SetSpdSprite(int _p) {
    // A setting past the end falls back to the first picture: with three pictures, 3 shows picture
    // 0.
    m_spd->m_img->SetSprite(m_spd_sprites[_p < std::ssize(m_spd_sprites) ? _p : 0]);
}

void Btl_Option::StartMoveX(bool _outside) {
    // A slide still under way is stopped first, or two tasks would set the position in turn.
    m_move_task.Stop();
    Start(m_move_task, MoveX(_outside ? MOVE_X : 0));
}

Task Btl_Option::MoveX(float _x) {
    UIRect& bar = *m_opt_space->Get<UIRect>();
    // Read once at the start, so a slide turned back at -400 runs from -400 to 0, in the same 0.05
    // seconds.
    const float from = bar.Anchored().x;
    co_await TimedChange(MOVE_TIME,
                         [&](float rate) { Util_Extension::SetAnchoredPositionX(bar, std::lerp(from, _x, rate)); });
}

void Btl_Option::PushAutoBtn() {
    m_auto_on = !m_auto_on;
    Initialize();
}

void Btl_Option::PushLogBtn() {
    m_log_on = !m_log_on;
    Initialize();
}

void Btl_Option::ResetLog() {
    m_log_on = false;
    Initialize();
}

std::u16string Btl_Option::GetAutoLabelText() const {
    using namespace LocaleTextNames;
    return GetLocaleText(m_auto_on ? BTL_AUTO_LABEL_ON_ID : BTL_AUTO_LABEL_OFF_ID);
}

Object& Btl_Option::GetAutoBtn() const { return m_auto->Owner(); }
Object& Btl_Option::GetEscapeBtn() const { return m_escape->Owner(); }
Object& Btl_Option::GetLogBtn() const { return m_log->Owner(); }
Object& Btl_Option::GetSpdBtn() const { return m_spd->Owner(); }
