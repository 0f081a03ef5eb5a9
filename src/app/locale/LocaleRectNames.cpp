/*
 * Gives the rectangle for an id from a table with one Japanese and one common entry per row. Both
 * results are static, so the reference stays valid.
 */
#include "app/locale/LocaleRectNames.h"

#include <iterator>

const LocaleRectNames::sRect& LocaleRectNames::GetLocaleRect(int _id, eLocaleLanguage _language) {
    // An unknown id gets this entry, with zero in all its values.
    static constexpr sRect NONE;
    // The rows follow the order of the ids in the header. Id 2, for example, is 320 wide in
    // Japanese and 400 in other languages.
    static constexpr struct {
        sRect Japanese, Other;
    } RECTS[] = {
        {{.m_anchor_min = {1, 0}, .m_anchor_max = {0, -0.21f}, .m_pivot = {0.13f, 0}},
         {.m_anchor_min = {0, 0.21f}, .m_anchor_max = {-0.24f, 0}, .m_pivot = {0, 0.31f}}},
        {{.m_pos = {-10, -10}, .m_size = {170, 170}}, {.m_pos = {-10, -10}, .m_size = {170, 170}}},
        {{.m_size = {320, 110}}, {.m_size = {400, 110}}},
        {{.m_pos = {239.1f, 0}}, {.m_pos = {275, 0}}},
        {{.m_pos = {0, 63}}, {.m_pos = {0, 43}}},
        {{.m_pos = {0, 14}}, {.m_pos = {0, 4}}},
        {{.m_size = {800, 0}}, {.m_size = {900, 0}}},
        {{.m_size = {570, 0}}, {.m_size = {675, 0}}},
        {{.m_size = {320, 0}}, {.m_size = {370, 0}}},
    };
    if (_id < 0 || _id >= static_cast<int>(std::size(RECTS))) return NONE;
    return _language == eLocaleLanguage::JP ? RECTS[_id].Japanese : RECTS[_id].Other;
}
