#pragma once

#include <functional>

#include "app/audio/SeNames.h"
#include "platform/object/Component.h"
#include "ui/button/eButtonActionType.h"
#include "ui/button/eButtonUniqueType.h"

/// Gives a button its meaning in UIManager's latch. It goes on the same object as the platform's Button, whose OnClick
/// the template sets to "ButtonProc".
/// Without an action type it writes nothing and makes no sound. The identity may change at any time, the action type
/// may not.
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
