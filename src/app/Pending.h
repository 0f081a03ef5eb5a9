#pragma once

#include <array>

#include "app/eLocaleLanguage.h"

/// What the code already asks of parts of the game that do not stand yet, under their real names.
/// When one stands, its entry goes and the callers use the real operation.
namespace Pending {

// LocaleManager
inline eLocaleLanguage LocaleManager_m_now_language = eLocaleLanguage::JP;

// CharacterManager
inline void CharacterManager_ResetEmoHideKeep() {}
inline void CharacterManager_Npc_AllEvtAfterWait() {}

// UserCacheManager
inline std::array<int, 5> UserCacheManager_m_encnt_eny_ids = {-1, -1, -1, -1, -1};

// LoadDataManager
inline void LoadDataManager_MapIcon_Update() {}  // with the field scene, the current map and false

// Btn_Tab
inline void Btn_Tab_ResetProcFrame() {}

}  // namespace Pending
