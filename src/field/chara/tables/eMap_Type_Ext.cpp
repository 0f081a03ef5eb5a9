/*
 * Looks up speeds, zoom and scale in one table indexed by the value of the map type, so the rows
 * have to keep the order of the enum.
 */
#include "field/chara/tables/eMap_Type_Ext.h"

#include <iterator>

#include "masterdata/MasterEnums.h"

namespace {

struct sRow {
    float SpdMax = 0, SpdMin = 0, Zoom = 0, Scale = 0, PlusBase = 0;
};
constexpr sRow ROWS[] = {
    {0.9f, 0.5f, 3.5f, 1, 1},         // Town
    {0.9f, 0.5f, 3.5f, 1, 1},         // Dungeon
    {0.5f, 0.3f, 2.5f, 0.9f, 0.75f},  // World
    {0.9f, 0.5f, 3.5f, 1, 1},         // RogueLike
};

sRow RowOf(eMap_Type _e) {
    // A negative value wraps to a huge size_t, so the one comparison also rejects it. Either way
    // the caller gets zeros.
    const auto p = static_cast<size_t>(_e);
    return p < std::size(ROWS) ? ROWS[p] : sRow();
}

}  // namespace

float eMap_Type_Ext::GetPlayerMoveSpdMax(eMap_Type _e) { return RowOf(_e).SpdMax; }
float eMap_Type_Ext::GetPlayerMoveSpdMin(eMap_Type _e) { return RowOf(_e).SpdMin; }
float eMap_Type_Ext::GetCameraZoom(eMap_Type _e) { return RowOf(_e).Zoom; }
float eMap_Type_Ext::GetPlayerScale(eMap_Type _e) { return RowOf(_e).Scale; }
// For the World row, `_plus` 0.2 gives 0.75 * 1.2 = 0.9.
float eMap_Type_Ext::GetPlayerScale(eMap_Type _e, float _plus) { return RowOf(_e).PlusBase * (1 + _plus); }
bool eMap_Type_Ext::IsStepSeEnable(eMap_Type _e) { return _e != eMap_Type::World; }
