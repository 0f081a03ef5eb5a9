/*
 * Looks up a script's colour number in one table that holds both the drawable colour and its
 * hexadecimal text, so the two getters answer from the same row.
 */
#include "app/base/eColorList.h"

namespace {

struct Entry {
    Color Value;
    std::u16string_view Text;
};
// Rows are found by position and must stay in the order of eColorList.
constexpr Entry ENTRIES[] = {
    {{0, 0, 0, 1}, u"000000"},
    {{1, 1, 1, 1}, u"FFFFFF"},
    {{1, 0, 0, 1}, u"FF0000"},
    {{0, 0, 1, 1}, u"0000FF"},
    {{1, 1, 0, 1}, u"FFFF00"},
    {{1, 0.6471f, 0, 1}, u"FFA500"},
    {{0.5f, 0, 0.5f, 1}, u"800080"},
    {{0, 0.5f, 0, 1}, u"008000"},
    {{1, 0.7529f, 0.7961f, 1}, u"FFC0CB"},
    {{0.5294f, 0.8078f, 0.9216f, 1}, u"87CEEB"},
    {{0.6784f, 1, 0.1843f, 1}, u"ADFF2F"},
    {{0.5f, 0.5f, 0.5f, 1}, u"808080"},
    {{0.6471f, 0.1647f, 0.1647f, 1}, u"A52A2A"},
    {{0, 0, 0, 0}, u"00000000"},
};
constexpr Entry OTHER = {{1, 1, 1, 1}, u""};

const Entry& Of(Util::eColorList color) {
    // A negative value becomes a huge unsigned number, so the single comparison below rejects it
    // too.
    const auto number = static_cast<size_t>(color);
    return number < std::size(ENTRIES) ? ENTRIES[number] : OTHER;
}

}  // namespace

Color eColorListExtension::GetColor(Util::eColorList _color) { return Of(_color).Value; }
std::u16string_view eColorListExtension::GetString(Util::eColorList _color) { return Of(_color).Text; }
