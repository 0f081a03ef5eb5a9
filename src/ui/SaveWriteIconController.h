#pragma once

#include "platform/object/Component.h"

class Canvas;
class RawImage;

/// The small picture that moves for a moment whenever the game saves by itself.
class SaveWriteIconController : public Component {
public:
    static constexpr int RAW_LEN = 9;          ///< frames, side by side on the sheet
    static constexpr float RAW_W = 0.109375f;  ///< of one, as a fraction of the sheet
    static constexpr float SHOW_TIME = 0.2f;   ///< seconds of one
    void ProcStart();                          ///< from the first frame, even while it moves
    void Stop();
    void SetEnable(bool _enable);
    FIELDS(m_cvs, m_icon)

protected:
    void OnCreate() override;

private:
    Task Icon_Async();

    Ref<Canvas> m_cvs;
    Ref<RawImage> m_icon;
    TaskRef m_proc;
};
