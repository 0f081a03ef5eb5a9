#pragma once

#include "ui/button/Btn_Default.h"

class IFilterPanel;
class Image;
class Text;

/// An option of a filter, with a check mark: yellow for "all", red for any other. It must be below an IFilterPanel.
class BtnSortChecker : public Btn_Default {
public:
    Ref<Text> m_name;
    Ref<Image> m_check_img;

    /// Sets the option up, checked at first.
    void Setup(const std::u16string& _name, int _group, int _select, int _bit_p_1, int _bit_p_2);
    void RegisterBitIndex(int _p_1, int _p_2);
    void SwitchOnSprite();
    void SwitchSprite();
    /// Updates the check mark from the option's bit.
    void SetSprite();
    void ButtonProc() override;
    FIELDS(m_name, m_check_img)

protected:
    void OnCreate() override;

private:
    bool IsOn() const;
    int m_bit_p_1 = 0, m_bit_p_2 = 0;
    Ref<IFilterPanel> m_panel;
};
