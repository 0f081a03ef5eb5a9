/*
 * Chooses between a network advert and a house advert for each slot, and tracks only the house
 * adverts until they close. A request first has to pass the slot's trigger counter. Then the
 * network advert is used if the device is online and the advert has loaded, and the house advert
 * otherwise. m_advertViewFlag carries the result from ShowHouseAdvert to the polling in
 * Check_Advert_ViewFlag.
 */
#include "app/services/AdvertManager.h"

#include <algorithm>

#include "platform/device/Device.h"

namespace {

constexpr char INTERSTITIAL[] = "game.vesmor.vesmoradvert.vesmorAdvertInterstitial";
constexpr char HOUSE_ADVERT[] = "game.vesmor.vesmorad.vesmorAd";

/// The network's advert unit of each slot.
constexpr std::array<std::u16string_view, AdvertManager::ADVERT_MAXLEN_GO> Advert_View_ID{
    u"emberlake/map-load", u"emberlake/save", u"emberlake/result"};
/// Triggers per advert; 0 and 1 show one every time.
constexpr std::array<int, AdvertManager::ADVERT_MAXLEN_GO> Advert_View_kaisuu{6, 0, 4};

bool IsShowing(BridgeObject house_advert) { return Bridge::AsBool(Bridge::Call(house_advert, "isshowing")); }

}  // namespace

COMPONENT(AdvertManager)

void AdvertManager::OnStart() {
    for (size_t i = 0; i < ADVERT_MAXLEN_GO; ++i) {
        m_interstialad[i] = Bridge::New(INTERSTITIAL, {Bridge::Activity(), std::u16string(Advert_View_ID[i])});
    }
    for (BridgeObject& advert : m_vesmorAd) advert = Bridge::New(HOUSE_ADVERT, {Bridge::Activity()});
    m_vesmorAd_title = Bridge::New(HOUSE_ADVERT, {Bridge::Activity()});
}

bool AdvertManager::Advert_View_Show(int _id) {
    const auto slot = static_cast<size_t>(_id);
    m_advertViewFlag = false;
    // With an interval of 6, five calls return false and the sixth goes on; with 0 or 1 the first
    // call already does. at() throws for an id outside the slots.
    if (++m_advertCountArray.at(slot) < Advert_View_kaisuu[slot]) return false;
    m_advertCountArray[slot] = 0;
    if (Check_NetAd() && Bridge::AsBool(Bridge::Call(m_interstialad[slot], "isAdload"))) {
        // The flag stays false here, so Check_Advert_ViewFlag does not make the caller wait for a
        // network advert.
        Bridge::Call(m_interstialad[slot], "show");
        return true;
    }
    return ShowHouseAdvert(m_vesmorAd[slot]);
}

bool AdvertManager::Advert_View_BackToTitle() {
    m_advertViewFlag = false;
    return ShowHouseAdvert(m_vesmorAd_title);
}

bool AdvertManager::ShowHouseAdvert(BridgeObject _advert) {
    // An advert that is already on screen counts as not shown by this call.
    if (IsShowing(_advert)) return false;
    m_advertViewFlag = true;
    Bridge::Call(_advert, "show");
    return true;
}

bool AdvertManager::Check_Advert_ViewFlag() {
    if (!m_advertViewFlag) return false;
    // This call still returns true after the last advert has closed, so the caller continues one poll later.
    if (std::ranges::none_of(m_vesmorAd, IsShowing) && Check_Advert_ViewFlag_BackToTitle()) m_advertViewFlag = false;
    return true;
}

bool AdvertManager::Check_Advert_ViewFlag_BackToTitle() const { return !IsShowing(m_vesmorAd_title); }
bool AdvertManager::Check_NetAd() const { return Device::IsOnline(); }
