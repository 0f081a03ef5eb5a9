#pragma once

#include "ui/button/Btn_Default.h"

class Text;

/// A button that sorts a list by one key.
class BtnSort : public Btn_Default {
public:
    Ref<Text> m_name;
    void Setup(const std::u16string& _name, int _group, int _select);
    FIELDS(m_name)
};
