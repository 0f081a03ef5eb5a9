/*
 * Turns the data of the entered map into the objects that stand on it. Each loader empties
 * CharacterManager's list of its kind, then registers one controller for each record it can use.
 * Warps, chests, encounter areas and triggers go through ReloadPool, which pairs the controllers
 * left under a root with the new records by index. NPCs need a pool of their own, because the way
 * they are drawn decides which template fits, and image effects are built from scratch. Warps,
 * triggers and NPCs come from the map data, the others from master tables or the dungeon's state.
 */
#include "field/map/load/MapObjects.h"

#include "app/base/ConstantName.h"
#include "app/cache/UserCacheManager.h"
#include "event/EventManager.h"
#include "field/chara/CharacterManager.h"
#include "field/chara/npc/NPCController.h"
#include "field/chara/trigger/EventController.h"
#include "field/map/data/MapDataObject.h"
#include "field/map/load/MapResources.h"
#include "field/map/objects/EncountController.h"
#include "field/map/objects/IImgEffController.h"
#include "field/map/objects/TreasureController.h"
#include "field/map/objects/WarpContlloer.h"
#include "masterdata/LoadDataManager.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"
#include "savedata/SaveDataManager.h"

using namespace Use_Tools_MapTool;

namespace {

CharacterManager& Registry() { return *CharacterManager::Instance(); }
bool IsInDungeon() { return SaveDataManager::Instance()->Rogue_IsEnable(); }
/// A flag with which a script asks for maps without chests and image effects.
bool IsBare() { return EventManager::Instance()->CheckFlg(ConstantName::FLG_CANCEL_EDIT); }

/// Leaves one controller under the root for each record, and calls `enter(controller, record, is_reused)` in their
/// order. The caller has emptied the list of that kind: a reused controller must enter it again, a new one has done so.
template <class Controller, class Records, class Enter>
void ReloadPool(std::string_view root_tag, const Template& prefab, const Records& records, Enter enter) {
    // The controllers are gathered before new ones are made under the same root, so the list holds
    // leftovers and nothing else. With 5 kept and 3 records, numbers 3 and 4 are destroyed and 0
    // to 2 reused; with 2 kept and 3 records, two are reused and the third is made.
    Object& root = *Object::FindTag(root_tag);
    const std::vector<Controller*> kept = root.AllBelow<Controller>(true);
    for (size_t i = records.size(); i < kept.size(); ++i) kept[i]->Owner().DestroyNow();
    for (size_t i = 0; i < records.size(); ++i) {
        const bool is_reused = i < kept.size();
        enter(is_reused ? *kept[i] : *prefab.Make(&root).Get<Controller>(), records[i], is_reused);
    }
}

// Names a chest by its row in the master table or by its slot in the dungeon's save data. One of
// the two is set, and the other stays -1.
struct ChestIds {
    int Row = -1, DungeonSlot = -1;
};

std::vector<ChestIds> ChestsOfMap() {
    std::vector<ChestIds> chests;
    if (IsBare()) return chests;
    if (IsInDungeon()) {
        const SaveDataManager& save = *SaveDataManager::Instance();
        // Each answer is taken as the next slot to use, and the search goes on behind it: if
        // asking from 0 yields 2, the next question starts at 3. An answer of -1 ends the list.
        for (int slot = 0; (slot = save.Rogue_TrsrGetCreateID(slot)) != -1; ++slot) chests.push_back({-1, slot});
        return chests;
    }
    const LoadDataManager& data = *LoadDataManager::Instance();
    // Chests belong to a group rather than directly to a map, so the whole table is searched for
    // rows of this map's group. Rows without an item (-1) make no chest.
    const int group = data.Map_GetTrsrManageID(UserCacheManager::m_map_data_p);
    for (int row = 0; row < data.Trsr_GetLength(); ++row) {
        if (data.Trsr_GetManageID(row) == group && data.Trsr_GetItemID(row) != -1) chests.push_back({row});
    }
    return chests;
}

std::vector<int> EncounterAreasOfMap() {
    // A dungeon has a single area with a reserved number in place of the table's rows, so the pool
    // shrinks to one controller there.
    if (IsInDungeon()) return {EncountController::ROGUE_CHECKER};
    const LoadDataManager& data = *LoadDataManager::Instance();
    std::vector<int> rows;
    for (int i = 0; i < data.Encnt_List_GetCreateLength(UserCacheManager::m_map_id); ++i) {
        rows.push_back(data.Encnt_List_GetCtrlID(UserCacheManager::m_map_id, i));
    }
    return rows;
}

/// Returns the NPC that stood in the record's place, without its trigger, if it is drawn the same way. Otherwise it is
/// destroyed, and a new one is returned.
NPCController& ReuseOrMakeNPC(NPCController* kept, eNPC_AnimType view_type, Object& root) {
    // An NPC can be kept only if its view type matches, since the two kinds come from different
    // templates. Its old trigger goes at once, because Load_NPC adds a new one if the record asks
    // for it; otherwise the NPC could end up with two, or with one from the previous map.
    if (kept && kept->Anim_GetViewType() == view_type) {
        if (auto* trigger = kept->Get<EventController>()) kept->Owner().RemoveNow(*trigger);
        kept->ReuseSetup();
        return *kept;
    }
    if (kept) kept->Owner().DestroyNow();
    const Template& prefab =
        view_type == eNPC_AnimType::Effect ? Registry().GetTemplate_NpcEffect() : Registry().GetTemplate_NpcXml();
    return *prefab.Make(&root).Get<NPCController>();
}

}  // namespace

