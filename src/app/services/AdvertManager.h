#pragma once

#include <array>

#include "app/base/SingletonBehaviour.h"
#include "platform/device/Bridge.h"

/// Shows full-screen adverts after map loads, saves and battles, each at its own interval, and on returning to the
/// title. After showing one, the caller waits frame by frame while Check_Advert_ViewFlag is true.
class AdvertManager : public SingletonBehaviour<AdvertManager> {
public:
    static constexpr int ADVERT_MAP_LOAD = 0, ADVERT_SAVE_GO = 1, ADVERT_RESULT_GO = 2, ADVERT_MAXLEN_GO = 3;

    // These return true if an advert was shown.

    bool Advert_View_MapLoad() { return Advert_View_Show(ADVERT_MAP_LOAD); }
    bool Advert_View_Save() { return Advert_View_Show(ADVERT_SAVE_GO); }
    bool Advert_View_Result() { return Advert_View_Show(ADVERT_RESULT_GO); }
    bool Advert_View_Show(int _id);
    bool Advert_View_BackToTitle();

    bool Check_Advert_ViewFlag();
    /// Returns true if the title's advert is not showing.
    bool Check_Advert_ViewFlag_BackToTitle() const;
    bool Check_NetAd() const;

protected:
    void OnStart() override;

private:
    bool ShowHouseAdvert(BridgeObject _advert);

    std::array<BridgeObject, ADVERT_MAXLEN_GO> m_interstialad, m_vesmorAd;  // the ad network's, and our own
    BridgeObject m_vesmorAd_title;
    std::array<int, ADVERT_MAXLEN_GO> m_advertCountArray{};  // since the last showing
    bool m_advertViewFlag = false;                           // one of our own adverts was shown
};
