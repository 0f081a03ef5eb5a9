/*
 * Looks up the interface's shared colours in a fixed table, where the id is the row.
 */
#include "app/locale/LocaleFontNames.h"

#include <iterator>

Color LocaleFontNames::GetLocaleFont_Color(int _id) {
    constexpr auto bytes = [](int r, int g, int b) {
        return Color{static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255, 1};
    };
    // The rows must stay in the order of the ids in the header. Id 7 is a font size, so its white
    // row only keeps the place that puts ids 8 to 11 on their own colours. bytes() scales 0 to 255
    // down to 0 to 1, so 51 would become 0.2.
    static constexpr Color COLORS[] = {bytes(105, 82, 52),
                                       bytes(171, 171, 171),
                                       bytes(255, 23, 53),
                                       bytes(64, 112, 255),
                                       bytes(255, 180, 0),
                                       {0.06007475f, 0.8490566f, 0.4636389f, 1},
                                       bytes(242, 231, 224),
                                       {1, 1, 1, 1},
                                       {0.3186632f, 0.866743f, 0.8773585f, 1},
                                       {0.8773585f, 0.3269402f, 0.3269402f, 1},
                                       bytes(30, 30, 30),
                                       bytes(56, 34, 4)};
    return _id >= 0 && _id < static_cast<int>(std::size(COLORS)) ? COLORS[_id] : Color{1, 1, 1, 1};
}
