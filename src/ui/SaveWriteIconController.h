#pragma once

#include "platform/object/Component.h"

class Canvas;
class RawImage;

/// The small animated icon that shows for a moment during an autosave.
class SaveWriteIconController : public Component {
public:
    static constexpr int RAW_LEN = 9;          ///< frames, side by side on the sheet
    static constexpr float RAW_W = 0.109375f;  ///< a frame's width, as a fraction of the sheet
    static constexpr float SHOW_TIME = 0.2f;   ///< seconds per frame
    /// Starts the animation from its first frame, even if it is already running.
    void ProcStart();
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
