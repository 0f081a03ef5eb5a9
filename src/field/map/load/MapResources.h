#pragma once

#include <map>
#include <memory>
#include <string>

#include "platform/asset/Assets.h"

class Template;
namespace Tw_XmlAnim {
class Tw_XmlAnim_Data;
}
namespace Use_Tools_MapTool {
class MapDataObject;
}

/// The graphics that one map load needs: those of its NPCs and chests, of the vehicles and of gestures.
/// Each is loaded once. One that is missing reads as null, and nobody waits for it.
class MapResources {
public:
    static constexpr const char* CHEST_XML = "XmlAnim_Other_other_roguelike";

    using XmlAnim = std::shared_ptr<Tw_XmlAnim::Tw_XmlAnim_Data>;

    /// Starts all loads. The map's NPCs first take over what their templates lend them, which may be a graphic.
    explicit MapResources(Use_Tools_MapTool::MapDataObject& _map);
    bool IsLoading() const;
    /// Hands the graphics of vehicles and gestures to the cache, which keeps them.
    void RegisterShared() const;

    XmlAnim GetXml(const std::string& _address) const;
    XmlAnim GetChestXml() const;
    std::shared_ptr<Template> GetEffect(const std::string& _address) const;

private:
    std::map<std::string, AssetLoad<Tw_XmlAnim::Tw_XmlAnim_Data>> m_res_xmls;
    std::map<std::string, AssetLoad<Template>> m_res_objs;
};
