#pragma once

#include <vector>

#include "app/base/SingletonBehaviour.h"
#include "effects/FlashSetting.h"
#include "effects/eFlashType.h"

class Button;
class Graphic;

/// Makes registered pictures blink, each in the colour of its flash type. The pictures of a button only blink while
/// it takes input. What is destroyed leaves by itself; whoever registers something and keeps it removes it again.
class FlashManager : public SingletonBehaviour<FlashManager> {
public:
    using eFlashType = ::eFlashType;

    /// The first type that a picture gets stays.
    void AddImg(Graphic& _img, eFlashType _type);
    void RemoveImg(const Graphic& _img);
    void ClearImg() { m_img_list.clear(); }
    void SetImgColor(Graphic& _img);  ///< at once, not in the next frame

    void AddBtn(Button& _btn, Graphic& _img, eFlashType _type);
    void AddBtn(Object& _obj, eFlashType _type);  ///< the button and the picture of one object
    /// Its pictures get the resting colour, unless the button is being destroyed.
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
