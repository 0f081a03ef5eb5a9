#pragma once

#include <string>

#include "app/locale/LocaleTextNames.h"
#include "masterdata/MasterEnums.h"

class eSkl_Type_Ext {
public:
    static std::u16string GetName(eSkl_Type _e) {
        // The text ids are in the order of the types.
        if (_e < eSkl_Type::ATK || _e > eSkl_Type::Other) return {};
        return LocaleTextNames::GetLocaleText(LocaleTextNames::SKL_TYPE_ATK_ID + static_cast<int>(_e));
    }
};
