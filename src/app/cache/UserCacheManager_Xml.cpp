/*
 * Keeps the frame animations that the field, the save slots and the menu share. The party, save
 * slot and menu groups start their loads here through CachedAsset, while emotion balloons and
 * vehicles only hand out names and take the loaded data back through a register call. A caller
 * asks whether a group needs loading, starts or registers the load, and then uses the getter,
 * which gives null until the data is there. The party's slots follow the current order in the save
 * data, so a changed order makes the need check true again.
 */
#include "app/cache/UserCacheManager.h"
#include "savedata/SaveDataManager.h"

// Frame animations

namespace {

/// Only these characters walk on the field.
constexpr std::array<const char*, 4> PARTY_XML_FILE = {"XmlAnim_8_chara_main_00", "XmlAnim_8_chara_main_02",
                                                       "XmlAnim_8_chara_main_03", "XmlAnim_8_chara_main_04"};
constexpr const char* PARTY_UTIL_XML = "XmlAnim_Other_party_chara";
constexpr const char* MENU_XML = "XmlAnim_Other_camp_chara";
constexpr const char* RIDER_XML_RURO = "XmlAnim_8_chara_main_05";
constexpr std::array<const char*, 4> RIDER_XML_DIDOZE = {"XmlAnim_8_chara_main_06", "XmlAnim_8_chara_main_07",
                                                         "XmlAnim_8_chara_main_08", "XmlAnim_8_chara_main_09"};
constexpr std::array<const char*, 9> EMO_XML_NAMES = {
    "XmlAnim_Other_other_chara_00", "XmlAnim_Other_other_chara_01", "XmlAnim_Other_other_chara_02",
    "XmlAnim_Other_other_chara_03", "XmlAnim_Other_other_chara_04", "XmlAnim_Other_other_chara_05",
    "XmlAnim_Other_other_chara_06", "XmlAnim_Other_other_chara_07", "XmlAnim_Other_other_chara_08"};

/// Returns a character's animation file, or an empty name if there is none.
std::string PartyFile(int chr_id) {
    // The range check also covers ids such as -1. The id is an index and not the number in the
    // file name: id 1 gives "XmlAnim_8_chara_main_02", and id 4 gives an empty name.
    return chr_id >= 0 && chr_id < static_cast<int>(PARTY_XML_FILE.size()) ? PARTY_XML_FILE[static_cast<size_t>(chr_id)]
                                                                           : "";
}

std::string PartyFileAtOrder(size_t order) {
    return PartyFile(SaveDataManager::Instance()->Party_GetChrIDSpecOrder(static_cast<int>(order), false));
}

template <class List>
auto At(const List& list, int index) {
    return index >= 0 && index < static_cast<int>(list.size()) ? list[static_cast<size_t>(index)] : nullptr;
}

// Takes the loaded animations by name into the slots with the same index, so the list must be at
// least as long as the names. A filled slot keeps its animation, and a name missing from the map
// leaves its slot null, so the group still counts as not loaded.
template <class List, class Names>
void Fill(List& list, const Names& names, const UserCacheManager::XmlAnimByName& xmls) {
    for (size_t i = 0; i < names.size(); ++i) {
        const auto found = xmls.find(names[i]);
        if (!list[i] && found != xmls.end()) list[i] = found->second;
    }
}

}  // namespace

bool UserCacheManager::PartyXmls_IsNeedLoad() const {
    for (size_t i = 0; i < m_party_xmls.size(); ++i) {
        const std::string file = PartyFileAtOrder(i);
        // Ranks without a file are skipped, or the check would stay true for a character that has
        // no animation.
        if (!file.empty() && !m_party_xmls[i].IsFinished(file)) return true;
    }
    return false;
}

void UserCacheManager::PartyXmls_Load() {
    for (size_t i = 0; i < m_party_xmls.size(); ++i) {
        const std::string file = PartyFileAtOrder(i);
        if (file.empty()) {
            // Drops the animation of whoever held this rank before, so that the getter doesn't
            // return it for a character without one.
            m_party_xmls[i].Release();
        } else if (!m_party_xmls[i].IsWanted(file)) {
            m_party_xmls[i].Load(file);
        }
    }
}

UserCacheManager::XmlAnim UserCacheManager::PartyXmls_Get(int _order) const {
    return _order >= 0 && _order < static_cast<int>(m_party_xmls.size())
               ? m_party_xmls[static_cast<size_t>(_order)].Get()
               : nullptr;
}

UserCacheManager::XmlAnim UserCacheManager::PartyXmls_Get_AtID(int _chr_id) const {
    return PartyXmls_Get(SaveDataManager::Instance()->Party_GetChrOrder(_chr_id));
}

bool UserCacheManager::PartySaveXmls_IsNeedLoad() const {
    return !std::ranges::all_of(m_save_party_xmls, [](const XmlAnimCache& one) { return one.IsFinished(); });
}

void UserCacheManager::PartySaveXmls_Load() {
    // Here the slot is the character's id and not the rank. The index is valid in both arrays
    // because each has four entries.
    for (size_t i = 0; i < m_save_party_xmls.size(); ++i) m_save_party_xmls[i].Load(PARTY_XML_FILE[i]);
}

UserCacheManager::XmlAnim UserCacheManager::PartySaveXmls_Get(int _chr_id) const {
    // PartyFile serves as the range check: it is empty for just those ids that have no slot.
    return PartyFile(_chr_id).empty() ? nullptr : m_save_party_xmls[static_cast<size_t>(_chr_id)].Get();
}

void UserCacheManager::PartyUtilXml_Load() { m_party_util_xml.Load(PARTY_UTIL_XML); }
void UserCacheManager::MenuXml_Load() { m_menu_xml.Load(MENU_XML); }

bool UserCacheManager::EmoXml_IsNeedLoad() const { return std::ranges::find(m_emo_xmls, nullptr) != m_emo_xmls.end(); }
std::vector<std::string> UserCacheManager::EmoXml_GetToLoadNames() const {
    return {EMO_XML_NAMES.begin(), EMO_XML_NAMES.end()};
}
void UserCacheManager::EmoXml_Register(const XmlAnimByName& _xmls) { Fill(m_emo_xmls, EMO_XML_NAMES, _xmls); }
UserCacheManager::XmlAnim UserCacheManager::EmoXml_GetXml(int _p) const { return At(m_emo_xmls, _p); }

bool UserCacheManager::Rider_CheckNeedsLoad() const {
    // One missing animation is enough to make this true. The names then cover all five files
    // again, and registering fills only the gaps.
    return !m_rider_ruro || std::ranges::find(m_rider_didoze, nullptr) != m_rider_didoze.end();
}
std::vector<std::string> UserCacheManager::Rider_GetToLoadNames() const {
    std::vector<std::string> names(RIDER_XML_DIDOZE.begin(), RIDER_XML_DIDOZE.end());
    names.emplace_back(RIDER_XML_RURO);
    return names;
}
void UserCacheManager::Rider_Register(const XmlAnimByName& _xmls) {
    Fill(m_rider_didoze, RIDER_XML_DIDOZE, _xmls);
    const auto sky = _xmls.find(RIDER_XML_RURO);
    if (!m_rider_ruro && sky != _xmls.end()) m_rider_ruro = sky->second;
}
UserCacheManager::XmlAnim UserCacheManager::Rider_GetXml(eRider _e, int _p) const {
    // `_p` chooses among the four Didoze animations, 0 to 3, and has no effect for Ruro. Any other
    // rider gives null.
    return _e == eRider::Ruro ? m_rider_ruro : _e == eRider::Didoze ? At(m_rider_didoze, _p) : nullptr;
}
