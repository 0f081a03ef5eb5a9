/*
 * Collects the addresses of the graphics a map load needs, starts their loads side by side and
 * gives out the results by address. Drawn animations and effect templates are kept in separate
 * maps, chosen by the NPC's view type. The constructor starts the loads, IsLoading tells when both
 * maps are finished, and the getters and RegisterShared then read from them.
 */
#include "field/map/load/MapResources.h"

#include "app/cache/UserCacheManager.h"
#include "effects/Tw_XmlAnim_Data.h"
#include "field/map/data/MapDataNPCTemplate.h"
#include "platform/asset/Template.h"
#include "platform/object/Utf.h"

using namespace Use_Tools_MapTool;

namespace {

template <class T>
using Loads = std::map<std::string, AssetLoad<T>>;

// NPCs often share a graphic. The check keeps a second request for the same address from replacing
// the load that is already under way.
template <class T>
void Request(Loads<T>& loads, const std::string& address) {
    if (!loads.contains(address)) loads[address] = Assets::Load<T>(address);
}

// An empty map counts as done, so a map without effect NPCs holds nothing up.
template <class T>
bool AreDone(const Loads<T>& loads) {
    return std::ranges::all_of(loads, [](const auto& entry) { return entry.second.Done(); });
}

// An address that was never requested gives null, just like a graphic that is missing, so callers
// need one check for both.
template <class T>
std::shared_ptr<T> ResultOf(const Loads<T>& loads, const std::string& address) {
    const auto found = loads.find(address);
    return found == loads.end() ? nullptr : found->second.Result();
}

}  // namespace

MapResources::MapResources(MapDataObject& _map) {
    UserCacheManager& cache = *UserCacheManager::Instance();
    for (MapDataNPC& npc : _map.m_npc_datas) {
        // This must precede the reading of the address and view type, which the template may
        // change. It writes into the caller's map data, so MapObjects later looks up the same
        // address that was requested here. Without a template table the NPC keeps its own values.
        if (const auto templates = npc.m_use_template ? cache.NPCTemplate_Get() : nullptr) {
            templates->CopyTemplateData(npc, npc.m_template_id);
        }
        const std::string address = Utf8(npc.m_anim_ctrl.m_res_name);
        npc.m_anim_ctrl.m_view_type == eNPC_AnimType::Effect ? Request(m_res_objs, address)
                                                             : Request(m_res_xmls, address);
    }
    Request(m_res_xmls, CHEST_XML);
    if (cache.Rider_CheckNeedsLoad()) {
        for (const std::string& address : cache.Rider_GetToLoadNames()) Request(m_res_xmls, address);
    }
    if (cache.EmoXml_IsNeedLoad()) {
        for (const std::string& address : cache.EmoXml_GetToLoadNames()) Request(m_res_xmls, address);
    }
}

bool MapResources::IsLoading() const { return !AreDone(m_res_xmls) || !AreDone(m_res_objs); }

void MapResources::RegisterShared() const {
    UserCacheManager::XmlAnimByName xmls;
    // The whole set goes to both calls, including NPC and chest graphics, and a graphic that
    // failed to load is in it as null.
    for (const auto& [address, load] : m_res_xmls) xmls[address] = load.Result();
    UserCacheManager::Instance()->Rider_Register(xmls);
    UserCacheManager::Instance()->EmoXml_Register(xmls);
}

MapResources::XmlAnim MapResources::GetXml(const std::string& _address) const { return ResultOf(m_res_xmls, _address); }
MapResources::XmlAnim MapResources::GetChestXml() const { return GetXml(CHEST_XML); }
std::shared_ptr<Template> MapResources::GetEffect(const std::string& _address) const {
    return ResultOf(m_res_objs, _address);
}
