/*
 * Blinks interface graphics by type: each step advances the settings, drops entries whose graphic
 * or button is gone, and then tints the rest, so that graphics of one type share one colour.
 * Images and buttons are kept in separate lists, and a button entry can hold several graphics. The
 * flash type is the index into m_settings, and a type beyond its end is left untinted.
 */
#include "effects/FlashManager.h"

#include <algorithm>

#include "app/base/AssetObjectList.h"
#include "effects/FlashManagerObject.h"
#include "platform/interface/Button.h"

COMPONENT(FlashManager)
SETTINGS(FlashManagerObject)

void FlashManager::OnCreate() {
    if (!CheckInstance()) return;
    // Initialize and FlashProc work on this manager's own copy of the list.
    m_settings = AssetObjectList::Take<FlashManagerObject>()->SettingList;
    for (FlashSetting& setting : m_settings) setting.Initialize();
}

void FlashManager::OnStep() {
    for (FlashSetting& setting : m_settings) setting.FlashProc();
    std::erase_if(m_img_list, [](const Img& img) { return !img.One; });
    std::erase_if(m_btn_list, [](const Btn& btn) { return !btn.One; });
    for (const Img& img : m_img_list) Tint(img.One, img.Type, true);
    for (const Btn& btn : m_btn_list) {
        // A button switched off here keeps its last colour, while an unusable one goes back to the
        // resting colour through the last argument of Tint.
        if (!btn.IsFlashing) continue;
        for (const Ref<Graphic>& img : btn.Imgs) Tint(img, btn.Type, btn.One->IsUsable());
    }
}

void FlashManager::Tint(const Ref<Graphic>& _img, eFlashType _type, bool _flashing) const {
    const auto type = static_cast<size_t>(_type);
    if (!_img || type >= m_settings.size()) return;
    _img->SetColor(_flashing ? m_settings[type].GetNowColor() : m_settings[type].DefaultColor);
}

void FlashManager::AddImg(Graphic& _img, eFlashType _type) {
    if (std::ranges::find(m_img_list, &_img, &Img::One) == m_img_list.end()) m_img_list.push_back({_img, _type});
}

void FlashManager::RemoveImg(const Graphic& _img) {
    std::erase_if(m_img_list, [&_img](const Img& img) { return img.One.Get() == &_img; });
}

void FlashManager::SetImgColor(Graphic& _img) {
    const auto found = std::ranges::find(m_img_list, &_img, &Img::One);
    if (found != m_img_list.end()) Tint(found->One, found->Type, true);
}

FlashManager::Btn* FlashManager::Find(const Button& _btn) {
    const auto found = std::ranges::find_if(m_btn_list, [&_btn](const Btn& btn) { return btn.One.Get() == &_btn; });
    return found == m_btn_list.end() ? nullptr : &*found;
}

void FlashManager::AddBtn(Button& _btn, Graphic& _img, eFlashType _type) {
    Btn* known = Find(_btn);
    // A known button keeps its first type and only gains the graphic; the type passed now is
    // ignored.
    Btn& btn = known ? *known : m_btn_list.emplace_back(Btn{_btn, _type, {}});
    if (std::ranges::find(btn.Imgs, &_img) == btn.Imgs.end()) btn.Imgs.emplace_back(_img);
}

void FlashManager::AddBtn(Object& _obj, eFlashType _type) {
    Button* btn = _obj.Get<Button>();
    Graphic* img = _obj.Get<Graphic>();
    if (btn && img) AddBtn(*btn, *img, _type);
}

void FlashManager::RemoveBtn(const Button& _btn, bool _can_destroy) {
    const Btn* btn = Find(_btn);
    if (!btn) return;
    if (!_can_destroy) {
        // This has to come before the erase, as btn points into the list.
        for (const Ref<Graphic>& img : btn->Imgs) Tint(img, btn->Type, false);
    }
    // The pointer difference is the entry's index, for instance 2 for the third one.
    m_btn_list.erase(m_btn_list.begin() + (btn - m_btn_list.data()));
}

void FlashManager::RemoveBtn(const Object& _obj, bool _can_destroy) {
    if (const Button* btn = _obj.Get<Button>()) RemoveBtn(*btn, _can_destroy);
}

void FlashManager::SetBtnFlashEnable(const Button& _btn, bool _enable) {
    if (Btn* btn = Find(_btn)) btn->IsFlashing = _enable;
}
