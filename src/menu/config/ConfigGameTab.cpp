/*
 * Ties the tab's buttons and sliders to the save data through two constant tables, CHOICES for
 * values picked by a button and SLIDERS for volumes and transparencies. A press is looked up by
 * its group. A choice is stored, and then all choice buttons are drawn anew from the save data.
 * Plus and minus only move a slider, whose OnChanged handler stores the value, writes the text and
 * reports the change. The two sounds stand in both tables, with the mute switch in one and the
 * volume in the other.
 */
#include "menu/config/ConfigGameTab.h"

#include <algorithm>

#include "app/audio/AudioManager.h"
#include "app/base/ConstantName.h"
#include "app/base/Util_Extension.h"
#include "app/locale/FillText.h"
#include "app/locale/LocaleTextNames.h"
#include "menu/common/ButtonColumn.h"
#include "menu/config/ShowChoice.h"
#include "platform/interface/Image.h"
#include "platform/interface/Slider.h"
#include "platform/interface/Text.h"
#include "savedata/SaveDataManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/button/ButtonDarkState.h"

COMPONENT(ConfigGameTab)

namespace {

using eGameBtn = ConfigGameTab::eGameBtn;
using Save = SaveDataManager;
using namespace LocaleTextNames;

constexpr float MUTED_GRAY = 0.5f;

/// Reads and writes one setting as the number that its buttons or its slider stand for.
struct sSetting {
    eGameBtn m_group;
    int (*m_get)();
    void (*m_set)(int);
};

// The accessors are template arguments, so the lambdas capture nothing and convert to the plain
// function pointers of sSetting, which lets the tables be constexpr. The setter's argument is cast
// to the type that the getter returns, so enums, flags and numbers can share one table.
template <auto GET, auto SET>
constexpr sSetting Setting(eGameBtn _group) {
    using Value = std::invoke_result_t<decltype(GET), Save>;
    return {_group, [] { return static_cast<int>((Save::Instance()->*GET)()); },
            [](int val) { (Save::Instance()->*SET)(static_cast<Value>(val)); }};
}

/// The buttons say whether the sound is on, the save data whether it is muted.
template <auto IS_MUTE, auto SET_MUTE>
constexpr sSetting SoundSwitch(eGameBtn _group) {
    // A muted sound reads as 0, and pressing the button with value 1 stores mute as false.
    return {_group, [] { return (Save::Instance()->*IS_MUTE)() ? 0 : 1; },
            [](int on) { (Save::Instance()->*SET_MUTE)(on == 0); }};
}

// Each group used by a button with a ButtonDarkState needs a row here, because ShowChoices uses
// the result of the lookup without a test.
constexpr sSetting CHOICES[] = {
    SoundSwitch<&Save::Sys_IsBgmMute, &Save::Sys_SetBgmMute>(eGameBtn::Audio_BGM),
    SoundSwitch<&Save::Sys_IsSeMute, &Save::Sys_SetSeMute>(eGameBtn::Audio_SE),
    Setting<&Save::Sys_GetMoveType, &Save::Sys_SetMoveType>(eGameBtn::Input),
    Setting<&Save::Sys_GetPadType, &Save::Sys_SetPadType>(eGameBtn::Input_Pad),
    Setting<&Save::Sys_GetTouchType, &Save::Sys_SetTouchType>(eGameBtn::Input_Touch),
    Setting<&Save::Sys_GetTalkSpd, &Save::Sys_SetTalkSpd>(eGameBtn::Talk),
    Setting<&Save::Sys_GetMinimapSize, &Save::Sys_SetMinimapSize>(eGameBtn::UI_MiniMap_Size),
    Setting<&Save::Sys_GetPadSize, &Save::Sys_SetPadSize>(eGameBtn::UI_Pad_Size),
    Setting<&Save::Sys_GetLowMode, &Save::Sys_SetLowMode>(eGameBtn::LowMode),
    Setting<&Save::Sys_GetTapEffect, &Save::Sys_SetTapEffect>(eGameBtn::TapEff),
};

// m_token must be the token that stands in the text m_format_id, since OnSlide fills in no other.
struct sSliderSetting : sSetting {
    int m_format_id;
    std::u16string_view m_token;
};
constexpr sSliderSetting SLIDERS[] = {
    {Setting<&Save::Sys_GetBgmVolume, &Save::Sys_SetBgmVolume>(eGameBtn::Audio_BGM), CONFIG_AUDIO_VOLUME_FORMAT_ID,
     u"【音量】"},
    {Setting<&Save::Sys_GetSeVolume, &Save::Sys_SetSeVolume>(eGameBtn::Audio_SE), CONFIG_AUDIO_VOLUME_FORMAT_ID,
     u"【音量】"},
    {Setting<&Save::Sys_GetMinmapAlpha, &Save::Sys_SetMinmapAlpha>(eGameBtn::UI_MiniMap_Alpha),
     CONFIG_UI_MINIMAP_ALPHA_FORMAT_ID, u"【透明度】"},
    {Setting<&Save::Sys_GetPadAlpha, &Save::Sys_SetPadAlpha>(eGameBtn::UI_Pad_Alpha), CONFIG_UI_PAD_ALPHA_FORMAT_ID,
     u"【透明度】"},
};

/// Returns null when the table has no such setting.
template <class T, size_t N>
const T* Find(const T (&_table)[N], eGameBtn _group) {
    const T* found = std::ranges::find(_table, _group, &T::m_group);
    return found == std::end(_table) ? nullptr : found;
}

eGameBtn GetGroup(const Btn_Default& _btn) { return static_cast<eGameBtn>(_btn.GroupIndex); }

}  // namespace

