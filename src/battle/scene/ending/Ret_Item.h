#pragma once

#include "ui/list/Btn_Scroll.h"

class RawImage;
class Text;

/// A row of the list of drops.
class Ret_Item : public Btn_Scroll {
public:
    /// Shows an item by its global id; -1 says that nothing was dropped.
    void Setup(int _id, int _cnt);

    Ref<RawImage> m_icon;
    Ref<Text> m_name, m_cnt, m_empty;
    FIELDS(m_icon, m_name, m_cnt, m_empty)
};
