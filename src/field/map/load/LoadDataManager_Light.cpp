/*
 * Passes a map's lights from the table to the post effect, scanning every row for the map's id.
 */
#include "effects/PostEffectLight.h"
#include "masterdata/LoadDataManager.h"

void LoadDataManager::Light_Add(int _map_id, PostEffectLight& _post) const {
    for (int row = 0; row < Light_GetLength(); ++row) {
        const sLight light = Light_Get(row);
        if (light.Map == _map_id) _post.Light_Add(light.Number, light.X, light.Y, light.Range, light.Tracking);
    }
}