void ConfigGameTab::Initialize(std::function<void()> _func_data_change) {
    m_func_data_change = std::move(_func_data_change);
    for (const sSliderSetting& setting : SLIDERS) {
        // Each group in SLIDERS needs a minus button in the tab, by which its row is found.
        Slider& slider = *FindSliderRow(setting.m_group)->GetBelow<Slider>();
        // The handler is attached before the value is set, so that setting it runs OnSlide and
        // fills in the text beside the slider.
        slider.OnChanged.Replace(*this, [this, group = setting.m_group](float value) { OnSlide(group, value); });
        slider.SetValue(static_cast<float>(setting.m_get()));
    }
    ShowChoices();
    Get<ButtonColumn>()->Initialize();
}

void ConfigGameTab::Press(int _group, int _select) {
    const auto group = static_cast<eGameBtn>(_group);
    // 10 and 11 mean minus and plus in every group, so no choice can use them as its value.
    if (_select != BTN_MINUS && _select != BTN_PLUS) return Choose(group, _select);
    const Object* row = FindSliderRow(group);
    if (!row) return;
    Slider& slider = *row->GetBelow<Slider>();
    // From 95, plus asks for 105; OnSlide stores no more than 100.
    slider.SetValue(slider.Value() + (_select == BTN_PLUS ? SLIDER_STEP : -SLIDER_STEP));
}

void ConfigGameTab::Choose(eGameBtn _group, int _val) {
    const sSetting* setting = Find(CHOICES, _group);
    // A press on the value already stored ends here, without a redraw or a report.
    if (!setting || setting->m_get() == _val) return;
    // Has to be read before m_set, which may itself end the silence.
    const bool was_silent = AudioManager::Instance()->SE_IsMute();
    setting->m_set(_val);
    // The button has sounded, but nobody could hear it.
    if (was_silent) AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_CONFIRM);
    ShowChoices();
    NotifyChange();
}

void ConfigGameTab::ShowChoices() {
    for (ButtonDarkState* choice : Owner().AllBelow<ButtonDarkState>(true)) {
        Btn_Default& btn = *choice->Get<Btn_Default>();
        const bool is_chosen = Find(CHOICES, GetGroup(btn))->m_get() == btn.SelectIndex;
        ShowChoice(*choice, is_chosen);
        // Moves with the choice: set on the button now chosen and cleared on the one chosen
        // before.
        btn.SeCancel = is_chosen;
    }
    for (const eGameBtn sound : {eGameBtn::Audio_BGM, eGameBtn::Audio_SE}) {
        Image& fill = *FindSliderRow(sound)->GetBelow<Slider>()->Fill->Get<Image>();
        // The switch reads 0 while the sound is muted, so the bar turns grey but keeps its length
        // and the volume is not lost.
        Util_Extension::SetColor(fill, Find(CHOICES, sound)->m_get() == 0 ? MUTED_GRAY : 1.0f);
    }
}

// A tick sounds only when the value enters another step of ten: from 57 to 59 there is none, as
// both divide to 5, but 60 brings one. The call during Initialize passes the value already stored
// and so stays silent.
void ConfigGameTab::OnSlide(eGameBtn _group, float _value) {
    const sSliderSetting& setting = *Find(SLIDERS, _group);
    // The fraction is cut off, so 57.9 is stored as 57. The old value must be read here, before
    // m_set replaces it.
    const int val = std::clamp(static_cast<int>(_value), 0, SLIDER_MAX), before = setting.m_get();
    setting.m_set(val);
    // The text is called "volume" in every slider row, in those for transparency too.
    Text& text = *FindSliderRow(_group)->Child("volume")->Get<Text>();
    text.Set(FillText(setting.m_format_id, {{setting.m_token, val}}));
    // The tick comes after the change, so that the player hears the new volume of the effects.
    if (val / SLIDER_STEP != before / SLIDER_STEP) AudioManager::Instance()->SE_Play(ConstantName::SE_CURSOR_MOVE);
    NotifyChange();
}

Object* ConfigGameTab::FindSliderRow(eGameBtn _group) const {
    for (const Btn_Default* btn : Owner().AllBelow<Btn_Default>(true)) {
        // The group alone doesn't lead to the row, as the switch of a sound shares it with the
        // slider. The minus button is found only beside a slider, and its parent is the row.
        if (GetGroup(*btn) == _group && btn->SelectIndex == BTN_MINUS) return btn->Owner().Parent();
    }
    return nullptr;
}

void ConfigGameTab::NotifyChange() const {
    if (m_func_data_change) m_func_data_change();
}
