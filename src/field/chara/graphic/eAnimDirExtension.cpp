/*
 * Finds the unit vector of a facing in a table, and computes an animation number from facing,
 * action and the number of facings on the sheet.
 */
#include "field/chara/graphic/eAnimDirExtension.h"

#include <iterator>

#include "app/base/Util.h"
#include "field/chara/CharaEnums.h"

namespace {

// The values of ePlayDir are the index, so the order matters: anticlockwise from straight down, an
// eighth of a turn each.
constexpr Vec2 VECTORS[] = {{0, -1}, Util::UnitVector2RightDown(), {1, 0},  Util::UnitVector2RightUp(),
                            {0, 1},  Util::UnitVector2LeftUp(),    {-1, 0}, Util::UnitVector2LeftDown()};

// The cast makes a negative value huge, so one comparison rejects both ends.
bool IsFacing(ePlayDir _dir) { return static_cast<size_t>(_dir) < std::size(VECTORS); }

}  // namespace

Vec2 eAnimDirExtension::GetVector(ePlayDir _dir) { return IsFacing(_dir) ? VECTORS[static_cast<int>(_dir)] : Vec2(); }

int eAnimDirExtension::ConvertToAnimationNumber(ePlayDir _dir, eXmlType _xml_type, eFixActionType _action) {
    if (_xml_type == eXmlType::Other) return 0;
    const int facings = _xml_type == eXmlType::Four_Dir ? 4 : 8;
    // With four facings, value 6 becomes 6 * 4 / 8 = 3, and the diagonal 5 is rounded down to 2.
    const int facing = IsFacing(_dir) ? static_cast<int>(_dir) * facings / 8 : 0;
    return _action == eFixActionType::None ? facing : facing + static_cast<int>(_action) * facings;
}
