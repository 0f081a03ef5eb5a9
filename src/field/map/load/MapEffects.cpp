/*
 * Brings a map's effects from the tables into the field in two stages. The constructor picks the
 * rows and starts their loads; once IsLoading is false, Create makes the objects and enters a
 * record of each into CharacterManager. MapLoader keeps the instance alive across the wait, as the
 * pending loads live in m_wanted.
 */
#include "field/map/load/MapEffects.h"

#include "app/base/LayerName.h"
#include "effects/SpriteEffectManager.h"
#include "field/chara/CharaLayerManager.h"
#include "field/chara/CharacterManager.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/draw/MeshRenderer.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

namespace {

constexpr auto MAP = eEffectCtrl::Map;

// Two tables feed the record: `list_row` is the entry that gives the effect to the map and holds
// the rectangle, `row` describes the effect itself.
CharacterManager::sEffData MakeRecord(int list_row, int row) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    CharacterManager::sEffData record;
    record.m_arr_p = list_row;
    record.m_id = row;
    record.m_pos = data.MapEff_GePos(row).xy();
    record.m_place = data.MapEff_GetPlace(row);
    record.m_is_traking = data.MapEff_IsTraking(row);
    // A looping effect never counts as one to restart, even if its row says so.
    record.m_is_restart = data.MapEff_IsReStart(row) && !data.MapEff_IsLoop(row);
    record.m_rect_enable = data.MapEffList_IsRect(list_row);
    if (record.m_rect_enable) record.m_rect = data.MapEffList_GetRect(list_row);
    return record;
}

void SetDrawingOrder(int handle, int row) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    if (MeshRenderer* renderer = effects.GetMeshRenderer(handle, MAP)) {
        renderer->Owner().RenderLayer = data.MapEff_IsMinimap(row) ? LayerName::Default_Minimap : LayerName::Default;
    }
    // An effect entered into the layer manager gets no fixed layer and order from the table, so
    // the lines below are skipped.
    if (data.MapEff_IsLayerEntry(row)) return effects.EntryLayerManager(handle, MAP, eLayerType::Default, 0, 0);
    const auto layer = static_cast<eLayerType>(data.MapEff_GetLayerType(row));
    effects.SetLayer(handle, MAP, eLayerTypeExtension::GetSortingLayerID(layer), data.MapEff_GetOrder(row));
}

void CreateOne(int list_row, int row, const Template& effect) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    SpriteEffectManager& effects = *SpriteEffectManager::Instance();
    CharacterManager& chr_m = *CharacterManager::Instance();
    CharacterManager::sEffData record = MakeRecord(list_row, row);
    const bool loops = data.MapEff_IsLoop(row);
    // The record is built before the effect because its position is worked out from it. The handle
    // is written back into it for Eff_Entry.
    const int handle = record.m_ctrl_p = effects.Create(MAP, effect.Make(),
                                                        {.Parent = Object::FindTag("Map/EffectData"),
                                                         .Pos = chr_m.Eff_GetPos(record),
                                                         .Scale = data.MapEff_GetScale(row),
                                                         .Action = data.MapEff_GetAct(row),
                                                         .Loop = loops,
                                                         .AfterDestroy = false,
                                                         .AfterHide = !loops && !record.m_is_restart});
    // No effect was made, so no record with a dead handle is entered.
    if (handle == -1) return;
    // In low mode the effect is created and entered, but not started here.
    if (!SaveDataManager::Instance()->Sys_IsLowMode()) effects.Play_Waiting(handle, MAP);
    if (record.m_is_traking) effects.TrakingSet(handle, MAP, static_cast<eEffectTraking>(data.MapEff_GetTraking(row)));
    SetDrawingOrder(handle, row);
    if (record.m_rect_enable) {  // it fades in when the leader enters its rectangle
        chr_m.m_eff_rect_enable = true;
        effects.SetAlpha(handle, MAP, 0);
        effects.GetEffectObject(handle, MAP)->SetActive(false);
    }
    chr_m.Eff_Entry(record);
}

}  // namespace

MapEffects::MapEffects(int _map_id) {
    const LoadDataManager& data = *LoadDataManager::Instance();
    for (int i = 0; i < data.MapEffList_GetLength(_map_id); ++i) {
        const int list_row = data.MapEffList_GetArrP(_map_id, i);
        // -1 stands for no row at either step, and such an entry is passed over.
        const int row = list_row == -1 ? -1 : data.MapEffList_GetEffID(list_row);
        if (row == -1) continue;
        const std::string address = SpriteEffectManager::GetLoadPath(Utf8(data.MapEff_GetEff(row)));
        m_wanted.push_back({list_row, row, Assets::Load<Template>(address)});
    }
}

bool MapEffects::IsLoading() const {
    return std::ranges::any_of(m_wanted, [](const Wanted& one) { return !one.Effect.Done(); });
}

void MapEffects::Create() const {
    // Cleared before the loop, since CreateOne sets it as soon as one effect has a rectangle.
    // Otherwise the former map's value would remain.
    CharacterManager::Instance()->m_eff_rect_enable = false;
    for (const Wanted& one : m_wanted) {
        if (const auto effect = one.Effect.Result()) CreateOne(one.ListRow, one.Row, *effect);
    }
}
