#pragma once

#include "ui/button/Btn_Default.h"

class RankStars;
class RawImage;
class Text;

/// A cell of the gacha's results: a prize and how often it was drawn, in red and with a coin when a piece had to be
/// sold. Its select index is the item's global id.
class MenuGacha_ResultNode : public Btn_Default {
public:
    void Setup(int _tbl, int _entry, int _cnt, bool _isOver);
    void SetEmpty() { Owner().SetActive(false); }

private:
    Ref<RawImage> m_icon;
    Ref<Text> m_name, m_count;
    Ref<RankStars> m_stars;
    Ref<Object> m_sold;
    FIELDS(m_icon, m_name, m_count, m_stars, m_sold)
};
