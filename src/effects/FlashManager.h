#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "effects/FlashSetting.h"
#include "effects/eFlashType.h"

class Button;
class Graphic;

/// Makes registered graphics blink in the colour of their flash type. A button's graphics blink only while it is
/// usable. Destroyed ones are dropped automatically; to stop a living one, remove it.
class FlashManager : public SingletonBehaviour<FlashManager> {
public:
    using eFlashType = ::eFlashType;

    /// Registers a graphic. If it is already registered, it keeps its first type.
    void AddImg(Graphic& _img, eFlashType _type);
    void RemoveImg(const Graphic& _img);
    void ClearImg() { m_img_list.clear(); }
    /// Applies the current colour immediately instead of in the next frame.
    void SetImgColor(Graphic& _img);

    void AddBtn(Button& _btn, Graphic& _img, eFlashType _type);
    /// Registers the button and the graphic of one object.
    void AddBtn(Object& _obj, eFlashType _type);
    /// Unregisters a button. Its graphics get the resting colour, unless `_can_destroy` is set.
    void RemoveBtn(const Button& _btn, bool _can_destroy);
    void RemoveBtn(const Object& _obj, bool _can_destroy);
    void ClearBtn() { m_btn_list.clear(); }
    void SetBtnFlashEnable(const Button& _btn, bool _enable);

protected:
    void OnCreate() override;
    void OnStep() override;

private:
    struct Img {
        Ref<Graphic> One;
        eFlashType Type;
    };
    struct Btn {
        Ref<Button> One;
        eFlashType Type;
        std::vector<Ref<Graphic>> Imgs;
        bool IsFlashing = true;
    };
    Btn* Find(const Button& _btn);
    void Tint(const Ref<Graphic>& _img, eFlashType _type, bool _flashing) const;

    std::vector<FlashSetting> m_settings;
    std::vector<Img> m_img_list;
    std::vector<Btn> m_btn_list;
};
