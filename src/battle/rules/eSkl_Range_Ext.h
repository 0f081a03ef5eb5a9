#pragma once

#include <string>

#include "app/locale/eLocaleLanguage.h"
#include "masterdata/MasterEnums.h"

/// Whom a skill reaches. Eny and Aly are seen from the user.
class eSkl_Range_Ext {
public:
    static constexpr bool IsTgtEny(eSkl_Range _e) {
        return _e == eSkl_Range::Eny || _e == eSkl_Range::Eny_All || _e == eSkl_Range::Eny_Rnd;
    }
    static constexpr bool IsTgtSelf(eSkl_Range _e) { return _e == eSkl_Range::Self; }
    static constexpr bool IsRangeAll(eSkl_Range _e) { return _e == eSkl_Range::Eny_All || _e == eSkl_Range::Aly_All; }
    /// Returns how many targets are picked at random.
    static constexpr int GetRndCnt(eSkl_Range _e) {
        return _e == eSkl_Range::Eny_Rnd || _e == eSkl_Range::Aly_Rnd ? 1 : 0;
    }
    static std::u16string GetTgtName(eSkl_Range _e);
    static std::u16string GetRangeName(eSkl_Range _e);
    static std::u16string GetName(eSkl_Range _e, eLocaleLanguage _language);
};
