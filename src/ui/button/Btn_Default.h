#pragma once

#include <functional>

#include "app/audio/SeNames.h"
#include "platform/object/Component.h"
#include "ui/button/eButtonActionType.h"
#include "ui/button/eButtonUniqueType.h"

/// What a button means to the screen that reads UIManager's latch. It stands beside the platform's button, whose
/// OnClick is authored as "ButtonProc".
/// Without an action type it neither writes nor sounds. The identity may change at any time, but not the action type.
class Btn_Default : public Component {
public:
    eButtonActionType ActionType = eButtonActionType::Default;
    int GroupIndex = 0;
    int SelectIndex = 0;  ///< a button that is created with a negative one never writes
    eButtonUniqueType UniqueType = eButtonUniqueType::None;
    SeNames::eSeNames SeName = SeNames::None, SeNameLongPress = SeNames::None;
    bool SeCancel = false;                                ///< no sound at all
    bool SeForceStop = false;                             ///< its sound cuts another one when all channels are busy
    std::function<void()> SelfEvent, SelfLongPressEvent;  ///< write the latches; empty for a button without an action

    virtual void ButtonProc();
    virtual void ButtonLongPressProc();
    void PlaySE() const;
    void PlayLongPressSE() const;
    void SaveBtnEvent(std::function<void()> _event) { SelfEvent = std::move(_event); }
    void SaveLongBtnEvent(std::function<void()> _event) { SelfLongPressEvent = std::move(_event); }

    FIELDS(ActionType, GroupIndex, SelectIndex, UniqueType, SeName, SeNameLongPress, SeCancel, SeForceStop)
    CALLS(ButtonProc, ButtonLongPressProc)

protected:
    void OnCreate() override;
    void OnDestroy() override;
};
