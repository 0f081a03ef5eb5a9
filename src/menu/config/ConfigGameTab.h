#pragma once

#include <functional>

#include "platform/object/Component.h"

class Slider;
class Text;

/// The first tab of the settings: sound, controls, talk speed and display. It stands beside a ButtonColumn.
/// A button's group names its setting, and its select index is the value that it stands for.
class ConfigGameTab : public Component {
public:
    enum class eGameBtn {
        Audio_BGM = 0,
        Audio_SE = 1,
        Input = 10,
        Input_Pad = 11,
        Input_Touch = 12,
        Talk = 20,
        UI_MiniMap_Size = 31,
        UI_MiniMap_Alpha = 32,
        UI_Pad_Size = 33,
        UI_Pad_Alpha = 34,
        LowMode = 40,
        TapEff = 41,
    };
    static constexpr int BTN_MINUS = 10, BTN_PLUS = 11;  ///< the select indexes of the buttons beside a slider
    static constexpr int SLIDER_STEP = 10, SLIDER_MAX = 100;

    /// Shows the stored settings. `_func_data_change`, which may be empty, is called now and after every change.
    void Initialize(std::function<void()> _func_data_change);
    void Press(int _group, int _select);

private:
    void Choose(eGameBtn _group, int _val);
    void ShowChoices();
    void OnSlide(eGameBtn _group, float _value);
    /// Returns the row that holds the slider of this setting, or null when it has none.
    Object* FindSliderRow(eGameBtn _group) const;
    void NotifyChange() const;

    std::function<void()> m_func_data_change;
};
