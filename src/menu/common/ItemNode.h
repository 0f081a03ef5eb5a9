#pragma once

#include "ui/list/Btn_Scroll.h"

class Image;
class LocaleText;
class RawImage;
enum class eItem_Type : int;

/// A cell that shows an item (fragment menu/ItemCell): icon, name, and at the right a value or the wearer's face.
class ItemNode : public Btn_Scroll {
public:
    /// `_id` is a master row, -1 for "none" or ItemUIDataView::EQP_RELEASE_ID for "take off". With a `_wearer` the cell
    /// shows that character's face, with -1 the number of pieces that nobody wears.
    void Setup(eItem_Type _type, int _id, int _wearer = -1);
    /// Replaces the count, for example by a price.
    void SetValue(std::u16string_view _text);
    /// Greys name and value, or gives them back their colour.
    void SetGray(bool _is_gray);

protected:
    Ref<RawImage> m_icon;
    Ref<LocaleText> m_name, m_value;
    Ref<Image> m_equiper;
    FIELDS(m_icon, m_name, m_value, m_equiper)
};
