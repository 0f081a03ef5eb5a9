#pragma once

#include "ui/list/Btn_Scroll.h"

class Text;

/// A row of the list of answers.
class ListBtn : public Btn_Scroll {
public:
    Ref<Text> m_title;
    FIELDS(m_title)
};