void MapObjects::Load_Warp() const {
    Registry().Warp_Clear();
    ReloadPool<WarpContlloer>(
        "Map/WarpData", Registry().GetWarpTemplate(), m_map.m_warp_datas,
        [](WarpContlloer& warp, const MapDataWarp& record, bool is_reused) { warp.Register(record, is_reused); });
}

void MapObjects::Load_Map_Trsr() const {
    Registry().Trsr_Clear();
    ReloadPool<TreasureController>("Map/TreasureData", Registry().GetTrsrData(), ChestsOfMap(),
                                   [this](TreasureController& chest, ChestIds ids, bool is_reused) {
                                       // The graphic is null if it could not be loaded; the chest
                                       // is registered all the same.
                                       chest.Register(ids.Row, ids.DungeonSlot, m_resources.GetChestXml(), m_icons,
                                                      is_reused, 1);
                                   });
}

void MapObjects::Load_Encnt() const {
    Registry().Encnt_Clear();
    ReloadPool<EncountController>(
        "Map/EncountData", Registry().Encnt_GetTemplate(), EncounterAreasOfMap(),
        [](EncountController& area, int row, bool is_reused) { area.Register(row, is_reused); });
}

void MapObjects::Load_MapData_EventData() const {
    Registry().Evt_Clear();
    ReloadPool<EventController>("Map/EventData", Registry().GetEventTemplate(), m_map.m_evt_datas,
                                [this](EventController& trigger, const MapDataEvent& record, bool is_reused) {
                                    // The null stands where Load_NPC passes the NPC that owns the
                                    // trigger: these triggers belong to the map itself.
                                    trigger.Register(&record, nullptr, m_icons, is_reused);
                                });
}

void MapObjects::Load_ImgEff() const {
    // Effects are not reused, because the component that drives one depends on its shader type.
    // The root is emptied even if the new map has no effects. Children must be destroyed
    // immediately here, as the loop runs until the count has fallen to zero.
    Object& root = *Registry().GetImgEffRoot();
    while (root.ChildCount() > 0) root.ChildAt(0)->DestroyNow();
    Registry().ImgEff_Clear();
    const LoadDataManager& data = *LoadDataManager::Instance();
    const int count = IsBare() ? 0 : data.ImgEff_GetCreateLength(UserCacheManager::m_map_id);
    for (int i = 0; i < count; ++i) {
        const int row = data.ImgEff_GetCreateID(UserCacheManager::m_map_id, i);
        // A missing row or a shader type without a controller is passed over before an object is
        // made, so no empty child stays under the root.
        if (row == -1 || !IImgEffController::IsSupported(data.ImgEff_GetShaderType(row))) continue;
        Object& effect = Registry().GetImgEffChild().Make(&root);
        IImgEffController::AddComponent(effect, data.ImgEff_GetShaderType(row))->Register(row);
    }
}

void MapObjects::Load_NPC() const {
    // The leader has to be in position before this runs, since NPCs are checked against this
    // rectangle at the end.
    const Rect leader_rect = Registry().GetMainCollRect();
    Object& root = *Object::FindTag("Map/NpcData");
    const std::vector<NPCController*> kept = root.AllBelow<NPCController>(true);
    Registry().NPC_Clear();
    std::vector<NPCController*> npcs;
    for (const MapDataNPC& record : m_map.m_npc_datas) {
        const eNPC_AnimType view_type = record.m_anim_ctrl.m_view_type;
        const std::string address = Utf8(record.m_anim_ctrl.m_res_name);
        const auto xml = view_type == eNPC_AnimType::Xml ? m_resources.GetXml(address) : nullptr;
        const auto effect = view_type == eNPC_AnimType::Effect ? m_resources.GetEffect(address) : nullptr;
        if (!xml && !effect) continue;  // its load has written a line into the log

        // The index is the number of NPCs placed so far, not that of the record, so a skipped
        // record uses up no kept NPC. With 3 kept and the second of 3 records skipped, the first
        // and third records get kept 0 and 1, and kept 2 is left over. The loop below starts at
        // that count, so an NPC that was already replaced is not destroyed a second time.
        NPCController& npc = ReuseOrMakeNPC(npcs.size() < kept.size() ? kept[npcs.size()] : nullptr, view_type, root);
        npc.Register(record, xml, effect, true, false);
        if (record.m_use_event) npc.Owner().Add<EventController>().Register(&record.m_event_data, &npc, m_icons, false);
        npcs.push_back(&npc);
    }
    for (size_t i = npcs.size(); i < kept.size(); ++i) kept[i]->Owner().DestroyNow();

    for (NPCController* npc : npcs) npc->Coll_CheckStartup(leader_rect);
    Registry().NPC_SetEnable(CharacterManager::ALL_NPCS, false, false);
    // Comes after the call that hides all NPCs, which would otherwise override it.
    if (IsInDungeon()) Registry().NPC_SetRogueLikeActiveON();
}
