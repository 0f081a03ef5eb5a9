#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/object/Component.h"
#include "ui/button/ButtonDarkState.h"

class Sprite;
class UI_BtlOpt;

/// The option bar: auto mode, escape, log and speed. It owns the two switches; BattleCommands reads its buttons.
class Btl_Option : public Component {
public:
    /// Shows the two switches as they stand.
    void Initialize();
    void SetOptEnable(bool _enable) { m_opt_space->SetActive(_enable); }
    bool IsOptEnable() const { return m_opt_space->IsActiveInScene(); }
    /// Sets the bar's opacity. A transparent button can't be pressed.
    void SetOptAlpha(float _alpha);
    /// Darkens or lights the buttons. A dark button can't be pressed.
    void SetOptDarkState(ButtonDarkState::eState _state, bool _skip_log_btn);
    void SetSpdSprite(int _p);
    /// Slides the bar aside, or back to its place, from wherever it stands.
    void StartMoveX(bool _outside);

    bool IsAutoON() const { return m_auto_on; }
    bool IsLogON() const { return m_log_on; }
    void PushAutoBtn();
    void PushLogBtn();
    /// Switches the log off.
    void ResetLog();
    std::u16string GetAutoLabelText() const;

    Object& GetAutoBtn() const;
    Object& GetEscapeBtn() const;
    Object& GetLogBtn() const;
    Object& GetSpdBtn() const;

    Ref<Object> m_opt_space;
    Ref<UI_BtlOpt> m_auto, m_escape, m_log, m_spd;
    /// Off, then on; for the speed one picture for each setting.
    std::vector<std::shared_ptr<Sprite>> m_auto_sprites, m_log_sprites, m_spd_sprites;
    FIELDS(m_opt_space, m_auto, m_escape, m_log, m_spd, m_auto_sprites, m_log_sprites, m_spd_sprites)

private:
    Task MoveX(float _x);

    TaskRef m_move_task;
    bool m_auto_on = false, m_log_on = false;
};
