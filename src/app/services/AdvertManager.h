#pragma once

#include <array>

#include "app/base/SingletonBehaviour.h"
#include "platform/device/Bridge.h"

/// Full-screen adverts after map loads, saves and battles, each with a cadence of its own, and on the way back to the
/// title. Who shows one waits, a frame at a time, while Check_Advert_ViewFlag is true.
class AdvertManager : public SingletonBehaviour<AdvertManager> {
public:
    static constexpr int ADVERT_MAP_LOAD = 0, ADVERT_SAVE_GO = 1, ADVERT_RESULT_GO = 2, ADVERT_MAXLEN_GO = 3;

    // True when an advert was shown

    bool Advert_View_MapLoad() { return Advert_View_Show(ADVERT_MAP_LOAD); }
    bool Advert_View_Save() { return Advert_View_Show(ADVERT_SAVE_GO); }
    bool Advert_View_Result() { return Advert_View_Show(ADVERT_RESULT_GO); }
    bool Advert_View_Show(int _id);
    bool Advert_View_BackToTitle();

    bool Check_Advert_ViewFlag();
    bool Check_Advert_ViewFlag_BackToTitle() const;  ///< true when the one for the title is not showing
    bool Check_NetAd() const;

protected:
    void OnStart() override;

private:
    bool ShowHouseAdvert(BridgeObject _advert);

    std::array<BridgeObject, ADVERT_MAXLEN_GO> m_interstialad, m_vesmorAd;  // the network's, and the house's own
    BridgeObject m_vesmorAd_title;
    std::array<int, ADVERT_MAXLEN_GO> m_advertCountArray{};  // since the last showing
    bool m_advertViewFlag = false;                           // a house advert was shown
};
